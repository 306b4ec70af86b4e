/*
 * Checks how meshes become canvas vertices: their scale, flattening, triangle order and colours.
 * Each test gives the renderer a mesh provider or a model root, then calls Build, which refills
 * the shared _built and returns its vertex count. The renderer is 200 by 100 units, so the shorter
 * side of 100 sets the scale.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.CustomUI.CanvasMeshRendering;
using Xunit;

namespace Larkmere.Tests.Visuals;

public class CanvasMeshTests : HostFixture
{
    private readonly CanvasMeshRenderer _renderer;
    private readonly VertexBuilder _built = new();

    public CanvasMeshTests()
    {
        _renderer = new SceneObject("Model", rect: true).Add<CanvasMeshRenderer>();
        _renderer.RectTransform.SizeDelta = new Vector2(200, 100);
    }

    [Fact]
    public void A_mesh_fits_the_smaller_side_and_lies_flat()
    {
        Assert.Equal(0, Build());
        Assert.Same(Texture.White, _renderer.MainTexture);

        Show(Face(z: 1));
        Assert.Equal(3, Build());
        // The face is 2 units wide and the shorter side 100, so one unit becomes 50. Depth is
        // flattened to 0.
        Assert.Equal(new Vector3(50, 50, 0), _built.Get(1).Position);
        Assert.Equal((Vector3.UnitZ / 50, Vector4.UnitX * 50), (_built.Get(1).Normal, _built.Get(1).Tangent));

        _renderer.ExplicitScale = 2;
        Build();
        Assert.Equal(new Vector3(100, 100, 0), _built.Get(1).Position);
    }

    [Fact]
    public void Far_faces_come_first_and_those_seen_from_behind_not_at_all()
    {
        var mesh = new Mesh();
        mesh.SetVertices([.. Corners(z: 0), .. Corners(z: 1), .. Corners(z: 2)]);
        // The third triangle is wound the other way round and is dropped. The one at z = 1 is
        // drawn before the one at z = 0.
        mesh.SetTriangles(0, [0, 1, 2, 3, 4, 5, 6, 8, 7]);
        Show(mesh);
        Build();
        Assert.Equal([3, 4, 5, 0, 1, 2], _built.Triangles.ToArray());
    }

    [Fact]
    public void The_parts_of_a_model_keep_their_places_and_follow_it()
    {
        var root = new SceneObject("Figure").Transform;
        root.Position = new Vector3(7, 7, 7);
        var arm = new SceneObject("Arm", root);
        arm.Add<MeshFilter>().SharedMesh = Face(z: 0);
        arm.Add<MeshRenderer>().SharedMaterial = new Material("Plain") { Color = new Color(1, 0, 0) };
        arm.Transform.LocalPosition = Vector3.UnitX;
        _renderer.RootTransform = root;
        _renderer.Color = new Color(1, 1, 1, 0.2f);

        Build();
        // The root's own position is ignored. The arm's offset of 1 moves the corner from 1 to 2,
        // hence 2 * 50 = 100.
        Assert.Equal(new Vector3(100, 50, 0), _built.Get(1).Position);
        Assert.Equal(new Color32(255, 0, 0, 51), _built.Get(1).Color);

        EngineObject.DestroyNow(arm);
        Assert.Equal(0, Build());
    }

    [Fact]
    public void Drawing_costs_no_memory()
    {
        Show(Face(z: 0));
        // The first build lets buffers grow before the measurement starts.
        Build();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Build();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 500);
    }

    private static Vector3[] Corners(float z) => [new(-1, -1, z), new(1, 1, z), new(1, -1, z)];

    private static Mesh Face(float z)
    {
        var mesh = new Mesh();
        mesh.SetVertices([.. Corners(z)]);
        mesh.SetTriangles(0, [0, 1, 2]);
        return mesh;
    }

    private void Show(Mesh mesh)
    {
        var provider = _renderer.SceneObject.Add<CanvasMeshProvider>();
        provider.Mesh = mesh;
        _renderer.MeshProviders.Add(provider);
    }

    private int Build()
    {
        _renderer.Build(_built);
        return _built.Count;
    }
}
