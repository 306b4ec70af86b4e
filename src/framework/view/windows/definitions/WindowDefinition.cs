namespace Tavu.View.Window;

/// <summary>When a window is loaded, and whether it is kept for the next time.</summary>
public enum WindowPreloadSetting
{
    /// <summary>Loaded when the game starts, and kept.</summary>
    Preload,
    /// <summary>Loaded when it first opens, and kept.</summary>
    LoadAndStore,
    /// <summary>Loaded each time, and destroyed when it has closed.</summary>
    LoadAndDestroy,
}

/// <summary>What a closed window that is kept does until it opens again.</summary>
public enum WindowHidingBehaviour
{
    /// <summary>Stays active, but cannot be seen.</summary>
    Hide,
    Deactivate,
}

/// <summary>One kind of window: whoever opens it names this asset.</summary>
public sealed class WindowDefinition : DataAsset
{
    private string _id = "";

    /// <summary>The asset's name, unless another is set.</summary>
    [Authored] public string ID { get => _id == "" ? AssetName : _id; set => _id = value; }
    /// <summary>The template; its root carries a window controller.</summary>
    [Authored] public string ResourcePath = "";
    [Authored] public WindowPreloadSetting PreloadSetting = WindowPreloadSetting.LoadAndDestroy;
    [Authored] public WindowHidingBehaviour PoolingBehaviour = WindowHidingBehaviour.Hide;
}
