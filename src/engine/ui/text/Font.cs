/*
 * Pairs a Skia font, which gives outlines and vertical measures, with a HarfBuzz font over the
 * same file, which gives advances and kerning. Both work at the size Design, so dividing by it
 * yields shares of the font size. Two weights are loaded from files; the heaviest borrows both
 * fonts from Bold and differs only by its thickening. Glyphs, advances and kerning are measured at
 * first use and then kept in dictionaries.
 */
using System.Collections.Generic;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>One weight of the game's typeface. All measures are shares of the font size, y upwards.</summary>
internal sealed class Font
{
    /// <summary>Drawn as an empty box.</summary>
    public const ushort Missing = 0;

    private const int Design = 1024;
    private static readonly Font Medium = Load("Inter-Medium.ttf");
    private static readonly Font Bold = Load("Inter-Bold.ttf");
    /// <summary>
    /// Must stay below Bold: static fields are set in the order they are written, and this one
    /// reads it.
    /// </summary>
    private static readonly Font Heavy = new(Bold, 0.011f);

    private readonly SKFont _font;
    private readonly HarfBuzzSharp.Font _shaper;
    private readonly Dictionary<int, ushort> _glyphs = [];
    private readonly Dictionary<ushort, float> _advances = [];
    private readonly Dictionary<uint, float> _kerning = [];

    private Font(SKFont font, HarfBuzzSharp.Font shaper)
    {
        _font = font;
        _shaper = shaper;
        Face = this;
    }

    private Font(Font thinner, float thickening)
    {
        _font = thinner._font;
        _shaper = thinner._shaper;
        Face = thinner;
        Thickening = thickening;
    }

    /// <summary>The font whose outlines are drawn; heavier weights share them and thicken them.</summary>
    public Font Face { get; }
    /// <summary>How far the outline moves outwards.</summary>
    public float Thickening { get; }
    /// <summary>
    /// Skia counts y downwards, so its ascent is negative.
    /// </summary>
    public float Ascent => -_font.Metrics.Ascent / Design;
    public float Descent => _font.Metrics.Descent / Design;
    public float CapHeight => _font.Metrics.CapHeight / Design;
    public float LineHeight => Ascent + Descent;

    public static Font Of(int weight) => weight < 600 ? Medium : weight <= 700 ? Bold : Heavy;

    /// <summary><see cref="Missing"/> for every character that the font lacks.</summary>
    public ushort GlyphOf(int character)
    {
        if (!_glyphs.TryGetValue(character, out var glyph))
            _glyphs[character] = glyph = _font.GetGlyph(character);
        return glyph;
    }

    public float Advance(ushort glyph)
    {
        // The box spans 0.08 to 0.58, so this width leaves 0.08 free on both sides.
        if (glyph == Missing)
            return 0.66f;
        if (_advances.TryGetValue(glyph, out var advance))
            return advance;
        // Thickened outlines need more room: Heavy adds 1.5 * 0.011 = 0.0165, or 1.65 units at
        // size 100. Hence each weight keeps its own advances.
        return _advances[glyph] = _shaper.GetHorizontalGlyphAdvance(glyph) / (float)Design + 1.5f * Thickening;
    }

    /// <summary>What two neighbours move together (negative) or apart.</summary>
    public float Kerning(int left, int right)
    {
        // Thickening does not change kerning, so Heavy uses the cache of Bold. The arguments are
        // characters, not glyphs.
        if (Face != this)
            return Face.Kerning(left, right);
        if (left > ushort.MaxValue || right > ushort.MaxValue)
            return 0;
        // Both fit into 16 bits after the check above, so no two pairs share a key: 65 and 86 give
        // 65 * 65536 + 86 = 4259926.
        var pair = (uint)left << 16 | (uint)right;
        if (_kerning.TryGetValue(pair, out var kerning))
            return kerning;
        return _kerning[pair] = MeasureKerning(left, right);
    }

    /// <summary>The outline at a font size of <paramref name="size"/>, y downwards.</summary>
    public SKPath Outline(ushort glyph, float size)
    {
        if (glyph == Missing)
            return MissingBox(size);
        using var path = _font.GetGlyphPath(glyph) ?? new SKPath();
        // Merges overlapping contours, which the even-odd count in DistanceField would take for
        // holes. The caller owns the path returned and has to dispose it.
        using var simple = path.Simplify();
        var scaled = new SKPath();
        simple.Transform(SKMatrix.CreateScale(size / Design, size / Design), scaled);
        return scaled;
    }

    private static Font Load(string file)
    {
        var bytes = FontFiles.Read(file);
        var font = new SKFont(SKTypeface.FromData(SKData.CreateCopy(bytes)), Design) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        // HarfBuzz reads these bytes through a bare pointer, so the array is pinned until the blob
        // calls Free. Disposing blob and face here only gives up this method's references; the
        // shaper still holds its own.
        var memory = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        using var blob = new Blob(memory.AddrOfPinnedObject(), bytes.Length, MemoryMode.ReadOnly, memory.Free);
        using var face = new Face(blob, 0);
        var shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(Design, Design);
        shaper.SetFunctionsOpenType();
        return new Font(font, shaper);
    }

    private SKPath MissingBox(float size)
    {
        var outer = new SKRect(0.08f * size, -CapHeight * size, 0.58f * size, 0);
        using var builder = new SKPathBuilder();
        builder.AddRect(outer);
        // The smaller rectangle inside the first becomes a hole under even-odd counting, leaving a
        // frame 0.07 thick.
        outer.Inflate(-0.07f * size, -0.07f * size);
        builder.AddRect(outer);
        return builder.Detach();
    }

    private float MeasureKerning(int left, int right)
    {
        using var buffer = new HarfBuzzSharp.Buffer { Direction = Direction.LeftToRight, Script = Script.Latin, Language = new HarfBuzzSharp.Language("en") };
        buffer.AddUtf32([left, right]);
        _shaper.Shape(buffer, PairsOnly);
        var first = buffer.GlyphPositions[0].XAdvance;
        // Kerning shows as a changed advance of the first glyph: 610 in the pair against 650 alone
        // gives -40 / 1024, about -0.039. If the pair did not stay two glyphs, there is nothing to
        // compare.
        return buffer.Length == 2 ? (first - _shaper.GetHorizontalGlyphAdvance(GlyphOf(left))) / (float)Design : 0;
    }

    /// <summary>
    /// Switches off features that could replace or join glyphs, as the first advance would then
    /// belong to another glyph than the one it is compared with.
    /// </summary>
    private static readonly Feature[] PairsOnly = [new(Tag.Parse("liga"), 0), new(Tag.Parse("calt"), 0), new(Tag.Parse("ccmp"), 0)];
}
