/*
 * Resolves an id to a timer, derives a TimerState from it and dispatches that state to listeners.
 * SetTimerID and RestartController drop the held timer, and UpdateState looks it up again;
 * SetState then stores the state, links or unlinks the manager's refresh signal and tells the
 * listeners. From there OnTimerRefresh keeps the state up to date, in NotRunning too, so that a
 * timer created later is noticed. The link lasts until the state becomes Undefined, as Disable,
 * Dispose or an empty id make it.
 */
using Tavu.Utils.Signals;

namespace Tavu.Timer;

/// <summary>Follows the timer of one id and tells when its state changes. Owned by a component, or by any other code.</summary>
public class TimerListener : IDisposable
{
    /// <summary>Empty until code sets it.</summary>
    [Authored] private string? _timerID;

    private ITimerManager? _timerManager;
    private SafeSignal<TimerState>? _signalOnTimerStateChange;
    private bool _isRefreshSignalLinked;

    public TimerListener() { }
    /// <summary>
    /// Only stores the id; following begins with Enable, RestartController or SetTimerID.
    /// </summary>
    public TimerListener(string timerID) => _timerID = timerID;

    public string? TimerID { get => _timerID; set => SetTimerID(value); }
    public string? TimerParam => CurrentTimerInfo?.Param;
    public TimerState State { get; private set; }
    public bool IsRunning => State == TimerState.Running;
    public bool IsPaused => State == TimerState.Paused;
    public bool IsActive => IsRunning || IsPaused;

    public SafeSignal<TimerState> SignalOnTimerStateChange => _signalOnTimerStateChange ??= new();
    public ITimerInfo? CurrentTimerInfo { get; private set; }

    /// <summary>Null until there is such a service.</summary>
    public ITimerManager? TimerManager
    {
        get
        {
            if (!_timerManager.Exists() && AGame.HasInstance && AGame.TryGetService<ITimerManager>(out var manager))
                _timerManager = manager;
            return _timerManager.OrNull();
        }
    }

    public void SetTimerID(string? timerId, bool enable = true)
    {
        CurrentTimerInfo = null;
        _timerID = string.IsNullOrEmpty(timerId) ? null : timerId;
        if (enable)
            UpdateState(true);
    }

    public virtual void Enable() => RestartController();
    public virtual void Disable() => ClearController();

    /// <summary>Reads the state anew and tells it, even if it is the same.</summary>
    public void RestartController()
    {
        CurrentTimerInfo = null;
        UpdateState(true);
    }

    /// <summary>Stops following; the id stays.</summary>
    public void ClearController()
    {
        CurrentTimerInfo = null;
        SetState(TimerState.Undefined);
    }

    /// <summary>Without a timer the countdown never ends.</summary>
    public TimeSpan GetRemainingTimeSpan() =>
        TimerManager?.GetRemainingTimeSpan(CurrentTimerInfo, out var timeSpan) == true ? timeSpan : TimeSpan.MaxValue;

    public long GetRemainingTicks() =>
        TimerManager?.GetRemainingTicks(CurrentTimerInfo, out var ticks) == true ? ticks : long.MaxValue;

    /// <summary>In seconds.</summary>
    public double GetRemainingTime() =>
        TimerManager?.GetRemainingTimeSpan(CurrentTimerInfo, out var timeSpan) == true ? timeSpan.TotalSeconds : double.MaxValue;

    public virtual void Dispose()
    {
        // Comes first, since unlinking needs the manager and the listeners are still to hear of
        // Undefined.
        ClearController();
        _timerManager = null;
        _signalOnTimerStateChange?.RemoveAllListeners();
        _signalOnTimerStateChange = null;
    }

    protected virtual void DispatchStateChanged(TimerState oldState, TimerState newState) => _signalOnTimerStateChange?.Dispatch(newState);

    private void UpdateState(bool forceUpdateState)
    {
        if (CurrentTimerInfo == null && !string.IsNullOrEmpty(_timerID))
        {
            // The old state stays and nothing is told until a later call finds a manager.
            if (TimerManager is not { } manager)
                return;
            CurrentTimerInfo = manager.GetTimerInfo(_timerID);
            // A timer that was found takes the force away: going from one running timer to another
            // tells nothing, while NotRunning is told again for an id that has no timer.
            forceUpdateState &= CurrentTimerInfo == null;
        }
        var state = CurrentTimerInfo switch
        {
            { IsExpired: true } => TimerState.Expired,
            { IsPaused: true } => TimerState.Paused,
            not null => TimerState.Running,
            null => string.IsNullOrEmpty(_timerID) ? TimerState.Undefined : TimerState.NotRunning,
        };
        if (state != State || forceUpdateState)
            SetState(state);
    }

    private void SetState(TimerState state)
    {
        var oldState = State;
        // State and link are set before the telling, so a listener that reads State or sets
        // another id finds this change complete.
        State = state;
        ListenToTimers(state != TimerState.Undefined);
        DispatchStateChanged(oldState, state);
    }

    private void ListenToTimers(bool listen)
    {
        // The flag keeps adding and removing in pairs, however often the state changes.
        if (listen == _isRefreshSignalLinked || _timerManager == null)
            return;
        _isRefreshSignalLinked = listen;
        if (listen)
            _timerManager.OnRefreshSignal.AddListener(OnTimerRefresh);
        else
            _timerManager.OnRefreshSignal.RemoveListener(OnTimerRefresh);
    }

    private void OnTimerRefresh(TimerRefreshEvent change, ITimerInfo? timer)
    {
        // Null comes with a global refresh, whose expired timers have each been announced before
        // it.
        if (timer == null)
            return;
        if (ReferenceEquals(timer, CurrentTimerInfo))
        {
            if (change == TimerRefreshEvent.Disposed)
                CurrentTimerInfo = null;
            // An update is told even if the state stays the same, as from Running to Running.
            // After a disposal the id is looked up afresh.
            UpdateState(change == TimerRefreshEvent.Updated);
            return;
        }
        // In NotRunning any event but a disposal can bring the timer in; in the other states a
        // different object of the same id takes over only when it is added.
        var isNew = State == TimerState.NotRunning ? change != TimerRefreshEvent.Disposed : change == TimerRefreshEvent.Added;
        if (!isNew || timer.ID != _timerID)
            return;
        CurrentTimerInfo = timer;
        UpdateState(false);
    }
}
