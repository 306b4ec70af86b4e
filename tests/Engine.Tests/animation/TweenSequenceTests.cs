/*
 * Checks when the parts of a TweenSequence run, what values they pass through and which callbacks
 * fire in what order. Parts made by Move write to named entries of _values and add their name to
 * _calls when they complete, so a test can read both the state and the history. Time moves through
 * the static Step, in frames of a hundredth of a second, except where one long frame is the point
 * of the test.
 */
using System;
using System.Collections.Generic;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Animation;

public class TweenSequenceTests : HostFixture
{
    private readonly Dictionary<string, float> _values = [];
    private readonly List<string> _calls = [];

    [Fact]
    public void Parts_play_in_their_order_of_time()
    {
        // On the time line a runs from 0 to 1, b from 0.25 to 0.75 and d from 0.5 to 1. The
        // interval ends at 1.5, where the callback fires, and c, joined to it, runs from there to
        // 2.5.
        new TweenSequence()
            .Append(Move("a", 1)).Join(Move("b", 0.5f).Delay(0.25f))
            .AppendInterval(0.5f)
            .AppendCallback(() => _calls.Add("call")).Join(Move("c", 1))
            .Insert(0.5f, Move("d", 0.5f))
            .InsertCallback(0.1f, () => _calls.Add("early"))
            .OnComplete(() => _calls.Add("end"));

        Step(0.5f);
        Assert.Equal((5, 5, 0, 0), Values);
        Step(0.5f);
        Assert.Equal((10, 10, 0, 10), Values);
        Assert.Equal("early b a d", string.Join(" ", _calls));
        Step(0.4f);
        Assert.Equal(4, _calls.Count);
        Step(0.6f);
        Assert.Equal((10, 10, 5, 10), Values);
        Step(0.5f);
        Assert.Equal("early b a d call c end", string.Join(" ", _calls));
    }

    [Fact]
    public void A_long_frame_leaves_nothing_out_and_later_parts_start_from_what_earlier_ones_left()
    {
        new TweenSequence().Append(Move("a", 0.1f, 5)).AppendCallback(() => _calls.Add($"{_values["a"]}")).Append(Move("a", 0.1f, 20))
            .AppendCallback(() => _calls.Add($"{_values["a"]}"));
        // One frame of 9 s covers the whole sequence. The first callback must still see 5, and the
        // second part must start from that 5, so the parts have to be played one after another
        // within the frame.
        TweenModule.Current.Step(9, 9);
        Assert.Equal("a 5 a 20", string.Join(" ", _calls));
    }

    [Fact]
    public void It_loops_with_its_calls_each_time_and_its_parts_from_their_start()
    {
        // One loop goes up to 10 and back to 0 in a second. At 0.7 s and at 1.3 s the value is 6,
        // once on the way down and once on the way up in the second loop.
        new TweenSequence().AppendCallback(() => _calls.Add("first")).Append(Move("a", 0.5f)).Append(Move("a", 0.5f, 0)).Loops(2);
        Step(0.7f);
        Assert.Equal(6, _values["a"], 1e-3f);
        Step(0.6f);
        Assert.Equal(6, _values["a"], 1e-3f);
        Step(1);
        Assert.Equal("first a a first a a", string.Join(" ", _calls));
    }

    [Fact]
    public void Back_and_forth_it_returns_through_its_parts_and_calls_only_on_the_way_out()
    {
        // Three passes of a second each: out, back, out. At 1.25 s the way back has reached place
        // 0.75, where b is at 5; at 1.75 s it has reached 0.25, where a is at 5. The second "call"
        // belongs to the third pass.
        new TweenSequence().AppendCallback(() => _calls.Add("call")).Append(Move("a", 0.5f)).Append(Move("b", 0.5f)).Loops(3, true);
        Step(1.25f);
        Assert.Equal((10, 5, 0, 0), Values);
        Step(0.5f);
        Assert.Equal((5, 0, 0, 0), Values);
        Step(0.5f);
        Assert.Equal("call a b call", string.Join(" ", _calls));
        Step(1);
        Assert.Equal((10, 10, 0, 0), Values);
    }

    [Fact]
    public void Sequences_nest_with_delay_and_ease_over_the_whole()
    {
        var inner = new TweenSequence().Append(Move("a", 0.5f)).Append(Move("b", 0.5f));
        // The ease bends the time of the inner sequence as a whole: 0.5 s after the delay, InQuad
        // gives 0.5 * 0.5 = 0.25, which is the middle of a, with b not yet begun.
        new TweenSequence().Append(inner.Eased(Ease.InQuad)).Append(Move("c", 1)).Delay(1);
        Step(1.5f);
        Assert.Equal((5, 0, 0, 0), Values);
        Step(1);
        Assert.Equal((10, 10, 5, 0), Values);
    }

    [Fact]
    public void A_part_lives_and_dies_with_its_sequence()
    {
        var part = Move("a", 1).OnKill(() => _calls.Add("part over"));
        var sequence = new TweenSequence().Append(part).On("target");
        // Once appended, a part no longer obeys its own Kill and Pause: it is still active and
        // halfway at 0.5 s.
        part.Kill(true);
        part.Pause();
        Step(0.5f);
        Assert.Equal((5, true), (MathF.Round(_values["a"], 3), part.IsActive));

        Tweens.KillAll("target");
        Assert.Equal(("part over", false), (string.Join(" ", _calls), part.IsActive));
        // A part that loops without end would leave no time at which the next could begin, so
        // appending it throws.
        Assert.Throws<InvalidOperationException>(() => new TweenSequence().Append(Move("a", 1).Loops(-1)));
    }

    [Fact]
    public void When_the_target_of_a_part_is_destroyed_the_others_go_on()
    {
        // The part loses its target at 5 and stays there without its "a" call, yet its place in
        // time remains and the callback after it still fires.
        var target = new Thing();
        new TweenSequence().Append(Move("a", 1).On(target)).Join(Move("b", 1)).AppendCallback(() => _calls.Add("end"));
        Step(0.5f);
        target.IsDestroyed = true;
        Step(1);
        Assert.Equal((5, 10, 0, 0), Values);
        Assert.Equal("b end", string.Join(" ", _calls));
    }

    [Theory]
    [InlineData(true, "a call b")]
    [InlineData(false, "")]
    public void Completing_it_brings_every_part_to_its_end(bool withCallbacks, string calls)
    {
        // KeepAlive is needed here, since a completed sequence would otherwise be dead and could
        // not be played backwards. Going back 1.5 of its 2 s arrives at place 0.5, where a is at
        // 5.
        var sequence = new TweenSequence().Append(Move("a", 1)).AppendCallback(() => _calls.Add("call")).Append(Move("b", 1)).KeepAlive();
        sequence.Complete(withCallbacks);
        Assert.Equal((10, 10, 0, 0), Values);
        Assert.Equal(calls, string.Join(" ", _calls));

        sequence.PlayBackwards();
        Step(1.5f);
        Assert.Equal((5, 0, 0, 0), Values);
        Step(1);
        Assert.Equal((0, 0, 0, 0), Values);
    }

    private (float A, float B, float C, float D) Values => (Value("a"), Value("b"), Value("c"), Value("d"));

    /// <summary>
    /// A part that has not begun has no entry and reads as 0. Rounding removes the error that many
    /// small steps add up, so that tuples can be compared exactly.
    /// </summary>
    private float Value(string name) => MathF.Round(_values.GetValueOrDefault(name), 3);

    private Tween Move(string name, float seconds, float to = 10) =>
        Tweens.To(() => _values.GetValueOrDefault(name), v => _values[name] = v, to, seconds).Eased(Ease.Linear).OnComplete(() => _calls.Add(name));

    private static void Step(float seconds)
    {
        // The count of frames is rounded because a product a hair above 70 would otherwise give a
        // 71st frame.
        for (var i = 0; i < MathF.Round(seconds * 100); i++)
            TweenModule.Current.Step(0.01f, 0.01f);
    }

    private sealed class Thing : EngineObject;
}
