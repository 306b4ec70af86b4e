/*
 * Checks the life of a single tween: its delay, start, updates, loops, way back, completion and
 * end, together with the order of its callbacks. Most tests build a tween with Move, which drives
 * _value and logs its callbacks in _calls, then move time with Step and compare the value and the
 * log in one tuple. Reading Calls also empties the log, so each comparison covers what happened
 * since the last reading or clearing. Tweens.To is called directly where another value, getter or
 * setter is needed.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Animation;

/// <summary>Frames last a tenth of a second here, so that places on the way are round numbers.</summary>
public class TweenTests : HostFixture
{
    private readonly List<string> _calls = [];
    private float _value;

    /// <summary>
    /// Reading this has an effect: it hands out the log and clears it, so a second reading in a row
    /// gives an empty text.
    /// </summary>
    private string Calls
    {
        get
        {
            var calls = string.Join(" ", _calls);
            _calls.Clear();
            return calls;
        }
    }

    [Fact]
    public void It_runs_from_the_value_it_finds_after_its_delay_to_the_exact_end()
    {
        var tween = Move(to: 11.3f, seconds: 0.4f).Delay(0.2f);
        _value = 1;
        Step(0.1f);
        // Changed during the delay, to show that the start is read when the delay is over and not
        // when the tween is made. From 3.3 to 11.3 are 8, so a quarter of the time gives 5.3.
        _value = 3.3f;
        Assert.Equal("", Calls);

        Step(0.1f);
        Assert.Equal((3.3f, "start update"), (_value, Calls));
        Step(0.1f);
        Assert.Equal(5.3f, _value, 1e-4f);
        // Elapsed leaves out the delay: 0.3 s have gone by, of which 0.2 were waiting.
        Assert.Equal((true, true, 0.1f), (tween.IsActive, tween.IsPlaying, MathF.Round(tween.Elapsed, 4)));

        Step(0.3f);
        Assert.Equal((11.3f, "update update update update complete completed kill"), (_value, Calls));
        Assert.Equal((false, false, true), (tween.IsActive, tween.IsPlaying, tween.IsComplete));
    }

    /// <summary>
    /// Ending a tween within its delay still lets it start if it has to reach its end, hence
    /// "start" even in the silent case. A plain kill skips the start and leaves the value at 0.
    /// </summary>
    [Theory]
    [InlineData("complete", 10, "start update complete completed kill")]
    [InlineData("complete silently", 10, "start kill")]
    [InlineData("kill", 0, "kill")]
    [InlineData("kill completed", 10, "start update complete completed kill")]
    [InlineData("pause", 0, "")]
    public void It_can_be_ended_or_held_before_it_begins(string how, float value, string calls)
    {
        var tween = Move(to: 10, seconds: 1).Delay(1);
        End(tween, how);
        Assert.Equal((value, calls), (_value, Calls));

        Step(0.5f);
        Assert.Equal((value, ""), (_value, Calls));
    }

    [Fact]
    public void A_dead_tween_does_nothing_more_and_tells_its_end_once()
    {
        var tween = Move(to: 10, seconds: 1);
        tween.OnKill(() => _calls.Add(tween.IsActive ? "alive" : "dead"));
        Step(0.5f);
        tween.Kill();
        // Drops the calls of the living tween and of its kill, so that whatever is logged below
        // could only come from the dead one.
        _calls.Clear();

        foreach (var how in new[] { "complete", "kill completed", "kill", "back", "pause" })
            End(tween, how);
        tween.Play();
        Step(1);
        Assert.Equal((5, ""), (MathF.Round(_value, 4), Calls));
    }

    [Fact]
    public void Kept_alive_it_runs_back_and_forth_as_often_as_asked()
    {
        var tween = Move(to: 10, seconds: 0.2f).KeepAlive();
        // The third frame falls after the end: it adds no update, and the tween stays active
        // without playing.
        Step(0.3f);
        Assert.Equal((10, "start update update complete completed", true, false), (_value, Calls, tween.IsActive, tween.IsPlaying));

        tween.PlayBackwards(delay: 0.1f);
        Step(0.1f);
        Assert.Equal(10, _value);
        Step(0.2f);
        // Arriving at the start counts as a rewind and not as a completion. The frame spent on the
        // delay logged no update.
        Assert.Equal((0, "update update rewind"), (_value, Calls));

        tween.Play();
        // Taken back while the tween runs, so this time its arrival also kills it. No second
        // "start" is logged, for it began long ago.
        tween.KeepAlive(false);
        Step(0.2f);
        Assert.Equal((10, "update update complete completed kill"), (_value, Calls));
    }

    [Fact]
    public void It_can_be_put_to_its_end_and_played_back_from_there()
    {
        var tween = Move(to: 10, seconds: 0.2f).KeepAlive();
        tween.Complete(withCallbacks: false);
        Assert.Equal((10, "start"), (_value, Calls));

        tween.PlayBackwards();
        tween.KeepAlive(false);
        Step(0.1f);
        Assert.Equal(5, _value, 1e-4f);
        // Complete goes to the end of the current direction, which is 0 on the way back. One of
        // the two updates is from the frame before, the other from this call.
        tween.Complete();
        Assert.Equal((0, "update update rewind kill"), (_value, Calls));
    }

    /// <summary>
    /// After 0.6 s the second loop of 0.5 s is a fifth done: 2 when it starts anew, 10 - 2 = 8 when
    /// it goes back. An even number of loops back and forth ends where it began.
    /// </summary>
    [Theory]
    [InlineData(false, 4f, 2f, 10f)]
    [InlineData(true, 4f, 8f, 0f)]
    public void Loops_start_anew_or_go_back_and_forth(bool backAndForth, float first, float second, float end)
    {
        Move(to: 10, seconds: 0.5f).Loops(2, backAndForth);
        Step(0.2f);
        Assert.Equal(first, _value, 1e-3f);
        Step(0.4f);
        Assert.Equal(second, _value, 1e-3f);
        Step(0.5f);
        Assert.Equal(end, _value);
        Assert.EndsWith("complete completed kill", Calls);
    }

    [Fact]
    public void An_endless_tween_completes_at_the_end_of_its_loop()
    {
        var tween = Move(to: 10, seconds: 0.2f).Loops(-1);
        // 10.1 s are 50 and a half loops, so the value stands at 5. The tolerance allows for the
        // error of 101 added frames.
        Step(10.1f);
        Assert.Equal(5, _value, 1e-2f);
        tween.Complete();
        Assert.Equal((10, false), (_value, tween.IsActive));
    }

    [Fact]
    public void Time_is_scaled_unless_it_runs_on_real_time_and_its_own_scale_counts_for_both()
    {
        float real = 0;
        Move(to: 10, seconds: 1).TimeScale = 2;
        Tweens.To(() => real, v => real = v, 10, 1).Eased(Ease.Linear).RealTime().TimeScale = 0.5f;
        // The first number is scaled time, the second real time. The first tween gets 0.1 * 2 =
        // 0.2 s and reaches 2, the other 1 * 0.5 = 0.5 s and reaches 5. With scaled time at 0, the
        // next step moves the second alone.
        TweenModule.Current.Step(0.1f, 1);
        Assert.Equal((2, 5), (MathF.Round(_value, 4), real));
        TweenModule.Current.Step(0, 1);
        Assert.Equal((2, 10), (MathF.Round(_value, 4), real));
    }

    [Fact]
    public void When_its_target_is_destroyed_it_ends_without_a_word()
    {
        var target = new Thing();
        var tween = Move(to: 10, seconds: 1).On(target);
        Step(0.1f);
        Assert.Equal([tween], Tweens.Playing(target));
        _calls.Clear();

        target.IsDestroyed = true;
        // Even an explicit Complete must not move the value or call back once the target is gone,
        // though no frame has passed since.
        tween.Complete();
        Step(1);
        Assert.Equal((1, "", false), (MathF.Round(_value, 4), Calls, tween.IsActive));
    }

    [Fact]
    public void A_failing_callback_ends_only_itself_and_a_failing_setter_the_tween()
    {
        Host.Expect("callback fails");
        Host.Expect("setter fails");
        // OnUpdate adds to the callback that Move has set, since "update" is still logged. The
        // exception stops neither the tween nor its later callbacks.
        Move(to: 10, seconds: 0.1f).OnUpdate(() => throw new InvalidOperationException("callback fails"));
        // The setter breaks the tween itself, which then ends without telling OnKill.
        var broken = Tweens.To(() => 0f, _ => throw new InvalidOperationException("setter fails"), 1, 0.1f).OnKill(() => _calls.Add("never"));
        Step(0.1f);
        Assert.Equal((10, "start update complete completed kill", false), (_value, Calls, broken.IsActive));
    }

    [Fact]
    public void Without_automatic_play_it_waits_for_play()
    {
        Tweens.AutoPlay = false;
        var tween = Move(to: 10, seconds: 0.1f);
        Step(1);
        Assert.Equal("", Calls);
        tween.Play();
        Step(0.1f);
        Assert.Equal(10, _value);
    }

    [Fact]
    public void A_tween_made_by_a_callback_takes_its_first_step_in_the_next_frame()
    {
        var next = 0f;
        // If the new tween were stepped in the frame that made it, it would reach 1 at once, as it
        // lasts just one frame.
        Move(to: 10, seconds: 0.1f).OnComplete(() => Tweens.To(() => next, v => next = v, 1, 0.1f));
        Step(0.1f);
        Assert.Equal(0, next);
        Step(0.1f);
        Assert.Equal(1, next);
    }

    [Fact]
    public void All_on_a_target_are_killed_or_completed_together()
    {
        var target = new Thing();
        Move(to: 10, seconds: 1).On(target);
        // Paused, so it is missing from Playing, but CompleteAll still counts it. It completes
        // after the first one and leaves the value at 20; the third has another target and never
        // writes its 30.
        Move(to: 20, seconds: 1).On(target).Pause();
        Move(to: 30, seconds: 1).On(new Thing());
        Assert.Single(Tweens.Playing(target));
        Assert.Equal(2, Tweens.CompleteAll(target));
        Assert.Equal((20, 0), (_value, Tweens.KillAll(target)));
    }

    [Fact]
    public void Every_kind_of_value_reaches_its_end()
    {
        Reaches(3, -7);
        Reaches(new Vector2(1, 2), new(3, 5));
        Reaches(new Vector3(1, 2, 3), new(3, 5, 9));
        Reaches(Color.Clear, new(0.3f, 0.2f, 0.1f));
        Reaches(new Rect(0, 0, 1, 1), new(2, 3, 4, 5));
        // A type that cannot be blended is refused when the tween is made, not when it first runs.
        Assert.Throws<NotSupportedException>(() => Tweens.To(() => "a", _ => { }, "b", 1));
    }

    /// <summary>
    /// The elasticity sets how far the swing goes to the other side: none at 0, -1.5 at 1 and half
    /// of that at 0.5.
    /// </summary>
    [Theory]
    [InlineData(2, 0f, 2, 0)]
    [InlineData(5, 1f, 2, -1.5f)]
    [InlineData(5, 0.5f, 2, -0.75f)]
    public void A_punch_swings_out_and_comes_back_to_where_it_began(int vibrato, float elasticity, float highest, float lowest)
    {
        var value = new Vector3(7.7f);
        var (high, low) = (0f, 0f);
        Tweens.Punch(() => value, v => value = v, new(2, 0, 0), 1, vibrato, elasticity).Eased(Ease.Linear);
        // One frame more than the 100 that make a second, because added hundredths may fall just
        // short of it and the last check asks for the exact starting value.
        for (var i = 0; i < 101; i++)
        {
            Step(0.01f, 0.01f);
            (high, low) = (MathF.Max(high, value.X - 7.7f), MathF.Min(low, value.X - 7.7f));
        }
        Assert.Equal((highest, lowest), (MathF.Round(high, 2), MathF.Round(low, 2)));
        Assert.Equal(new Vector3(7.7f), value);
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        for (var i = 0; i < 500; i++)
            Tweens.To(() => _value, v => _value = v, i, 3).OnUpdate(_nothing).Loops(-1, true);
        // Lets the tweens start and the first frames pass before measuring, so that work done once
        // is not counted. The 100 frames measured last 10 s, long enough for the loops of 3 s to
        // turn several times.
        Step(2);
        Assert.Equal(0, Allocations.Of(static () =>
        {
            for (var i = 0; i < 100; i++)
                TweenModule.Current.Step(0.1f, 0.1f);
        }));
    }

    /// <summary>
    /// Made once and shared, so that the update callback brings no allocation of its own.
    /// </summary>
    private static readonly Action _nothing = () => { };

    /// <summary>
    /// Takes two frames: the middle must differ from both ends, which rules out a mere jump, and
    /// the end must be met exactly. Start and end therefore have to differ.
    /// </summary>
    private static void Reaches<T>(T start, T end)
    {
        var value = start;
        Tweens.To(() => value, v => value = v, end, 0.1f);
        Step(0.05f, 0.05f);
        Assert.NotEqual(start, value);
        Assert.NotEqual(end, value);
        Step(0.05f, 0.05f);
        Assert.Equal(end, value);
    }

    /// <summary>
    /// Turns the words of the theories into calls. A word that is not listed pauses the tween, so a
    /// typing error would not be noticed here.
    /// </summary>
    private static void End(Tween tween, string how)
    {
        switch (how)
        {
            case "complete": tween.Complete(); break;
            case "complete silently": tween.Complete(false); break;
            case "kill": tween.Kill(); break;
            case "kill completed": tween.Kill(true); break;
            case "back": tween.PlayBackwards(); break;
            default: tween.Pause(); break;
        }
    }

    /// <summary>
    /// Linear, so that places on the way can be worked out in the head. The event is attached
    /// besides OnComplete to show that "complete" comes before "completed".
    /// </summary>
    private Tween Move(float to, float seconds)
    {
        var tween = Tweens.To(() => _value, v => _value = v, to, seconds).Eased(Ease.Linear)
            .OnStart(() => _calls.Add("start")).OnUpdate(() => _calls.Add("update"))
            .OnComplete(() => _calls.Add("complete")).OnRewind(() => _calls.Add("rewind")).OnKill(() => _calls.Add("kill"));
        tween.Completed += () => _calls.Add("completed");
        return tween;
    }

    private static void Step(float seconds, float frame = 0.1f)
    {
        // Half a frame of margin absorbs the error of the added floats: for 0.3 the limit is 0.35,
        // which gives three frames. Less than half a frame gives none.
        for (var time = frame; time < seconds + frame / 2; time += frame)
            TweenModule.Current.Step(frame, frame);
    }

    private sealed class Thing : EngineObject;
}
