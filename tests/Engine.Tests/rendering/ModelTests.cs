/*
 * Builds a figure out of solids and checks what is left of the object tree. Solids without a name
 * melt into the model's own mesh, named ones become joints of a skinned mesh, and a tagged one
 * gets a renderer of its own. Children must be added before Build, which does its work without a
 * host step here.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class ModelTests : HostFixture
{
    private readonly Model _model;

    public ModelTests() => _model = new SceneObject("Figure").Add<Model>();

    [Fact]
    public void Nameless_solids_merge_into_one_mesh()
    {
        Add("", _model.Transform, new Vector3(2, 0, 0));
        Add("", _model.Transform, new Vector3(-2, 0, 0));
        _model.Build(atOnce: false);
        Assert.Equal(0, _model.Transform.ChildCount);
        Assert.NotNull(_model.Get<MeshRenderer>());
        var mesh = _model.Get<MeshFilter>()!.SharedMesh!;
        // The outer faces lie at -2.5 and 2.5, as each solid is one unit wide.
        Assert.Equal(new Vector3(5, 1, 1), mesh.Bounds.Size);
        var corners = mesh.Vertices.ToArray();
        // The vertices must still be readable afterwards, hence the copy taken before.
        mesh.Forget();
        Assert.Equal(corners, mesh.Vertices);
    }

    [Fact]
    public void Named_objects_move_their_part_and_tagged_ones_are_models_of_their_own()
    {
        var body = Add("Body", _model.Transform, new Vector3(0, 1, 0));
        var arm = Add("Arm", body, new Vector3(1, 0, 0));
        var flag = Add("Flag", arm, new Vector3(0, 1, 0));
        flag.SceneObject.Tag = "Flag";
        _model.Build(atOnce: false);

        var skin = _model.Require<SkinnedRenderer>();
        Assert.Equal([_model.Transform, body, arm], skin.Joints);
        Assert.NotNull(flag.Get<MeshRenderer>());
        arm.LocalPosition = new Vector3(5, 0, 0);
        // The arm's middle is now at X = 5 and its side half a unit further.
        Assert.Equal(5.5f, skin.Bounds.Max.X, 4);

        // A baked pose keeps the world's scale but not its place.
        _model.Transform.Position = new Vector3(100, 0, 0);
        _model.Transform.LocalScale = new Vector3(2);
        var baked = new Mesh();
        skin.Bake(baked);
        // Twice 5.5 is 11. Upwards a solid reaches a whole unit from its place, so the top is (1 +
        // 1) * 2 = 4.
        Assert.Equal(11, baked.Bounds.Max.X, 3);
        Assert.Equal(4, baked.Bounds.Max.Y, 3);
        List<Vector3> corners = [];
        skin.GetVertices(corners);
        // Unlike the baked mesh, these corners include the model's place: 100 + 11.
        Assert.Equal(111, corners.Max(corner => corner.X), 3);
    }

    private static Transform Add(string name, Transform parent, Vector3 position)
    {
        var part = new SceneObject(name, parent);
        part.Transform.LocalPosition = position;
        part.Add<Solid>();
        return part.Transform;
    }
}
