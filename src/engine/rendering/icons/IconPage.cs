using System;
using System.Collections.Generic;
using System.Linq;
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
    /// <summary>What other threads draw of them, and of what will soon be shown.</summary>
    private readonly Dictionary<Int2, Task<SKBitmap?>> _drawings = [];
    /// <summary>Only pages that many icons share.</summary>
    private readonly ShelfPacker? _shelves;
    private Color32[] _grid = [];
    /// <summary>The grid while nothing changes.</summary>
    private uint[] _packed = [];
    private int _drawn, _uploaded;
    private float _uploadedAt;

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
            ForgetPixels();
            _drawings.Clear();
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

    /// <summary>On shared pages the outermost pixels are repeated once, so that nothing mixes with the gap.</summary>
    private int Margin => _shelves != null ? 1 : 0;

    /// <summary>Null when there is no room.</summary>
    public Int2? FindRoom(IconFile file) => _shelves?.Place(file.Width + Gap, file.Height + Gap) is { } corner ? corner + new Int2(Gap / 2, Gap / 2) : null;

    /// <summary>The icon will soon be shown: another thread draws it, so that no frame waits for it.</summary>
    public void Prepare(IconFile file, Int2 place)
    {
        if (_drawings.ContainsKey(place))
            return;
        var corner = new Int2(Scale(place.X), Scale(place.Y));
        var (columns, rows) = (Math.Min(Scale(file.Width), Columns - corner.X), Math.Min(Scale(file.Height), Rows - corner.Y));
        _drawings[place] = Task.Run(() => Draw(file, columns, rows));
    }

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
            ForgetPixels();
    }

    /// <summary>Icons come together, with a screen or a window. Between them the graphics card has all that is seen.</summary>
    public bool PackAfter(float seconds)
    {
        if (IsChanged || _grid.Length == 0 || Clock.UnscaledTime - _uploadedAt < seconds)
            return false;
        _packed = PixelRuns.Pack(MemoryMarshal.Cast<Color32, uint>(_grid));
        _grid = [];
        return true;
    }

    internal override PixelArea[] GetChangedAreas(bool isKnown) => [.. _shown.Skip(isKnown ? _uploaded : 0).Select(icon =>
        new PixelArea(Scale(icon.Place.X) - Margin, Scale(icon.Place.Y) - Margin, Scale(icon.File.Width) + 2 * Margin, Scale(icon.File.Height) + 2 * Margin))];

    /// <summary>Where an icon lies alone, no other will come.</summary>
    internal override void WhenUploaded()
    {
        base.WhenUploaded();
        _uploaded = _shown.Count;
        _uploadedAt = Clock.UnscaledTime;
        if (_shelves == null)
            ReleasePixels();
    }

    public override Color32[] GetPixels()
    {
        var plain = new IconPage(Name, Width, Height, _shelves != null);
        foreach (var (file, place) in _shown)
            plain.Show(file, place);
        return plain.Pixels.ToArray();
    }

    private void ForgetPixels() => (_grid, _packed, _drawn) = ([], [], 0);

    private void DrawShown()
    {
        if (_grid.Length == 0)
        {
            _grid = new Color32[Columns * Rows];
            PixelRuns.Unpack(_packed, MemoryMarshal.Cast<Color32, uint>(_grid.AsSpan()));
            _packed = [];
        }
        foreach (var (file, place) in _shown.Skip(_drawn))
            Prepare(file, place);
        foreach (var (_, place) in _shown.Skip(_drawn))
            if (_drawings.Remove(place, out var drawing))
                using (var bitmap = drawing.Result)
                    if (bitmap != null)
                        Copy(bitmap, Scale(place.X), Scale(place.Y), bitmap.Width, bitmap.Height);
        _drawn = _shown.Count;
    }

    /// <summary>Null, with a message, for a file that holds no drawing.</summary>
    private SKBitmap? Draw(IconFile file, int columns, int rows)
    {
        try
        {
            var bitmap = file.Draw(columns, rows);
            IconEdges.Soften(MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan()), columns, rows);
            return bitmap;
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Error, $"The icon '{file.Name}' cannot be drawn: {error.Message}", this);
            return null;
        }
    }

    private int Scale(int units) => (int)MathF.Round(units * Detail);

    private void Copy(SKBitmap bitmap, int left, int bottom, int columns, int rows)
    {
        var pixels = MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan());
        for (var y = -Margin; y < rows + Margin; y++)
        {
            var row = pixels.Slice((rows - 1 - Math.Clamp(y, 0, rows - 1)) * columns, columns);
            var target = _grid.AsSpan((bottom + y) * Columns + left - Margin, columns + 2 * Margin);
            row.CopyTo(target[Margin..]);
            target[0] = row[0];
            target[^1] = row[^1];
        }
    }
}
