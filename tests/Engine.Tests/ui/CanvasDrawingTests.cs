/*
 * Checks what a canvas turns its elements into: how many draw items, in which order, and with
 * which vertices, colours and clip areas. Tests place elements through the fixture, then call
 * Draw, which steps the host and reads the camera's draw list. Colors and Vertices read the meshes
 * of that result. Elements that share a draw item end up in one mesh, so an item count shows how
 * well they were joined.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class CanvasDrawingTests : UiFixture
{
    [Fact]
    public void A_panel_full_of_texts_boxes_and_plain_images_is_one_draw_call()
    {
        for (var i = 0; i < 20; i++)
        {
            // The three kinds alternate, so a single item means that a change of kind does not
            // break the run.
            New<Panel>(y: i * 20);
            New<Text>(y: i * 20).Value = "Row " + i;
            New<Image>(y: i * 20, width: 10);
        }
        Assert.Single(Draw());
    }

    [Fact]
    public void Pictures_join_an_earlier_draw_call_only_when_nothing_between_covers_them()
    {
        Texture a = new(4, 4), b = new(4, 4);
        Add(a, 0);
        Add(b, 200);
        Add(a, 400);
        // The second use of a joins the first, because b at 200 does not lie below it.
        Assert.Equal(2, Draw().Count);
        // This one overlaps b. Joining the earlier a would put it underneath, so it needs a third
        // draw call.
        Add(a, 220);
        Assert.Equal(3, Draw().Count);

        void Add(Texture texture, float x) => New<RawImage>(x: x).Texture = texture;
    }

    [Fact]
    public void What_moves_to_where_it_stands_has_nothing_drawn_anew()
    {
        New<Image>();
        var last = New<Image>();
        Host.Step();
        // The counter is read after a step, so the building of the new images is not counted as a
        // change.
        var changes = CanvasModule.Current.Changes;
        // It is the last sibling already, so the order stays as it was and nothing may be rebuilt.
        last.Transform.MoveLast();
        Host.Step();
        Assert.Equal(changes, CanvasModule.Current.Changes);
        last.Transform.MoveFirst();
        Host.Step();
        Assert.NotEqual(changes, CanvasModule.Current.Changes);
    }

    [Fact]
    public void What_is_drawn_follows_each_change()
    {
        var image = New<Image>(x: 100, width: 50, height: 50);
        // Centred on 100 with a width of 50, the image runs from 75 to 125. The scale of 2 further
        // down makes it 100 wide around 200.
        Assert.Equal((75, 125), Across());
        image.RectTransform.AnchoredPosition = new Vector2(200, 0);
        Assert.Equal((175, 225), Across());
        image.RectTransform.LocalScale = new Vector3(2);
        Assert.Equal((150, 250), Across());
        image.Color = new Color(1, 0, 0);
        Assert.Equal(new Color32(255, 0, 0), Colors().Distinct().Single());
        // Each switch is turned back on before the next one is tried, so every empty list has a
        // single cause.
        image.SceneObject.SetActive(false);
        Assert.Empty(Draw());
        image.SceneObject.SetActive(true);
        image.IsEnabled = false;
        Assert.Empty(Draw());
        image.IsEnabled = true;
        Assert.Single(Draw());
        Canvas.IsEnabled = false;
        Assert.Empty(Draw());
        Canvas.IsEnabled = true;
        EngineObject.Destroy(image);
        Assert.Empty(Draw());

        (int, int) Across()
        {
            var vertices = Vertices(Draw().Single());
            return ((int)System.MathF.Round(vertices.Min(v => v.X)), (int)System.MathF.Round(vertices.Max(v => v.X)));
        }
    }

    [Fact]
    public void Groups_fade_everything_below_them_together()
    {
        var outer = NewRect().Add<CanvasGroup>();
        var inner = NewRect(parent: outer.Transform).Add<CanvasGroup>();
        New<Image>(inner.Transform);
        outer.Alpha = 0.5f;
        inner.Alpha = 0.5f;
        // The alphas multiply: 0.5 × 0.5 × 255 is 63.75, rounded to 64. With the inner group off,
        // 127.5 gives 128.
        Assert.Equal(64, Colors().First().A);
        inner.IsEnabled = false;
        Assert.Equal(128, Colors().First().A);
        // Something fully faded yields no draw item at all, not a transparent one.
        outer.Alpha = 0;
        Assert.Empty(Draw());
    }

    [Fact]
    public void A_mask_clips_what_is_below_it_and_masks_cut_each_other()
    {
        var outer = New<RectMask>(width: 200, height: 200);
        var inner = New<RectMask>(outer.Transform, x: 100, width: 100, height: 100);
        New<Image>(inner.Transform, width: 500, height: 500);
        // The outer mask covers −100 to 100 both ways, the inner one 50 to 150 across and −50 to
        // 50 in height. They share 50 to 100 across, hence a width of 50.
        Assert.Equal(new Rect(50, -50, 50, 100), Draw().Single().Clip);
    }

    [Fact]
    public void Later_siblings_and_higher_canvases_are_drawn_on_top()
    {
        Texture a = new(4, 4), b = new(4, 4), c = new(4, 4);
        var top = new SceneObject("Top", rect: true).Add<Canvas>();
        top.Order = 1;
        New<RawImage>(top.Transform).Texture = a;
        var first = New<RawImage>();
        first.Texture = b;
        New<RawImage>().Texture = c;
        // The list runs from back to front: siblings in tree order, and the canvas with the higher
        // Order after them although it was filled first.
        Assert.Equal([b, c, a], Textures());
        first.Transform.MoveLast();
        Assert.Equal([c, b, a], Textures());
        top.Order = -1;
        Assert.Equal([a, c, b], Textures());
        top.Order = 1;
        top.Mode = CanvasMode.World;
        // Order also decides when one of the canvases is in world mode.
        Assert.Equal([c, b, a], Textures());

        IEnumerable<Texture?> Textures() => Draw().Select(i => i.Values!.GetTexture(NameId.Of("_MainTex")));
    }

    [Fact]
    public void An_effect_may_change_what_its_graphic_has_built()
    {
        New<Image>().Add<Mover>();
        // The image lies around 0, so vertices beyond 900 show that the shift by 1000 reached the
        // mesh.
        Assert.All(Vertices(Draw().Single()), v => Assert.True(v.X > 900));
    }

    [Fact]
    public void An_element_that_fails_to_build_is_left_out()
    {
        Host.Expect("cannot be built");
        New<Image>();
        New<Broken>();
        // Over three steps the failure is logged once, so a broken element does not fill the log
        // frame after frame.
        Host.Step(3);
        // Four vertices are those of the one good image; the failing element adds none and does
        // not hold up its neighbour.
        Assert.Equal(4, Draw().Sum(i => i.Mesh.VertexCount));
        Assert.Single(Host.Log, l => l.Message.Contains("cannot be built"));
    }

    private IReadOnlyList<DrawItem> Draw()
    {
        // Changes reach the meshes during a step, so reading the list without one would show the
        // former state.
        Host.Step();
        return Host.DrawList(Camera);
    }

    private List<Color32> Colors()
    {
        var colors = new List<Color32>();
        // Single also demands that everything was joined into one item.
        Draw().Single().Mesh.GetColors(colors);
        return colors;
    }

    private static List<Vector3> Vertices(DrawItem item)
    {
        var vertices = new List<Vector3>();
        item.Mesh.GetVertices(vertices);
        return vertices;
    }

    private sealed class Mover : Component, IMeshEffect
    {
        public void Modify(VertexBuilder v)
        {
            for (var i = 0; i < v.Count; i++)
                v.Set(i, v.Get(i) with { Position = v.Get(i).Position + new Vector3(1000, 0, 0) });
        }
    }

    private sealed class Broken : Graphic
    {
        public override void Build(VertexBuilder v) => throw new System.InvalidOperationException("This cannot be built.");
    }
}
