using System;
using System.Numerics;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Places the sun's view so that the one shadow map covers just the lit ground that a camera sees.</summary>
internal static class ShadowView
{
    /// <summary>The view moves in steps of this part of the map, so that shadow edges do not crawl; maps have this size or a multiple.</summary>
    public const int Grid = 1024;

    /// <summary>Sets up the shadow pass for a camera's pass and gives the light with its way into the map.</summary>
    public static SceneLight Fit(DrawPass picture, Bounds seen, Bounds casters, DrawPass shadows)
    {
        var light = picture.Light;
        var view = LookFromSun(light.ToSun);
        Span<Vector3> points = stackalloc Vector3[8];
        FindSeenGround(picture, seen, points);
        var (min, max) = Measure(points, view);
        FindCorners(seen, points);
        var (boxMin, boxMax) = Measure(points, view);
        (min, max) = (Vector3.Max(min, boxMin), Vector3.Min(max, boxMax));
        FindCorners(casters, points);
        var (castersMin, castersMax) = Measure(points, view);

        var size = Steady(MathF.Max(max.X - min.X, max.Y - min.Y));
        var texel = size / Grid;
        var left = MathF.Floor(min.X / texel) * texel;
        var bottom = MathF.Floor(min.Y / texel) * texel;
        var center = new Vector3(left + size / 2, bottom + size / 2, 0);
        var (nearest, farthest) = (MathF.Max(max.Z, castersMax.Z), MathF.Min(min.Z, castersMin.Z));

        shadows.Camera = picture.Camera;
        shadows.View = view * Matrix4x4.CreateTranslation(-center);
        shadows.Projection = Lens.Parallel(size / 2, size / 2, -nearest - 1, -farthest + 1);
        shadows.Light = light;
        var toUnit = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        return light with { HasShadows = true, ToShadowMap = shadows.View * shadows.Projection * toUnit };
    }

    /// <summary>Like a camera's view: the eye sees negative z, the mirrored world.</summary>
    private static Matrix4x4 LookFromSun(Vector3 toSun)
    {
        var up = MathF.Abs(toSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        return Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Maths.LookRotation(-toSun, up))) * Matrix4x4.CreateScale(1, 1, -1);
    }

    /// <summary>Where the edges of the camera's view run between the lowest and the highest thing that is seen.</summary>
    private static void FindSeenGround(DrawPass picture, Bounds seen, Span<Vector3> points)
    {
        Matrix4x4.Invert(picture.View * picture.Projection, out var toWorld);
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector2(i % 2 * 2 - 1, i / 2 * 2 - 1);
            var near = Unproject(corner, -1, toWorld);
            var way = Unproject(corner, 1, toWorld) - near;
            var (high, low) = ((seen.Max.Y - near.Y) / way.Y, (seen.Min.Y - near.Y) / way.Y);
            if (!float.IsFinite(high) || !float.IsFinite(low))
                (high, low) = (0, 1);
            // An edge that rises to the horizon reaches the ground nowhere: it counts to its end.
            if (way.Y >= 0 && near.Y > seen.Max.Y)
                (high, low) = (0, 1);
            points[i * 2] = near + way * Math.Clamp(high, 0, 1);
            points[i * 2 + 1] = near + way * Math.Clamp(low, 0, 1);
        }
    }

    private static Vector3 Unproject(Vector2 corner, float depth, Matrix4x4 toWorld)
    {
        var point = Vector4.Transform(new Vector4(corner, depth, 1), toWorld);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }

    private static void FindCorners(Bounds box, Span<Vector3> points)
    {
        for (var i = 0; i < 8; i++)
            points[i] = new Vector3((i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y, (i & 4) == 0 ? box.Min.Z : box.Max.Z);
    }

    private static (Vector3 Min, Vector3 Max) Measure(ReadOnlySpan<Vector3> points, Matrix4x4 view)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var point in points)
        {
            var seen = Vector3.Transform(point, view);
            min = Vector3.Min(min, seen);
            max = Vector3.Max(max, seen);
        }
        return (min, max);
    }

    /// <summary>Rounds the size up in steps, so that shadow edges stand still while the camera moves.</summary>
    private static float Steady(float size)
    {
        var step = MathF.Pow(2, MathF.Floor(MathF.Log2(MathF.Max(size, 0.01f)))) / 8;
        return MathF.Ceiling(size / step + 0.01f) * step;
    }
}
