using Engine.Animation;
using Xunit;

namespace Larkmere.Tests.Modules;

public class SequencerTests : SequenceFixture
{
    [Fact]
    public void The_speed_of_the_sequencer_reaches_every_track_and_immediate_action()
    {
        var onTrack = Steps("walk", 999);
        var immediate = Steps("fly", 999);
        Sequencer.TimeScale = 2;
        Sequencer.Append(onTrack, "Map.Units");
        Sequencer.AddSingleImmediate(immediate);
        Assert.Equal(2, onTrack.TimeScale);

        Host.StepSeconds(1);
        Assert.Equal(2, immediate.Seconds, 0.05f);
        Assert.Equal(2, onTrack.Seconds, 0.05f);
    }

    [Fact]
    public void A_paused_sequencer_stands_still_and_goes_on_where_it_was()
    {
        var walk = Steps("walk", 4);
        var fly = Steps("fly", 4);
        Sequencer.Append([walk, Say("arrived")], "Map");
        Sequencer.AddSingleImmediate(fly);
        Host.Step(2);

        Sequencer.Pause(true);
        Sequencer.Prepend(Say("news"), "Map");
        Host.Step(5);
        Assert.Equal(["walk1", "fly1", "walk2", "fly2"], Played);

        Sequencer.Pause(false);
        Host.Step(2);
        Assert.Equal(["arrived", "fly over", "fly3", "fly4", "news", "walk over", "walk3", "walk4"], Played[4..].Order(StringComparer.Ordinal));
        Assert.False(Sequencer.IsPlaying);
    }

    [Fact]
    public void A_pause_from_inside_an_action_holds_back_the_next_one()
    {
        Sequencer.Append([Say("a", then: () => Sequencer.Pause(true)), Say("b")]);
        Host.Step(3);
        Assert.Equal(["a"], Played);
        Sequencer.Pause(false);
        Host.Step(1);
        Assert.Equal(["a", "b"], Played);
    }

    [Fact]
    public void An_immediate_action_that_takes_another_one_out_is_updated_once()
    {
        var first = Steps("first", 9);
        Sequencer.AddSingleImmediate(first);
        Sequencer.AddSingleImmediate(Steps("second", 9));
        Sequencer.AddSingleImmediate(Steps("third", 9, () => Sequencer.RemoveSingleImmediate(first)));

        Host.Step();

        Assert.Equal(["third1", "second1"], Played);
    }

    [Fact]
    public void A_pause_in_a_delay_does_not_shorten_it()
    {
        var alone = Steps("alone", 1);
        alone.Delay = 0.5f;
        Sequencer.Append(Say("first", delay: 0.5f), "Map");
        Sequencer.AddSingleImmediate(alone);
        Host.StepSeconds(0.2f);
        Sequencer.Pause(true);
        Host.StepSeconds(1);
        Sequencer.Pause(false);
        alone.Pause();
        alone.Play();

        Host.StepSeconds(0.2f);
        Assert.Empty(Played);
        Host.StepSeconds(0.2f);
        Assert.Equal(["alone over", "alone1", "first"], Played.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Nothing_of_a_disposed_sequencer_reaches_into_the_next_match()
    {
        var unit = new SceneObject("Unit").Transform;
        Sequencer.Append([new TweenSequenceAction(Walk().OnComplete(() => Played.Add("arrived"))), Say("next")], "Map.Units");
        Sequencer.AddSingleImmediate(new TweenSequenceAction(Walk()));
        Sequencer.AddSingleImmediate(Steps("fly", 99));
        Host.Step(2);
        var place = unit.LocalPosition;

        Sequencer.Dispose();
        Sequencer.Append([new TweenSequenceAction(Walk()), Say("late")], "Map");
        Sequencer.AddSingleImmediate(new TweenSequenceAction(Walk()));
        Host.StepSeconds(1);
        Assert.Equal(["fly1", "fly2", "fly over"], Played);
        Assert.Equal(place, unit.LocalPosition);
        Assert.Empty(Tweens.Playing(unit));
        Assert.False(Sequencer.IsPlaying);

        Tween Walk() => unit.TweenLocalPosition(Vector3.One, 0.5f);
    }

    [Fact]
    public void An_immediate_action_that_its_owner_has_disposed_leaves()
    {
        var first = Steps("first", 9);
        var disposed = Steps("disposed", 9);
        Sequencer.AddSingleImmediate(first);
        Sequencer.AddSingleImmediate(disposed);
        disposed.Dispose();
        Host.Step(2);
        Assert.Equal(["first1"], Played);
    }

    [Fact]
    public void An_immediate_action_that_fails_is_logged_once_and_holds_up_nobody()
    {
        var fly = Steps("fly", 9);
        var broken = Say("broken", then: () => throw new InvalidOperationException("no wings"));
        Sequencer.AddSingleImmediate(fly);
        Sequencer.AddSingleImmediate(broken);
        Host.Expect("no wings");
        Host.Step(3);
        Assert.Equal(["broken", "fly1", "fly2", "fly3"], Played);
        Assert.Single(Host.Log, entry => entry.Kind == LogKind.Exception);
    }

    [Fact]
    public void A_routine_can_wait_for_a_track_or_for_everything()
    {
        Sequencer.Append(Steps("walk", 3), "Map");
        Sequencer.Append(Steps("talk", 5), "Talk");
        Root.StartRoutine(Wait("Map"));
        Root.StartRoutine(Wait(null));
        Root.StartRoutine(Wait("Nowhere"));

        Host.Step(4);
        Assert.Equal(["Nowhere", "Map"], Played.Where(word => word is "Nowhere" or "Map" or "all"));
        Host.Step(3);
        Assert.Equal("all", Played[^1]);

        IEnumerator Wait(string? track)
        {
            yield return new WaitForSequenceEnd(track);
            Played.Add(track ?? "all");
        }
    }

    [Fact]
    public void Without_a_sequencer_waiting_for_it_is_a_mistake()
    {
        AGame.UnregisterService<ISequencer>();
        Assert.Equal("ISequencer not available in Services", Assert.Throws<InvalidOperationException>(() => new WaitForSequenceEnd()).Message);

        new SceneObject().Add<RegisterISequencer>();
        Host.Step(1);
        Assert.True(AGame.IsServiceRegistered<ISequencer>());
    }

    [Fact]
    public void Waiting_costs_no_memory()
    {
        foreach (var track in new[] { null, "Map", "Map.Fog", "Talk" })
            Sequencer.Append(new WaitingSequenceAction(), track);
        Sequencer.Append(Say("late", delay: 9999), "Delay");
        Sequencer.Append(new TweenSequenceAction(Root.Transform.TweenLocalPosition(Vector3.One, 9999)), "Tween");
        var side = new Sequence { RunActionsInParallel = true };
        side.Append([new WaitingSequenceAction(), new WaitingSequenceAction()]);
        Sequencer.Append(side, "Side");
        Sequencer.AddSingleImmediate(new WaitingSequenceAction());
        for (var i = 0; i < 50; i++)
            Sequencer.Update();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            Sequencer.Update();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }
}
