/*
 * Shows chests with a short, a long and a paused timer, and saves them before and after the short
 * one runs out. The timers are made before the view is shown, so that it finds them.
 */
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Pictures;

public class ChestsPicture : PictureFixture
{
    [ScreenFact]
    public void Chests_count_down_and_change_their_look_when_their_time_is_over() => Play("ChestsPicture", 1600, 900, host =>
    {
        var timers = AGame.Service<ITimerManager>();
        timers.CreateTimer("short", 2.5f);
        timers.CreateTimer("long", TimeSpan.FromHours(53.4));
        timers.CreateTimer("paused", 754);
        timers.PauseRunningTimer("paused");
        host.Find("Chests")!.Require<ParentViewBehaviour>().OnShowView();
        host.Step(2);
        Save(host, "chests-closed");

        // The limit of 5 leaves room for the 2.5 of the short timer.
        Assert.True(host.StepUntil(() => timers.IsTimerExpired("short"), 5));
        Save(host, "chests-open");
    });
}
