using Engine.Hosting;

namespace Tavu.Modules;

/// <summary>Content whose numbers may be replaced from outside after the game was delivered.</summary>
public interface IRemoteConfigUpdatable
{
    void OnRemoteUpdate();
}

/// <summary>Keeps the values from outside, and tells the content that they replace.</summary>
public sealed class RemoteConfigGlobalData : DataAsset
{
    /// <summary>Hold when nothing comes from outside: texts by key.</summary>
    [Authored] public Dictionary<string, string> DefaultValues { get; private set; } = [];
    /// <summary>Whoever is missing here never hears of new values.</summary>
    [Authored] private List<DataAsset> UpdatedDataAssets = [];

    private Dictionary<string, RemoteConfigValue> _localValues = [];

    /// <param name="remoteTable">Null or empty: the default values hold.</param>
    public void Init(IReadOnlyDictionary<string, string>? remoteTable)
    {
        _localValues = (remoteTable is { Count: > 0 } ? remoteTable : DefaultValues)
            .Where(entry => !string.IsNullOrWhiteSpace(entry.Value))
            .ToDictionary(entry => entry.Key, entry => new RemoteConfigValue(entry.Value));
        foreach (var asset in UpdatedDataAssets)
            if (asset is IRemoteConfigUpdatable updatable)
                Guard.Tell(updatable, static updated => updated.OnRemoteUpdate());
    }

    public bool TryGetValue(string id, [NotNullWhen(true)] out RemoteConfigValue? value) => _localValues.TryGetValue(id, out value) && value.HasValue;
}
