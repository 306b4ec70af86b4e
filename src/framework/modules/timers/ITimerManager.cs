using Tavu.Utils.Signals;

namespace Tavu.Timer;

public enum TimerRefreshEvent
{
    /// <summary>A pass over all timers has ended some. Comes without a timer.</summary>
    GlobalRefresh,
    /// <summary>Started, also anew.</summary>
    Added,
    Updated,
    Expired,
    Disposed,
}

/// <summary>
/// The game's countdowns. They go on while the game is closed: what ran out meanwhile expires at the first refresh.
/// A timer that a function does not find gives null or false and changes nothing.
/// </summary>
public interface ITimerManager
{
    SafeSignal<TimerRefreshEvent, ITimerInfo?> OnRefreshSignal { get; }

    /// <summary>Called at every expiry of the id, as long as the service lives.</summary>
    void AddExpiredTimerListener(string timerID, Action<ITimerInfo> listener);
    void RemoveExpiredTimerListener(string timerID, Action<ITimerInfo> listener);

    void ClearAllExpiredTimers();
    void ClearAllActiveTimers();
    void Clear();

    /// <summary>Starts a timer, or starts it anew whatever its state.</summary>
    ITimerInfo? CreateTimer(string timerID, float durationInSeconds, string? param = null);
    ITimerInfo? CreateTimer(string timerID, TimeSpan duration, string? param = null);
    ITimerInfo? PauseRunningTimer(string? timerID);
    ITimerInfo? UnpauseTimer(string? timerID);

    bool RemoveTimer(string timerID);
    /// <summary>Running or paused.</summary>
    bool RemoveActiveTimer(string timerID);
    bool RemoveExpiredTimer(string timerID);

    bool IncreaseActiveTimer(string timerID, float seconds);
    bool DecreaseActiveTimer(string timerID, float seconds);
    /// <summary>The new duration counts from now.</summary>
    bool ChangeActiveTimerDuration(string timerID, float durationInSeconds);
    bool ChangeActiveTimerParam(string timerID, string? param);

    /// <summary>Ends it with the next frame or, if wanted, within the call.</summary>
    bool ExpireRunningTimer(string timerID, bool expireImmediately = false);
    /// <summary>Without unpause it stays paused with no time left.</summary>
    bool ExpirePausedTimer(string timerID, bool unpause = true, bool expireImmediately = false);
    bool ExpireActiveTimer(string timerID, bool unpause = true, bool expireImmediately = false);
    void SetAllExpired();

    ITimerInfo? GetTimerInfo(string timerID);
    ITimerInfo? GetActiveTimerInfo(string timerID);
    ITimerInfo? GetExpiredTimerInfo(string timerID);
    void GetUnconsumedExpiredTimers(Action<ITimerInfo>? action);
    List<ITimerInfo> GetRunningTimersWithPrefix(string prefix, List<ITimerInfo>? destList = null);
    List<ITimerInfo> GetExpiredTimersWithPrefix(string prefix, List<ITimerInfo>? destList = null);
    /// <summary>The running ones, then the expired ones; paused ones are left out.</summary>
    List<ITimerInfo> GetTimersWithPrefix(string prefix, List<ITimerInfo>? destList = null);

    /// <summary>False, with the largest number, unless the timer is active. Negative when it is over but not refreshed yet.</summary>
    bool GetRemainingTicks(string timerID, out long ticks);
    bool GetRemainingTicks(ITimerInfo? timer, out long ticks);
    bool GetRemainingTimeSpan(string timerID, out TimeSpan timeSpan);
    bool GetRemainingTimeSpan(ITimerInfo? timer, out TimeSpan timeSpan);

    bool IsTimerActive(string timerID);
    bool IsTimerRunning(string timerID);
    bool IsTimerPaused(string timerID);
    bool IsTimerExpired(string timerID);
    bool IsTimerDefined(string timerID);

    /// <summary>Lets the timer expire if its time has come.</summary>
    bool RefreshTimerInfo(ITimerInfo? timer);
    void RefreshAll();

    DateTime GetCurrentLocalDateTime();
    DateTime GetCurrentUtcDateTime();
    long GetCurrentLocalTicks();
    long GetCurrentUtcTicks();

    void Save();
}
