using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using SkiaSharp;

namespace Engine.Rendering;

/// <summary>A picture that holds icons. It keeps its size, but is drawn as finely as the screen can show it.</summary>
internal sealed class IconPage : Texture
{
    public const int SharedSize = 1024;
    public const int LargestShared = 256;
    private const int Gap = 4;

    private readonly record struct Shown(IconFile File, Int2 Place);

    private readonly List<Shown> _shown = [];
    /// <summary>Only pages that many icons share.</summary>
    private readonly ShelfPacker? _shelves;
    private Color32[] _grid = [];
    private int _drawn;

    public IconPage(string name, int width, int height, bool isShared) : base(width, height, keepsPixels: false)
    {
        Name = name;
        if (isShared)
            _shelves = new ShelfPacker(width, height);
        // Many are shown far smaller than they are drawn.
        Filter = TextureFilter.Trilinear;
    }

    /// <summary>Pixels drawn for each pixel of the authored size.</summary>
    public float Detail
    {
        get;
        set
        {
            field = value;
            _grid = [];
            _drawn = 0;
            IsChanged = true;
        }
    } = 1;

    internal override int Columns => (int)MathF.Round(Width * Detail);
    internal override int Rows => (int)MathF.Round(Height * Detail);

    internal override ReadOnlySpan<Color32> Pixels
    {
        get
        {
            DrawShown();
            return _grid;
        }
    }

    /// <summary>Null when there is no room.</summary>
    public Int2? FindRoom(IconFile file) => _shelves?.Place(file.Width + Gap, file.Height + Gap) is { } corner ? corner + new Int2(Gap / 2, Gap / 2) : null;

    /// <summary>Draws the icon before the page is used next.</summary>
    public void Show(IconFile file, Int2 place)
    {
        _shown.Add(new Shown(file, place));
        IsChanged = true;
    }

    /// <summary>Once the graphics card has them they are needed only when another icon comes, and then drawn again.</summary>
    public void ReleasePixels()
    {
        if (!IsChanged)
            (_grid, _drawn) = ([], 0);
    }

    public override Color32[] GetPixels()
    {
        var plain = new IconPage(Name, Width, Height, _shelves != null);
        foreach (var (file, place) in _shown)
            plain.Show(file, place);
        return plain.Pixels.ToArray();
    }

    private void DrawShown()
    {
        if (_grid.Length == 0)
            _grid = new Color32[Columns * Rows];
        Parallel.For(_drawn, _shown.Count, i => Draw(_shown[i]));
        _drawn = _shown.Count;
    }

    private void Draw(Shown icon)
    {
        int left = Scale(icon.Place.X), bottom = Scale(icon.Place.Y);
        int columns = Math.Min(Scale(icon.File.Width), Columns - left), rows = Math.Min(Scale(icon.File.Height), Rows - bottom);
        try
        {
            using var bitmap = icon.File.Draw(columns, rows);
            IconEdges.Soften(MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan()), columns, rows);
            Copy(bitmap, left, bottom, columns, rows);
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Error, $"The icon '{icon.File.Name}' cannot be drawn: {error.Message}", this);
        }
    }

    private int Scale(int units) => (int)MathF.Round(units * Detail);

    /// <summary>On shared pages the outermost pixels are repeated once, so that nothing mixes with the gap.</summary>
    private void Copy(SKBitmap bitmap, int left, int bottom, int columns, int rows)
    {
        var pixels = MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan());
        var margin = _shelves != null ? 1 : 0;
        for (var y = -margin; y < rows + margin; y++)
        {
            var row = pixels.Slice((rows - 1 - Math.Clamp(y, 0, rows - 1)) * columns, columns);
            var target = _grid.AsSpan((bottom + y) * Columns + left - margin, columns + 2 * margin);
            row.CopyTo(target[margin..]);
            target[0] = row[0];
            target[^1] = row[^1];
        }
    }
}
