/*
 * Checks the text that timer views write, once through a controller and once through a view with
 * its own listener. Add puts a view and its text on the shared object, and the tests then compare
 * the text after time has passed.
 */
using Engine.Ui;
using Tavu.Timer;
using Tavu.Timer.View;
using Xunit;

namespace Larkmere.Tests.Modules;

public class TimerViewTests : TimerFixture
{
    private readonly SceneObject _object;

    public TimerViewTests() => _object = new SceneObject("Chest", rect: true);

    [Fact]
    public void A_countdown_runs_in_real_time_while_it_is_seen()
    {
        var view = Add<TimerView>();
        view.BaseTimerController = _object.Add<BaseTimerController>();
        view.BaseTimerController.TimerID = "chest";
        view.OnShowView();
        Timers.CreateTimer("chest", 100.5f);
        Host.Step(1);
        // The time is rounded down. The extra half second keeps the single frame from pushing the
        // text to 1m39s.
        Assert.Equal("1m40s", view.TimeText!.Value);

        // With the game's time stopped the countdown must still go on, here from 100 to 98
        // seconds.
        Clock.TimeScale = 0;
        Host.StepSeconds(2);
        Assert.Equal("1m38s", view.TimeText.Value);
        Timers.PauseRunningTimer("chest");
        Host.StepSeconds(5);
        Assert.Equal("1m38s", view.TimeText.Value);

        view.OnHideView();
        Timers.UnpauseTimer("chest");
        Host.StepSeconds(10);
        // A hidden view reads 0s while its timer runs on. Showing it writes the right time without
        // waiting for a frame: 98 less the 10 hidden seconds.
        Assert.Equal("0s", view.TimeText.Value);
        view.OnShowView();
        Assert.Equal("1m28s", view.TimeText.Value);
        Timers.RemoveTimer("chest");
        Assert.Equal("0s", view.TimeText.Value);
    }

    /// <summary>
    /// The length has zero minutes on purpose: RelevantValues leaves them out, while Full and
    /// Digital write them.
    /// </summary>
    [Theory]
    [InlineData(TimerDisplayFormat.Full, "01d:02h:00m:05")]
    [InlineData(TimerDisplayFormat.RelevantValues, "1d:2h:5s")]
    [InlineData(TimerDisplayFormat.HighestTwo, "1d:02h")]
    [InlineData(TimerDisplayFormat.HighestOne, "1d")]
    [InlineData(TimerDisplayFormat.Digital, "01:02:00:05")]
    public void A_view_needs_no_controller_and_writes_the_time_in_its_own_way(TimerDisplayFormat format, string expected)
    {
        Timers.CreateTimer("chest", new TimeSpan(1, 2, 0, 5) + TimeSpan.FromSeconds(0.5));
        var view = Add<SimpleTimerView>();
        view.TimerListener.TimerID = "chest";
        view.DisplayFormat = format;
        view.OptionalDivider = ":";
        view.OnShowView();
        Host.Step(1);
        Assert.Equal(expected, view.TimeText!.Value);
    }

    private T Add<T>() where T : ATimerView
    {
        var view = _object.Add<T>();
        view.TimeText = _object.Add<Text>();
        return view;
    }
}
