using Engine.Ui;

namespace Tavu.View.Window.Util;

/// <summary>Lets a window use the height of a screen that is high for its width: all of it grows, as far as the frame has room on both sides.</summary>
public sealed class WindowScaler : Component
{
    private const float NormalHeight = 900, Margin = 32;

    [Authored] public RectTransform Frame { get; private set; } = null!;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Fit();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        Fit();
    }

    private void Fit()
    {
        if (Transform is not RectTransform { Parent: RectTransform { Rect.Size: { X: > 0, Y: > 0 } free } } window)
            return;
        var reach = Math.Abs(Frame.AnchoredPosition.X) + Frame.Rect.Size.X / 2;
        var scale = Math.Max(1, Math.Min(free.Y / NormalHeight, (free.X / 2 - Margin) / reach));
        window.LocalScale = new Vector3(scale, scale, 1);
        window.SizeDelta = free / scale - free;
    }
}
