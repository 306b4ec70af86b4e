/*
 * Feeds fingers, mouse and wheel to five gestures and compares what they report. The constructor
 * registers the gestures and sends their state changes to Tell, which keeps a short log in _told
 * and sums the movement, scale and rotation of running gestures. Tests play input through the
 * host, then compare the log and the sums, and clear the log where a second part begins. The sums
 * are not cleared with it and run on through a test.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Inputs;

public class GestureTests : HostFixture
{
    private readonly List<string> _told = [];
    private readonly PanGesture _pan = new() { Threshold = 0.06f, MaxTouches = 1 };
    private readonly PanGesture _tilt = new() { MinTouches = 2 };
    private readonly ScaleGesture _scale = new() { Threshold = 0.06f };
    private readonly RotateGesture _rotate = new() { Threshold = 0.06f };
    private readonly TapGesture _tap = new() { Threshold = 0.2f };
    private Vector2 _way;
    private float _factor = 1;
    private float _angle;

    public GestureTests()
    {
        foreach (var (gesture, name) in new (Gesture, string)[] { (_tap, "tap"), (_pan, "pan"), (_scale, "scale"), (_rotate, "rotate"), (_tilt, "tilt") })
        {
            gesture.StateChanged += g => Tell(g, name);
            Gestures.Add(gesture);
        }
        // The two-finger gestures are allowed in pairs, so that all three can run at once. The
        // one-finger pan is in no pair.
        Gestures.AllowTogether(_tilt, _scale);
        Gestures.AllowTogether(_tilt, _rotate);
        Gestures.AllowTogether(_scale, _rotate);
    }

    private string Told => string.Join(" ", _told);

    [Fact]
    public void A_still_finger_taps_where_it_is_lifted_and_a_moving_one_drags()
    {
        Host.Tap(new(200, 100));
        Assert.Equal(("tap ended", 200), (Told, _tap.FocusX));

        _told.Clear();
        Host.Drag(new(100, 100), new(200, 150));
        // The log reads as four entries: "pan", "tap failed", "pan", "pan ended". The second "pan"
        // appears because the failed tap stands between two pan updates.
        Assert.Equal("pan tap failed pan pan ended", Told);
        // The finger travels 100 by 50, but the movement that starts the pan is not counted, so
        // the sums may fall somewhat short.
        Assert.InRange(_way.X, 80, 100);
        Assert.InRange(_way.Y, 40, 50);
    }

    [Fact]
    public void Two_fingers_that_part_and_turn_do_both_at_once_and_end_a_drag()
    {
        Touch(1, TouchPhase.Began, 100, 100);
        Touch(1, TouchPhase.Moved, 120, 100);
        Touch(2, TouchPhase.Began, 220, 100);
        _told.Clear();
        for (var i = 1; i <= 10; i++)
        {
            // The first finger is set without a step and the second one steps, so both move within
            // the same frame.
            Host.Touch(1, TouchPhase.Moved, new(120 - 5 * i, 100 - 10 * i));
            Touch(2, TouchPhase.Moved, 220 + 5 * i, 100 + 10 * i);
        }
        Assert.Contains("pan ended", Told);
        // Running together, the two gestures report in turn, so their names stand side by side in
        // the log.
        Assert.Contains("rotate scale", Told + " " + Told);
        // The fingers begin 100 apart on a level line and end 200 by 200 apart. That is a factor
        // of 2.83 and a turn of 45 degrees, and the lower bounds leave room for what the
        // thresholds use up.
        Assert.InRange(_factor, 2.2f, 2.83f);
        Assert.InRange(_angle, 30, 45);

        Touch(2, TouchPhase.Ended, 270, 200);
        _told.Clear();
        Touch(1, TouchPhase.Moved, 170, 50);
        Touch(1, TouchPhase.Moved, 190, 50);
        Touch(1, TouchPhase.Ended, 190, 50);
        // The finger that stays down can start a new drag after the other has left.
        Assert.Equal("pan pan ended", Told);
    }

    [Fact]
    public void The_right_button_moves_two_fingers_and_shift_turns_them()
    {
        Host.Script.Mouse = new(500, 300);
        Host.Script.RightDown = true;
        Host.Step(2);
        Host.Script.Mouse = new(500, 340);
        Host.Step(2);
        Host.Script.Mouse = new(500, 350);
        Host.Step();
        Host.Script.RightDown = false;
        Host.Step(2);
        // The mouse moves 50 in all, but the first 40 only begin the gesture. Tell counts movement
        // while a gesture executes, which leaves the last 10.
        Assert.Equal(("tilt tilt ended", new Vector2(0, 10)), (Told.Replace("tap failed ", ""), _way));

        _told.Clear();
        Host.Script.Keys.Add(Key.Shift);
        // A quarter of the screen's width stands for about 90 degrees.
        Host.Drag(new(400, 300), new(400 + Device.ScreenWidth / 4f, 300), 20);
        Assert.DoesNotContain("pan", Told);
        Assert.InRange(_angle, 80, 90);
    }

    [Fact]
    public void The_wheel_is_a_pinch_that_glides()
    {
        Host.Wheel(2, new(300, 200));
        Assert.InRange(_factor, 1.01f, 1.2f);
        Host.StepSeconds(1);
        // Two notches multiply to 1.15 * 1.15 = 1.3225. Just after the wheel only a part of it has
        // arrived, and the rest follows over the next second.
        Assert.Equal(1.15f * 1.15f, _factor, 1e-4f);
        Assert.Equal(300, _scale.FocusX);
        Assert.EndsWith("scale ended", Told);
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void What_lies_on_the_interface_is_asked_whether_it_keeps_the_finger(bool? answer, bool captures)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Orthographic = true;
        camera.Layers = 1 << 5;
        var canvas = new SceneObject("Canvas", rect: true) { Layer = 5 };
        canvas.Add<Canvas>();
        var back = new SceneObject("Back", canvas.Transform, true) { Layer = 5 };
        back.Add<Image>();
        var front = new SceneObject("Front", canvas.Transform, true) { Layer = 5 };
        front.Add<Image>();
        Host.Step();

        var asked = new List<string>();
        // The handler is asked from the front object to the back one until an answer settles it.
        // Null captures the finger just as true does, and only false passes the question on to
        // "Back".
        Gestures.CaptureHandler = o =>
        {
            asked.Add(o.Name);
            return answer;
        };
        Host.Tap(new(Device.ScreenWidth / 2f, Device.ScreenHeight / 2f));
        Assert.Equal(captures ? "" : "tap ended", Told);
        Assert.Equal(captures ? ["Front"] : ["Front", "Back"], asked);

        // The corner lies outside both images, so the handler's answer plays no part here.
        Host.Tap(new(10, 10));
        Assert.EndsWith("tap ended", Told);
    }

    [Fact]
    public void After_a_reset_nothing_is_told_and_a_failing_listener_disturbs_no_other()
    {
        Host.Expect("listener fails");
        _tap.StateChanged += _ => throw new InvalidOperationException("listener fails");
        _tap.StateChanged += _ => _told.Add("still told");
        Host.Tap(new(200, 100));
        Assert.Equal("tap ended still told", Told);

        Gestures.Reset();
        Host.Tap(new(200, 100));
        // The last entry is "still told", so another "tap ended" would not be dropped as a
        // repetition and would raise the count.
        Assert.Equal(2, _told.Count);
    }

    private void Touch(int id, TouchPhase phase, float x, float y)
    {
        Host.Touch(id, phase, new(x, y));
        Host.Step();
    }

    /// <summary>Repeated updates are told once.</summary>
    private void Tell(Gesture gesture, string name)
    {
        if (gesture.State == GestureState.Executing)
        {
            _way += new Vector2(gesture.DeltaX, gesture.DeltaY);
            // Each update brings its own ratio or angle, so ratios are multiplied and angles
            // added. Other gestures contribute the neutral 1 and 0.
            _factor *= (gesture as ScaleGesture)?.Scale ?? 1;
            _angle += (gesture as RotateGesture)?.RotationDegrees ?? 0;
        }
        var news = gesture.State is GestureState.Ended or GestureState.Failed ? $"{name} {gesture.State.ToString().ToLowerInvariant()}" : name;
        // Only an entry equal to the one just before it is dropped, so a name can return after
        // another gesture has reported.
        if (_told.LastOrDefault() != news)
            _told.Add(news);
    }
}
