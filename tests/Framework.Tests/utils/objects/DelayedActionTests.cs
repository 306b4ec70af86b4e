/*
 * Checks when delayed actions run: after frames, game time, real time or a condition. Each test
 * passes Count as the action, moves the host forward by hand and reads _calls to see what has run.
 * xUnit builds a new instance per test, so owner and counter start fresh.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class DelayedActionTests : HostFixture
{
    private sealed class Owner : Component;

    private readonly Owner _owner;
    private int _calls;

    public DelayedActionTests() => _owner = new SceneObject().Add<Owner>();

    private void Count() => _calls++;

    [Fact]
    public void Frames_are_counted()
    {
        // Zero frames means at once, before any step.
        _owner.InvokeInFrames(Count, 0);
        Assert.Equal(1, _calls);
        _owner.InvokeNextFrame(Count);
        _owner.InvokeInFrames(Count, 3);
        Assert.Equal(1, _calls);
        Host.Step();
        Assert.Equal(2, _calls);
        Host.Step();
        Assert.Equal(2, _calls);
        Host.Step();
        Assert.Equal(3, _calls);
    }

    [Fact]
    public void Game_time_may_stand_still_while_real_time_runs()
    {
        Host.Step();
        Clock.TimeScale = 0;
        _owner.InvokeAfterTime(Count, 0.5f);
        Host.StepSeconds(2);
        Assert.Equal(0, _calls);
        _owner.InvokeAfterTimeRealtime(Count, 0.5f);
        Host.StepSeconds(0.4f);
        Assert.Equal(0, _calls);
        Host.StepSeconds(0.2f);
        Assert.Equal(1, _calls);
        Clock.TimeScale = 1;
        // The 2.6 seconds spent at time scale 0 counted nothing towards the first wait, so it
        // needs its full half second now.
        Host.StepSeconds(0.6f);
        Assert.Equal(2, _calls);
    }

    [Fact]
    public void An_action_waits_for_its_condition_and_dies_with_its_owner()
    {
        var ready = false;
        _owner.InvokeWhen(() => ready, Count);
        Host.Step(3);
        Assert.Equal(0, _calls);
        ready = true;
        Host.Step();
        Assert.Equal(1, _calls);

        _owner.InvokeAfterTime(Count, 0.1f);
        // The action is still pending here; destroying its owner cancels it, so the count stays at
        // 1.
        EngineObject.Destroy(_owner);
        Host.StepSeconds(0.5f);
        Assert.Equal(1, _calls);
        Assert.Throws<ArgumentNullException>(() => _owner.InvokeNextFrame(null!));
    }

    [Fact]
    public void A_routine_can_wait_for_frames()
    {
        var wait = new WaitForFrames(2);
        // Reading KeepWaiting uses up a frame, so an extra read, even for logging, would shorten
        // the wait. With 2, two reads return true and later ones false.
        Assert.Equal([true, true, false, false], Enumerable.Range(0, 4).Select(_ => wait.KeepWaiting));
        Assert.Throws<ArgumentOutOfRangeException>(() => new WaitForFrames(0));
    }
}
