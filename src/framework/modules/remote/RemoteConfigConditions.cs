using System.Globalization;

namespace Tavu.Modules;

// Conditions that ask a value from outside. Their default counts while none has come.

public sealed class RemoteConfigBoolCondition : ABoolCondition
{
    [Authored] private string remoteId = "";
    [Authored] private List<string> remoteKeyTree = [];
    [Authored] private bool defaultValue;

    protected override bool GetValue() => RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var value) ? value.BooleanValue : defaultValue;
}

/// <summary>Without a key it is never met.</summary>
public sealed class RemoteConfigIntCondition : AIntCondition
{
    [Authored] private string remoteId = "";
    [Authored] private List<string> remoteKeyTree = [];
    [Authored] private int defaultValue;

    protected override bool TryGetValue(out int value)
    {
        value = RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var remote) ? remote.IntValue : defaultValue;
        return !string.IsNullOrWhiteSpace(remoteId);
    }
}

public sealed class RemoteConfigStringCondition : AStringCondition
{
    [Authored] private string remoteId = "";
    [Authored] private List<string> remoteKeyTree = [];
    [Authored] private string defaultValue = "";

    protected override string? GetValue() => string.IsNullOrWhiteSpace(remoteId)
        ? null
        : RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var value) ? value.StringValue : defaultValue;
}

/// <summary>Compares a moment from outside with one of the game. Without a key it is never met.</summary>
public abstract class ARemoteConfigDateTimeCondition : AComparingCondition<UDateTime>
{
    [Authored] private string remoteId = "";
    [Authored] private List<string> remoteKeyTree = [];
    [Authored] private UDateTime defaultRemoteValue = new();

    protected override bool TryGetValue(out UDateTime value)
    {
        value = RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var remote) ? DateTime.Parse(remote.StringValue!, CultureInfo.InvariantCulture) : defaultRemoteValue;
        return !string.IsNullOrWhiteSpace(remoteId);
    }
}

public sealed class ConstRemoteConfigDateTimeCondition : ARemoteConfigDateTimeCondition
{
    /// <summary>Compares with the present moment in place of the one below.</summary>
    [Authored] private bool useCurrentTime;
    [Authored] private UDateTime activationValue = new();

    protected override UDateTime ActivationValue => useCurrentTime ? Clock.Now : activationValue;
}

/// <summary>The value from outside is a condition itself.</summary>
public sealed class RemoteConfigCondition : ABoolCondition
{
    [Authored] private string remoteId = "";
    [Authored] private List<string> remoteKeyTree = [];
    [Authored] private bool defaultValue;

    protected override bool GetValue() => RemoteConfigFetcher.TryRead(remoteId, remoteKeyTree, out var value) && !string.IsNullOrWhiteSpace(value.StringValue)
        ? JsonNetDataStorageUtils.Deserialize<ICondition>(value.StringValue)!.Evaluate()
        : defaultValue;
}
