namespace Tavu.View.Screen;

public enum ScreenPreloadType
{
    /// <summary>The scene goes when the player leaves the screen.</summary>
    UnloadOnExit,
    /// <summary>Loaded ahead of the first visit and kept.</summary>
    Preload,
    /// <summary>Kept after the first visit.</summary>
    StoreOnFirstLoad,
}

public sealed class ScreenPreloadSettings
{
    /// <summary>The name of the screen's scene.</summary>
    [Authored] public string ID = "";
    [Authored] public ScreenPreloadType PreloadType;
}

/// <summary>Which screens stay loaded, for a quick return. All others go when the player leaves them.</summary>
public sealed class ScreenModes : DataAsset
{
    [Authored] public List<ScreenPreloadSettings> Screens = [];
}
