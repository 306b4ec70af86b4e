/*
 * Checks which renderers a camera puts in its draw list, in what order, and which it joins into
 * one item with several instances. Place makes the renderers, by default with one common box mesh,
 * since sharing a mesh is part of what lets them be joined. The tests read the list from the host,
 * so they count draw calls without looking at a picture.
 */
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class DrawListTests : HostFixture
{
    private readonly Camera _camera;
    private readonly Mesh _box = BoxMesh();

    public DrawListTests() => _camera = new SceneObject("Camera").Add<Camera>();

    [Fact]
    public void Only_what_lies_before_the_camera_on_its_layers_is_drawn()
    {
        // Just this one passes each condition. The others fail in one way apiece: behind the
        // camera, too far to the side, inactive, or on layer 27 when the mask holds layer 0.
        var seen = Place("Seen", new Vector3(0, 0, 10));
        Place("Behind", new Vector3(0, 0, -10));
        Place("Beside", new Vector3(50, 0, 10));
        Place("Hidden", new Vector3(0, 0, 12)).SceneObject.SetActive(false);
        Place("Window", new Vector3(0, 0, 11)).SceneObject.Layer = 27;
        _camera.Layers = LayerMask.Of(0);
        var item = Assert.Single(Host.DrawList(_camera));
        Assert.Equal(seen.Transform.LocalToWorld, item.World);
    }

    [Fact]
    public void Blended_things_follow_opaque_ones_by_order_and_from_far_to_near()
    {
        var glass = new Material("Plain/Blended");
        // Near, Far and First get three different materials, so they are not joined and each keeps
        // its own place in the list.
        Place("Near", new Vector3(0, 0, 5)).SharedMaterial = new Material(glass);
        Place("Far", new Vector3(0, 0, 20)).SharedMaterial = new Material(glass);
        var first = Place("First", new Vector3(0, 0, 2));
        first.SharedMaterial = glass;
        first.SortOrder = -1;
        Place("Solid", new Vector3(0, 0, 30));
        // M43 is the z of the position. The opaque box leads although it is farthest, then sort
        // order -1 puts First ahead of the others, though by distance it would come last.
        Assert.Equal([30, 2, 20, 5], Host.DrawList(_camera).Select(item => item.World.M43));
    }

    [Theory]
    [InlineData("Plain/Blended", 1)]
    [InlineData("DynamicMaterial/LayerBlendModes", 3)]
    public void Equal_blended_neighbours_are_drawn_at_once_unless_each_reads_what_lies_behind(string shader, int calls)
    {
        // One material for all the panes, so the shader alone decides whether they are joined.
        var glass = new Material(shader);
        for (var i = 0; i < 3; i++)
            Place("Pane", new Vector3(i, 0, 5 + i)).SharedMaterial = glass;
        Assert.Equal(calls, Host.DrawList(_camera).Count);
    }

    [Fact]
    public void A_large_map_with_two_thousand_trees_takes_few_draw_calls()
    {
        // A mesh of its own, so tiles and trees cannot fall into one group.
        var tile = BoxMesh();
        // Rows of 40: x runs from -20 to 19, and the whole-number division moves z on by 1 after
        // each row, from 10 to 49.
        for (var i = 0; i < 1600; i++)
            Place("Tile", new Vector3(i % 40 - 20, -5, 10 + i / 40), tile);
        for (var i = 0; i < 2000; i++)
            Place("Tree", new Vector3(i % 50 - 25, -4, 10 + i / 50f));
        _camera.Far = 500;
        var items = Host.DrawList(_camera);
        Assert.InRange(items.Count, 1, 99);
        // Shows that the list is short through joining and not because little is in view. Of the
        // 3600 placed, some fall outside the sides of the view.
        Assert.True(items.Sum(item => item.InstanceCount) > 2500);
    }

    [Fact]
    public void Only_renderers_of_equal_values_are_drawn_at_once()
    {
        Place("A", new Vector3(0, 0, 5));
        var coloured = Place("B", new Vector3(2, 0, 5));
        var alike = Place("C", new Vector3(4, 0, 5));
        var values = new PropertyBlock();
        values.SetColor("_Color", new Color(1, 0, 0));
        coloured.WriteValues(values);
        alike.WriteValues(values);
        // Clearing the block after writing proves that the renderers keep the values themselves
        // and do not look into the block later.
        values.Clear();

        var items = Host.DrawList(_camera);
        // B and C hold equal values and are joined; A has none and stays alone.
        Assert.Equal(2, items.Count);
        Assert.Equal(new Color(1, 0, 0), items.Single(item => item.InstanceCount == 2).Values!.GetColor(NameId.Of("_Color")));
        values.SetColor("_Color", new Color(0, 1, 0));
        alike.WriteValues(values);
        Assert.Equal(3, Host.DrawList(_camera).Count);
        coloured.WriteValues(null);
        alike.WriteValues(null);
        // Writing null takes the values away, so the three are equal again and fit in one item.
        Assert.Equal(3, Assert.Single(Host.DrawList(_camera)).InstanceCount);
    }

    [Fact]
    public void A_renderers_own_material_is_a_copy()
    {
        var (a, b) = (Place("A", new Vector3(0, 0, 5)), Place("B", new Vector3(1, 0, 5)));
        a.SharedMaterial = b.SharedMaterial = new Material("Lit");
        // Reading Material gives the renderer its own copy, which also takes the place of its
        // shared one. B keeps the first material and its white.
        a.Material.Color = new Color(0, 0, 1);
        Assert.Same(a.Material, a.SharedMaterial);
        Assert.Equal(Color.White, b.SharedMaterial!.Color);
    }

    private MeshRenderer Place(string name, Vector3 position, Mesh? mesh = null)
    {
        var renderer = new SceneObject(name).Add<MeshRenderer>();
        renderer.Require<MeshFilter>().SharedMesh = mesh ?? _box;
        renderer.Transform.Position = position;
        return renderer;
    }

    private static Mesh BoxMesh()
    {
        var builder = new MeshBuilder();
        builder.Box(Vector3.One);
        return builder.ToMesh("Box");
    }
}
