using System;
using System.Collections.Generic;

namespace Engine.Rendering;

public enum TextureFilter { Point, Linear, Trilinear }

public enum TextureWrap { Clamp, Repeat, Mirror }

/// <summary>An 8-bit RGBA picture; row 0 is at the bottom.</summary>
public class Texture : EngineObject
{
    private Color32[] _pixels = [];

    protected Texture(int width, int height, bool keepsPixels)
    {
        if (width < 1 || height < 1)
            throw new ArgumentException($"A picture of {width} x {height} pixels cannot be made.");
        Width = width;
        Height = height;
        if (keepsPixels)
            _pixels = new Color32[width * height];
    }

    public Texture(int width, int height) : this(width, height, true) { }

    /// <summary>One white pixel, for all that has a colour but no picture.</summary>
    public static Texture White => RenderingModule.Current.White;

    public string Name { get; set; } = "";
    public int Width { get; private set; }
    public int Height { get; private set; }
    public TextureFilter Filter { get; set; } = TextureFilter.Linear;
    public TextureWrap Wrap { get; set; }

    /// <summary>The screen's memory holds an older state.</summary>
    internal bool IsChanged { get; set; } = true;
    /// <summary>What the draw backend keeps for this picture.</summary>
    internal object? Uploaded { get; set; }
    internal virtual ReadOnlySpan<Color32> Pixels => _pixels;
    /// <summary>The size of the grid of pixels; a drawing may be kept finer than its size says.</summary>
    internal virtual int Columns => Width;
    internal virtual int Rows => Height;

    /// <summary>The caller changes pixels in place.</summary>
    internal Span<Color32> WritePixels()
    {
        IsChanged = true;
        return _pixels;
    }

    public virtual Color32[] GetPixels() => (Color32[])_pixels.Clone();

    public void SetPixels(Color32[] pixels)
    {
        if (pixels.Length != _pixels.Length)
            throw new ArgumentException($"Picture '{Name}' of {Width} x {Height} got {pixels.Length} pixels.");
        pixels.CopyTo(_pixels, 0);
    }

    /// <summary>Sends changed pixels to the screen's memory.</summary>
    public void Apply() => IsChanged = true;

    /// <summary>Gives it another size; its pixels are empty afterwards.</summary>
    public void Resize(int width, int height)
    {
        if (width < 1 || height < 1)
            throw new ArgumentException($"A picture of {width} x {height} pixels cannot be made.");
        Width = width;
        Height = height;
        _pixels = new Color32[width * height];
        IsChanged = true;
    }

    /// <summary>Where pixels have changed, if it is not everywhere.</summary>
    /// <param name="isKnown">The screen's memory holds an older state. Otherwise all counts that was ever written.</param>
    internal virtual PixelArea[]? GetChangedAreas(bool isKnown) => null;

    internal virtual void WhenUploaded() => IsChanged = false;

    internal override EngineObject CopyWhole()
    {
        var copy = new Texture(Width, Height) { Name = Name, Filter = Filter, Wrap = Wrap };
        copy.SetPixels(GetPixels());
        return copy;
    }

    internal override void End() => RenderingModule.Free(this);

    public byte[] ToPng() => Png.Write(GetPixels(), Width, Height);
}
