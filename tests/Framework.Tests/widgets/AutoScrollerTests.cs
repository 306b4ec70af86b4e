/*
 * Checks where AutoScroller brings a list and when it answers its callers. The constructor builds
 * a view 100 high with content 500 high, so 400 of it can be scrolled, and the tests read the
 * result as the vertical NormalizedPosition, 1 at the top and 0 at the bottom.
 */
using Engine.Ui;
using UI;
using Xunit;

namespace Larkmere.Tests.Widgets;

public class AutoScrollerTests : HostFixture
{
    private readonly AutoScroller _scroller;
    private readonly RectTransform _content;

    public AutoScrollerTests()
    {
        var canvas = new SceneObject("Canvas", rect: true);
        canvas.Add<Canvas>();
        var view = new SceneObject("View", canvas.Transform, rect: true);
        ((RectTransform)view.Transform).SizeDelta = new(100);
        _content = (RectTransform)new SceneObject("Content", view.Transform, rect: true).Transform;
        _content.SizeDelta = new(100, 500);
        view.Add<ScrollView>().Content = _content;
        _scroller = view.Add<AutoScroller>();
        Host.Step();
    }

    private float Position => _scroller.AttachedScroller.NormalizedPosition.Y;

    /// <summary>
    /// Heights count from the middle of the content: 100 gives (200 + 100) / 400 = 0.75. 240 would
    /// give 1.1 and is held at 1, -900 at 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(100, 0.75f)]
    [InlineData(240, 1)]
    [InlineData(-900, 0)]
    public void A_place_comes_to_the_middle_as_far_as_the_list_reaches(float height, float expected)
    {
        _scroller.ScrollTo(_content.ToWorld(new Vector3(0, height, 0)), immediate: true);
        Assert.Equal(expected, Position, 3);
    }

    [Fact]
    public void Each_scroll_is_answered_once_also_when_the_next_takes_over()
    {
        List<string> heard = [];
        _scroller.ScrollToTop(immediate: false, () => heard.Add("top"));
        Host.StepSeconds(0.1f);
        _scroller.ScrollToBottom(immediate: false, () => heard.Add("bottom"));
        // No frame has passed since the second call, so that call itself answers the first scroll.
        Assert.Equal(["top"], heard);
        Host.StepSeconds(1);
        Assert.Equal(["top", "bottom"], heard);
        Assert.Equal(0, Position, 3);
        // Both scrolls are answered by now; cancelling must not answer one again.
        _scroller.CancelScroll();
        Assert.Equal(2, heard.Count);
    }
}
