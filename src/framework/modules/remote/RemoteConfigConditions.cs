using System.Globalization;
using Newtonsoft.Json;

namespace Tavu.Modules;

// Conditions that ask a value from outside. Their default counts while none has come.

[JsonTypeName(nameof(RemoteConfigBoolCondition))]
public sealed class RemoteConfigBoolCondition : ABoolCondition
{
    [Authored, JsonProperty] private string remoteId = "";
    [Authored, JsonProperty] private List<string> remoteKeyTree = [];
    [Authored, JsonProperty] private bool defaultValue;

    protected override bool GetValue() => RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var value) ? value.BooleanValue : defaultValue;
}

/// <summary>Without a key it is never met.</summary>
[JsonTypeName(nameof(RemoteConfigIntCondition))]
public sealed class RemoteConfigIntCondition : AIntCondition
{
    [Authored, JsonProperty] private string remoteId = "";
    [Authored, JsonProperty] private List<string> remoteKeyTree = [];
    [Authored, JsonProperty] private int defaultValue;

    protected override bool TryGetValue(out int value)
    {
        value = RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var remote) ? remote.IntValue : defaultValue;
        return !string.IsNullOrWhiteSpace(remoteId);
    }
}

[JsonTypeName(nameof(RemoteConfigStringCondition))]
public sealed class RemoteConfigStringCondition : AStringCondition
{
    [Authored, JsonProperty] private string remoteId = "";
    [Authored, JsonProperty] private List<string> remoteKeyTree = [];
    [Authored, JsonProperty] private string defaultValue = "";

    protected override string? GetValue() => string.IsNullOrWhiteSpace(remoteId)
        ? null
        : RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var value) ? value.StringValue : defaultValue;
}

/// <summary>Compares a moment from outside with one of the game. Without a key it is never met.</summary>
public abstract class ARemoteConfigDateTimeCondition : AComparingCondition<UDateTime>
{
    [Authored, JsonProperty] private string remoteId = "";
    [Authored, JsonProperty] private List<string> remoteKeyTree = [];
    [Authored, JsonProperty] private UDateTime defaultRemoteValue = new();

    protected override bool TryGetValue(out UDateTime value)
    {
        value = RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var remote) ? DateTime.Parse(remote.StringValue!, CultureInfo.InvariantCulture) : defaultRemoteValue;
        return !string.IsNullOrWhiteSpace(remoteId);
    }
}

[JsonTypeName(nameof(ConstRemoteConfigDateTimeCondition))]
public sealed class ConstRemoteConfigDateTimeCondition : ARemoteConfigDateTimeCondition
{
    /// <summary>Compares with the present moment, not with an authored one.</summary>
    [Authored, JsonProperty] private bool useCurrentTime;
    [Authored, JsonProperty] private UDateTime activationValue = new();

    protected override UDateTime ActivationValue => useCurrentTime ? Clock.Now : activationValue;
}

/// <summary>The value from outside is a condition itself. One that this game knows only in part counts as none: it might open what must stay closed.</summary>
[JsonTypeName(nameof(RemoteConfigCondition))]
public sealed class RemoteConfigCondition : ABoolCondition
{
    [Authored, JsonProperty] private string remoteId = "";
    [Authored, JsonProperty] private List<string> remoteKeyTree = [];
    [Authored, JsonProperty] private bool defaultValue;

    protected override bool GetValue() => RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var value) && value.HasValue
        && value.TryGetTypedValue(out ICondition? condition) && condition != null
        ? condition.Evaluate()
        : defaultValue;
}
