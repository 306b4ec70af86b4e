using Engine.Ui;

namespace UI.Menu;

/// <summary>Lets the player look closer at a picture that fills the window: the wheel zooms, dragging moves it.</summary>
public sealed class CloserLook : Component, IWheel, IDrag
{
    private const float Step = 1.2f;

    [Authored] private float Closest = 3;

    private RectTransform Picture => (RectTransform)Transform;

    public void ShowAll()
    {
        Picture.LocalScale = Vector3.One;
        Picture.AnchoredPosition = Vector2.Zero;
    }

    public void WhenWheelTurned(PointerEvent e)
    {
        var (before, window) = (Picture.LocalScale.X, (RectTransform)Picture.Parent!);
        var zoom = Math.Clamp(before * MathF.Pow(Step, Math.Sign(e.Wheel.Y)), 1, Closest);
        // What lies under the pointer stays there.
        var pointer = window.ScreenToLocal(e.Position) - window.Rect.Center;
        Picture.LocalScale = new Vector3(zoom, zoom, 1);
        MoveTo(pointer - (pointer - Picture.AnchoredPosition) * zoom / before);
    }

    public void WhenDragged(PointerEvent e)
    {
        var window = (RectTransform)Picture.Parent!;
        MoveTo(Picture.AnchoredPosition + window.ScreenToLocal(e.Position) - window.ScreenToLocal(e.Position - e.Delta));
    }

    /// <summary>The window stays filled.</summary>
    private void MoveTo(Vector2 position)
    {
        var room = Picture.Rect.Size * (Picture.LocalScale.X - 1) / 2;
        Picture.AnchoredPosition = Vector2.Clamp(position, -room, room);
    }
}
