using Xunit;

namespace Larkmere.Tests.Modules;

public class SequenceTests : SequenceFixture
{
    [Fact]
    public void Short_actions_follow_one_another_within_a_frame_and_later_ones_start_the_sequence_again()
    {
        foreach (var word in new[] { "a", "b", "c" })
            Sequencer.Append(Say(word));
        Assert.Empty(Played);

        Host.Step(1);
        Assert.Equal(["a", "b", "c"], Played);
        Assert.True(Sequencer.IsCompleted);
        Assert.False(Sequencer.IsPlaying);

        Sequencer.Append(Say("d"));
        Host.Step(1);
        Assert.Equal("d", Played[^1]);
    }

    [Fact]
    public void Tracks_play_side_by_side_and_the_whole_is_over_with_the_last_of_them()
    {
        Sequencer.Append([Steps("walk", 2), Say("arrived")], "Map");
        Sequencer.Append(Steps("fog", 3), "Map.Fog");
        Sequencer.Append(Say("now"));

        Host.Step(1);
        Assert.Equal(["now", "walk1", "fog1"], Played);
        Assert.True(Sequencer.ContainsTrackSequence("Map"));
        Assert.False(Sequencer.ContainsTrackSequence("Map.Fog"));
        Assert.NotNull(Sequencer.GetTrackSequence("Map")!.GetTrackSequence("Fog")!.GetSequenceAction("fog"));

        Host.Step(1);
        Assert.Equal(["walk2", "walk over", "arrived", "fog2"], Played[3..]);
        Assert.False(Sequencer.IsCompleted);

        Host.Step(1);
        Assert.True(Sequencer.IsCompleted);
        Assert.False(Sequencer.ContainsTrackSequence("Map"));
    }

    [Theory]
    [InlineData(0.25f, 0, 4)]
    [InlineData(0.25f, 2, 6)]
    [InlineData(0, 2, 3)]
    public void An_action_starts_in_the_first_update_after_its_delay(float seconds, ushort frames, int update)
    {
        var sequence = new Sequence();
        sequence.Append(new CallbackSequenceAction(() => Played.Add("now"), seconds) { FrameDelay = frames });
        sequence.Play();
        for (var i = 1; i <= update; i++)
        {
            Assert.Empty(Played);
            sequence.Update(0.1f);
        }
        Assert.Equal(["now"], Played);
    }

    [Fact]
    public void The_first_action_of_an_idle_track_waits_for_its_delay_whatever_its_kind()
    {
        var walk = Steps("walk", 1);
        walk.Delay = 0.5f;
        Sequencer.Append(walk, "Map");

        Host.StepSeconds(0.4f);
        Assert.Empty(Played);
        Host.StepSeconds(0.2f);
        Assert.Equal("walk1", Played[0]);
    }

    [Theory]
    [InlineData(true, "a1 a2 a over new b")]
    [InlineData(false, "a1 new a2 a over b")]
    public void An_action_can_be_put_before_or_behind_the_one_that_plays(bool behind, string expected)
    {
        Sequencer.Append([Steps("a", 2), Say("b")], "Map");
        Host.Step(1);
        Sequencer.Prepend(Say("new"), "Map", behind);
        Host.Step(2);
        Assert.Equal(expected, string.Join(' ', Played));
    }

    [Fact]
    public void An_action_that_puts_another_in_front_of_itself_is_the_one_that_leaves()
    {
        Sequencer.Append([Say("attack", then: () => Sequencer.Prepend(Say("strike back"))), Say("next turn")]);
        Host.Step(1);
        Assert.Equal(["attack", "strike back", "next turn"], Played);
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(1)]
    public void A_march_and_a_growing_city_take_the_same_course_however_long_a_frame_is(float seconds)
    {
        var reward = new WaitingSequenceAction();
        Sequencer.Append([new March(this), Say("city grows", 0.5f, SetAside), Say("next turn")], "Map");
        for (var i = 0; i < 99 && !Sequencer.IsCompleted; i++)
        {
            Assert.DoesNotContain("next turn", Played);
            reward.IsFinished = i > 60;
            Sequencer.MainSequence.Update(seconds);
        }
        Assert.Equal(["walk1", "walk2", "walk over", "sail1", "sail2", "sail over", "arrived", "city grows", "new level", "next turn"], Played);

        // What waits behind the city comes back when the player has chosen a reward.
        void SetAside()
        {
            var track = Sequencer.GetTrackSequence("Map")!;
            var waiting = track.Actions.Skip(1).ToArray();
            Assert.All(waiting, action => Assert.True(track.RemoveAction(action)));
            reward.OnComplete += _ => Sequencer.Append(waiting, "Map");
            Sequencer.Prepend([Say("new level"), reward], "Map", afterPlayingAction: true);
        }
    }

    [Fact]
    public void What_one_track_adds_to_another_that_has_just_ended_still_plays()
    {
        Sequencer.Append(Say("first"), "A");
        Sequencer.Append(Say("second", then: () => Sequencer.GetTrackSequence("A")!.Append(Say("third"))), "B");
        Host.Step(2);
        Assert.Equal(["first", "second", "third"], Played);
        Assert.True(Sequencer.IsCompleted);
    }

    [Fact]
    public void Side_by_side_every_action_is_updated_once_per_frame_while_others_come_and_go()
    {
        var sequence = new Sequence { RunActionsInParallel = true };
        var late = Steps("late", 3);
        var last = Steps("last", 3);
        var middle = Steps("middle", 3, then: () =>
        {
            sequence.Prepend(Say("new"));
            sequence.RemoveAction(late);
        });
        sequence.Append([Say("short"), middle, late, last]);

        sequence.Update(0.1f);
        Assert.Equal((1, 0, 1), (middle.Updates, late.Updates, last.Updates));
        sequence.Update(0.1f);
        sequence.Update(0.1f);
        Assert.Equal((3, 3), (middle.Updates, last.Updates));
        Assert.Equal(2, Played.Count(word => word == "new"));
    }

    [Fact]
    public void Skipping_everything_from_inside_an_action_plays_each_of_them_once()
    {
        Sequencer.Append([Say("a"), Say("b", then: () => Sequencer.MainSequence.Complete()), Say("c", delay: 9), Steps("d", 99)]);
        Sequencer.Append(Say("e", delay: 9), "Map.Fog");
        Host.Step(1);
        Assert.Equal(["a", "b", "c", "e"], Played);
        Assert.True(Sequencer.IsCompleted);
    }

    [Fact]
    public void Skipping_everything_leaves_nothing_even_where_a_sequence_had_still_to_wait()
    {
        var later = new Sequence { Delay = 9, FrameDelay = 9 };
        later.Append([Say("a", delay: 9), Steps("b", 9)]);
        Sequencer.Append([later, Say("c")], "Map");
        Sequencer.MainSequence.Complete();
        Assert.Equal(["a", "c"], Played);
        Assert.False(Sequencer.MainSequence.HasActions());
    }

    [Fact]
    public void A_missing_action_is_refused_before_anything_has_changed()
    {
        Assert.Throws<ArgumentNullException>(() => Sequencer.Append([Say("a"), null!], "Map"));
        Assert.Throws<ArgumentNullException>(() => Sequencer.Prepend((ASequenceAction)null!));
        Assert.False(Sequencer.MainSequence.HasActions());
    }

    [Fact]
    public void Completing_without_callbacks_still_cleans_up()
    {
        Sequencer.Append([Steps("walk", 99), Say("unheard")], "Map");
        Host.Step(1);
        Sequencer.MainSequence.Complete(withCallbacks: false);
        Assert.Equal(["walk1", "walk over"], Played);
        Assert.True(Sequencer.IsCompleted);
        Assert.False(Sequencer.MainSequence.HasActions());
    }

    [Fact]
    public void A_tap_skips_what_is_seen_and_the_rest_plays_on()
    {
        Sequencer.Append([Steps("walk", 99), Steps("attack", 99)]);
        Host.Step(1);
        Sequencer.MainSequence.CompleteOnlyPlayingSequences();
        Host.Step(1);
        Assert.Equal(["walk1", "walk over", "attack1"], Played);
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "a b c")]
    public void Killed_actions_are_all_disposed_and_speak_only_if_they_are_completed(bool complete, string expected)
    {
        var actions = new[] { Say("a", 1), Say("b", 1), Say("c", 1) };
        var sequence = new Sequence();
        sequence.Append(actions);
        sequence.Update(0);
        sequence.Kill(complete);

        Assert.Equal(expected, string.Join(' ', Played));
        Assert.All(actions, action => Assert.False(action.IsActive));
        Assert.False(sequence.IsActive);
        Assert.Empty(sequence.Actions);
    }

    [Fact]
    public void One_that_fails_is_logged_and_does_not_hold_up_the_others()
    {
        var ended = 0;
        var broken = Steps("walk", 5, then: () => throw new InvalidOperationException("no path"));
        broken.OnComplete += _ => ended++;
        Host.Expect("no path");
        Sequencer.Append([broken, Say("next")], "Map");
        Sequencer.Append(Say("beside"), "Fog");
        Host.Step(1);
        Assert.Equal(["walk1", "walk over", "next", "beside"], Played);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Actions_are_found_by_their_ids_and_tell_where_they_are()
    {
        var unit = new object();
        var outer = new Sequence { StringID = "Turn" };
        var inner = new Sequence();
        var action = new CallbackSequenceAction(null) { ID = 7, ObjectID = unit };
        inner.Append(action);
        outer.Append(inner);
        Sequencer.Append(outer, "Map");

        Assert.Null(Sequencer.GetSequenceAction(7));
        Assert.Same(action, Sequencer.GetSequenceAction(7, recursive: true));
        Assert.Same(action, Sequencer.GetSequenceAction(unit, recursive: true));
        Assert.Same(outer, Sequencer.GetSequenceAction("Turn"));
        Assert.Equal("-.-.Turn.-.-", action.PrintTrackPath('.', '-'));
        Assert.Equal("ID:7, S_ID:, O_ID:Object", action.PrintIDs());
        Assert.True(Sequencer.MainSequence.RemoveAction(action, recursive: true));
        Assert.True(action.IsActive);
        Assert.Empty(inner.Actions);
    }

    /// <summary>Puts each leg of its way in front of itself and goes on when that is done.</summary>
    private sealed class March(SequenceTests test) : ACoroutineSequenceAction
    {
        protected override IEnumerator CoroutineMethod()
        {
            foreach (var leg in new[] { "walk", "sail" })
            {
                test.Sequencer.Prepend(test.Steps(leg, 2), "Map");
                yield return null;
            }
            test.Played.Add("arrived");
        }
    }
}
