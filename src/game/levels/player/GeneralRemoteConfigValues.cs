namespace Levels;

/// <summary>Single numbers that can be changed from outside. Whoever reads one knows its name.</summary>
public sealed class GeneralRemoteConfigValues : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private Dictionary<string, int> remoteConfig = [];
    [Authored] public RemoteConfigValueUpdater RemoteDefinition = new();

    public IReadOnlyDictionary<string, int> RemoteConfig => remoteConfig;

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => RemoteDefinition.ReplaceValue<Dictionary<string, int>>(value => remoteConfig = value);
}
