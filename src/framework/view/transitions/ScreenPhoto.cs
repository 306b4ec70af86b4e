/*
 * Takes a screenshot on construction and shows it on the raw image that all transitions share,
 * found by name. Since that image is shared, two photos alive at once would overwrite each other's
 * picture.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Window.Blur;

namespace Tavu.View;

/// <summary>A picture of the whole screen that lies over it until it is disposed of.</summary>
internal sealed class ScreenPhoto : IDisposable
{
    private readonly RenderTexture _picture;

    public ScreenPhoto(int downSample, LayerMask ignoredLayers, Color color)
    {
        // The mask is inverted because it names the layers to leave out. The shot comes before the
        // image is enabled below, so that it does not show itself.
        _picture = CachedRenderTextures.CreateScreenshot(downSample, true, ~ignoredLayers);
        Image = ScreenTransitionUtils.GetOrCreateRawImage();
        ((RectTransform)Image.Transform).Fill();
        Image.Texture = _picture;
        Image.Color = color;
        Image.IsEnabled = true;
    }

    public RawImage Image { get; }

    public void Dispose()
    {
        // The image may be gone already, but the texture has to be released in either case.
        if (Image.Exists())
        {
            Image.IsEnabled = false;
            Image.Texture = null;
        }
        CachedRenderTextures.ReleaseScreenshot(_picture);
    }
}
