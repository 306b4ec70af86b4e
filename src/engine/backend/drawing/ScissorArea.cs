/*
 * Turns a clip rectangle in a mesh's own plane into a box of whole pixels, and tells whether that
 * box alone is enough to clip by. The four corners go through Place, and the box around them is
 * cut to the viewport. A width or height of zero leaves no pixel to draw.
 */
using System;
using System.Numerics;

namespace Engine.Backend;

/// <summary>Where a clip rectangle of a mesh lies on the screen.</summary>
internal readonly record struct ScissorArea(int X, int Y, int Width, int Height, bool IsAskew)
{
    private const float Tolerance = 0.5f;

    /// <param name="toScreen">From the mesh to the screen, -1 to 1.</param>
    public static ScissorArea Of(Rect clip, in Matrix4x4 toScreen, Rect viewport)
    {
        Span<Vector2> corners =
        [
            Place(new Vector2(clip.X, clip.Y), toScreen, viewport),
            Place(new Vector2(clip.X + clip.Width, clip.Y), toScreen, viewport),
            Place(clip.Max, toScreen, viewport),
            Place(new Vector2(clip.X, clip.Y + clip.Height), toScreen, viewport),
        ];
        var min = Vector2.Min(Vector2.Min(corners[0], corners[1]), Vector2.Min(corners[2], corners[3]));
        var max = Vector2.Max(Vector2.Max(corners[0], corners[1]), Vector2.Max(corners[2], corners[3]));
        min = Vector2.Clamp(min, viewport.Min, viewport.Max);
        max = Vector2.Clamp(max, viewport.Min, viewport.Max);
        // Tested on the corners before they are clamped, which could hide a slant. A quarter turn
        // counts as askew, too.
        var isAskew = Math.Abs(corners[0].Y - corners[1].Y) > Tolerance || Math.Abs(corners[1].X - corners[2].X) > Tolerance;
        int x = (int)MathF.Round(min.X), y = (int)MathF.Round(min.Y);
        // The edges are rounded, not the width, so clips that meet at 10.4 both take 10 as their
        // border.
        return new ScissorArea(x, y, (int)MathF.Round(max.X) - x, (int)MathF.Round(max.Y) - y, isAskew);
    }

    private static Vector2 Place(Vector2 corner, in Matrix4x4 toScreen, Rect viewport)
    {
        var place = Vector4.Transform(new Vector4(corner, 0, 1), toScreen);
        // A corner behind the eye lies beyond any edge of the screen.
        var onScreen = new Vector2(place.X, place.Y) / Math.Max(place.W, 0.0001f);
        // From -1..1 to 0..1, then to pixels: 0 in a viewport 800 wide that starts at 0 gives 400.
        return viewport.Min + (onScreen + Vector2.One) * 0.5f * viewport.Size;
    }
}
