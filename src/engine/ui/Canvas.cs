using Engine.Rendering;

namespace Engine.Ui;

public enum CanvasMode { Screen, World }

/// <summary>The root of interface elements: a plane before its camera, or one that stands in the world.</summary>
public sealed class Canvas : Component
{
    [Authored] public CanvasMode Mode { get; set; }
    public Camera? Camera { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public float PlaneDistance { get; set; } = 100;
    [Authored] public int Order { get; set; }
    public Rect PixelRect => throw new System.NotImplementedException();
    /// <summary>Pixels per canvas unit.</summary>
    public float ScaleFactor => throw new System.NotImplementedException();
    public Canvas RootCanvas => throw new System.NotImplementedException();
}

[Requires(typeof(Canvas))]
public sealed class CanvasScaler : Component
{
    [Authored] public System.Numerics.Vector2 Reference { get; set; } = new(1600, 900);
    /// <summary>0 follows the width, 1 the height.</summary>
    [Authored] public float Match { get; set; } = 1;
}

/// <summary>Fades and locks everything below it.</summary>
public sealed class CanvasGroup : Component
{
    [Authored] public float Alpha { get; set; } = 1;
    [Authored] public bool Interactable { get; set; } = true;
    [Authored] public bool BlocksPointer { get; set; } = true;
}

/// <summary>Switched off, nothing on its object or below is hit.</summary>
public sealed class CanvasRaycaster : Component
{
    public void HitAll(System.Numerics.Vector2 screenPoint, System.Collections.Generic.List<Graphic> into) => throw new System.NotImplementedException();
}

/// <summary>Clips everything below it to its rectangle.</summary>
public sealed class RectMask : Component;
