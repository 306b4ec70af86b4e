/*
 * Tests how a ClipPlayer plays clips on an object and those below it: values, events, loops, time
 * and allocations. The constructor builds Figure with Body and Arm beneath it, writes three clips
 * and adds two of them under names of their own. The tests play these, step the host by frames of
 * 1/60 second and check the transforms and the Listener, a component that takes both animated
 * values and event calls.
 */
using System.Collections.Generic;
using Engine.Animation;
using Engine.Hosting;
using Xunit;

namespace Engine.Tests.Animation;

using Assets = Engine.Assets;

public class ClipPlayerTests : ContentFixture
{
    private readonly SceneObject _figure;
    private readonly Listener _listener;
    private readonly ClipPlayer _player;

    public ClipPlayerTests()
    {
        // The slopes match the rise between the keys, so these curves are straight lines and
        // halfway values are easy to tell. No object is called Tail: its track must be passed over
        // without an error, which would fail the test.
        Write("assets/clips.json", """
            {
              "Wave": { "$type": "Clip", "Tracks": {
                  "": { "Position.Y": [[0, 1, 2, 2], [1, 3, 2, 2]], "Listener.Power": [[0, 0, 10, 10], [1, 10, 10, 10]], "Listener.Loud": [[0, 0], [0.5, 1]] },
                  "Arm": { "Turn.Z": [[0, 0, 90, 90], [1, 90, 90, 90]], "Shift.X": [[0, 0, 1, 1], [1, 1, 1, 1]] },
                  "Tail": { "Scale": [[0, 1], [1, 2]] } },
                "Colors": { "": { "Listener.Tint": [[0, "#000000"], [1, "#FFFFFF"]] } },
                "Events": [[0, "Say", "start"], [0.5, "Count", 3], [1, "Say", "end"]] },
              "Turn": { "$type": "Clip", "Length": 0.5, "Wrap": "Loop", "Events": [[0, "Say", "round"]] },
              "Walk": { "$type": "Clip", "Length": 0.4, "Wrap": "Loop", "Events": [[0.4, "Say", "step"]] }
            }
            """);
        _figure = new("Figure");
        var arm = new SceneObject("Arm", new SceneObject("Body", _figure.Transform).Transform);
        // The resting place and turn are not zero, so that Shift and Turn can be seen to add to
        // them.
        arm.Transform.LocalPosition = new(5, 0, 0);
        arm.Transform.LocalRotation = Maths.Euler(0, 0, 30);
        _listener = _figure.Add<Listener>();
        _player = _figure.Add<ClipPlayer>();
        _player.PlayAutomatically = false;
        _player.Add(Assets.Load<Clip>("Wave")!, "wave");
        _player.Add(Assets.Load<Clip>("Turn")!, "turn");
    }

    [Fact]
    public void A_clip_moves_what_its_tracks_name_wherever_it_lies_below()
    {
        var arm = _figure.Transform.Child(0).Child(0);
        Assert.True(_player.Play("wave"));
        // The first frame shows time 0, so one more is needed to reach 0.5.
        Host.StepSeconds(0.5f + 1 / 60f);

        Assert.Equal(2, _figure.Transform.LocalPosition.Y, 1e-3f);
        // Half of 90 degrees on top of the resting 30 gives 75, and likewise half of 1 on top of 5
        // gives 5.5 below.
        Assert.Equal(75, arm.LocalEulerAngles.Z, 0.01f);
        Assert.Equal(5.5f, arm.LocalPosition.X, 1e-3f);
        Assert.Equal((5, true, 0.5f), (System.MathF.Round(_listener.Power, 2), _listener.Loud, System.MathF.Round(_listener.Tint.G, 3)));
    }

    [Fact]
    public void It_tells_its_events_in_time_and_leaves_its_last_picture()
    {
        _player.Play("wave");
        Host.Step();
        Assert.Equal(["start"], _listener.Heard);
        Host.StepSeconds(2);
        Assert.Equal(["start", "3", "end"], _listener.Heard);
        // The clip has ended by itself after one second, and Y keeps the value of the last key.
        Assert.Equal((false, 3), (_player.IsPlaying(), _figure.Transform.LocalPosition.Y));
    }

    [Fact]
    public void Each_round_of_a_loop_tells_its_last_event()
    {
        _player.Add(Assets.Load<Clip>("Walk")!, "walk");
        var walk = _player["walk"]!;
        // A frame now moves the clip by 0.02 seconds, so each end of the 0.4 falls on about every
        // twentieth frame, where rounding may put it just before or just after.
        walk.Speed = 1.2f; // one of the ends is then met by a hair
        _player.Play("walk");
        Host.StepSeconds(100);
        // Time runs on across the rounds instead of starting over, so dividing it by the length
        // gives the number of ends passed.
        Assert.Equal((int)(walk.Time / walk.Clip.Length), _listener.Heard.Count);
    }

    [Fact]
    public void An_interface_moves_on_while_the_game_stands_still()
    {
        Clock.TimeScale = 0;
        _player.Play("wave");
        Host.StepSeconds(2);
        // The first picture, Y = 1 at time 0, is shown even though the clock stands still.
        Assert.Equal(1, _figure.Transform.LocalPosition.Y);
        _player.RealTime = true;
        Host.StepSeconds(2);
        Assert.Equal(3, _figure.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_time_that_was_set_is_shown_first_also_by_an_event_at_the_end()
    {
        // Rewinds and restarts the clip from within its own last event. Clearing AtEnd keeps the
        // next end from doing the same and tells StepUntil below that the event has come.
        _listener.AtEnd = () =>
        {
            _player["wave"]!.Time = 0;
            _player.Play("wave");
            _listener.AtEnd = null;
        };
        _player["wave"]!.NormalizedTime = 0.9f;
        _player.Play("wave");
        Host.Step();
        // 1 + 2 * 0.9 = 2.8: the frame shows the time that was set before moving on from it.
        Assert.Equal(2.8f, _figure.Transform.LocalPosition.Y, 1e-3f);
        Host.StepUntil(() => _listener.AtEnd == null);
        Host.Step();
        Assert.Equal((1, true), (_figure.Transform.LocalPosition.Y, _player.IsPlaying("wave")));
        // The events at 0 and 0.5 lie before the starting time of 0.9 and are not told; "start"
        // comes from the second run.
        Assert.Equal(["end", "start"], _listener.Heard);
    }

    [Fact]
    public void A_repeating_clip_tells_its_events_each_time_and_stands_still_while_the_object_is_off()
    {
        _player.Play("turn");
        Host.StepSeconds(1.25f);
        // The rounds of half a second begin at 0, 0.5 and 1, which makes three events in 1.25
        // seconds.
        Assert.Equal(3, _listener.Heard.Count);
        _figure.SetActive(false);
        Host.StepSeconds(1);
        Assert.Equal(3, _listener.Heard.Count);
    }

    [Fact]
    public void Playing_clips_allocate_nothing()
    {
        // Going to and fro, the clip does not end during the measurement. Its events are removed
        // because Listener would allocate when it notes them.
        _player["wave"]!.Wrap = WrapMode.PingPong;
        Assets.Load<Clip>("Wave")!.Events.Clear();
        _player.Play("wave");
        // Lets first-time work happen before anything is measured.
        Host.Step(10);
        // Runs only the animation stage, so that the rest of a frame does not count; the static
        // lambda captures nothing.
        Assert.Equal(0, Allocations.Of(static () =>
        {
            for (var i = 0; i < 100; i++)
                AnimationModule.Current.Run(Stage.Animators);
        }));
    }

    /// <summary>
    /// Tracks reach its members as "Listener.Power" and the like, be they fields or properties,
    /// while events call its methods by name with the argument from the clip.
    /// </summary>
    public sealed class Listener : Component
    {
        [Authored] public float Power;
        [Authored] public bool Loud { get; set; }
        [Authored] public Color Tint { get; set; }
        public List<string> Heard { get; } = [];
        public System.Action? AtEnd { get; set; }

        public void Count(float number) => Heard.Add($"{number}");

        public void Say(string word)
        {
            Heard.Add(word);
            if (word == "end")
                AtEnd?.Invoke();
        }
    }
}
