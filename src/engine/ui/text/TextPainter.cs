/*
 * Places the lines of a TextLayout in the rectangle and writes them to a VertexBuilder. TextPen
 * turns shares of the font size into canvas units, with y pointing up. Text makes a painter for
 * each build and calls it once per layer, from the shadow to the face and the pictures. DrawGlyphs
 * takes each glyph from the shared atlas and passes it to Add, which cuts it at the clip and adds
 * its quad.
 */
using System.Numerics;

namespace Engine.Ui;

/// <summary>Font size, rectangle and alignment (0 left to 1 right) of the lines that hang from <paramref name="Top"/>.</summary>
internal readonly record struct TextPen(float Size, Rect Rect, float Top, float Align)
{
    /// <summary>The start of a line on its baseline.</summary>
    public Vector2 LineStart(TextLayout layout, int line) => new(
        Rect.X + (Rect.Width - layout.Lines[line].Width * Size) * Align,
        Top - (layout.Font.Ascent + line * layout.Font.LineHeight) * Size);
}

/// <summary>Turns the lines of a text into quads.</summary>
internal readonly struct TextPainter(VertexBuilder builder, TextLayout layout, TextPen pen, Rect? clip)
{
    /// <summary>Inline pictures stand a little below the baseline.</summary>
    private const float SpriteFoot = -0.2f;

    private readonly GlyphAtlas _atlas = CanvasModule.Current.Glyphs;

    /// <param name="thicker">Canvas units by which the outlines move outwards.</param>
    /// <param name="blur">Canvas units over which the edges fade.</param>
    public void DrawGlyphs(Color color, Vector2 offset, float thicker, float blur, bool withOwnColors)
    {
        // Atlas texels per canvas unit: at size 32 it is 64 / 32 = 2, so an outline of 1.5 units
        // becomes 3 texels.
        var texels = GlyphAtlas.GlyphSize / pen.Size;
        Color32 plain = color;
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var start = pen.LineStart(layout, i) + offset;
            for (var k = layout.Lines[i].First; k < layout.Lines[i].End; k++)
            {
                var unit = layout.Units[k];
                // Pictures have their own pass, and spaces leave only their advance.
                if (unit.IsSpace || unit.Sprite != null)
                    continue;
                // May enlarge the atlas. Cells keep their texels then, but coordinates already
                // divided by the old texture size no longer hold, which GlyphAtlas.Version tells.
                var cell = _atlas.Find(unit.Font, unit.Glyph);
                if (cell.IsEmpty)
                    continue;
                // The cell has a margin around the outline for the distance field, so the quad is
                // larger than the glyph and begins left of and below it.
                var place = new Rect(start + new Vector2(unit.X * pen.Size, 0) + cell.Quad.Min * pen.Size, cell.Quad.Size * pen.Size);
                // Only the face shows colours from tags; shadow and outline stay in one. The
                // alphas multiply, so a tag at 0.5 in a text at 0.5 gives 0.25.
                Color32 own = withOwnColors && unit.Color is { } other ? (Color32)(other with { A = other.A * color.A }) : plain;
                Add(place, cell.Texels, own, new Vector4(thicker * texels + unit.Font.Thickening * GlyphAtlas.GlyphSize, blur * texels, 0, 0));
            }
        }
    }

    /// <summary>In their own colours, or as a shadow in one.</summary>
    public void DrawSprites(float alpha, Vector2 offset = default, Color? shadow = null)
    {
        for (var i = 0; i < layout.Lines.Count; i++)
            for (var k = layout.Lines[i].First; k < layout.Lines[i].End; k++)
            {
                var unit = layout.Units[k];
                if (unit.Sprite is not { } sprite)
                    continue;
                // Gets the height back from the advance: 2.3 for a sprite of 32 by 16 gives 1.15.
                // With no width to divide by, the picture is square.
                var height = sprite.Size.X > 0 ? unit.Advance * sprite.Size.Y / sprite.Size.X : unit.Advance;
                // A shadow replaces the picture's own colour; without either, white is used rather
                // than the text's colour.
                var color = shadow ?? unit.Color ?? Color.White;
                builder.BeginPart(sprite.Texture);
                builder.AddPicture(new Rect(pen.LineStart(layout, i) + offset + new Vector2(unit.X, SpriteFoot) * pen.Size, new Vector2(unit.Advance, height) * pen.Size),
                    sprite.UvRect, color with { A = color.A * alpha });
            }
    }

    private void Add(Rect place, Rect texels, Color32 color, Vector4 edge)
    {
        var (min, max) = (place.Min, place.Max);
        if (clip is { } limits)
        {
            // Keeps only the part inside the clip; a glyph that lies wholly outside, or just
            // touches the edge, adds nothing.
            min = Vector2.Max(min, limits.Min);
            max = Vector2.Min(max, limits.Max);
            if (min.X >= max.X || min.Y >= max.Y)
                return;
        }
        // The texture part is cut by the same share as the quad, or the glyph would be squeezed
        // into what is left. With 2 texels per unit, 4 units cut from the left move the start by 8
        // texels.
        var toTexels = texels.Size / place.Size;
        // Read for each glyph, after Find, because the texture may have grown since the last one.
        var size = new Vector2(_atlas.Texture.Width, _atlas.Texture.Height);
        Rect quad = new(min, max - min), uv = new((texels.Min + (min - place.Min) * toTexels) / size, (max - min) * toTexels / size);
        // Index of the first corner, taken before the four are added, since AddQuad joins them by
        // it.
        var first = builder.Count;
        for (var corner = 0; corner < 4; corner++)
            builder.Add(new UiVertex
            {
                Position = new Vector3(QuadBuilding.At(quad, corner), 0),
                Color = color,
                Uv0 = new Vector4(QuadBuilding.At(uv, corner), QuadBuilding.Glyph, 0),
                Uv1 = edge,
            });
        builder.AddQuad(first);
    }
}
