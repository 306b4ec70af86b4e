using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>Where a glyph lies: its texels, and its quad as shares of the font size, seen from the pen on the baseline.</summary>
internal readonly record struct GlyphCell(Rect Texels, Rect Quad)
{
    public bool IsEmpty => Texels.Width == 0;
}

/// <summary>The picture of all glyphs used so far; it grows when it is full.</summary>
internal sealed class GlyphAtlas
{
    /// <summary>Font size at which the glyphs are kept, in texels.</summary>
    public const int GlyphSize = 64;

    private readonly ShelfPacker _packer = new(1024, 512);
    private readonly Dictionary<(Font, ushort), GlyphCell> _cells = [];
    private readonly List<(GlyphCell Cell, SKPath Outline)> _waiting = [];

    public Texture Texture { get; } = new(1024, 512) { Name = "Glyphs" };
    /// <summary>Another number tells that texture coordinates taken before are worthless.</summary>
    public int Version { get; private set; }

    public GlyphCell Find(Font font, ushort glyph)
    {
        var key = (font.Face, glyph);
        if (!_cells.TryGetValue(key, out var cell))
        {
            var outline = font.Face.Outline(glyph, GlyphSize);
            _cells[key] = cell = MakeRoom(outline);
            Draw(cell, outline);
        }
        return cell;
    }

    /// <summary>Draws what was asked for since the last call; nobody needs it without a screen.</summary>
    public void DrawWaiting()
    {
        // Apart, since the memory that the lambdas there share is taken on entry.
        if (_waiting.Count > 0)
            DrawAll();
    }

    private void DrawAll()
    {
        var drawn = new byte[_waiting.Count][];
        Parallel.For(0, drawn.Length, i => drawn[i] = MeasureDistances(_waiting[i].Cell, _waiting[i].Outline));
        var pixels = Texture.WritePixels();
        for (var i = 0; i < drawn.Length; i++)
            Write(_waiting[i].Cell, drawn[i], pixels);
        ForgetWaiting();
    }

    private GlyphCell MakeRoom(SKPath outline)
    {
        if (!outline.GetTightBounds(out var bounds) || bounds.Width <= 0)
            return default;
        int left = (int)MathF.Floor(bounds.Left) - DistanceField.Spread, bottom = (int)MathF.Floor(-bounds.Bottom) - DistanceField.Spread;
        int width = (int)MathF.Ceiling(bounds.Right) + DistanceField.Spread - left, height = (int)MathF.Ceiling(-bounds.Top) + DistanceField.Spread - bottom;
        Int2? place;
        while ((place = _packer.Place(width, height)) == null)
            Grow();
        return new GlyphCell(new Rect(place.Value.X, place.Value.Y, width, height),
            new Rect(left / (float)GlyphSize, bottom / (float)GlyphSize, width / (float)GlyphSize, height / (float)GlyphSize));
    }

    private void Grow()
    {
        _packer.Grow();
        Texture.Resize(_packer.Width, _packer.Height);
        ForgetWaiting();
        foreach (var ((font, glyph), cell) in _cells)
            Draw(cell, font.Outline(glyph, GlyphSize));
        Version++;
    }

    private void Draw(GlyphCell cell, SKPath outline)
    {
        if (cell.IsEmpty)
            outline.Dispose();
        else
            _waiting.Add((cell, outline));
    }

    private void ForgetWaiting()
    {
        foreach (var (_, outline) in _waiting)
            outline.Dispose();
        _waiting.Clear();
    }

    private static byte[] MeasureDistances(GlyphCell cell, SKPath outline)
    {
        int width = (int)cell.Texels.Width, height = (int)cell.Texels.Height;
        var distances = new byte[width * height];
        DistanceField.Draw(outline, new Vector2(-cell.Quad.X * GlyphSize, (cell.Quad.Y + cell.Quad.Height) * GlyphSize), width, height, distances);
        return distances;
    }

    /// <summary>The field begins at the top, the texture at the bottom.</summary>
    private void Write(GlyphCell cell, byte[] distances, Span<Color32> pixels)
    {
        int width = (int)cell.Texels.Width, height = (int)cell.Texels.Height;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(((int)cell.Texels.Y + height - 1 - y) * Texture.Width + (int)cell.Texels.X, width);
            for (var x = 0; x < width; x++)
                row[x] = new Color32(255, 255, 255, distances[y * width + x]);
        }
    }
}
