/*
 * Feeds ATimerView from an exchangeable controller. Follow subscribes UpdateState and at once
 * reports the present state, since the signal tells only of later changes. It runs when the view
 * is shown or gets another controller while visible, and OnHide undoes it.
 */
using Engine.Ui;

namespace Tavu.Timer.View;

/// <summary>Shows the timer of a controller, and follows it only while it is shown.</summary>
public class TimerView : ATimerView
{
    [Authored] private BaseTimerController? _baseTimerController;

    /// <summary>Called before the time is written.</summary>
    [Authored] public BoundEvent<BaseTimerController> TimeUpdateEvent { get; private set; } = new();

    public BaseTimerController? BaseTimerController
    {
        get => _baseTimerController;
        set
        {
            // The old controller must be let go before the field is overwritten, or its changes
            // would still reach this view. A hidden view only stores the new one, and OnShow
            // follows it later.
            _baseTimerController?.SignalOnTimerStateChange.RemoveListener(UpdateState);
            _baseTimerController = value;
            if (IsVisible)
                Follow();
        }
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (_baseTimerController != null)
            Follow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (_baseTimerController == null)
            return;
        _baseTimerController.SignalOnTimerStateChange.RemoveListener(UpdateState);
        // Undefined stops the ticking and writes zero, but leaves the look as it was.
        UpdateState(TimerState.Undefined);
    }

    protected override void DoTimeUpdate()
    {
        if (_baseTimerController == null)
            return;
        TimeUpdateEvent.Invoke(_baseTimerController);
        UpdateTime(_baseTimerController.GetRemainingTimeSpan());
    }

    private void Follow()
    {
        _baseTimerController?.SignalOnTimerStateChange.AddListener(UpdateState);
        // Without a controller this clears the time and ends the ticking left from the previous
        // one.
        UpdateState(_baseTimerController?.State ?? TimerState.Undefined);
    }
}
