/*
 * Reads the root element's attributes when constructed, which gives the size, border and pivot
 * needed to lay out a sprite before anything is drawn. Draw then loads the file again through the
 * SVG library and renders it at whatever pixel size the caller asks for. Width, Height and Border
 * already include the fineness, so Draw has to take it out again when it scales.
 */
using System;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Engine.Rendering;

/// <summary>One SVG file. Its size and borders are read at once, its drawing only when it is shown.</summary>
internal sealed class IconFile
{
    private readonly string _file;
    private readonly int _fineness;

    /// <param name="fineness">How many times the size of the drawing the sprite has.</param>
    public IconFile(string file, int fineness = 1)
    {
        (_file, _fineness) = (file, fineness);
        Name = Path.GetFileNameWithoutExtension(file);
        // A document type line is skipped here, where the reader's default settings would throw.
        using var reader = XmlReader.Create(new MemoryStream(ContentFiles.Read(file)), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null });
        reader.MoveToContent();
        var box = Numbers(reader, "viewBox");
        Width = Size(reader, "width", box, 2) * fineness;
        Height = Size(reader, "height", box, 3) * fineness;
        // Without exactly four numbers the border stays zero.
        if (Numbers(reader, "data-border") is [var left, var bottom, var right, var top])
            Border = new Vector4(left, bottom, right, top) * fineness;
        // The pivot is a share of the size, so fineness does not touch it.
        if (Numbers(reader, "data-pivot") is [var x, var y])
            Pivot = new Vector2(x, y);
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Border { get; }
    public Vector2 Pivot { get; } = new(0.5f, 0.5f);

    /// <summary>Rows from the top down, colours not multiplied by their alpha.</summary>
    public SKBitmap Draw(int columns, int rows)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(_file) ?? throw new InvalidDataException("The file holds no drawing.");
        using var surface = SKSurface.Create(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Width is the drawing's own width times the fineness. A drawing 64 wide with fineness 3
        // has Width 192; at 192 columns the scale is 192 / 192 * 3 = 3 pixels a unit.
        surface.Canvas.Scale((float)columns / Width * _fineness, (float)rows / Height * _fineness);
        surface.Canvas.DrawPicture(picture);
        var bitmap = new SKBitmap(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        // Reading into a bitmap of the other alpha type makes Skia divide the colours by their
        // alpha.
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        return bitmap;
    }

    private static int Size(XmlReader reader, string name, float[] box, int index)
    {
        var text = (reader.GetAttribute(name) ?? "").Replace("px", "", StringComparison.Ordinal);
        // What is no plain number, such as "100%" or a missing attribute, falls back to the view
        // box: "0 0 64 48" gives 64 at index 2 and 48 at index 3.
        var size = float.TryParse(text, CultureInfo.InvariantCulture, out var given) ? given : box.Length == 4 ? box[index] : 0;
        return size > 0 ? (int)MathF.Ceiling(size) : throw new FormatException($"the root element needs a {name} in pixels.");
    }

    /// <summary>
    /// A missing attribute gives an empty array; a part that is no number throws a FormatException,
    /// which IconSource reports.
    /// </summary>
    private static float[] Numbers(XmlReader reader, string name) => Array.ConvertAll(
        (reader.GetAttribute(name) ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), text => float.Parse(text, CultureInfo.InvariantCulture));
}
