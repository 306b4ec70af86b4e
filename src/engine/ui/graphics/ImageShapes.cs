/*
 * Turns an image's rectangle, sprite and fill settings into triangles for a VertexBuilder. Build
 * chooses a shape by mode for images with a sprite, and BuildPlainPart does so for filled ones
 * without. Sliced, tiled and straight filled shapes come down to AddCut, which trims a quad and
 * its texture area together; radial fills make their own triangle fan.
 */
using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>The triangles of an image in each of its modes.</summary>
internal static class ImageShapes
{
    private const int MostTiles = 2000;

    public static void Build(VertexBuilder v, Image image, Sprite sprite, float unitsPerPixel)
    {
        var place = image.DrawnRect;
        if (place.Width <= 0 || place.Height <= 0)
            return;
        // Sprite pixels become canvas units: X is the left border, Y the lower, Z the right and W
        // the upper.
        var border = sprite.Border * unitsPerPixel;
        switch (image.Mode)
        {
            case ImageMode.Sliced:
                AddSliced(v, place, place, sprite, border, image.Color);
                break;
            case ImageMode.Tiled:
                AddTiles(v, place, sprite, sprite.Size * unitsPerPixel, image.Color);
                break;
            // Stands before the border case, so a radial fill ignores borders.
            case ImageMode.Filled when image.FillKind == FillKind.Radial:
                AddRadial(v, place, sprite.UvRect, image.FillAmount, image.Color);
                break;
            case ImageMode.Filled when border != default:
                AddBar(v, FilledPart(image, place), image.FillKind == FillKind.Horizontal ? 0 : 1, sprite, border, image.Color);
                break;
            case ImageMode.Filled:
                AddCut(v, place, sprite.UvRect, FilledPart(image, place), image.Color, sprite.UvRect);
                break;
            default:
                v.AddPicture(place, sprite.UvRect, image.Color);
                break;
        }
    }

    public static void BuildPlainPart(VertexBuilder v, Image image)
    {
        var place = image.RectTransform.Rect;
        // The empty texture rectangle tells AddRadial to make plain coloured vertices.
        if (image.FillKind == FillKind.Radial)
            AddRadial(v, place, default, image.FillAmount, image.Color);
        else
            v.AddFill(FilledPart(image, place), image.Color);
    }

    /// <summary>
    /// The lower left corner stays, so the part grows to the right or upwards.
    /// </summary>
    private static Rect FilledPart(Image image, Rect place) => image.FillKind == FillKind.Horizontal
        ? place with { Width = place.Width * image.FillAmount }
        : place with { Height = place.Height * image.FillAmount };

    /// <summary>A bar keeps its round ends at every length; of a very short one only the beginning is seen.</summary>
    private static void AddBar(VertexBuilder v, Rect part, int axis, Sprite sprite, Vector4 border, Color32 color)
    {
        var ends = new Vector2(border.X + border.Z, border.Y + border.W);
        var size = part.Size;
        // The bar is laid out at least as long as its two ends, after the shrinking that AddSliced
        // will apply for its thickness. With ends of 20 both ways, a part 5 long and 10 thick is
        // laid out 10 long, and the first 5 are drawn.
        size[axis] = Math.Max(size[axis], ends[axis] * Math.Min(1, size[1 - axis] / Math.Max(ends[1 - axis], 1e-3f)));
        AddSliced(v, new Rect(part.Min, size), part, sprite, border, color);
    }

    /// <summary>Up to nine quads, of which only what lies in <paramref name="part"/> is drawn.</summary>
    private static void AddSliced(VertexBuilder v, Rect place, Rect part, Sprite sprite, Vector4 border, Color32 color)
    {
        var uv = sprite.UvRect;
        var pixels = sprite.Size;
        // Borders that are too large for the rectangle shrink together.
        var shrink = Math.Min(1, Math.Min(place.Width / Math.Max(border.X + border.Z, 1e-3f), place.Height / Math.Max(border.Y + border.W, 1e-3f)));
        // Borders of 30 and 30 in a width of 40 become 20 each, which leaves the middle column
        // empty.
        border *= shrink;
        Span<float> x = [place.X, place.X + border.X, place.X + place.Width - border.Z, place.X + place.Width];
        Span<float> y = [place.Y, place.Y + border.Y, place.Y + place.Height - border.W, place.Y + place.Height];
        // Shares of the sprite come from the unshrunk border: 16 of 64 pixels is 0.25. A shrunk
        // border thus still shows its whole picture.
        Span<float> s = [0, sprite.Border.X / pixels.X, 1 - sprite.Border.Z / pixels.X, 1];
        Span<float> t = [0, sprite.Border.Y / pixels.Y, 1 - sprite.Border.W / pixels.Y, 1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var quad = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                var from = new Rect(uv.X + s[column] * uv.Width, uv.Y + t[row] * uv.Height, (s[column + 1] - s[column]) * uv.Width, (t[row + 1] - t[row]) * uv.Height);
                AddCut(v, quad, from, part, color, uv);
            }
    }

    private static void AddTiles(VertexBuilder v, Rect place, Sprite sprite, Vector2 tile, Color32 color)
    {
        if (tile.X <= 0 || tile.Y <= 0)
            return;
        var count = MathF.Ceiling(place.Width / tile.X) * MathF.Ceiling(place.Height / tile.Y);
        // Both sides grow, so the count falls by the square. For 100 by 100 tiles the factor is
        // about 2.35, leaving 43 by 43, or 1849; the extra 5 percent makes room for rounding up.
        if (count > MostTiles)
            tile *= MathF.Sqrt(count / MostTiles) * 1.05f;
        // Tiles start at the lower left; those that reach over the right or upper edge are cut
        // there.
        for (var y = place.Y; y < place.Y + place.Height; y += tile.Y)
            for (var x = place.X; x < place.X + place.Width; x += tile.X)
                AddCut(v, new Rect(x, y, tile.X, tile.Y), sprite.UvRect, place, color, sprite.UvRect);
    }

    private static void AddCut(VertexBuilder v, Rect quad, Rect uv, Rect part, Color32 color, Rect whole)
    {
        var min = Vector2.Max(quad.Min, part.Min);
        var size = Vector2.Min(quad.Max, part.Max) - min;
        // Also drops quads without width or height, which would divide by zero below.
        if (size.X <= 0 || size.Y <= 0)
            return;
        // Texture units per canvas unit: if the left half of a quad is cut off, the texture area
        // starts at its middle too.
        var scale = uv.Size / quad.Size;
        v.AddPicture(new Rect(min, size), new Rect(uv.Min + (min - quad.Min) * scale, size * scale), color, whole);
    }

    /// <summary>A fan around the centre, clockwise from the middle of the upper edge.</summary>
    private static void AddRadial(VertexBuilder v, Rect place, Rect uv, float amount, Color32 color)
    {
        if (amount <= 0)
            return;
        var center = Add(new Vector2(0.5f, 0.5f));
        var previous = Add(new Vector2(0.5f, 1));
        // The corners lie an eighth of the turn off the middles of the edges.
        for (var eighth = 1; eighth <= 9; eighth += 2)
        {
            // Stops at each corner on the way, since a triangle across a corner would cut it off.
            // An amount of 0.5 ends at 0.125, 0.375 and 0.5, three triangles; a full turn takes
            // five, the last closing the gap to the top.
            var end = Math.Min(amount, eighth / 8f);
            var next = Add(OnEdge(end));
            v.AddTriangle(center, previous, next);
            previous = next;
            if (end >= amount)
                break;
        }

        // A texture rectangle of no width stands for no sprite.
        int Add(Vector2 share) => v.Add(uv.Width == 0
            ? new UiVertex { Position = Place(share), Color = color, Uv0 = new Vector4(0, 0, QuadBuilding.Box, 0), Uv1 = new Vector4(QuadBuilding.Endless, QuadBuilding.Endless, 0, 0) }
            : new UiVertex { Position = Place(share), Color = color, Uv0 = new Vector4(uv.Min + uv.Size * share, 0, 0), Tangent = new Vector4(uv.Min, uv.Width, uv.Height) });

        Vector3 Place(Vector2 share) => new(place.Min + place.Size * share, 0);
    }

    /// <summary>The point of the unit square's edge in the direction of a share of the full turn.</summary>
    private static Vector2 OnEdge(float turn)
    {
        // Sine goes to X and cosine to Y, so 0 points up and a quarter turn points right.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        // Stretches the longer component to 0.5, which puts the point on the edge: an eighth of a
        // turn gives the corner (1, 1).
        var reach = 0.5f / Math.Max(Math.Abs(sin), Math.Abs(cos));
        return new Vector2(0.5f + sin * reach, 0.5f + cos * reach);
    }
}
