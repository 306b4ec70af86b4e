/*
 * Starts, pauses, changes, ends and removes countdowns. Each timer is held twice, in one of the
 * Saved lists for running, paused and expired timers and in _timers by ID, so whatever adds or
 * drops one must do both. Most changes end in Changed, which asks for a save and tells the
 * listeners of OnRefreshSignal. Ending a timer only moves its end to now; the refresh does the
 * actual expiry.
 */
namespace Tavu.Timer;

public partial class LocalTimerManager
{
    public void ClearAllExpiredTimers()
    {
        // Clearing sends no signal for the timers it drops; only the single removals send
        // Disposed.
        Forget(Saved.ExpiredTimers);
        SaveSoon();
    }

    public void ClearAllActiveTimers()
    {
        Forget(Saved.RunningTimers);
        Forget(Saved.PausedTimers);
        SaveSoon();
    }

    public void Clear()
    {
        ClearAllExpiredTimers();
        ClearAllActiveTimers();
    }

    /// <summary>
    /// A float holds whole seconds exactly only up to 16,777,216, about 194 days; longer spans are
    /// rounded.
    /// </summary>
    public ITimerInfo? CreateTimer(string timerID, TimeSpan duration, string? param = null) =>
        CreateTimer(timerID, (float)duration.TotalSeconds, param);

    public ITimerInfo? CreateTimer(string timerID, float durationInSeconds, string? param = null)
    {
        // The ID is judged first, then the store, and both before Saved is used.
        var problem = string.IsNullOrEmpty(timerID) ? "'null' or 'empty string' timerID" : _store == null ? "'null' instances of objects" : null;
        if (problem != null)
        {
            Debug.LogError($"[{GetType().Name}] Trying to create timer with {problem}", this);
            return null;
        }
        // The end is a fixed instant, not a counter: 90 seconds become 90,000 ms, or 900,000,000
        // ticks, added to the current time.
        var timer = Saved.StartRunningTimer(timerID, durationInSeconds, GetCurrentLocalTicks() + ToTicks(durationInSeconds), param);
        _timers[timerID] = timer;
        return Changed(timer, TimerRefreshEvent.Added);
    }

    public ITimerInfo? PauseRunningTimer(string? timerID) => Changed(Saved.PauseRunningTimer(timerID, GetCurrentLocalTicks()));
    public ITimerInfo? UnpauseTimer(string? timerID) => Changed(Saved.UnpauseTimer(timerID, GetCurrentLocalTicks()));

    /// <summary>
    /// An expired timer is looked for first; an active one is removed only if there was none.
    /// </summary>
    public bool RemoveTimer(string timerID) => Removed(Saved.RemoveExpiredTimer(timerID) ?? Saved.RemoveActiveTimer(timerID));
    public bool RemoveActiveTimer(string timerID) => Removed(Saved.RemoveActiveTimer(timerID));
    public bool RemoveExpiredTimer(string timerID) => Removed(Saved.RemoveExpiredTimer(timerID));

    public bool IncreaseActiveTimer(string timerID, float seconds)
    {
        if (FindActive(timerID) is not { } timer)
            return false;
        // End and duration move by the same amount: 30 seconds more turn a duration of 60 into 90
        // and put the end 300,000,000 ticks later.
        return ChangeEnd(timer, timer.ExpireTicks + ToTicks(seconds), timer.Duration + seconds);
    }

    public bool DecreaseActiveTimer(string timerID, float seconds) => IncreaseActiveTimer(timerID, -seconds);

    public bool ChangeActiveTimerDuration(string timerID, float durationInSeconds) =>
        FindActive(timerID) is { } timer && ChangeEnd(timer, GetCurrentLocalTicks() + ToTicks(durationInSeconds), durationInSeconds);

    public bool ChangeActiveTimerParam(string timerID, string? param)
    {
        if (FindActive(timerID) is not { } timer)
            return false;
        // The end does not move, so no sorting is needed.
        timer.Param = param;
        Changed(timer);
        return true;
    }

    public bool ExpireRunningTimer(string timerID, bool expireImmediately = false)
    {
        if (FindActive(timerID) is not { IsPaused: false } timer)
            return false;
        timer.ExpireTicks = GetCurrentLocalTicks();
        // The end has changed, so the running list has to be put in order again before the next
        // refresh.
        Saved.SortTimerOnDurationChange(timer);
        UpdateOnNextFrame();
        SaveSoon();
        if (expireImmediately)
            RefreshTimerInfo(timer);
        return true;
    }

    public bool ExpirePausedTimer(string timerID, bool unpause = true, bool expireImmediately = false)
    {
        if (FindActive(timerID) is not { IsPaused: true } timer)
            return false;
        if (unpause)
        {
            // ExpireRunningTimer refuses paused timers, so the pause has to be lifted first.
            UnpauseTimer(timerID);
            return ExpireRunningTimer(timerID, expireImmediately);
        }
        // Both instants are set alike because the time left of a paused timer is the end minus the
        // pause, which is now 0.
        timer.ExpireTicks = timer.PauseTicks = GetCurrentLocalTicks();
        Changed(timer);
        return true;
    }

    public bool ExpireActiveTimer(string timerID, bool unpause = true, bool expireImmediately = false) =>
        ExpireRunningTimer(timerID, expireImmediately) || ExpirePausedTimer(timerID, unpause, expireImmediately);

    public void SetAllExpired()
    {
        // Paused timers are not touched.
        foreach (var timer in Saved.RunningTimers)
            timer.ExpireTicks = GetCurrentLocalTicks();
        RefreshAll();
    }

    private bool ChangeEnd(TimerInfoSO timer, long expireTicks, float duration)
    {
        // The new end has to be in place before the sort.
        timer.ExpireTicks = expireTicks;
        timer.Duration = duration;
        Saved.SortTimerOnDurationChange(timer);
        Changed(timer);
        return true;
    }

    private TimerInfoSO? Changed(TimerInfoSO? timer, TimerRefreshEvent change = TimerRefreshEvent.Updated)
    {
        // Callers hand over the result of a search as it is; null means nothing was found, so
        // nothing is saved or sent.
        if (timer == null)
            return null;
        SaveSoon();
        OnRefreshSignal.Dispatch(change, timer);
        return timer;
    }

    private bool Removed(TimerInfoSO? timer)
    {
        // Dropped from the index before the signal, so a listener that asks for the ID no longer
        // finds this timer.
        if (timer != null)
            _timers.Remove(timer.ID);
        return Changed(timer, TimerRefreshEvent.Disposed) != null;
    }

    private void Forget(List<TimerInfoSO> timers)
    {
        // The list supplies the IDs, so it is emptied last.
        foreach (var timer in timers)
            _timers.Remove(timer.ID);
        timers.Clear();
    }

    /// <summary>Whole milliseconds, halves away from zero. What lasts for ever ends in a thousand years.</summary>
    private static long ToTicks(float seconds) =>
        TimeSpan.FromMilliseconds(Math.Round(Math.Clamp(seconds, -LongestTime, LongestTime) * 1000, MidpointRounding.AwayFromZero)).Ticks;
}
