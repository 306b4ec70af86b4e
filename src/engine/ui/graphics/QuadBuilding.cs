using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>The shapes that graphics are made of.</summary>
internal static class QuadBuilding
{
    /// <summary>Kinds of vertices, as <see cref="UiVertex"/> explains.</summary>
    public const float Picture = 0, Glyph = 1, Box = 2;

    /// <summary>Half the size of a box so large that its edges are never seen.</summary>
    public const float Endless = 1e5f;

    /// <param name="whole">The part of the texture that the whole picture takes, if this is a piece of it.</param>
    public static void AddPicture(this VertexBuilder v, Rect place, Rect uv, Color32 color, Rect? whole = null)
    {
        var part = whole ?? uv;
        var first = v.Count;
        for (var corner = 0; corner < 4; corner++)
            v.Add(new UiVertex
            {
                Position = new Vector3(At(place, corner), 0),
                Color = color,
                Uv0 = new Vector4(At(uv, corner), 0, 0),
                Tangent = new Vector4(part.Min, part.Width, part.Height),
            });
        v.AddQuad(first);
    }

    /// <summary>A picture with round corners, whose edge fades over the last canvas unit.</summary>
    public static void AddRoundPicture(this VertexBuilder v, Rect place, Rect uv, float corner, Color32 color)
    {
        const int steps = 8;
        corner = Math.Min(corner, Math.Min(place.Width, place.Height) / 2);
        var middle = v.Add(PictureVertex(place.Center));
        var first = v.Count;
        for (var i = 0; i < 4 * (steps + 1); i++)
        {
            // Each corner has its own quarter of the turn, clockwise from the lower left one.
            var (quarter, step) = (i / (steps + 1), i % (steps + 1));
            var (sin, cos) = MathF.SinCos((180 + 90 - quarter * 90 - step * 90f / steps) * MathF.PI / 180);
            var inner = At(place, quarter) + new Vector2(quarter is 0 or 1 ? corner : -corner, quarter is 0 or 3 ? corner : -corner);
            var outwards = new Vector2(cos, sin);
            v.Add(PictureVertex(inner + outwards * (corner - 0.5f)));
            v.Add(PictureVertex(inner + outwards * (corner + 0.5f)) with { Color = color with { A = 0 } });
        }
        var count = v.Count - first;
        for (var i = 0; i < count; i += 2)
        {
            int here = first + i, next = first + (i + 2) % count;
            v.AddTriangle(middle, here, next);
            v.AddTriangle(here, here + 1, next + 1);
            v.AddTriangle(here, next + 1, next);
        }

        UiVertex PictureVertex(Vector2 point) => new()
        {
            Position = new Vector3(point, 0), Color = color, Uv0 = new Vector4(uv.Min + (point - place.Min) / place.Size * uv.Size, 0, 0),
            Tangent = new Vector4(uv.Min, uv.Width, uv.Height),
        };
    }

    /// <summary>One colour without a texture, so it joins the draw call of any neighbour.</summary>
    public static void AddFill(this VertexBuilder v, Rect place, Color32 color)
    {
        var first = v.Count;
        for (var corner = 0; corner < 4; corner++)
            v.Add(new UiVertex { Position = new Vector3(At(place, corner), 0), Color = color, Uv0 = new Vector4(0, 0, Box, 0), Uv1 = new Vector4(Endless, Endless, 0, 0) });
        v.AddQuad(first);
    }

    /// <summary>Two triangles over four vertices that go round from the lower left.</summary>
    public static void AddQuad(this VertexBuilder v, int first)
    {
        v.AddTriangle(first, first + 1, first + 2);
        v.AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>Corners from the lower left, clockwise for the viewer.</summary>
    public static Vector2 At(Rect rect, int corner) =>
        new(corner is 0 or 1 ? rect.X : rect.X + rect.Width, corner is 0 or 3 ? rect.Y : rect.Y + rect.Height);
}
