/*
 * Checks which element a pointer hits and which events follow from it. Gestures go in through Host
 * as taps, drags or touches at screen pixels; Recorder and Surface write the calls they receive
 * into a string, so one comparison covers both their kind and their order. The hit tests at the
 * end of the chain skip gestures and ask Pointers directly. Handlers need a graphic on or below
 * them to be hit, which is why the tests add an Image each time.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class PointerTests : UiFixture
{
    /// <summary>
    /// The centre of a view of 1600 by 900 pixels, where an element without an offset stands.
    /// </summary>
    private static readonly Vector2 Middle = new(800, 450);

    [Fact]
    public void A_click_goes_to_the_nearest_handler_above_what_is_hit()
    {
        var outer = New<Recorder>(width: 300);
        // Only the child has a graphic; the recorder gets the events because they climb to the
        // first ancestor that handles them.
        New<Image>(outer.Transform);
        Host.Step();
        Host.Tap(Middle);
        Assert.Equal("enter down up click", outer.Calls);
    }

    [Fact]
    public void An_element_in_the_world_is_hit_where_it_is_seen()
    {
        Canvas.Mode = CanvasMode.World;
        var sign = New<Recorder>();
        New<Image>(sign.Transform);
        Camera.Transform.EulerAngles = new Vector3(45, 0, 0);
        (sign.Transform.Position, sign.Transform.EulerAngles) = (Camera.Transform.Position + Camera.Transform.Forward * 20, new Vector3(45, 0, 0));
        Host.Step();
        Host.Tap(Middle);
        Assert.Equal("enter down up click", sign.Calls);
    }

    [Fact]
    public void A_press_that_ends_on_another_element_is_no_click()
    {
        Recorder left = New<Recorder>(), right = New<Recorder>(x: 200);
        left.Add<Image>();
        right.Add<Image>();
        // The right element covers 150 to 250, so the drag ends on it. The release still belongs
        // to the element that was pressed, and the other one learns only that the pointer came in.
        Host.Drag(Middle, Middle + new Vector2(200, 0), 2);
        Assert.Equal("enter down exit up", left.Calls);
        Assert.Equal("enter", right.Calls);
    }

    [Fact]
    public void A_drag_begins_after_ten_pixels_and_cancels_the_click()
    {
        var surface = New<Surface>(width: 600, height: 600);
        surface.Add<Image>();
        // The button handles presses but not drags, so one gesture is split: presses stay with the
        // button, while the drag climbs to the surface around it.
        var button = New<Recorder>(surface.Transform);
        button.Add<Image>();
        // Nine pixels stay below the threshold, so this is still a click.
        Host.Drag(Middle, Middle + new Vector2(9, 0), 3);
        Assert.Equal("", surface.Calls);
        Assert.Equal("enter down up click", button.Calls);
        button.Calls = "";
        Host.Drag(Middle, Middle + new Vector2(40, 0), 4);
        Assert.Equal("begin drag drag drag end", surface.Calls);
        // There is no second enter because the pointer never left the button. At 40 pixels it is
        // still within the 50 to the edge, so the click is missing due to the drag alone.
        Assert.Equal("down up", button.Calls);
    }

    [Fact]
    public void Two_fingers_press_two_elements()
    {
        Recorder left = New<Recorder>(x: -100), right = New<Recorder>(x: 100);
        left.Add<Image>();
        right.Add<Image>();
        // Both touches are queued before the step, so each phase of the two fingers falls into the
        // same frame and must be kept apart by its id. A lifted finger is gone, hence the exit
        // that a tap does not bring.
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            Host.Touch(1, phase, Middle - new Vector2(100, 0));
            Host.Touch(2, phase, Middle + new Vector2(100, 0));
            Host.Step();
        }
        Assert.Equal("enter down up click exit", left.Calls);
        Assert.Equal("enter down up click exit", right.Calls);
    }

    [Fact]
    public void The_front_element_is_hit_first_and_some_let_the_pointer_through()
    {
        // Made later under the same parent, the second image lies in front.
        Image back = New<Image>(), front = New<Image>();
        var group = front.Add<CanvasGroup>();
        var raycaster = back.Add<CanvasRaycaster>();
        var hits = new List<Graphic>();
        Assert.Equal([front, back], Hits());
        // Being invisible does not stop an element from being hit; only the switches below do.
        group.Alpha = 0;
        Assert.Equal([front, back], Hits());
        group.BlocksPointer = false;
        Assert.Equal([back], Hits());
        group.BlocksPointer = true;
        front.CatchesPointer = false;
        Assert.Equal([back], Hits());
        // The front image still refuses the pointer and the back one now has a disabled raycaster,
        // so nothing is left.
        raycaster.IsEnabled = false;
        Assert.False(Pointers.IsOverInterface(Middle));
        Canvas.IsEnabled = false;
        // The front would be hit again, which makes the disabled canvas the reason for the empty
        // result.
        front.CatchesPointer = true;
        Assert.Empty(Hits());

        List<Graphic> Hits()
        {
            // The same list is passed each time, so HitAll has to replace its contents, not add to
            // them.
            Pointers.HitAll(Middle, hits);
            return hits;
        }
    }

    /// <summary>
    /// The square reaches 50 from its middle. Turned by 45 degrees its corner points up to 70.7, so
    /// 60 is inside; the point 45, 45 is 63.6 away across a side that is still at 50, so it is
    /// outside.
    /// </summary>
    [Theory]
    [InlineData(0, 60, 0, false)]
    [InlineData(45, 60, 0, true)]
    [InlineData(45, 45, 45, false)]
    public void Turned_elements_are_hit_where_they_are_seen(float degrees, float x, float y, bool isHit)
    {
        New<Image>().Transform.LocalEulerAngles = new Vector3(0, 0, degrees);
        Assert.Equal(isHit, Pointers.IsOverInterface(Middle + new Vector2(x, y)));
    }

    [Fact]
    public void Nothing_is_hit_outside_a_mask_or_on_what_is_flat()
    {
        var mask = New<RectMask>(width: 100);
        var image = New<Image>(mask.Transform, width: 300);
        Host.Step();
        Assert.True(Pointers.IsOverInterface(Middle + new Vector2(40, 0)));
        // 60 lies well within the image, which reaches 150, but beyond the mask, which ends at 50.
        Assert.False(Pointers.IsOverInterface(Middle + new Vector2(60, 0)));
        // Without any width the element cannot map a screen point back into itself, and that must
        // count as a miss.
        image.Transform.LocalScale = new Vector3(0, 1, 1);
        Assert.False(Pointers.IsOverInterface(Middle));
    }

    [Fact]
    public void A_handler_that_fails_does_not_stop_the_others()
    {
        // The expected failure is announced before the tap; the word is part of the exception's
        // message.
        Host.Expect("clumsy");
        // Both components sit on one object, with the failing one added first.
        var recorder = New<Clumsy>().Add<Recorder>();
        recorder.Add<Image>();
        Host.Tap(Middle);
        Assert.Equal("enter down up click", recorder.Calls);
    }

    private sealed class Clumsy : Component, IPointerClick
    {
        public void WhenPointerClick(PointerEvent e) => throw new System.InvalidOperationException("How clumsy");
    }

    private sealed class Recorder : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        public string Calls { get; set; } = "";
        public void WhenPointerDown(PointerEvent e) => Note("down");
        public void WhenPointerUp(PointerEvent e) => Note("up");
        public void WhenPointerClick(PointerEvent e) => Note("click");
        public void WhenPointerEnter(PointerEvent e) => Note("enter");
        public void WhenPointerExit(PointerEvent e) => Note("exit");
        /// <summary>
        /// Trim drops the space that the first call would otherwise begin with.
        /// </summary>
        private void Note(string call) => Calls = (Calls + " " + call).Trim();
    }

    private sealed class Surface : Component, IBeginDrag, IDrag, IEndDrag
    {
        public string Calls { get; set; } = "";
        public void WhenDragBegins(PointerEvent e) => Note("begin");
        public void WhenDragged(PointerEvent e) => Note("drag");
        public void WhenDragEnds(PointerEvent e) => Note("end");
        private void Note(string call) => Calls = (Calls + " " + call).Trim();
    }
}
