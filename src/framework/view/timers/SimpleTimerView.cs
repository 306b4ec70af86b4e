/*
 * Feeds ATimerView from its own TimerListener, which is enabled on creation and disposed of on
 * destruction. State changes reach UpdateState from creation on, while showing the view refreshes
 * it through a callback and hiding it stops the ticking.
 */
namespace Tavu.Timer.View;

/// <summary>Shows the timer of one id without a controller. Its look follows the timer also while it is hidden.</summary>
public class SimpleTimerView : ATimerView
{
    [Authored] private TimerListener timerListener = new();

    public TimerListener TimerListener => timerListener;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        timerListener.Enable();
        timerListener.SignalOnTimerStateChange.AddListener(UpdateState);
    }

    protected override void OnShow()
    {
        base.OnShow();
        AGame.AddEOFCallback(UpdateWhenShown, this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Tick(false);
    }

    protected override void DoTimeUpdate() => UpdateTime(timerListener.GetRemainingTimeSpan());

    protected override void WhenDestroyed()
    {
        timerListener.Dispose();
        base.WhenDestroyed();
    }

    private void UpdateWhenShown()
    {
        // The view may have been hidden again before the callback comes, and updating it then
        // could restart the ticking that OnHide stopped.
        if (IsVisible)
            UpdateState(timerListener.State);
    }
}
