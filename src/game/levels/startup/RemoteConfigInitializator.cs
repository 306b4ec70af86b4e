namespace Levels;

/// <summary>Starts the fetch of the values from outside. A version that this player has not played yet asks for fresh ones.</summary>
public sealed class RemoteConfigInitializator : Component
{
    [Authored] private bool fetchRemoteConfig = true;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (fetchRemoteConfig)
            RemoteConfigFetcher.Fetch(IsFirstStart ? TimeSpan.Zero : null);
        Destroy(SceneObject);
    }

    private static bool IsFirstStart => SaveData.ApplicationData is var data && (data.AppOpenCount == 0 || !data.HasPlayedVersion(AGame.Instance!.GameVersion.Version));
}
