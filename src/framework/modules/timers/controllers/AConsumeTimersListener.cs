namespace Tavu.Timer;

/// <summary>Gets every timer that has expired, at the latest when it starts. A removed one comes once more.</summary>
public abstract class AConsumeTimersListener : Component
{
    private ITimerManager? _timerManager;

    protected abstract void OnConsume(ITimerInfo timer);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (!AGame.TryGetService(out _timerManager))
            return;
        // Refreshed before it listens: otherwise those that expire now would come twice.
        _timerManager.RefreshAll();
        _timerManager.OnRefreshSignal.AddListener(OnTimerRefresh);
        _timerManager.GetUnconsumedExpiredTimers(OnConsume);
    }

    protected override void WhenDestroyed()
    {
        _timerManager?.OnRefreshSignal.RemoveListener(OnTimerRefresh);
        base.WhenDestroyed();
    }

    private void OnTimerRefresh(TimerRefreshEvent change, ITimerInfo? timer)
    {
        if (timer is { IsExpired: true, IsConsumed: false })
            OnConsume(timer);
    }
}
