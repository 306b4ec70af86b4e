using Engine.Ui;

namespace Tavu.View;

/// <summary>Keeps a part of the interface clear of what the device puts over the edges of its screen.</summary>
public class SafeAreaController : Component
{
    /// <summary>Its own rectangle if left empty.</summary>
    [Authored] public RectTransform? TargetRect;

    // The edges that are kept clear.
    [Authored] public bool Left;
    [Authored] public bool Right;
    [Authored] public bool Top = true;
    [Authored] public bool Bottom = true;

    public void Refresh()
    {
        var safe = GetSafeArea();
        var screen = GetAbove<Canvas>(inactive: true)?.PixelRect.Size ?? new Vector2(Device.ScreenWidth, Device.ScreenHeight);
        TargetRect!.AnchorMin = new Vector2(Left ? safe.X / screen.X : 0, Bottom ? safe.Y / screen.Y : 0);
        TargetRect.AnchorMax = new Vector2(Right ? safe.Max.X / screen.X : 1, Top ? safe.Max.Y / screen.Y : 1);
    }

    /// <summary>In pixels of the screen.</summary>
    protected virtual Rect GetSafeArea() => Device.SafeArea;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        TargetRect ??= (RectTransform)Transform;
        Refresh();
    }
}
