using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Window.Blur;

namespace Larkmere.Tests.Pictures;

/// <summary>
/// A little land in soft focus behind a menu. It is drawn once for each size of the window and sleeps from then on.
/// </summary>
[Requires(typeof(RawImage))]
public sealed class GroundPicture : Component
{
    /// <summary>The land, its light and a camera, which shares its layer with no other camera.</summary>
    [Authored] private SceneObject Land = null!;
    [Authored] private Material Blur = null!;

    private RenderTexture? _picture;
    private Vector2 _lastSize;

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var size = new Vector2(Device.ScreenWidth, Device.ScreenHeight);
        // While the player still drags the window's edge, the old picture is stretched.
        if (_picture == null || size == _lastSize && size != new Vector2(_picture.Width, _picture.Height))
            Take();
        _lastSize = size;
    }

    protected override void WhenDestroyed()
    {
        Release();
        base.WhenDestroyed();
    }

    private void Take()
    {
        Release();
        Land.SetActive(true);
        _picture = CachedRenderTextures.CreateBackground(Blur, 1, 1, CachedRenderTextures.BlurKernelSize.Medium, Device.ScreenHeight / 1080f, false, LayerMask.Of(Land.Layer));
        Land.SetActive(false);
        Require<RawImage>().Texture = _picture;
    }

    private void Release()
    {
        if (_picture != null)
            CachedRenderTextures.ReleaseBackground(_picture);
        _picture = null;
    }
}
