/*
 * Checks how meshes are queued, packed into shared containers and taken out again, and how changed
 * copies of a mesh are cached. Most tests queue pieces through Add, let Host.Step carry out the
 * queue, and then read Containers, which gathers the containers of all groups anew at each call.
 * Shape numbers its vertices along X, so a test can tell from a merged mesh which vertex came from
 * where. The last two tests leave the queue aside and use the modification cache and MergedMesh
 * directly.
 */
using Engine.Rendering;
using Tavu.Render;
using Tavu.Render.MeshMerge;
using Tavu.Render.MeshModification;
using Xunit;

namespace Larkmere.Tests.Presentation;

/// <summary>Many small meshes are drawn as a few large ones, and single pieces leave them again.</summary>
public class MeshMergingTests : GameFixture
{
    private readonly Material _material = new("Lit");
    private readonly MeshMerger _merger;

    public MeshMergingTests() => _merger = new SceneObject("Merger").Add<MeshMerger>();

    private IReadOnlyList<SubMeshContainer> Containers => [.. _merger.Groups.SelectMany(group => group.SubMeshContainers)];

    [Fact]
    public void What_follows_a_removed_piece_moves_up()
    {
        var (a, b, c) = (Add(4, 6), Add(6, 12), Add(5, 9));
        Host.Step();
        var container = Assert.Single(Containers);
        // Each piece starts where the one before it ends: b after 4 vertices and 6 indices, c
        // after 4 + 6 = 10 and 6 + 12 = 18.
        Assert.Equal([(0, 0), (4, 6), (10, 18)], container.SubMeshInfos.Select(piece => (piece.VertexStart, piece.IndexStart)));

        Assert.True(_merger.EnqueueMeshRemoval(b));
        // The second request is refused although the first has not been carried out yet; that
        // happens only in the next step.
        Assert.False(_merger.EnqueueMeshRemoval(b));
        Host.Step();
        Assert.Equal((9, 15, 2), (container.VertexCount, container.IndexCount, container.MeshCount));
        Assert.Equal([(a, 0, 0, 0), (c, 4, 6, 1)], container.SubMeshInfos.Select(piece => (piece.MergedMeshID, piece.VertexStart, piece.IndexStart, piece.MeshIndex)));
        // The corners of c must be counted from its new start, so 4 is added to each. Left at the
        // old start of 10, they would point past the 9 vertices that remain.
        Assert.Equal([.. Corners(4, 6), .. Corners(5, 9).Select(corner => corner + 4)], Triangles(container));
        Assert.Equal([.. Enumerable.Range(0, 4), .. Enumerable.Range(0, 5)], Vertices(container).Select(vertex => (int)vertex.X));
    }

    [Fact]
    public void Room_that_becomes_free_is_used_in_the_same_frame()
    {
        var first = Add(40000, 3);
        Add(20000, 3);
        Host.Step();
        // Removals must be carried out before additions. Then 20000 + 45000 = 65000 fits the first
        // container and only the 30000 need a second. The other way round, 60000 + 45000 would not
        // have fitted.
        _merger.EnqueueMeshRemoval(first);
        Add(45000, 3);
        Add(30000, 3);
        Host.Step();
        Assert.Equal([65000, 30000], Containers.Select(container => container.VertexCount));
    }

    [Fact]
    public void A_piece_that_leaves_before_it_has_come_is_never_drawn()
    {
        _merger.EnqueueMeshRemoval(Add(4, 6));
        Host.Step();
        Assert.Empty(Containers);
    }

    [Fact]
    public void What_is_too_large_for_any_mesh_is_refused_at_once()
    {
        // 65534 vertices are the most a piece may have. One more throws while it is being queued,
        // before any step.
        Assert.Contains("too large", Assert.Throws<ArgumentException>(() => Add(65535, 3)).Message);
        Add(65534, 3);
        Host.Step();
        Assert.Equal(65534, Assert.Single(Containers).VertexCount);
    }

    [Fact]
    public void Pieces_stand_where_they_stood_and_keep_their_looks()
    {
        // Pieces are given in world space but stored relative to the merger, so its Z of 7 turns
        // up as -7 in the vertices.
        _merger.Transform.Position = new Vector3(0, 0, 7);
        var place = Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(10, 0, 0);
        _merger.EnqueueMesh(_material, Shape(3, 3), place, new MeshUV123Modification(new Vector2(0.5f), new Vector2(0.3f, 0.9f), 2));
        Add(3, 3);
        Host.Step();
        var mesh = Assert.Single(Containers).MergedMesh;
        // Scaled by 2 and moved by 10, the X values 0, 1 and 2 become 10, 12 and 14. The fourth
        // vertex is the first one of the plain piece.
        Assert.Equal([new Vector3(10, 0, -7), new Vector3(12, 0, -7), new Vector3(14, 0, -7), new Vector3(0, 0, -7)], Vertices(Containers[0]).Take(4));
        // Index 0 belongs to the modified piece and index 3 to the plain one, whose first UV stays
        // at 1 and whose second is zero.
        Assert.Equal([new Vector2(0.5f), new Vector2(1), new Vector2(10, -7), Vector2.Zero, new Vector2(0.3f, 2)],
            [Uv(mesh, 0)[0], Uv(mesh, 0)[3], Uv(mesh, 1)[0], Uv(mesh, 1)[3], Uv(mesh, 2)[0]]);
        Assert.False(mesh.HasUv(3) && mesh.VertexCount > 0);
    }

    [Fact]
    public void Models_in_equal_colours_share_one_mesh_and_the_original_comes_back()
    {
        var original = Shape(3, 3);
        var (first, second) = (Wrapped(original), Wrapped(original));
        var colours = new MeshUVModification(new Vector2(0.5f), new Vector2(0.5f, 0), 3);
        // Nothing is cached for this mesh under 3 yet, so the call fails. It succeeds once
        // GetModifiedMesh has made the changed copy.
        Assert.False(CachedMeshModifications.TrySetCachedModifiedMeshAdvanced(first, 3));
        var changed = CachedMeshModifications.GetModifiedMesh(original, colours);
        Assert.True(CachedMeshModifications.TrySetCachedModifiedMeshAdvanced(first, 3));
        Assert.True(CachedMeshModifications.TrySetCachedModifiedMeshAdvanced(second, 3));
        Assert.Same(changed, second.Require<MeshFilter>().SharedMesh);
        // The first vector scales and the second shifts: (1, 1) * 0.5 + (0.5, 0) = (1, 0.5). The
        // original mesh keeps its (1, 1).
        Assert.Equal((new Vector2(1, 0.5f), Vector2.One), (Uv(changed, 0)[0], Uv(original, 0)[0]));

        // The changed mesh must survive, because the second model still shows it and the cache
        // still hands it out.
        first.RestoreOriginalMesh(destroyModifiedMesh: false);
        Assert.Same(original, first.Require<MeshFilter>().SharedMesh);
        Assert.Same(changed, CachedMeshModifications.GetModifiedMesh(original, colours));
    }

    [Fact]
    public void A_scene_s_models_can_be_merged_once_and_for_all()
    {
        var grove = new SceneObject("Land") { Transform = { Position = new Vector3(5, 0, 0) } };
        var tree = Assets.Load<SceneObject>("models/TerrainPlain")!;
        for (var i = 0; i < 3; i++)
            EngineObject.Copy(tree, new Vector3(5 + i * 10, 0, 0), Quaternion.Identity, grove.Transform);
        var merged = grove.Add<MergedMesh>();
        merged.MergeChildrenAndDeactivate();

        var count = tree.Require<MeshFilter>().SharedMesh!.VertexCount;
        var container = Assert.Single(Assert.Single(merged.Groups).SubMeshContainers);
        Assert.Equal((3, count * 3), (container.MeshCount, container.MergedMesh.VertexCount));
        // UV channel 3 carries the number of the piece in X. Looking at every count-th vertex
        // reads it once for each piece.
        Assert.Equal([0, 1, 2], Uv(container.MergedMesh, 3).Where((_, i) => i % count == 0).Select(joint => (int)joint.X));
        // Bounds are relative to the grove: the last copy stands at 25 - 5 = 20, which leaves 3
        // for its reach to the right.
        Assert.Equal(23, container.MergedMesh.Bounds.Max.X, 0.1f);
        // The three copies are switched off, so the merged object is the only active child. Clear
        // takes it away after a step and leaves the copies.
        Assert.Equal(1, grove.Transform.Children.Count(child => child.SceneObject.ActiveSelf));

        merged.Clear();
        Host.Step();
        Assert.Equal(3, grove.Transform.ChildCount);
    }

    private MergedMeshID Add(int vertices, int indices) => _merger.EnqueueMesh(_material, Shape(vertices, indices), Matrix4x4.Identity, null);

    private static MeshModificationWrapper Wrapped(Mesh mesh)
    {
        var model = new SceneObject("Model");
        model.Add<MeshFilter>().SharedMesh = mesh;
        return model.Add<MeshModificationWrapper>();
    }

    /// <summary>A row of vertices; only their numbers matter.</summary>
    private static Mesh Shape(int vertices, int indices)
    {
        var mesh = new Mesh { Name = $"{vertices}" };
        mesh.SetVertices([.. Enumerable.Range(0, vertices).Select(i => new Vector3(i, 0, 0))]);
        mesh.SetNormals([.. Enumerable.Repeat(Vector3.UnitY, vertices)]);
        mesh.SetUv(0, Enumerable.Repeat(Vector2.One, vertices).ToList());
        mesh.SetTriangles(0, Corners(vertices, indices));
        return mesh;
    }

    /// <summary>
    /// Stepping by 7 and wrapping keeps each corner within the vertices while mixing their order: 4
    /// vertices and 6 indices give 0, 3, 2, 1, 0, 3.
    /// </summary>
    private static List<int> Corners(int vertices, int indices) => [.. Enumerable.Range(0, indices).Select(i => i * 7 % vertices)];

    private static List<Vector3> Vertices(SubMeshContainer container)
    {
        var vertices = new List<Vector3>();
        container.MergedMesh.GetVertices(vertices);
        return vertices;
    }

    private static List<int> Triangles(SubMeshContainer container)
    {
        var triangles = new List<int>();
        container.MergedMesh.GetTriangles(0, triangles);
        return triangles;
    }

    private static List<Vector2> Uv(Mesh mesh, int channel)
    {
        var uvs = new List<Vector2>();
        mesh.GetUv(channel, uvs);
        return uvs;
    }
}
