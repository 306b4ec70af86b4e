using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Shows a piece of land behind a screen, as a camera of its own sees it. It moves and fades with the screen like any picture.</summary>
[Requires(typeof(RawImage))]
public sealed class LandView : Component
{
    /// <summary>It sleeps while nobody looks.</summary>
    [Authored] private Camera Camera = null!;

    /// <summary>The camera is authored for a picture as high as this, in canvas units. In a higher one the land stays as large, and more of it is seen.</summary>
    private const float AuthoredHeight = 900;

    private RenderTexture? _picture;
    private float _authoredView;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Take();
    }

    protected override void WhenRectChanged()
    {
        base.WhenRectChanged();
        if (IsActiveAndEnabled)
            Take();
    }

    /// <summary>Screens that wait for their next visit are there, but clear.</summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        Camera.IsEnabled = Require<RawImage>().IsSeen;
    }

    protected override void WhenDisabled()
    {
        Camera.OrNull()?.IsEnabled = false;
        Release();
        base.WhenDisabled();
    }

    private void Take()
    {
        if (_authoredView == 0)
            _authoredView = Camera.FieldOfView;
        var slope = MathF.Tan(_authoredView / 2 * MathF.PI / 180);
        Camera.FieldOfView = 2 * MathF.Atan(slope * ((RectTransform)Transform).Rect.Height / AuthoredHeight) * 180 / MathF.PI;
        var scale = GetAbove<Canvas>()?.RootCanvas.ScaleFactor ?? 1;
        var size = ((RectTransform)Transform).Rect.Size * scale;
        var (width, height) = (Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        if (_picture is { } old && (old.Width, old.Height) == (width, height))
            return;
        Release();
        _picture = new RenderTexture(width, height) { Name = SceneObject.Name };
        Camera.Target = _picture;
        Require<RawImage>().Texture = _picture;
    }

    private void Release()
    {
        if (_picture == null)
            return;
        Camera.OrNull()?.Target = null;
        Get<RawImage>().OrNull()?.Texture = null;
        Destroy(_picture);
        _picture = null;
    }
}
