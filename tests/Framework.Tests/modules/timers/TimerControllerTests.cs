/*
 * Checks the components that follow a single timer or consume expired ones. Make builds a
 * controller whose state changes are collected in _states, so most checks compare that list with
 * the expected order of states. The timers come from the fixture, and frames are stepped by hand
 * because a new controller reports its first state only at the end of the frame.
 */
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Modules;

public class TimerControllerTests : TimerFixture
{
    private readonly List<TimerState> _states = [];

    [Fact]
    public void A_controller_tells_its_first_state_at_the_end_of_the_frame_to_those_who_came_meanwhile()
    {
        Timers.CreateTimer("chest", 60);
        var controller = Make("chest");
        // The state can be read at once, but the listener hears of it only after the frame. That
        // leaves time to subscribe after the component was added.
        Assert.Equal(TimerState.Running, controller.State);
        Assert.Empty(_states);
        Host.Step(1);
        Assert.Equal([TimerState.Running], _states);
        Assert.Equal(60, controller.GetRemainingTime(), 0.1);
    }

    [Fact]
    public void A_controller_follows_its_timer_through_all_states()
    {
        var controller = Make("chest");
        Host.Step(1);
        controller.StartTimer(60);
        Assert.True(controller.TogglePause());
        Assert.False(controller.TogglePause());
        controller.ExpireTimer(expireImmediately: true);
        controller.StartTimer(60f, "again");
        Assert.Equal("again", controller.TimerParam);
        // A change to a timer with another ID must leave no entry in the list.
        Timers.CreateTimer("other", 5);
        controller.RemoveTimer();
        Assert.Equal(double.MaxValue, controller.GetRemainingTime());
        controller.SceneObject.SetActive(false);
        // Starting the timer while the object is inactive adds no Running entry of its own.
        // Switching off, starting and switching on leave just Undefined and Running.
        controller.StartTimer(60);
        controller.SceneObject.SetActive(true);

        Assert.Equal([TimerState.NotRunning, TimerState.Running, TimerState.Paused, TimerState.Running, TimerState.Expired,
            TimerState.Running, TimerState.NotRunning, TimerState.Undefined, TimerState.Running], _states);
    }

    [Fact]
    public void A_state_that_stays_is_told_again_only_when_there_is_no_timer()
    {
        var controller = Make("chest");
        Host.Step(1);
        // Setting the same ID again repeats NotRunning, because there is no timer yet. The same
        // call after the start adds nothing, while both calls of ClearController report Undefined.
        controller.SetTimerID("chest");
        controller.StartTimer(60);
        controller.SetTimerID("chest");
        controller.ClearController();
        controller.ClearController();
        Assert.Equal([TimerState.NotRunning, TimerState.NotRunning, TimerState.Running, TimerState.Undefined, TimerState.Undefined], _states);
    }

    [Fact]
    public void A_preset_names_the_timer_and_its_length()
    {
        var preset = DataAsset.Make<TimerPreset>("Chest");
        preset.TimerID = "chest";
        preset.Duration = 30;
        var controller = new SceneObject().Add<PresetTimerController>();
        // Without a preset nothing can be started, and the call says so with false instead of
        // throwing.
        Assert.False(controller.StartTimerFromPreset());
        controller.Preset = preset;
        Assert.True(controller.StartTimerFromPreset(param: "golden"));
        Assert.Equal((30, "golden"), (controller.CurrentTimerInfo!.Duration, controller.TimerParam));
    }

    [Fact]
    public void Who_consumes_expired_timers_gets_each_once_and_a_removed_one_again()
    {
        Timers.CreateTimer("old", 0);
        // This makes "old" expire before any consumer exists, so the consumer must also find
        // timers that ran out earlier.
        Timers.RefreshAll();
        Timers.CreateTimer("chest", 0);
        var consumer = new SceneObject().Add<Consumer>();
        var ofOne = new SceneObject().Add<ConsumerOfOne>();
        ofOne.TimerID = "chest";
        Host.Step(1);
        Assert.Equal(["old", "chest"], consumer.Consumed);
        Assert.Equal(["chest"], ofOne.Consumed);

        // Removing "old" leads to its being consumed once more, and the new "chest" counts as a
        // fresh expiry. The 20 frames show that neither is repeated after that.
        Timers.RemoveTimer("old");
        Timers.CreateTimer("chest", 0);
        Host.Step(20);
        Assert.Equal(["old", "chest", "old", "chest"], consumer.Consumed);
        Assert.Equal(["chest", "chest"], ofOne.Consumed);
    }

    private BaseTimerController Make(string timerID)
    {
        var controller = new SceneObject().Add<BaseTimerController>();
        controller.TimerID = timerID;
        // Subscribing right after the component is added, before a frame has passed, is what lets
        // _states catch the first state.
        controller.SignalOnTimerStateChange.AddListener(_states.Add);
        return controller;
    }

    private sealed class Consumer : AConsumeTimersListener
    {
        public List<string> Consumed { get; } = [];
        protected override void OnConsume(ITimerInfo timer) => Consumed.Add(timer.ID);
    }

    private sealed class ConsumerOfOne : AConsumeSpecificTimerListener
    {
        public List<string> Consumed { get; } = [];
        protected override void OnConsume(ITimerInfo timer) => Consumed.Add(timer.ID);
    }
}
