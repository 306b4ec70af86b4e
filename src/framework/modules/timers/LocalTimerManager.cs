using Tavu.Utils.Signals;

namespace Tavu.Timer;

/// <summary>Keeps the timers in a store of their own, which is written at the end of every frame in which one has changed.</summary>
public partial class LocalTimerManager : AServiceManager<ITimerManager>, ITimerManager
{
    /// <summary>Name of the save file.</summary>
    [Authored] protected string UniqueSaveID = "casy";

    /// <summary>Frames from one look at the timers to the next. Negative: they expire only when somebody asks.</summary>
    [Authored] protected int UpdateInterval = 10;

    /// <summary>A thousand years, in seconds.</summary>
    private const double LongestTime = 1000 * 365.25 * 24 * 3600;

    private readonly Dictionary<string, TimerInfoSO> _timers = [];
    private readonly Dictionary<string, ExpiredCallback> _expiredCallbacks = [];
    private JsonNetDataStorageDirty<TimeManagerSO>? _store;
    private int _frameCounter;

    // Of the last look at all timers. The first look of all counts as one after the clock was set back.
    private long _lastTicks = long.MaxValue;

    public SafeSignal<TimerRefreshEvent, ITimerInfo?> OnRefreshSignal { get; } = new();

    private TimeManagerSO Saved => _store!.Data;

    public void AddExpiredTimerListener(string timerID, Action<ITimerInfo> listener)
    {
        if (!_expiredCallbacks.TryGetValue(timerID, out var callback))
            _expiredCallbacks[timerID] = callback = new ExpiredCallback();
        callback.AddAction(listener);
    }

    public void RemoveExpiredTimerListener(string timerID, Action<ITimerInfo> listener) =>
        _expiredCallbacks.GetValueOrDefault(timerID)?.RemoveAction(listener);

    public bool RefreshTimerInfo(ITimerInfo? timer) => timer is TimerInfoSO own && IsOver(own) && Expire(own);

    public void RefreshAll()
    {
        LimitAfterClockChange();
        // Counted, since a listener may start a timer that is over at once.
        var count = Saved.RunningTimers.Count;
        if (!IsFirstOver())
            return;
        for (; count > 0 && IsFirstOver(); count--)
            Expire(Saved.RunningTimers[0]);
        OnRefreshSignal.Dispatch(TimerRefreshEvent.GlobalRefresh, null);
    }

    /// <summary>Has the next frame look at the timers.</summary>
    public void UpdateOnNextFrame() => _frameCounter = UpdateInterval;

    public virtual DateTime GetCurrentLocalDateTime() => Clock.Now;
    public virtual DateTime GetCurrentUtcDateTime() => Clock.UtcNow;
    public long GetCurrentLocalTicks() => GetCurrentLocalDateTime().Ticks;
    public long GetCurrentUtcTicks() => GetCurrentUtcDateTime().Ticks;

    /// <summary>Writes the store now. If that fails it is tried again within a second.</summary>
    public void Save() => Saved.SetDirty(DirtyFlag.Immediate);

    protected override void WhenCreated()
    {
        _store = new JsonNetDataStorageDirty<TimeManagerSO>(UniqueSaveID, SaveKeys.Of("timers"), autoLoad: true, serverSync: true);
        foreach (var timer in Saved.ExpiredTimers.Concat(Saved.RunningTimers).Concat(Saved.PausedTimers))
            _timers[timer.ID] = timer;
        base.WhenCreated();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (UpdateInterval < 0 || (UpdateInterval > 1 && ++_frameCounter < UpdateInterval))
            return;
        _frameCounter = 0;
        RefreshAll();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        _store?.Dispose();
    }

    /// <summary>A clock that was set back must not make the player wait for longer than the whole timer.</summary>
    private void LimitAfterClockChange()
    {
        var now = GetCurrentLocalTicks();
        var isSetBack = now < _lastTicks;
        _lastTicks = now;
        if (!isSetBack)
            return;
        foreach (var timer in Saved.RunningTimers.ToArray())
            if (TimeSpan.FromTicks(timer.ExpireTicks - now).TotalSeconds > timer.Duration)
                ChangeEnd(timer, now + ToTicks(timer.Duration), timer.Duration);
    }

    /// <summary>However many timers change in a frame, the file is written once.</summary>
    private void SaveSoon() => Saved.SetDirty(DirtyFlag.OnEndOfFrame);

    private bool IsOver(TimerInfoSO timer) => !timer.IsPaused && GetCurrentLocalTicks() >= timer.ExpireTicks;
    private bool IsFirstOver() => Saved.RunningTimers.Count > 0 && IsOver(Saved.RunningTimers[0]);

    private bool Expire(TimerInfoSO timer)
    {
        if (!Saved.AddExpiredTimer(timer))
            return false;
        SaveSoon();
        OnRefreshSignal.Dispatch(TimerRefreshEvent.Expired, timer);
        _expiredCallbacks.GetValueOrDefault(timer.ID)?.Execute(timer);
        return true;
    }
}
