using Tavu.Adverts.OfferWallUtils;
using Tavu.Services;
using Tavu.Timer;

namespace Shop;

/// <summary>A mark on the button of the offer wall. Who has looked at the wall is left alone for a while.</summary>
public sealed class OfferWallNotificationController : AViewBehaviour
{
    /// <summary>On the mark itself.</summary>
    [Authored] private EnabledSignalDispatcher _signalDispatcher = null!;
    [Authored] private long _minSecsBetweenNotifs;
    [Authored] private BaseTimerController? _baseTimer;
    [Authored] private OpenOfferWallButton _offerWallBtn = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _baseTimer?.SignalOnTimerStateChange.AddListener(OnTimerStateChanged);
    }

    protected override void WhenDestroyed()
    {
        _baseTimer.OrNull()?.SignalOnTimerStateChange.RemoveListener(OnTimerStateChanged);
        base.WhenDestroyed();
    }

    /// <summary>The press that opens the wall hides its button.</summary>
    protected override void OnWanted(bool isWanted)
    {
        base.OnWanted(isWanted);
        _offerWallBtn.Button.Clicked.Remove(OnOfferWallClick);
        if (isWanted)
            _offerWallBtn.Button.Clicked.Add(OnOfferWallClick);
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (_baseTimer is { IsRunning: true })
            SetNotification(false);
    }

    private void OnOfferWallClick() => _baseTimer?.StartTimer((float)_minSecsBetweenNotifs);
    private void OnTimerStateChanged(TimerState state) => SetNotification(state != TimerState.Running);

    /// <summary>The mark tells it on.</summary>
    private void SetNotification(bool isOn) => _signalDispatcher.SceneObject.SetActive(isOn);
}
