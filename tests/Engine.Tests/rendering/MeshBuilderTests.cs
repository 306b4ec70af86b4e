/*
 * Builds closed shapes, tiles and joined boxes and checks the finished triangles by geometry
 * instead of by stored vertex lists. Measure and Corners do the shared work: signed volume tells
 * whether faces look outwards, and edges without a partner reveal holes. Corners are rounded
 * first, because edges are matched by equal positions.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class MeshBuilderTests
{
    private static readonly Dictionary<string, Action<MeshBuilder>> Shapes = new()
    {
        ["box"] = b => b.Box(new Vector3(2, 1, 3)),
        ["prism"] = b => b.Frustum(1, 2, 1, 6),
        ["cone"] = b => b.Frustum(1, 2, 0, 5),
        ["upturned cone"] = b => b.Frustum(0.2f, 2, 4, 8),
        ["rock"] = b =>
        {
            b.Roughness = 0.2f;
            b.Frustum(1, 2, 0.4f, 7);
        },
        ["ball"] = b => b.Ball(1, 8),
        ["roof"] = b => b.Roof(new Vector3(2, 1, 2)),
    };

    /// <summary>
    /// Passes names instead of delegates, so that xUnit can list every case by itself; seven
    /// shapes, plain and mirrored, give fourteen.
    /// </summary>
    public static TheoryData<string, bool> Cases()
    {
        var cases = new TheoryData<string, bool>();
        foreach (var name in Shapes.Keys)
        {
            cases.Add(name, false);
            cases.Add(name, true);
        }
        return cases;
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Closed_shapes_face_outwards_even_when_mirrored(string shape, bool mirrored)
    {
        // The mirroring comes first, then the turn. A negative scale reverses the winding of
        // triangles, which the builder has to make up for.
        var builder = new MeshBuilder { Matrix = Matrix4x4.CreateScale(mirrored ? -1 : 1, 1, 1) * Matrix4x4.CreateRotationY(0.7f) };
        Shapes[shape](builder);
        var mesh = builder.ToMesh(shape);

        var (volume, openEdges) = Measure(mesh);
        Assert.True(volume > 0, $"Volume {volume}: the faces look inwards.");
        Assert.Equal(0, openEdges);
        for (var i = 0; i < mesh.Triangles(0).Length; i += 3)
        {
            var (a, b, c) = Corners(mesh, i);
            // The cross product follows the winding, so a positive value means that it agrees with
            // the stored normal. A triangle without area gives 0 and fails too.
            var facing = Vector3.Dot(Vector3.Cross(b - a, c - a), mesh.Normals[mesh.Triangles(0)[i]]);
            Assert.True(facing > 0, "A face turns against its normal.");
        }
    }

    [Fact]
    public void A_tile_has_the_height_and_width_asked_for_and_shows_its_colour_on_top()
    {
        var builder = new MeshBuilder { Color = new Color(0, 1, 0) };
        builder.HexTile(3, 0.8f, 0.18f, new Color(1, 0, 0));
        var mesh = builder.ToMesh("Tile");
        Assert.Equal(6, mesh.Bounds.Size.X, 4);
        Assert.Equal(0.8f, mesh.Bounds.Max.Y, 4);
        // A hexagon of radius 3 is 6 wide across its corners, but only 2 * 3 * 0.866 = 5.196
        // across its flat sides.
        Assert.Equal(2 * 2.598f, mesh.Bounds.Size.Z, 2);
        for (var i = 0; i < mesh.VertexCount; i++)
            Assert.Equal(mesh.Normals[i].Y > 0.3f ? new Color32(0, 255, 0) : new Color32(255, 0, 0), mesh.Colors[i]);
    }

    [Fact]
    public void Building_goes_on_behind_what_a_mesh_holds()
    {
        var builder = new MeshBuilder();
        builder.Box(Vector3.One);
        var mesh = builder.ToMesh("Two boxes");
        // Without this the builder would still hold the first box and add it a second time, giving
        // a volume of 3.
        builder.Clear();
        builder.Matrix = Matrix4x4.CreateTranslation(5, 0, 0);
        builder.Box(Vector3.One);
        builder.AddTo(mesh);
        Assert.Equal(6, mesh.Bounds.Size.X, 4);
        Assert.Equal(2, Measure(mesh).Volume, 3);
    }

    /// <summary>The enclosed volume, and how many edges lack the face on their other side.</summary>
    private static (float Volume, int OpenEdges) Measure(Mesh mesh)
    {
        // Adds up the signed tetrahedra between the origin and each triangle. Parts outside the
        // shape cancel out, so the origin need not lie inside it.
        var volume = 0f;
        var edges = new HashSet<(Vector3, Vector3)>();
        for (var i = 0; i < mesh.Triangles(0).Length; i += 3)
        {
            var (a, b, c) = Corners(mesh, i);
            volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
            // Neighbouring faces run along their common edge in opposite directions, so the second
            // one removes what the first one added.
            foreach (var (from, to) in new[] { (a, b), (b, c), (c, a) })
                if (!edges.Remove((to, from)))
                    edges.Add((from, to));
        }
        return (volume, edges.Count);
    }

    private static (Vector3, Vector3, Vector3) Corners(Mesh mesh, int first)
    {
        var triangles = mesh.Triangles(0);
        return (Round(mesh.Vertices[triangles[first]]), Round(mesh.Vertices[triangles[first + 1]]), Round(mesh.Vertices[triangles[first + 2]]));
    }

    /// <summary>
    /// Adding 0 turns a negative zero into a positive one, so both look the same as part of an
    /// edge.
    /// </summary>
    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 4) + 0f, MathF.Round(v.Y, 4) + 0f, MathF.Round(v.Z, 4) + 0f);
}
