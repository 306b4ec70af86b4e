using Engine.Rendering;
using Engine.Ui;
using static Tavu.View.Window.Blur.CachedRenderTextures;

namespace Tavu.View.Window.Blur;

/// <summary>Shows what was on the screen before the window opened, softly, in the picture on the same object.</summary>
[Requires(typeof(RawImage))]
public sealed class WindowBlurredBackground : AWindowBlurredBackground
{
    [Authored] public Material? BlurMaterial;
    /// <summary>How often the picture is halved before it is blurred.</summary>
    [Authored] public int Downsample = 2;
    [Authored] public int Iterations = 2;
    [Authored] public BlurKernelSize KernelSize = BlurKernelSize.Medium;
    /// <summary>By how much each blur reaches further than the one before it.</summary>
    [Authored] public float Interpolation = 1;
    [Authored] public bool GammaCorrection;
    /// <summary>What is in the picture; the window sets it.</summary>
    [Authored] public LayerMask LayerMask = LayerMask.All;
    /// <summary>Follows what happens behind the window, at the price of drawing it twice.</summary>
    [Authored] public bool UpdateEachFrame;

    private RenderTexture? _renderTexture;

    private RawImage Image => Require<RawImage>();

    public override void CreateBackground()
    {
        if (!BlurMaterial.Exists())
        {
            Debug.LogError($"[{GetType().Name}] BlurMaterial is null in window '{Window?.WindowDefinition?.ID}'", this);
            return;
        }
        ReleaseBackground();
        _renderTexture = CachedRenderTextures.CreateBackground(BlurMaterial, Downsample, Iterations, KernelSize, Interpolation, GammaCorrection, LayerMask);
        Image.Texture = _renderTexture;
        KeepProportions();
    }

    public override void ReleaseBackground()
    {
        if (_renderTexture == null)
            return;
        Image.Texture = null;
        CachedRenderTextures.ReleaseBackground(_renderTexture);
        _renderTexture = null;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!UpdateEachFrame || _renderTexture == null || Window?.WindowController?.Get<CanvasGroup>() is not { } group)
            return;
        var alpha = group.Alpha;
        group.Alpha = 0;
        CachedRenderTextures.CreateBackground(_renderTexture, BlurMaterial, Downsample, Iterations, KernelSize, Interpolation, GammaCorrection, LayerMask);
        group.Alpha = alpha;
    }

    protected override void WhenRectChanged()
    {
        base.WhenRectChanged();
        KeepProportions();
    }

    protected override void WhenDestroyed()
    {
        ReleaseBackground();
        BlurMaterial = null;
        base.WhenDestroyed();
    }

    private WindowDetail? Window => WindowManager.GetParentWindowDetail(SceneObject);

    /// <summary>The player may change the size of the game while the window is open: the picture then loses its sides.</summary>
    private void KeepProportions()
    {
        if (_renderTexture == null)
            return;
        var area = ((RectTransform)Transform).Rect.Size;
        var picture = new Vector2(_renderTexture.Width, _renderTexture.Height);
        var shown = area / picture;
        shown /= Math.Max(shown.X, shown.Y);
        Image.UvRect = new Rect((Vector2.One - shown) / 2, shown);
    }
}
