/*
 * Answers questions about timers from the _timers index and the Saved lists. The checks for
 * active, running, paused and expired refresh everything first, so merely asking can expire timers
 * and call their listeners. GetActiveTimerInfo refreshes just the timer it returns, while the
 * remaining time, the prefix lists and IsTimerDefined read the state as it stands.
 */
using Engine.Hosting;

namespace Tavu.Timer;

public partial class LocalTimerManager
{
    public ITimerInfo? GetTimerInfo(string timerID) => GetActiveTimerInfo(timerID) ?? GetExpiredTimerInfo(timerID);

    public ITimerInfo? GetActiveTimerInfo(string timerID)
    {
        var timer = FindActive(timerID);
        // The timer was picked before this refresh, so one that ends during it is still returned.
        RefreshTimerInfo(timer);
        return timer;
    }

    public ITimerInfo? GetExpiredTimerInfo(string timerID) => Find(timerID) is { IsExpired: true } timer ? timer : null;

    public void GetUnconsumedExpiredTimers(Action<ITimerInfo>? action)
    {
        // Works on a copy, so the action may remove or clear timers without breaking the loop.
        foreach (var timer in Saved.ExpiredTimers.Where(timer => !timer.IsConsumed).ToArray())
            Guard.Raise(action, timer);
    }

    public List<ITimerInfo> GetRunningTimersWithPrefix(string prefix, List<ITimerInfo>? destList = null) =>
        AddWithPrefix(Saved.RunningTimers, prefix, destList ?? []);

    public List<ITimerInfo> GetExpiredTimersWithPrefix(string prefix, List<ITimerInfo>? destList = null) =>
        AddWithPrefix(Saved.ExpiredTimers, prefix, destList ?? []);

    /// <summary>
    /// Both calls fill the same list, running timers first. A given list is added to, not emptied.
    /// </summary>
    public List<ITimerInfo> GetTimersWithPrefix(string prefix, List<ITimerInfo>? destList = null) =>
        GetExpiredTimersWithPrefix(prefix, GetRunningTimersWithPrefix(prefix, destList));

    public bool GetRemainingTicks(string timerID, out long ticks) => GetRemainingTicks(FindActive(timerID), out ticks);

    public bool GetRemainingTicks(ITimerInfo? timer, out long ticks)
    {
        // A paused timer is measured from its pause: with an end of 1000 and a pause at 400, 600
        // remain however long it rests.
        ticks = timer is TimerInfoSO ? timer.ExpireTicks - (timer.IsPaused ? timer.PauseTicks : GetCurrentLocalTicks()) : long.MaxValue;
        return timer is TimerInfoSO;
    }

    public bool GetRemainingTimeSpan(string timerID, out TimeSpan timeSpan) => GetRemainingTimeSpan(FindActive(timerID), out timeSpan);

    public bool GetRemainingTimeSpan(ITimerInfo? timer, out TimeSpan timeSpan)
    {
        var isKnown = GetRemainingTicks(timer, out var ticks);
        // An unknown timer gives zero here, not the largest number that the ticks variant gives.
        timeSpan = isKnown ? new TimeSpan(ticks) : TimeSpan.Zero;
        return isKnown;
    }

    public bool IsTimerActive(string timerID) => FindRefreshed(timerID) is { IsExpired: false };
    public bool IsTimerRunning(string timerID) => FindRefreshed(timerID) is { IsExpired: false, IsPaused: false };
    public bool IsTimerPaused(string timerID) => FindRefreshed(timerID) is { IsExpired: false, IsPaused: true };
    public bool IsTimerExpired(string timerID) => FindRefreshed(timerID) is { IsExpired: true };
    public bool IsTimerDefined(string timerID) => Find(timerID) != null;

    /// <summary>
    /// A dictionary throws on a null key, so null is looked up as an empty ID.
    /// </summary>
    private TimerInfoSO? Find(string? timerID) => _timers.GetValueOrDefault(timerID ?? "");
    private TimerInfoSO? FindActive(string? timerID) => Find(timerID) is { IsExpired: false } timer ? timer : null;

    private TimerInfoSO? FindRefreshed(string timerID)
    {
        // Without this pass a timer that is over but not yet handled would still count as active.
        RefreshAll();
        return Find(timerID);
    }

    private static List<ITimerInfo> AddWithPrefix(List<TimerInfoSO> timers, string prefix, List<ITimerInfo> into)
    {
        // Compares character by character, so case matters: "Quest" does not find "quest_1".
        into.AddRange(timers.Where(timer => timer.ID.StartsWith(prefix, StringComparison.Ordinal)));
        return into;
    }
}
