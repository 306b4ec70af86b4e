/*
 * Checks the timer service from creation to removal: expiry, pausing, changes of length, saving,
 * restarts and a clock that is moved. The tests set the host's clock and then either call
 * RefreshAll, ask about a timer or step frames, since each of these can bring an expiry to light.
 * Told holds the announcements in order, and SavedTimers reads what has been written to storage,
 * which lags behind the service until a frame has passed.
 */
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Modules;

public class TimerTests : TimerFixture
{
    [Fact]
    public void A_timer_that_ran_out_while_the_game_was_closed_pays_once()
    {
        var paid = 0;
        Timers.CreateTimer("chest", 3600, "wooden");
        // The timer lasts 60 minutes, so a minute is left and it must still run after the restart.
        RestartAt(Noon.AddMinutes(59));
        Host.Step(20);
        Assert.True(Timers.IsTimerRunning("chest"));

        RestartAt(Noon.AddHours(8));
        // The listener is added only after the game has reopened and is still paid. A lost
        // parameter would add 100 instead of 1 and show up in the sum.
        Timers.AddExpiredTimerListener("chest", timer => paid += timer.Param == "wooden" ? 1 : 100);
        Host.Step(20);
        Assert.Equal(1, paid);

        // The expiry was saved in the session before, so a new listener gets nothing, although the
        // timer still counts as expired.
        RestartAt(Noon.AddHours(9));
        Timers.AddExpiredTimerListener("chest", _ => paid++);
        Host.Step(20);
        Assert.Equal(1, paid);
        Assert.True(Timers.IsTimerExpired("chest"));
    }

    /// <summary>
    /// Both lengths are far beyond what a TimeSpan can hold, about 9.2e11 seconds, so the end
    /// cannot simply be computed by adding the duration to the start.
    /// </summary>
    [Theory]
    [InlineData(float.MaxValue)]
    [InlineData(float.PositiveInfinity)]
    public void A_timer_without_end_runs_on_after_a_restart(float duration)
    {
        Timers.CreateTimer("curse", duration);
        RestartAt(Noon.AddYears(50));
        Host.Step(20);
        Assert.True(Timers.IsTimerRunning("curse"));
    }

    [Fact]
    public void An_expiry_that_only_a_question_noticed_is_saved_too()
    {
        Timers.CreateTimer("chest", 10);
        SetNow(20);
        // No refresh is called here: reading the timer is enough to mark it as expired, and the
        // next frame writes it.
        Assert.True(Timers.GetTimerInfo("chest")!.IsExpired);
        Host.Step(1);
        Assert.Equal((0, 1), SavedTimers());
    }

    [Fact]
    public void Timers_that_change_together_are_written_together()
    {
        for (var i = 0; i < 10; i++)
        {
            // Each listener starts its own timer again from inside the expiry, so the ten timers
            // change twice in one refresh.
            Timers.AddExpiredTimerListener($"deal {i}", timer => Timers.CreateTimer(timer.ID, 99));
            Timers.CreateTimer($"deal {i}", 10);
        }
        Assert.Equal((0, 0), SavedTimers());
        SetNow(20);
        Timers.RefreshAll();
        // Neither the creation nor the refresh has written anything yet. One frame later storage
        // holds the end result: ten running timers and none expired.
        Assert.Equal((0, 0), SavedTimers());
        Host.Step(1);
        Assert.Equal((10, 0), SavedTimers());
    }

    [Fact]
    public void A_listener_that_fails_costs_nobody_the_reward()
    {
        var paid = new List<string>();
        Host.Expect("no purse");
        Timers.CreateTimer("chest", 10);
        Timers.CreateTimer("quest", 10);
        // The throwing listeners are added ahead of the recording ones, so a failure that stopped
        // the round would leave entries missing from the list.
        Timers.OnRefreshSignal.AddListener((_, _) => throw new InvalidOperationException("no purse"));
        Timers.OnRefreshSignal.AddListener((change, timer) => paid.Add($"{change} {timer?.ID}"));
        Timers.AddExpiredTimerListener("chest", _ => throw new InvalidOperationException("no purse"));
        Timers.AddExpiredTimerListener("chest", timer => paid.Add("paid " + timer.ID));
        SetNow(20);
        Timers.RefreshAll();
        // The entry for the global refresh ends in a space because it comes with no timer, and
        // this listener does not trim its text as the fixture's does.
        Assert.Equal(["Expired chest", "paid chest", "Expired quest", "GlobalRefresh "], paid);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_clock_that_is_set_back_a_year_makes_no_timer_last_longer_than_it_is(bool whileClosed)
    {
        Timers.CreateTimer("short", 60);
        Timers.CreateTimer("day", 86400);
        // At this point "short" has 10 s left and "day" has 86350 s.
        SetNow(50);
        Host.Step(20);
        if (whileClosed)
            RestartAt(Noon.AddYears(-1));
        else
            Host.SetNow(Noon.AddYears(-1));
        Host.Step(20);
        Assert.True(Timers.GetRemainingTimeSpan("day", out var left));
        // Measured against the old end, more than a year would remain. The time left is capped at
        // the full length instead, so "day" is back at 86400 s and "short" at 60 s.
        Assert.Equal(86400, left.TotalSeconds, 1.0);

        // 70 s after the new start is past the 60 s of "short" but well within "day".
        Host.SetNow(Noon.AddYears(-1).AddSeconds(70));
        Assert.True(Timers.IsTimerExpired("short"));
        Assert.True(Timers.IsTimerRunning("day"));
    }

    [Fact]
    public void Timers_expire_in_order_of_their_ends_each_with_its_listeners_before_the_next()
    {
        // The timers are created out of order on purpose. They expire by their end, and "b" and
        // "b2", which end together, keep the order of their creation.
        Timers.CreateTimer("b", 20);
        Timers.CreateTimer("a", 10);
        Timers.CreateTimer("b2", 20);
        Timers.CreateTimer("later", 99);
        Timers.AddExpiredTimerListener("a", _ => Told.Add("paid a"));
        // Drops the entries from creating the timers, so that only the refresh is compared.
        Told.Clear();
        SetNow(30);
        Timers.RefreshAll();
        Assert.Equal(["Expired a", "paid a", "Expired b", "Expired b2", "GlobalRefresh"], Told);
    }

    [Fact]
    public void A_daily_timer_can_start_itself_anew_when_it_expires_even_for_no_time_at_all()
    {
        var days = 0;
        Timers.AddExpiredTimerListener("day", _ =>
        {
            days++;
            // The new timer is due at once. A refresh must leave it for the next one, or it would
            // go round without end; hence one day is counted per refresh.
            Timers.CreateTimer("day", 0);
        });
        Timers.CreateTimer("day", 0);
        Timers.RefreshAll();
        Assert.Equal(1, days);
        Timers.RefreshAll();
        Assert.Equal(2, days);
    }

    [Fact]
    public void A_paused_timer_keeps_its_time_and_nothing_makes_it_expire()
    {
        Timers.CreateTimer("egg", 60);
        SetNow(20);
        Timers.PauseRunningTimer("egg");
        // The pause came after 20 of 60 s, so 40 s must be left however far the clock moves on.
        SetNow(500);
        Assert.False(Timers.RefreshTimerInfo(Timers.GetTimerInfo("egg")));
        Assert.True(Timers.IsTimerPaused("egg"));
        Timers.UnpauseTimer("egg");
        Assert.True(Timers.GetRemainingTimeSpan("egg", out var left));
        Assert.Equal(40, left.TotalSeconds, 0.01);
        // Pausing an unknown timer returns null and is not announced, as the list below shows.
        Assert.Null(Timers.PauseRunningTimer("soup"));
        Assert.Equal(["Added egg", "Updated egg", "Updated egg"], Told);
    }

    [Fact]
    public void A_timer_can_be_changed_while_it_runs()
    {
        var egg = Timers.CreateTimer("egg", 60);
        Timers.CreateTimer("soup", 70);
        Assert.True(Timers.IncreaseActiveTimer("egg", 30));
        // Running timers are listed by their end: with 30 s more, egg ends at 90 s and moves
        // behind soup at 70 s.
        Assert.Equal(["soup", "egg"], Timers.GetRunningTimersWithPrefix("").Select(timer => timer.ID));
        Assert.True(Timers.DecreaseActiveTimer("egg", 85.5f));
        // 90 - 85.5 leaves 4.5 s. The record handed out at creation shows the change, so callers
        // may hold on to it.
        Assert.Equal(4.5f, egg!.Duration);
        Assert.Equal(["egg"], Timers.GetRunningTimersWithPrefix("e").Select(timer => timer.ID));
        Assert.True(Timers.ChangeActiveTimerDuration("egg", 100));
        Timers.GetRemainingTicks("egg", out var ticks);
        Assert.Equal(100, TimeSpan.FromTicks(ticks).TotalSeconds, 0.01);
        Assert.False(Timers.IncreaseActiveTimer("tea", 1));
    }

    [Fact]
    public void Starting_an_expired_timer_moves_the_same_record_back()
    {
        var egg = Timers.CreateTimer("egg", 0);
        Assert.True(Timers.IsTimerExpired("egg"));
        // The question before has already moved the timer to the expired ones. Refreshing it again
        // changes nothing and must not list it twice.
        Assert.False(Timers.RefreshTimerInfo(egg));
        Assert.Single(Timers.GetExpiredTimersWithPrefix("egg"));

        Assert.Same(egg, Timers.CreateTimer("egg", 5, "soft"));
        Assert.False(egg!.IsExpired);
        Assert.Empty(Timers.GetExpiredTimersWithPrefix(""));
        Assert.Same(egg, Timers.GetActiveTimerInfo("egg"));
    }

    /// <summary>
    /// An expiry that is not immediate takes effect in the next frame. A paused timer stays paused
    /// unless it is also unpaused, even though the call returns true.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, TimerState.Running, TimerState.Expired)]
    [InlineData(false, false, true, TimerState.Expired, TimerState.Expired)]
    [InlineData(true, true, false, TimerState.Running, TimerState.Expired)]
    [InlineData(true, false, true, TimerState.Paused, TimerState.Paused)]
    public void A_timer_can_be_made_to_expire(bool paused, bool unpause, bool immediately, TimerState atOnce, TimerState nextFrame)
    {
        var egg = Timers.CreateTimer("egg", 60)!;
        if (paused)
            Timers.PauseRunningTimer("egg");
        Assert.True(Timers.ExpireActiveTimer("egg", unpause, immediately));
        Assert.Equal(atOnce, StateOf(egg));
        Host.Step(1);
        Assert.Equal(nextFrame, StateOf(egg));
        Assert.False(Timers.ExpireActiveTimer("soup"));
    }

    [Fact]
    public void A_removed_timer_is_unknown()
    {
        Timers.CreateTimer("egg", 60);
        // Only an expired timer can be removed this way; a running one is left alone and the call
        // returns false.
        Assert.False(Timers.RemoveExpiredTimer("egg"));
        Assert.True(Timers.RemoveTimer("egg"));
        Assert.False(Timers.IsTimerDefined("egg"));
        Assert.False(Timers.GetRemainingTicks("egg", out var ticks));
        // An unknown timer reports the largest possible time, so code that ignores the returned
        // false does not take it for expired.
        Assert.Equal(long.MaxValue, ticks);
        Assert.Equal("Disposed egg", Told[^1]);

        Host.Expect("Trying to create timer with 'null' or 'empty string' timerID");
        Assert.Null(Timers.CreateTimer("", 5));
    }

    /// <summary>What a game would find that starts now: how many timers run and how many have expired.</summary>
    private static (int Running, int Expired) SavedTimers()
    {
        // A second storage on the same key loads the saved data by itself, so the counts do not
        // come from the service's memory.
        using var file = new JsonNetDataStorage<TimeManagerSO>("casy", SaveKeys.Of("timers"), autoLoad: true);
        return (file.Data.RunningTimers.Count, file.Data.ExpiredTimers.Count);
    }

    /// <summary>
    /// Expired is tested first, so it wins if a timer is marked as both expired and paused.
    /// </summary>
    private static TimerState StateOf(ITimerInfo timer) =>
        timer.IsExpired ? TimerState.Expired : timer.IsPaused ? TimerState.Paused : TimerState.Running;
}
