/*
 * Covers what a mesh promises to callers who fill it from lists: its bounds match the vertices at
 * any time, its data is independent of the caller's lists, and input it cannot hold is refused
 * with an exception.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class MeshTests
{
    [Fact]
    public void Bounds_follow_the_vertices()
    {
        var mesh = new Mesh();
        mesh.SetVertices([new(0, 0, 0), new(2, 0, 0), new(0, 4, 0)]);
        Assert.Equal(Bounds.FromMinMax(Vector3.Zero, new(2, 4, 0)), mesh.Bounds);
        mesh.SetVertices([new(1, 1, 1)]);
        // A single vertex gives a box of no size at its place, without a trace of the earlier
        // vertices.
        Assert.Equal(new Bounds(Vector3.One, Vector3.Zero), mesh.Bounds);
        mesh.Clear();
        Assert.Equal(default, mesh.Bounds);
    }

    [Fact]
    public void Lists_are_copied_in_and_out()
    {
        var mesh = new Mesh();
        var vertices = new List<Vector3> { Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ };
        mesh.SetVertices(vertices);
        mesh.SetUv(0, [Vector2.Zero, Vector2.One, Vector2.UnitX]);
        mesh.SetTriangles(1, [0, 1, 2]);
        vertices[0] = default;

        // Starts with one entry to show that reading replaces the list's content instead of
        // appending to it.
        var read = new List<Vector3> { default };
        mesh.GetVertices(read);
        Assert.Equal([Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ], read);
        var uv = new List<Vector4>();
        mesh.GetUv(0, uv);
        // Two-part coordinates come back with zeros in the last two places.
        Assert.Equal(new Vector4(1, 1, 0, 0), uv[1]);
        var triangles = new List<int>();
        mesh.GetTriangles(1, triangles);
        Assert.Equal([0, 1, 2], triangles);
        // Filling only index 1 makes an empty submesh 0 as well.
        Assert.Equal(2, mesh.SubMeshCount);
    }

    [Fact]
    public void Too_many_vertices_and_broken_triangles_are_refused()
    {
        var mesh = new Mesh { Name = "Map" };
        Assert.Contains("Map", Assert.Throws<ArgumentException>(() => mesh.SetVertices([.. new Vector3[65536]])).Message, StringComparison.Ordinal);
        Assert.Throws<ArgumentException>(() => mesh.SetTriangles(0, [0, 1]));
        // 70000 exceeds 65535, the largest number 16 bits can hold.
        Assert.Throws<OverflowException>(() => mesh.SetTriangles(0, [0, 1, 70000]));
    }
}
