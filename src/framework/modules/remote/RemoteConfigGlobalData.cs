using Engine.Hosting;
using Newtonsoft.Json.Linq;

namespace Tavu.Modules;

/// <summary>Content whose numbers may be replaced from outside after the game was delivered.</summary>
public interface IRemoteConfigUpdatable
{
    void OnRemoteUpdate();
}

/// <summary>Keeps the values from outside, and tells the content that they replace.</summary>
public sealed class RemoteConfigGlobalData : DataAsset, IContentRule
{
    /// <summary>Hold when nothing comes from outside: texts by key.</summary>
    [Authored] public Dictionary<string, string> DefaultValues { get; private set; } = [];
    /// <summary>Whoever is missing here never hears of new values.</summary>
    [Authored] private List<DataAsset> UpdatedDataAssets = [];

    private const string DebugOverrides = "debug_overrides";
    private const string TestEnding = "_TEST";

    private readonly Dictionary<string, RemoteConfigValue> _localValues = [];
    private readonly Dictionary<string, RemoteConfigValue> _overrideValues = [];

    /// <summary>What is set for testers: the members of "debug_overrides", and what keys say that end in "_TEST". No lookup prefers them.</summary>
    public IReadOnlyDictionary<string, RemoteConfigValue> OverrideValues => _overrideValues;

    /// <param name="remoteTable">Null or empty: the default values hold.</param>
    public void Init(IReadOnlyDictionary<string, string>? remoteTable)
    {
        _localValues.Clear();
        _overrideValues.Clear();
        foreach (var (key, text) in remoteTable is { Count: > 0 } ? remoteTable : DefaultValues)
            if (!string.IsNullOrWhiteSpace(text))
                Keep(key, new RemoteConfigValue(text));
        foreach (var asset in UpdatedDataAssets)
            if (asset is IRemoteConfigUpdatable updatable)
                Guard.Tell(updatable, static updated => updated.OnRemoteUpdate());
    }

    public IEnumerable<string> FindMistakes() => IContentRule.FindMissing(UpdatedDataAssets)
        .Where(name => Assets.Load<DataAsset>(name) is IRemoteConfigUpdatable).Select(name => $"{name} is not in UpdatedDataAssets, so it never hears of values from outside");

    public bool TryGetValue(string id, [NotNullWhen(true)] out RemoteConfigValue? value) => _localValues.TryGetValue(id, out value) && value.HasValue;

    private void Keep(string key, RemoteConfigValue value)
    {
        _localValues[key] = value;
        if (key.EndsWith(TestEnding, StringComparison.Ordinal))
            _overrideValues[key[..^TestEnding.Length]] = value;
        if (key != DebugOverrides || value.JsonTokenValue is not JObject overrides)
            return;
        foreach (var (name, token) in overrides)
            if (new RemoteConfigValue(token!) is var single && !string.IsNullOrWhiteSpace(single.StringValue))
                _overrideValues.TryAdd(name, single);
    }
}
