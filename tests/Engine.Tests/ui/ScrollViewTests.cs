/*
 * Checks how a ScrollView moves its content by finger, wheel and code, and how nested views share
 * a gesture. The constructor sets up the same case for each test: a view 400 tall over content
 * 1000 tall, scrolled to the top, so 600 units of travel make up the normalized range. A vertical
 * position of 1 is the top and 0 the bottom. Movement goes on after the input ends, so the tests
 * step simulated time before they look at where it comes to rest.
 */
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class ScrollViewTests : UiFixture
{
    private static readonly Vector2 Middle = new(800, 450);
    private readonly ScrollView _view;

    public ScrollViewTests()
    {
        _view = New<ScrollView>(width: 200, height: 400);
        // Gives the pointer something to hit; without a graphic no drag or wheel would reach the
        // view.
        _view.Add<Image>();
        _view.Content = NewRect("Content", _view.Transform, width: 200, height: 1000);
        _view.NormalizedPosition = new Vector2(0, 1);
        Host.Step(2);
    }

    [Fact]
    public void The_content_follows_the_finger_glides_on_and_comes_to_rest()
    {
        Host.Drag(Middle, Middle + new Vector2(0, 100), 5);
        var dragged = _view.NormalizedPosition.Y;
        // 100 of 600 units would give 0.83; the range leaves room for the start of the drag and
        // the first of the glide.
        Assert.InRange(dragged, 0.6f, 0.85f);
        Host.StepSeconds(3);
        var rest = _view.NormalizedPosition.Y;
        Assert.True(rest < dragged - 0.05f);
        Host.StepSeconds(0.5f);
        // An exact comparison: the glide has to end completely, not just become slow.
        Assert.Equal(rest, _view.NormalizedPosition.Y);
    }

    [Fact]
    public void The_ends_give_way_less_and_less_and_spring_back()
    {
        Host.Touch(1, TouchPhase.Began, Middle);
        Host.Step();
        for (var i = 1; i <= 10; i++)
        {
            Host.Touch(1, TouchPhase.Moved, Middle - new Vector2(0, 20 * i));
            Host.Step();
        }
        // At the top the content's middle is at 200 - 500 = -300. The finger pulls 200 further
        // down, but the content follows by only 60 to 120.
        Assert.InRange(_view.Content!.LocalPosition.Y, -300 - 120, -300 - 60);
        Host.Touch(1, TouchPhase.Ended, Middle - new Vector2(0, 200));
        Host.StepSeconds(2);
        Assert.Equal(1, _view.NormalizedPosition.Y, 3);
    }

    [Fact]
    public void The_wheel_scrolls_and_stops_at_the_end()
    {
        Host.Wheel(-1, Middle);
        Host.StepSeconds(1);
        // One notch moves 120 units, which leaves 0.8. A hundred notches would be 12000, so the
        // second turn must stop at the end.
        Assert.Equal(1 - 120 / 600f, _view.NormalizedPosition.Y, 2);
        Host.Wheel(-100, Middle);
        Host.StepSeconds(1);
        Assert.Equal(0, _view.NormalizedPosition.Y, 3);
    }

    [Fact]
    public void The_wheel_goes_on_down_the_page_over_a_row_that_scrolls_sideways()
    {
        // The row covers the whole content, so the wheel surely hits it first and has to be passed
        // on.
        var row = NewRect("Row", _view.Content, width: 200, height: 1000).SceneObject;
        row.Add<Image>();
        var sideways = row.Add<ScrollView>();
        (sideways.Horizontal, sideways.Vertical, sideways.Content) = (true, false, NewRect("Wide", row.Transform, width: 900));
        Host.Wheel(-1, Middle);
        Host.StepSeconds(1);
        Assert.Equal(1 - 120 / 600f, _view.NormalizedPosition.Y, 2);
        // The wide content starts centred and must not have moved.
        Assert.Equal(0.5f, sideways.NormalizedPosition.X, 2);
    }

    [Fact]
    public void A_bar_tells_what_part_is_seen_and_goes_when_that_is_all()
    {
        var place = NewRect("Bar", _view.Transform);
        place.SceneObject.Add<ScrollBar>();
        var look = place.SceneObject.Add<Image>();
        Host.Step(2);
        // 400 of 1000 is seen, so the bar takes 0.4 of its track: from 0.6 to 1 at the top, from 0
        // to 0.4 at the bottom.
        Assert.Equal((0.6f, 1f, true), (place.AnchorMin.Y, place.AnchorMax.Y, look.IsEnabled));
        _view.NormalizedPosition = Vector2.Zero;
        Host.Step(2);
        Assert.Equal((0f, 0.4f), (place.AnchorMin.Y, place.AnchorMax.Y));
        // Content of 300 fits into 400, so the bar hides its image.
        _view.Content!.SizeDelta = new Vector2(200, 300);
        Host.Step(2);
        Assert.False(look.IsEnabled);
    }

    [Fact]
    public void Scrolling_is_reported_whoever_moved_the_content()
    {
        var reported = new Vector2(-1);
        var count = 0;
        _view.Scrolled.Add(p => (reported, count) = (p, count + 1));
        Host.Step();
        // Listening alone brings no call; only a later change does.
        Assert.Equal(0, count);
        // Moved past the view's own methods: centred content means 0.5, told once although three
        // frames go by.
        _view.Content!.AnchoredPosition = Vector2.Zero;
        Host.Step(3);
        Assert.Equal((0.5f, 1), (reported.Y, count));
    }

    [Fact]
    public void A_drag_across_a_strip_scrolls_the_view_around_it()
    {
        var strip = New<ScrollView>(_view.Content!, width: 200, height: 400);
        strip.Add<Image>();
        (strip.Horizontal, strip.Vertical) = (true, false);
        strip.Content = NewRect(parent: strip.Transform, width: 600);
        // The content's middle is 300 below that of the view, so the strip is brought to where the
        // finger lands.
        strip.Transform.Position = _view.Transform.Position;
        Host.Step();
        Host.Drag(Middle, Middle + new Vector2(0, 100), 5);
        Assert.InRange(_view.NormalizedPosition.Y, 0, 0.9f);
        var before = _view.NormalizedPosition.Y;
        // Ends the glide of the first drag, which would otherwise shift the view during the
        // second.
        _view.Stop();
        Host.Drag(Middle, Middle + new Vector2(-50, 5), 5);
        Assert.Equal(before, _view.NormalizedPosition.Y, 1);
        // The second drag goes mostly sideways, so the strip takes it and moves on from its
        // centred 0.5.
        Assert.True(strip.NormalizedPosition.X > 0.5f);
    }
}
