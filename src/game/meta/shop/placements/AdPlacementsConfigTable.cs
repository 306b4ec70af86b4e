using Newtonsoft.Json;

namespace Shop;

/// <summary>Where the bard is not to be offered, by the name of the place.</summary>
public sealed class AdPlacementsConfigTable : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private Dictionary<string, AdPlacementConfigEntry> _adPlacementConfigEntries = [];
    [Authored] private RemoteConfigValueUpdater _remoteDefinition = new();

    public bool TryGetAdPlacementConfig(string locationID, [NotNullWhen(true)] out AdPlacementConfigEntry? entry) =>
        _adPlacementConfigEntries.TryGetValue(locationID, out entry);

    /// <summary>Whether the condition of the place is met; without one it is not.</summary>
    public bool GetConditionResolved(string locationID) => TryGetAdPlacementConfig(locationID, out var entry) && entry.Condition?.Evaluate() == true;

    public bool ShouldVideoPlacementBeDisabled(string locationID) =>
        TryGetAdPlacementConfig(locationID, out var entry) && (entry.ForceDisable || GetConditionResolved(locationID));

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(() =>
        _remoteDefinition.ReplaceValue<Dictionary<string, AdPlacementConfigEntry>>(value => _adPlacementConfigEntries = value));
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class AdPlacementConfigEntry
{
    /// <summary>Never offered, whatever the condition says.</summary>
    [Authored, JsonProperty] public bool ForceDisable;
    /// <summary>Not offered while it is met.</summary>
    [Authored, JsonProperty] public ICondition? Condition;
}
