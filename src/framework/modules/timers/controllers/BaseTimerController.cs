/*
 * Lets a scene component follow one timer through the nested Follower, a TimerListener that holds
 * the id, the timer and the state. Requests such as StartTimer or AddTime go to the timer manager
 * and set no state here; the Follower learns of changes over the refresh signal and tells
 * OnStateChange first, then the state signal. WhenCreated hands over the authored id, disabling
 * clears the state, and enabling again reads it anew.
 */
using Tavu.Utils.Signals;

namespace Tavu.Timer;

/// <summary>Binds an object of the scene to the timer of one id: follows its state and passes on what others want of it.</summary>
public class BaseTimerController : Component
{
    /// <summary>Empty until code sets it.</summary>
    [Authored] private string? _timerID;

    private readonly Follower _follower;
    /// <summary>
    /// False until WhenStarted has run. Until then the Follower puts off its news and WhenEnabled
    /// does not restart it.
    /// </summary>
    private bool _initialized;

    public BaseTimerController() => _follower = new Follower(this);

    /// <summary>
    /// Read from the Follower, so an authored id shows here only once WhenCreated has handed it
    /// over.
    /// </summary>
    public string? TimerID { get => _follower.TimerID; set => SetTimerID(value); }
    public string? TimerParam => _follower.TimerParam;
    public TimerState State => _follower.State;
    public bool IsRunning => _follower.IsRunning;
    public bool IsPaused => _follower.IsPaused;
    public bool IsActive => _follower.IsActive;
    public SafeSignal<TimerState> SignalOnTimerStateChange => _follower.SignalOnTimerStateChange;
    public ITimerInfo? CurrentTimerInfo => _follower.CurrentTimerInfo;
    public ITimerManager? TimerManager => _follower.TimerManager;

    private bool HasID => !string.IsNullOrEmpty(TimerID);

    public void SetTimerID(string? timerID)
    {
        _timerID = timerID;
        _follower.SetTimerID(timerID);
    }

    public void StartTimer(float durationInSeconds, string? param = null)
    {
        if (HasID)
            TimerManager?.CreateTimer(TimerID!, durationInSeconds, param);
    }

    /// <summary>
    /// A float holds whole seconds exactly up to 16,777,216, about 194 days; a longer duration may
    /// be rounded here.
    /// </summary>
    public void StartTimer(double durationInSeconds, string? param = null) => StartTimer((float)durationInSeconds, param);

    /// <inheritdoc cref="TimerUtils.CreateTimerUntil"/>
    public void StartTimerUntil(DateTime end)
    {
        if (HasID)
            TimerManager?.CreateTimerUntil(TimerID!, end);
    }

    public void StartTimerUntilMidnight()
    {
        // Read once, so that the span is added to the very instant it was measured from: 22:30
        // plus 1.5 hours gives 0:00 of the next day. At exactly midnight the span is a full 24
        // hours.
        var now = GetCurrentLocalDateTime();
        StartTimerUntil(now + TimerUtils.GetExpirationDurationForHour(now, 24));
    }

    public bool PauseIfRunning() => TimerManager?.PauseRunningTimer(TimerID) != null;
    public bool Unpause() => TimerManager?.UnpauseTimer(TimerID) != null;

    /// <summary>True when this has paused the timer.</summary>
    public bool TogglePause()
    {
        if (!IsPaused)
            return PauseIfRunning();
        // The result is dropped, so false is returned whether or not a timer was resumed.
        Unpause();
        return false;
    }

    public void AddTime(float timeInSeconds) => Ask(manager => manager.IncreaseActiveTimer(TimerID!, timeInSeconds));
    public void RemoveTime(float timeInSeconds) => Ask(manager => manager.DecreaseActiveTimer(TimerID!, timeInSeconds));

    public void ExpireTimer(bool unpause = true, bool expireImmediately = false) =>
        Ask(manager => manager.ExpireActiveTimer(TimerID!, unpause, expireImmediately));

    public void RemoveTimer() => Ask(manager => manager.RemoveTimer(TimerID!));
    public void RemoveActiveTimer() => Ask(manager => manager.RemoveActiveTimer(TimerID!));
    public void RemoveExpiredTimer() => Ask(manager => manager.RemoveExpiredTimer(TimerID!));

    public TimeSpan GetRemainingTimeSpan() => _follower.GetRemainingTimeSpan();
    public long GetRemainingTicks() => _follower.GetRemainingTicks();
    public double GetRemainingTime() => _follower.GetRemainingTime();
    public DateTime GetCurrentLocalDateTime() => TimerManager?.GetCurrentLocalDateTime() ?? Clock.Now;
    public DateTime GetCurrentUtcDateTime() => TimerManager?.GetCurrentUtcDateTime() ?? Clock.UtcNow;

    public void RestartController() => _follower.RestartController();
    public void ClearController() => _follower.ClearController();

    protected virtual void OnStateChange(TimerState oldState, TimerState newState) { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // An empty id is only stored, without telling a state; that is left to WhenStarted.
        _follower.SetTimerID(_timerID, enable: !string.IsNullOrEmpty(_timerID));
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // Without an id the listeners of the signal hear Undefined here, at once and without a
        // call of OnStateChange.
        if (!HasID)
            _follower.Announce(TimerState.Undefined);
        _initialized = true;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Skipped before the start, since WhenCreated has handled the id already; later it makes
        // up for the clearing in WhenDisabled.
        if (_initialized)
            RestartController();
    }

    protected override void WhenDisabled()
    {
        ClearController();
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        // One that got its timer while it was inactive follows it still.
        if (State != TimerState.Undefined)
            ClearController();
        base.WhenDestroyed();
    }

    /// <summary>
    /// Runs the request only with an id and a manager, which is what allows TimerID! in the
    /// lambdas. The manager's answer is dropped.
    /// </summary>
    private void Ask(Func<ITimerManager, bool> request)
    {
        if (HasID && TimerManager is { } manager)
            request(manager);
    }

    private sealed class Follower(BaseTimerController owner) : TimerListener
    {
        public void Announce(TimerState state) => base.DispatchStateChanged(state, state);

        /// <summary>Before the owner has started, nobody can have begun to listen: then it is told at the end of the frame.</summary>
        protected override void DispatchStateChanged(TimerState oldState, TimerState newState)
        {
            // The callback captures both states, so two changes before the start are told as two,
            // each with its own pair.
            if (owner._initialized)
                Tell(oldState, newState);
            else if (AGame.HasInstance)
                AGame.AddEOFCallback(() => Tell(oldState, newState), owner);
        }

        private void Tell(TimerState oldState, TimerState newState)
        {
            // The object may have been destroyed between the change and the end of the frame.
            if (!owner.Exists())
                return;
            owner.OnStateChange(oldState, newState);
            base.DispatchStateChanged(oldState, newState);
        }
    }
}
