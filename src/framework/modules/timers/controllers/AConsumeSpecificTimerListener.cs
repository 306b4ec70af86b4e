/*
 * Hands an expired, unconsumed timer to OnConsume by two routes: a lookup whenever the id is set,
 * and after that the refresh signal of the manager. WhenStarted fetches the manager and sets the
 * authored id again, which makes the first lookup. Before that there is no manager, so setting an
 * id only stores it.
 */
namespace Tavu.Timer;

/// <summary>Gets the timer of one id whenever it has expired.</summary>
public abstract class AConsumeSpecificTimerListener : Component
{
    [Authored] private string? _timerID;

    protected ITimerManager? TimerManager { get; private set; }

    public string? TimerID { get => _timerID; set => SetTimerID(value); }

    public void SetTimerID(string? timerID)
    {
        _timerID = string.IsNullOrEmpty(timerID) ? null : timerID;
        // Asked before it listens: otherwise a timer that expires now would come twice.
        Listen(false);
        var timer = _timerID == null ? null : TimerManager?.GetTimerInfo(_timerID);
        Listen(_timerID != null);
        if (timer is { IsExpired: true, IsConsumed: false })
            OnConsume(timer);
    }

    protected abstract void OnConsume(ITimerInfo timer);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (AGame.TryGetService<ITimerManager>(out var manager))
            TimerManager = manager;
        SetTimerID(_timerID);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Restores the link that WhenDisabled took away; while the manager is still null this does
        // nothing.
        Listen(_timerID != null);
    }

    protected override void WhenDisabled()
    {
        Listen(false);
        base.WhenDisabled();
    }

    private void Listen(bool on)
    {
        if (on)
            TimerManager?.OnRefreshSignal.AddListener(OnTimerRefresh);
        else
            TimerManager?.OnRefreshSignal.RemoveListener(OnTimerRefresh);
    }

    private void OnTimerRefresh(TimerRefreshEvent change, ITimerInfo? timer)
    {
        // The pattern also drops the null timer that comes with a global refresh.
        if (timer is { IsExpired: true, IsConsumed: false } && timer.ID == _timerID)
            OnConsume(timer);
    }
}
