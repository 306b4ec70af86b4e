using Engine.Ui;

namespace UI.Menu;

/// <summary>Shows the picture of a land. It is taken when all the rest is seen, which must not wait for it, and again for another size of the window.</summary>
public sealed class LandImage : RawImage
{
    private bool _isRestSeen;

    [Authored]
    public LandPicture? Picture
    {
        get;
        set
        {
            field = value;
            Release();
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

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!_isRestSeen || Picture == null || Texture is { } shown && new Int2(shown.Width, shown.Height) == Size)
            return;
        Release();
        Texture = Picture.Take(Size);
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        _isRestSeen = true;
    }

    protected override void WhenDisabled()
    {
        _isRestSeen = false;
        Release();
        base.WhenDisabled();
    }

    private void Release()
    {
        Destroy(Texture);
        Texture = null;
    }
}
