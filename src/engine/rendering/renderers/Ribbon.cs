/*
 * Computes camera-facing strips for renderers that supply world-space points. Build writes two
 * vertices for each row and joins neighbouring rows with quads, so its result holds for the given
 * camera only. Measure needs no camera, because its boxes leave room for the band to turn any way.
 */
using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Builds flat bands that turn their width towards the camera.</summary>
internal static class Ribbon
{
    public readonly record struct Point(Vector3 Position, float Width, Color32 Color);

    /// <summary>The points lie in the world; the texture runs once along the whole band.</summary>
    public static void Build(Mesh mesh, ReadOnlySpan<Point> points, bool loop, Camera camera)
    {
        // A loop repeats its first point as a closing row: 4 points give 5 rows, 10 vertices and 4
        // quads. Fewer than two points give no rows, which also keeps rows - 1 below from being
        // zero.
        var rows = points.Length < 2 ? 0 : points.Length + (loop ? 1 : 0);
        var vertices = mesh.WriteVertices(rows * 2);
        var colors = mesh.WriteColors();
        var uv = mesh.WriteUv(0);
        for (var row = 0; row < rows; row++)
        {
            var i = row % points.Length;
            // Open ends stand in for their missing neighbour, so the direction there comes from
            // one segment; a loop wraps around instead.
            var before = points[i > 0 ? i - 1 : loop ? points.Length - 1 : 0].Position;
            var after = points[i < points.Length - 1 ? i + 1 : loop ? 0 : i].Position;
            var (position, width, color) = points[i];
            var toCamera = camera.Orthographic ? -camera.Transform.Forward : camera.Transform.Position - position;
            var side = Maths.Normalized(Vector3.Cross(after - before, toCamera)) * (width / 2);
            var along = (float)row / (rows - 1);
            (vertices[row * 2], vertices[row * 2 + 1]) = (position - side, position + side);
            (colors[row * 2], colors[row * 2 + 1]) = (color, color);
            (uv[row * 2], uv[row * 2 + 1]) = (new Vector4(along, 0, 0, 0), new Vector4(along, 1, 0, 0));
        }
        var triangles = mesh.WriteTriangles(0, Math.Max(0, rows - 1) * 6);
        for (var quad = 0; quad * 6 < triangles.Length; quad++)
        {
            var first = quad * 2;
            // Quad 1 starts at vertex 2 and gives 2, 3, 5 and 2, 5, 4.
            ReadOnlySpan<ushort> corners = [(ushort)first, (ushort)(first + 1), (ushort)(first + 3), (ushort)first, (ushort)(first + 3), (ushort)(first + 2)];
            corners.CopyTo(triangles[(quad * 6)..]);
        }
    }

    public static Bounds Measure(ReadOnlySpan<Point> points, Vector3 fallback)
    {
        if (points.Length == 0)
            return new Bounds(fallback, default);
        var bounds = new Bounds(points[0].Position, new Vector3(points[0].Width));
        foreach (var point in points)
            bounds = bounds.Including(new Bounds(point.Position, new Vector3(point.Width)));
        return bounds;
    }
}
