using Newtonsoft.Json;

namespace Tavu.Timer;

/// <summary>All timers of the game. A timer is in one of the lists, and each change of its state moves it to another.</summary>
public sealed class TimeManagerSO : AJsonNetSaveObjectDirty
{
    /// <summary>In the order in which they expired.</summary>
    [JsonProperty] public List<TimerInfoSO> ExpiredTimers { get; private set; } = [];

    /// <summary>The next one to expire first.</summary>
    [JsonProperty] public List<TimerInfoSO> RunningTimers { get; private set; } = [];

    /// <summary>In the order in which they were paused.</summary>
    [JsonProperty] public List<TimerInfoSO> PausedTimers { get; private set; } = [];

    public override void WriteDefaults()
    {
        ExpiredTimers = [];
        RunningTimers = [];
        PausedTimers = [];
    }

    public static int CompareTimers(TimerInfoSO timer1, TimerInfoSO timer2) => timer1.ExpireTicks.CompareTo(timer2.ExpireTicks);

    /// <summary>Starts a timer anew if there is one with the id.</summary>
    public TimerInfoSO StartRunningTimer(string id, float duration, long expirationTicks, string? param)
    {
        var timer = Take(RunningTimers, id) ?? Take(PausedTimers, id) ?? Take(ExpiredTimers, id) ?? new TimerInfoSO { ID = id };
        timer.Param = param;
        timer.Duration = duration;
        timer.ExpireTicks = expirationTicks;
        timer.PauseTicks = 0;
        timer.IsExpired = timer.IsConsumed = false;
        SortedAddRunningTimer(timer);
        return timer;
    }

    public TimerInfoSO? PauseRunningTimer(string? timerID, long currentTicks)
    {
        if (Take(RunningTimers, timerID) is not { } timer)
            return null;
        timer.PauseTicks = currentTicks;
        PausedTimers.Add(timer);
        return timer;
    }

    /// <summary>The timer has as much time left as when it was paused.</summary>
    public TimerInfoSO? UnpauseTimer(string? timerID, long currentTicks)
    {
        if (Take(PausedTimers, timerID) is not { } timer)
            return null;
        timer.ExpireTicks += currentTicks - timer.PauseTicks;
        timer.PauseTicks = 0;
        SortedAddRunningTimer(timer);
        return timer;
    }

    /// <summary>Puts a running timer in its place after its end has moved.</summary>
    public void SortTimerOnDurationChange(TimerInfoSO timer)
    {
        if (RunningTimers.Remove(timer))
            SortedAddRunningTimer(timer);
    }

    /// <summary>False when the timer does not run.</summary>
    public bool AddExpiredTimer(TimerInfoSO timer)
    {
        if (!RunningTimers.Remove(timer))
            return false;
        timer.IsExpired = true;
        ExpiredTimers.Add(timer);
        return true;
    }

    public TimerInfoSO? RemoveActiveTimer(string timerID) => Take(RunningTimers, timerID) ?? Take(PausedTimers, timerID);
    public TimerInfoSO? RemoveExpiredTimer(string timerID) => Take(ExpiredTimers, timerID);

    /// <summary>Behind those that end at the same instant.</summary>
    private void SortedAddRunningTimer(TimerInfoSO timer)
    {
        var next = RunningTimers.FindIndex(other => CompareTimers(other, timer) > 0);
        RunningTimers.Insert(next < 0 ? RunningTimers.Count : next, timer);
    }

    private static TimerInfoSO? Take(List<TimerInfoSO> timers, string? id)
    {
        var index = timers.FindIndex(timer => timer.ID == id);
        if (index < 0)
            return null;
        var timer = timers[index];
        timers.RemoveAt(index);
        return timer;
    }
}
