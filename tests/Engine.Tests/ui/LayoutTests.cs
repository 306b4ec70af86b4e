/*
 * Checks how rows, columns and grids place and size their children, and how a change deep in a
 * tree reaches the layouts above it. The tests build a small tree, let Host.Step run the pending
 * layout, then compare child positions with sums worked out by hand; one calls Layouts.RebuildNow
 * instead and needs no frame. Local positions count from the middle of the parent, so a row 400
 * wide begins at -200. Photographer serves the last test, which is about size callbacks rather
 * than placement.
 */
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class LayoutTests : UiFixture
{
    /// <summary>
    /// The strings hold the left edge and width of each child. The padding leaves 380, starting at
    /// -190. In the second case 380 - 30 - 200 = 150 is free, so each child gets 50 of extra room
    /// and the step is 10 + 50 + 100 = 160. In the fourth, (380 - 20) / 3 = 120 is the width.
    /// </summary>
    [Theory]
    [InlineData(false, false, "-190 10", "-80 10", "30 10")] // keep their size, from the left
    [InlineData(false, true, "-190 10", "-30 10", "130 10")] // stand apart
    [InlineData(true, false, "-190 50", "-130 50", "-70 50")] // as large as they ask for
    [InlineData(true, true, "-190 120", "-60 120", "70 120")] // share all the room
    public void A_row_places_its_children(bool controlSize, bool expand, string first, string second, string third)
    {
        var row = New<HorizontalLayout>(width: 400, height: 60);
        row.Padding = new Padding(10, 0, 10, 0);
        row.Spacing = 10;
        row.ControlSize = controlSize;
        row.Expand = expand;
        // Children that keep their width of 10 get a wider gap; their preferred 50 must play no
        // part here.
        if (!controlSize)
            row.Spacing = 100;
        for (var i = 0; i < 3; i++)
            NewRect(parent: row.Transform, width: 10, height: 20).Add<LayoutElement>().PreferredWidth = 50;
        Host.Step();
        // Rect.X is counted from the pivot, so adding it to the position gives the left edge.
        // Rounding keeps float noise out of the text.
        Assert.Equal([first, second, third], Children(row).Select(c => $"{System.MathF.Round(c.LocalPosition.X + c.Rect.X, 2)} {System.MathF.Round(c.Rect.Width, 2)}"));
    }

    [Fact]
    public void A_column_runs_from_the_top_and_leaves_out_what_is_off_or_ignores_it()
    {
        var column = New<VerticalLayout>(width: 100, height: 300);
        var rects = Enumerable.Range(0, 4).Select(_ => NewRect(parent: column.Transform, height: 50)).ToArray();
        rects[1].SceneObject.SetActive(false);
        rects[2].Add<LayoutElement>().Ignore = true;
        Host.Step();
        // The top is at 150 and each child is 50 tall, so the centres are at 125 and 75. Neither
        // the inactive child nor the ignoring one leaves a gap.
        Assert.Equal([125, 75], [rects[0].LocalPosition.Y, rects[3].LocalPosition.Y]);
        // Both a new order and a child switched on must cause a new layout by themselves; the
        // order is now 3, 0, 1.
        rects[3].MoveFirst();
        rects[1].SceneObject.SetActive(true);
        Host.Step();
        Assert.Equal([75, 25, 125], [rects[0].LocalPosition.Y, rects[1].LocalPosition.Y, rects[3].LocalPosition.Y]);
    }

    [Fact]
    public void What_a_row_leaves_alone_still_lays_out_its_own_children()
    {
        var row = New<HorizontalLayout>(width: 400, height: 60);
        var badge = NewRect(parent: row.Transform).Add<HorizontalLayout>();
        badge.ControlSize = true;
        // The row skips the badge, but the badge is a layout of its own and still has to size the
        // number.
        badge.Add<LayoutElement>().Ignore = true;
        var number = NewRect(parent: badge.Transform).Add<LayoutElement>();
        number.PreferredWidth = 30;
        Host.Step();
        Assert.Equal(30, ((RectTransform)number.Transform).Rect.Width);
        // The second change shows that a later request also gets through, although the outer row
        // has no interest in the badge.
        number.PreferredWidth = 40;
        Host.Step();
        Assert.Equal(40, ((RectTransform)number.Transform).Rect.Width);
    }

    [Fact]
    public void A_grid_fills_rows_from_the_upper_left_and_grows_with_them()
    {
        // Three cells of 100 with two gaps of 10 take 320 of the 330, so five children need two
        // rows and a height of 2 * 100 + 10 = 210. The first centre is at -165 + 50 = -115, and
        // the unused 10 stays on the right.
        var grid = New<GridLayout>(width: 330);
        grid.Spacing = new Vector2(10, 10);
        grid.Add<ContentFit>().Vertical = true;
        for (var i = 0; i < 5; i++)
            NewRect(parent: grid.Transform);
        Host.Step();
        Assert.Equal(210, ((RectTransform)grid.Transform).Rect.Height);
        Assert.Equal([new(-115, 55), new(-5, 55), new(105, 55), new(-115, -55), new(-5, -55)], Children(grid).Select(c => new Vector2(c.LocalPosition.X, c.LocalPosition.Y)));
    }

    [Fact]
    public void A_panel_grows_with_the_text_deep_inside_it()
    {
        var panel = New<VerticalLayout>(width: 300, height: 10);
        panel.ControlSize = panel.Expand = true;
        panel.Add<ContentFit>().Vertical = true;
        var inner = New<VerticalLayout>(panel.Transform);
        inner.ControlSize = inner.Expand = true;
        inner.Padding = new Padding(5, 5, 5, 5);
        var text = New<Text>(inner.Transform);
        // A wrapped text has no fixed height: it depends on the width, so widths must be settled
        // from the panel downwards before heights are added up from the text.
        text.Wrap = true;
        text.Value = "Short";
        Host.Step();
        var before = ((RectTransform)panel.Transform).Rect.Height;
        text.Value = "A sentence that is far too long to stand in one line of this panel";
        Host.Step();
        var after = ((RectTransform)panel.Transform).Rect.Height;
        // 300 less the padding of 5 on both sides; the same padding adds 10 to the height below.
        Assert.Equal(290, text.RectTransform.Rect.Width);
        Assert.Equal(10 + text.PreferredSize.Y, after, 2);
        Assert.True(after > before * 1.8f);
    }

    [Theory]
    [InlineData(Alignment.Left)]
    [InlineData(Alignment.Right)]
    public void Too_little_room_is_taken_from_what_children_have_beyond_their_minimum(Alignment alignment)
    {
        var row = New<HorizontalLayout>(width: 150);
        row.ControlSize = true;
        row.Alignment = alignment;
        // Together they ask for 200 but there is 150. The second cannot go below 100, so the first
        // gives up the whole 50. No room is left over, which is why both alignments give the same
        // places.
        foreach (var min in new[] { 0, 100 })
        {
            var element = NewRect(parent: row.Transform).Add<LayoutElement>();
            (element.MinWidth, element.PreferredWidth) = (min, 100);
        }
        Layouts.RebuildNow((RectTransform)row.Transform);
        Assert.Equal([(-75, 50), (-25, 100)], Children(row).Select(c => (c.LocalPosition.X + c.Rect.X, c.Rect.Width)));
    }

    [Fact]
    public void A_camera_may_draw_while_sizes_are_being_told()
    {
        var outer = New<Photographer>();
        var inner = New<Photographer>(outer.Transform);
        outer.Camera = inner.Camera = Camera;
        Host.Step();
        // The first frame reports the initial sizes, so the counters start again from here.
        outer.Told = inner.Told = 0;
        ((RectTransform)outer.Transform).SizeDelta = new Vector2(60, 60);
        Host.Step();
        Assert.Equal((1, 1), (outer.Told, inner.Told));
    }

    /// <summary>Passes its new size on and takes a picture at once.</summary>
    private sealed class Photographer : Component
    {
        public Camera? Camera { get; set; }
        public int Told { get; set; }

        protected override void WhenRectChanged()
        {
            Told++;
            // Resizing the child inside the callback means its own report comes up while reports
            // are still being handed out. Rendering at that moment must neither lose it nor repeat
            // one.
            if (Transform.ChildCount > 0)
                ((RectTransform)Transform.Child(0)).SizeDelta = ((RectTransform)Transform).SizeDelta / 2;
            Camera?.Render();
        }
    }

    /// <summary>
    /// The cast throws if a child has a plain Transform, so use it only below layout elements.
    /// </summary>
    private static RectTransform[] Children(Component parent) => parent.Transform.Children.Cast<RectTransform>().ToArray();
}
