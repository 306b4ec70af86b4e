using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Shows the picture of a land. It is taken when it appears, and again for another size of the window.</summary>
public sealed class LandImage : RawImage
{
    private LandPicture? _picture;

    [Authored]
    public LandPicture? Picture
    {
        get => _picture;
        set
        {
            if (_picture == value)
                return;
            _picture = value;
            Release();
            Fill();
        }
    }

    /// <summary>In pixels.</summary>
    private Int2 Size
    {
        get
        {
            var size = RectTransform.Rect.Size * (GetAbove<Canvas>()?.RootCanvas.ScaleFactor ?? 1);
            return new Int2(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        }
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Fill();
    }

    protected override void WhenRectChanged()
    {
        base.WhenRectChanged();
        Fill();
    }

    protected override void WhenDisabled()
    {
        Release();
        base.WhenDisabled();
    }

    private void Fill()
    {
        if (!IsActiveAndEnabled || _picture == null || Texture is { } shown && new Int2(shown.Width, shown.Height) == Size)
            return;
        Release();
        Texture = _picture.Take(Size);
    }

    private void Release()
    {
        Destroy(Texture);
        Texture = null;
    }
}
