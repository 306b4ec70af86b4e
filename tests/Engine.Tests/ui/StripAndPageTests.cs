/*
 * Drives card strips, snapping pages and an object pool on a hosted canvas and checks what is
 * shown and where it rests. Strip tests build theirs with NewStrip, which wires a Scroller to the
 * strip, and read it back through Shown. Page tests measure a page's middle in the view's own
 * coordinates. Movement takes frames, so half a second is stepped after a drag or GoTo before
 * positions are read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class StripAndPageTests : UiFixture
{
    private static readonly Vector2 Middle = new(800, 450);

    [Fact]
    public void A_strip_shows_the_cards_around_the_chosen_one()
    {
        var strip = NewStrip(out var scroller);
        // Cards stand a quarter of the width apart, and the scroller's position lies at 0.50. At
        // 5.5, card 4 stands at 0.5 - 1.5 x 0.25 = 0.125, written 0.13, while cards 3 and 8 would
        // fall at -0.125 and 1.125, outside the strip.
        Assert.Equal("0@0.50 1@0.75 2@1.00", Shown(strip));
        scroller.Position = 5.5f;
        Assert.Equal("4@0.13 5@0.38 6@0.63 7@0.88", Shown(strip));
        // Four cards are seen now, so one of the five children is switched off but kept.
        Assert.Equal(5, strip.Transform.ChildCount);
        strip.UpdateContents(["x", "y", "z", "u", "v", "w"]);
        Assert.Equal("4@0.13 5@0.38", Shown(strip));
        Assert.Equal(["v", "w"], Cells(strip).Select(c => c.Item));
    }

    /// <summary>
    /// Cards are 200 apart on a strip of 800. A slow -250 passes 1.25 cards and rests on 1, and -30
    /// falls back to 0. The quick -60 is less than half a card but still goes on, and 300 pulls
    /// past the first card and returns.
    /// </summary>
    [Theory]
    [InlineData(-250, 60, 1)]
    [InlineData(-30, 30, 0)]
    [InlineData(-60, 3, 1)] // a flick
    [InlineData(300, 8, 0)]
    public void A_drag_comes_to_rest_on_a_card(float distance, int frames, int selected)
    {
        var strip = NewStrip(out var scroller);
        var told = new List<int>();
        scroller.SelectionChanged += told.Add;
        Host.Drag(Middle, Middle + new Vector2(distance, 0), frames);
        Host.StepSeconds(0.5f);
        Assert.Equal((selected, (float)selected), (scroller.Selected, scroller.Position));
        Assert.Equal(selected == 0 ? [] : new[] { selected }, told);
        Assert.StartsWith(selected == 0 ? "0@0.50" : "0@0.25 1@0.50", Shown(strip));
    }

    [Fact]
    public void Pages_snap_to_the_middle()
    {
        var view = New<ScrollView>(width: 400, height: 300);
        view.Add<Image>();
        (view.Horizontal, view.Vertical) = (true, false);
        view.Content = NewRect("Content", view.Transform);
        var snap = view.Add<SnapScroll>();
        snap.Spacing = 20;
        var pages = Enumerable.Range(0, 3).Select(i => NewRect("Page" + i, width: 300)).ToArray();
        foreach (var page in pages)
            snap.AddPage(page.SceneObject);
        snap.UpdateLayout();
        Assert.Equal(0, Across(pages[0]), 2);
        // From middle to middle it is the page's width of 300 and the spacing of 20.
        Assert.Equal(320, Across(pages[1]), 2);
        Host.Drag(Middle, Middle - new Vector2(180, 0), 6);
        Host.StepSeconds(0.5f);
        Assert.Equal(1, snap.Page);
        Assert.Equal(0, Across(pages[1]), 2);
        snap.GoTo(99);
        Host.StepSeconds(0.5f);
        Assert.Equal(0, Across(pages[2]), 2);
        snap.RemoveAllPages();
        Assert.Equal((0, false), (snap.PageCount, pages[0].SceneObject.Active));

        float Across(RectTransform page) => view.Transform.ToLocal(page.ToWorld(new Vector3(page.Rect.Center, 0))).X;
    }

    [Fact]
    public void Pages_that_are_seen_together_stand_from_the_edge_on_and_end_at_the_other()
    {
        var view = New<ScrollView>(width: 400, height: 300);
        (view.Horizontal, view.Vertical) = (true, false);
        view.Content = NewRect("Content", view.Transform);
        var snap = view.Add<SnapScroll>();
        (snap.Spacing, snap.FromEdge) = (20, true);
        var pages = Enumerable.Range(0, 4).Select(i => NewRect("Page" + i, width: 150)).ToArray();
        foreach (var page in pages)
            snap.AddPage(page.SceneObject);
        snap.UpdateLayout();
        // The view reaches from -200 to 200, so a page 150 wide at its left edge has its middle at
        // -200 + 75.
        Assert.Equal(-125, Across(pages[0]), 2);
        snap.GoTo(1);
        Host.StepSeconds(0.5f);
        Assert.Equal(-125, Across(pages[1]), 2);
        snap.GoTo(3);
        Host.StepSeconds(0.5f);
        Assert.Equal(125, Across(pages[3]), 2);
        // The pages take 4 x 150 + 3 x 20 = 660, so the content can move by 260 at most. Page 2
        // begins at 340, beyond that, so it is the last stop, and GoTo(3) ends there too.
        Assert.Equal((2, 2), (snap.Page, snap.LastPage));

        float Across(RectTransform page) => view.Transform.ToLocal(page.ToWorld(new Vector3(page.Rect.Center, 0))).X;
    }

    [Fact]
    public void A_pool_gives_the_same_object_again_and_tells_it()
    {
        var template = NewRect("Toast").Add<Toast>();
        template.SceneObject.SetActive(false);
        var pool = NewRect("Pool").Add<SpawnPool>();
        var first = pool.Spawn(template.SceneObject, Canvas.Transform);
        Assert.Equal(("spawned", true), (first.Require<Toast>().Calls, first.Active));
        pool.Despawn(first);
        // Giving back twice must neither tell the toast again nor store it twice, or the third
        // Spawn below would hand out an object that is in use.
        pool.Despawn(first);
        Assert.False(first.Active);
        var second = pool.Spawn(template.SceneObject);
        Assert.Same(first, second);
        Assert.Equal("spawned despawned spawned", first.Require<Toast>().Calls);
        Assert.NotSame(second, pool.Spawn(template.SceneObject));
        pool.DespawnAll();
        Assert.DoesNotContain(pool.Transform.Children, c => c.SceneObject.Active);
    }

    [Fact]
    public void A_pool_forgets_what_is_destroyed_instead_of_given_back()
    {
        var template = NewRect("Toast").SceneObject;
        var pool = NewRect("Pool").Add<SpawnPool>();
        var spawned = Enumerable.Range(0, 100).Select(_ => SpawnAndDestroy()).ToList();
        Host.Step();
        GC.Collect();
        Assert.InRange(spawned.Count(s => s.IsAlive), 0, 50);

        // The toast is held only by a local of this method and the list keeps weak references, so
        // a toast that survives the collection is held elsewhere.
        WeakReference SpawnAndDestroy()
        {
            var toast = pool.Spawn(template);
            EngineObject.Destroy(toast);
            return new WeakReference(toast);
        }
    }

    private Strip NewStrip(out Scroller scroller)
    {
        var strip = New<Strip>(width: 800);
        strip.Add<Image>();
        strip.Card = NewRect("Card").SceneObject;
        strip.Card.Add<Card>();
        strip.Card.SetActive(false);
        scroller = strip.Add<Scroller>();
        scroller.TotalCount = 10;
        scroller.PositionChanged += strip.UpdatePosition;
        strip.UpdateContents("abcdefghij".Select(c => c.ToString()).ToArray());
        return strip;
    }

    /// <summary>
    /// Cells are sorted by index, so the checks do not depend on the order of the children.
    /// </summary>
    private static IEnumerable<Card> Cells(Strip strip) =>
        strip.Transform.Children.Where(c => c.SceneObject.Active).Select(c => c.Require<Card>()).OrderBy(c => c.Index);

    private static string Shown(Strip strip) => string.Join(" ", Cells(strip).Select(c => $"{c.Index}@{c.Place:0.00}"));

    private sealed class Strip : CardStrip<string>
    {
        public SceneObject Card { get; set; } = null!;
        protected override SceneObject CellTemplate => Card;
    }

    private sealed class Card : StripCell<string>
    {
        public string Item { get; private set; } = "";
        public float Place { get; private set; }
        public override void UpdateContent(string item) => Item = item;
        public override void UpdatePosition(float position) => Place = position;
    }

    private sealed class Toast : Component, ISpawnListener
    {
        public string Calls { get; private set; } = "";
        public void WhenSpawned() => Calls = (Calls + " spawned").Trim();
        public void WhenDespawned() => Calls = (Calls + " despawned").Trim();
    }
}
