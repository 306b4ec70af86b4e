/*
 * Checks a list that makes views only for the cells in sight and uses them again as it scrolls.
 * The test class is itself the source: the list asks it for a count, for each cell's size and,
 * when a cell comes into sight, for a view, which GetCellView takes from the list's stock by
 * template. The constructor builds a scroll view of 300 by 400 and loads 1000 cells before each
 * test. Every tenth cell is a title of 90, the others are rows of 40, with gaps of 10.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Animation;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class RecyclingListTests : UiFixture, IListSource
{
    private readonly RecyclingList _list;
    private readonly ListCell _row, _title;
    /// <summary>
    /// The indices the list asked views for, in order, to show that none was made needlessly.
    /// </summary>
    private readonly List<int> _asked = [];
    private int _count = 1000;

    public RecyclingListTests()
    {
        _row = NewTemplate("Row");
        _title = NewTemplate("Title");
        var view = New<ScrollView>(width: 300, height: 400);
        view.Add<Image>();
        view.Content = NewRect("Content", view.Transform);
        view.Content.Fill();
        _list = view.Add<RecyclingList>();
        (_list.Spacing, _list.Padding, _list.Source) = (10, new Padding(5, 20, 15, 20), this);
        _list.Reload();
    }

    public int GetNumberOfCells(RecyclingList list) => _count;
    public float GetCellViewSize(RecyclingList list, int index) => index % 10 == 0 ? 90 : 40;

    public ListCell GetCellView(RecyclingList list, int index, int cellIndex)
    {
        _asked.Add(index);
        // The choice must follow the same rule as GetCellViewSize, or a view gets the size of the
        // other kind.
        return list.TakeCell(index % 10 == 0 ? _title : _row);
    }

    [Fact]
    public void Only_what_is_seen_has_a_view_and_views_are_used_again()
    {
        // Below the margin of 20 the title ends at 110 and the rows start at 120, 170 and so on.
        // Row 6 starts at 370 and is partly seen; row 7 would start at 420.
        Assert.Equal(Enumerable.Range(0, 7), Shown());
        var made = CountCells();
        for (var i = 0; i < 100; i++)
        {
            Host.Wheel(-3, new Vector2(800, 450));
            Host.Step(30);
        }
        Assert.True(_list.ActiveCells[0].DataIndex > 300);
        // A few more views are fine: a stretch without a title can show up to nine rows, and the
        // first screen had six.
        Assert.InRange(CountCells(), made, made + 5);
        // Views carry the name of their template, which proves that none was reused for the wrong
        // kind.
        Assert.All(_list.ActiveCells, c => Assert.Equal(c.DataIndex % 10 == 0 ? "Title" : "Row", c.SceneObject.Name));
        Assert.Equal(Enumerable.Range(0, _list.ActiveCells.Count), _list.ActiveCells.Select(c => c.CellIndex));
    }

    [Fact]
    public void Cells_stand_below_each_other_between_the_margins()
    {
        var second = (RectTransform)_list.ActiveCells[1].Transform;
        var top = _list.ScrollView.View.Rect.Max.Y;
        Assert.Equal(280, second.Rect.Width);
        // Corner gives the lower left, so the row's height of 40 is added to reach its top. The
        // width above is 300 - 5 - 15 = 280.
        Assert.Equal(top - 20 - 90 - 10, Corner(second).Y + 40, 2);
        Assert.Equal(-145, Corner(second).X, 2);

        Vector2 Corner(RectTransform rect)
        {
            var corner = _list.Transform.ToLocal(rect.ToWorld(new Vector3(rect.Rect.Min, 0)));
            return new Vector2(corner.X, corner.Y);
        }
    }

    /// <summary>
    /// Centring cell 500 puts its top 155 below the edge. Cell 497 then starts at 5, and the gap
    /// before it still counts as part of 496. Cell 0 cannot go to the bottom nor 999 to the top, so
    /// those stop at the ends.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 0, 500)]
    [InlineData(500, 0.5f, 0.5f, 496)]
    [InlineData(0, 1, 0, 0)]
    [InlineData(999, 0, 0, 992)]
    public void A_jump_brings_a_cell_to_its_place_as_far_as_the_ends_allow(int index, float listOffset, float cellOffset, int first)
    {
        _list.JumpTo(index, listOffset, cellOffset, false);
        Assert.Equal(first, Shown()[0]);
        _list.Reload();
        _asked.Clear();
        _list.ReloadAt(index, listOffset, cellOffset, false);
        Assert.Equal(first, Shown()[0]);
        // Only the cells at the target were asked for, so the reload does not fill another place
        // first.
        Assert.Equal(Shown(), _asked);
    }

    [Fact]
    public void An_eased_jump_ends_with_its_call()
    {
        var done = false;
        _list.JumpTo(300, seconds: 0.5f, ease: Ease.Linear, done: () => done = true);
        Host.StepSeconds(0.25f);
        // Half the time at an even pace is half the way, near cell 150.
        Assert.InRange(Shown()[0], 140, 160);
        Host.StepSeconds(0.3f);
        Assert.True(done);
        Assert.Equal(300, Shown()[0]);
    }

    [Fact]
    public void Reloading_keeps_the_asked_position_and_tells_what_was_recycled()
    {
        var recycled = new List<int>();
        (int, int) range = default;
        _list.CellWillRecycle += c => recycled.Add(c.DataIndex);
        _list.VisibleRangeChanged += (first, last) => range = (first, last);
        _list.NormalizedPosition = 0.5f;
        // The jump to the middle leaves none of the first seven cells in sight.
        Assert.Equal(7, recycled.Count);
        Assert.Equal((Shown()[0], Shown()[^1]), range);
        _list.Reload(_list.NormalizedPosition);
        Assert.Equal(0.5f, _list.NormalizedPosition, 4);
        _count = 0;
        _list.Reload();
        Assert.Empty(_list.ActiveCells);
        // An empty list has nothing to scroll and must report 0 rather than the old position.
        Assert.Equal(0, _list.NormalizedPosition);
    }

    private int[] Shown() => _list.ActiveCells.Select(c => c.DataIndex).ToArray();
    private int CountCells() => _list.ScrollView.Content!.ChildCount;

    private ListCell NewTemplate(string name)
    {
        var template = NewRect(name);
        // The template is only a pattern for copies and must not be seen itself.
        template.SceneObject.SetActive(false);
        return template.Add<ListCell>();
    }
}
