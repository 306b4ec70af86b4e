namespace Tavu.Utils;

/// <summary>Switches its object off where it does not belong.</summary>
public sealed class PlatformObjectDisabler : Component
{
    /// <summary>Off in the version for players, on while developing.</summary>
    [Authored] public bool DisableInRelease;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        OnEnabled();
    }

    public void OnEnabled()
    {
        if (DisableInRelease && !GameProgram.IsDebugBuild)
            SceneObject.SetActive(false);
    }
}
