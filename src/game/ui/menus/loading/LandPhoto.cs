using Engine.Rendering;
using Engine.Ui;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>Shows a picture of a land that is built for a moment, seen by its own camera. It is taken when it appears, and again for another size of the window.</summary>
[Requires(typeof(RawImage))]
public sealed class LandPhoto : Component
{
    /// <summary>Far from all that scenes show.</summary>
    private static readonly Vector3 Studio = new(0, -4000, 0);
    /// <summary>The cameras are authored for a picture of this shape. Wider ones show more at their sides, higher ones above and below.</summary>
    private const float AuthoredShape = 16f / 9;

    [Authored] private SceneObject? Land;

    private RenderTexture? _picture;

    public void Show(SceneObject land)
    {
        Release();
        Land = land;
        Take();
    }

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

    protected override void WhenDisabled()
    {
        Release();
        base.WhenDisabled();
    }

    private void Take()
    {
        if (Land == null)
            return;
        var size = ((RectTransform)Transform).Rect.Size * (GetAbove<Canvas>()?.RootCanvas.ScaleFactor ?? 1);
        var (width, height) = (Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        if (_picture is { } old && (old.Width, old.Height) == (width, height))
            return;
        Release();
        _picture = new RenderTexture(width, height) { Name = Land.Name };
        var land = Copy(Land, Studio, Quaternion.Identity);
        OwnerColor.Put(land, OwnerColor.Player);
        var camera = land.GetBelow<Camera>()!;
        var slope = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(1, AuthoredShape * height / width);
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(slope));
        camera.Target = _picture;
        camera.Render();
        DestroyNow(land);
        Require<RawImage>().Texture = _picture;
    }

    private void Release()
    {
        Get<RawImage>().OrNull()?.Texture = null;
        Destroy(_picture);
        _picture = null;
    }
}
