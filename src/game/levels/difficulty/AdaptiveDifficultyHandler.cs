using Tavu.Modules;

namespace Levels;

/// <summary>Keeps the difficulty of all worlds, as it is authored or as it comes from outside.</summary>
public sealed class AdaptiveDifficultyHandler : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private AdaptiveDifficultyConfig _config = new();
    [Authored] private RemoteConfigValueUpdater updater = new();

    public AdaptiveDifficultyConfig Config => _config;

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => updater.ReplaceValue<AdaptiveDifficultyConfig>(value => _config = value);
}
