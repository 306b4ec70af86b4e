using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Sliced keeps the sprite's borders and stretches the rest, Tiled repeats the sprite, Filled shows a part of it.</summary>
public enum ImageMode { Simple, Sliced, Tiled, Filled }

/// <summary>From the left, from the bottom, or clockwise from the top.</summary>
public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>Shows a sprite, or a plain colour without one.</summary>
public class Image : Graphic, IPreferredSize
{
    private Sprite? _sprite;
    private ImageMode _mode;
    private float _fillAmount = 1;
    private FillKind _fillKind;
    private bool _keepAspect;

    [Authored]
    public Sprite? Sprite
    {
        get => _sprite.OrNull();
        set
        {
            if (ReferenceEquals(_sprite, value))
                return;
            _sprite = value;
            if (IsActiveAndEnabled)
                Sprite?.Prepare();
            MarkGeometry();
            Layouts.Mark(this);
        }
    }

    [Authored] public ImageMode Mode { get => _mode; set => Change(ref _mode, value); }

    /// <summary>0 to 1.</summary>
    [Authored] public float FillAmount { get => _fillAmount; set => Change(ref _fillAmount, Math.Clamp(value, 0, 1)); }

    [Authored] public FillKind FillKind { get => _fillKind; set => Change(ref _fillKind, value); }

    /// <summary>Fits the sprite into the rectangle instead of stretching it.</summary>
    [Authored] public bool KeepAspect { get => _keepAspect; set => Change(ref _keepAspect, value); }

    public override Texture MainTexture => Sprite?.Texture ?? Texture.White;

    /// <summary>The sprite's size in canvas units.</summary>
    public Vector2 PreferredSize => Sprite is { } sprite ? sprite.Size * UnitsPerPixel(sprite) : Vector2.Zero;

    /// <summary>The part of the rectangle that the sprite covers.</summary>
    public Rect DrawnRect
    {
        get
        {
            var rect = RectTransform.Rect;
            if (!KeepAspect || Sprite is not { } sprite || sprite.Size.X <= 0 || sprite.Size.Y <= 0)
                return rect;
            var scale = Math.Min(rect.Width / sprite.Size.X, rect.Height / sprite.Size.Y);
            var size = sprite.Size * scale;
            return new Rect(rect.Min + (rect.Size - size) * RectTransform.Pivot, size);
        }
    }

    public void SetNativeSize()
    {
        if (Sprite == null)
            return;
        RectTransform.AnchorMax = RectTransform.AnchorMin;
        RectTransform.SizeDelta = PreferredSize;
    }

    public override void Build(VertexBuilder v)
    {
        if (Sprite is { } sprite)
            ImageShapes.Build(v, this, sprite, UnitsPerPixel(sprite));
        else if (Mode == ImageMode.Filled)
            ImageShapes.BuildPlainPart(v, this);
        else if (Material != null)
            v.AddPicture(RectTransform.Rect, new Rect(0, 0, 1, 1), Color);
        else
            v.AddFill(RectTransform.Rect, Color);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Sprite?.Prepare();
    }

    private static float UnitsPerPixel(Sprite sprite) => 100 / sprite.PixelsPerUnit;
}
