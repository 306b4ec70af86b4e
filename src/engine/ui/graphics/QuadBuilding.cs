using System.Numerics;

namespace Engine.Ui;

/// <summary>The shapes that graphics are made of.</summary>
internal static class QuadBuilding
{
    /// <summary>Kinds of vertices, as <see cref="UiVertex"/> explains.</summary>
    public const float Glyph = 1, Box = 2;

    /// <summary>Half the size of a box so large that its edges are never seen.</summary>
    private const float Endless = 1e5f;

    public static void AddPicture(this VertexBuilder v, Rect place, Rect uv, Color32 color)
    {
        var first = v.Count;
        for (var corner = 0; corner < 4; corner++)
            v.Add(new UiVertex { Position = new Vector3(At(place, corner), 0), Color = color, Uv0 = new Vector4(At(uv, corner), 0, 0) });
        v.AddQuad(first);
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
