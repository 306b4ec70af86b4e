/*
 * Runs a counter through the states Hidden, Showing, Visible, HideTimeOut and Hiding. UpdateState
 * decides from the request flag and the two counts of running animations: any of them makes the
 * counter stay, none lets it leave after a delay. SetState reports to the bar, which releases the
 * counter on Hidden. A counter called back while it waits or slides out returns through Stay.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.ExtensionMethods;
using Tavu.StateControls.Toggle;
using Tavu.Timer;

namespace Tavu.Currency;

/// <summary>A counter of the currency bar. It stays while it is asked for and while coins fly into it or fall from it.</summary>
public class DynamicCurrencyOverlayItem : CurrencyOverlayItem
{
    /// <summary>A red that leaves coloured pictures recognisable.</summary>
    private static readonly Color NotEnough = new(1, 0.45f, 0.4f);

    /// <summary>
    /// In HideTimeOut the counter is still in place and only waits; in Hiding it is sliding out.
    /// </summary>
    public enum State { Hidden, Showing, Visible, HideTimeOut, Hiding }

    /// <summary>Where coins fly to and fall from.</summary>
    [Authored] private Transform _animationTarget = null!;
    [Authored] private AnimatedLayout _animatedLayout = null!;

    /// <summary>Turn red when the player cannot pay.</summary>
    [Authored] private Image? currencyImage;
    [Authored] private Text? currencyText;

    /// <summary>Seconds until it leaves when nobody asks for it any more.</summary>
    [Authored] public float DelayAfterRequired = 0.1f;

    /// <summary>Seconds that it stays after its last chunk.</summary>
    [Authored] public float DelayAfterChunks = 2;

    /// <summary>A badge for a currency that is free to take.</summary>
    [Authored] private AToggleableBehaviour? _notificationToggle;

    /// <summary>Shows the badge while the timer runs instead of while it does not.</summary>
    [Authored] public bool NotifyWhenTimerActive;

    private readonly TimerListener _timerListener = new();
    private int _currentAddedAnimations;
    private int _currentSpentAnimations;
    /// <summary>
    /// Negative infinity makes the wait after chunks lose against DelayAfterRequired until a first
    /// animation has ended.
    /// </summary>
    private float _chunksAnimationFinished = float.NegativeInfinity;
    private bool _isRequested;
    private Routine? _hideDelay;

    public event Action<DynamicCurrencyOverlayItem>? OnStateUpdatedEvent;
    public event Action<DynamicCurrencyOverlayItem>? OnCurrencyUpdatedEvent;

    public Transform AnimationTarget => _animationTarget;
    public bool IsAnimatingAddedChunks => _currentAddedAnimations > 0;
    public bool IsAnimatingSpentChunks => _currentSpentAnimations > 0;
    public State CurrentState { get; private set; }

    /// <summary>A screen or window shows this currency.</summary>
    public bool IsRequested
    {
        get => _isRequested;
        set
        {
            if (_isRequested == value)
                return;
            _isRequested = value;
            UpdateState();
        }
    }

    public void SetChunksAddedAnimationPromise(Promise<ABaseCurrencyDefinition> promise)
    {
        // Counted before UpdateState, which would otherwise see no reason to stay. The end is
        // hooked up last, so even a promise that is already settled finds the count raised.
        _currentAddedAnimations++;
        UpdateState();
        promise.Finally(() => EndAnimation(ref _currentAddedAnimations));
    }

    public void SetChunksSpentAnimationPromise(Promise<ABaseCurrencyDefinition> promise)
    {
        _currentSpentAnimations++;
        UpdateState();
        promise.Finally(() => EndAnimation(ref _currentSpentAnimations));
    }

    /// <summary>Does not wait for chunks that still fly or fall, unless somebody asks for it.</summary>
    public void LeaveAtOnce()
    {
        // A requested counter stays. Chunks that end later find the state Hiding or Hidden, in
        // which UpdateState starts no new wait.
        if (_isRequested || CurrentState is State.Hidden or State.Hiding)
            return;
        StopHideDelay();
        Leave();
    }

    /// <summary>Without an id there is no badge.</summary>
    public void SetFreeTimer(string? timerID)
    {
        _timerListener.TimerID = timerID;
        UpdateNotification();
    }

    /// <summary>Turns red and shakes.</summary>
    public void AnimateNotEnoughCurrency()
    {
        // Ends a running flash first, because the colours to return to are read below; halfway
        // through a flash they would be a shade of red.
        Tweens.KillAll(this, complete: true);
        if (!currencyImage.Exists() || !currencyText.Exists())
            return;
        var sequence = new TweenSequence();
        sequence.Append(currencyImage.TweenColor(NotEnough, 0.3f));
        sequence.Append(currencyImage.TweenColor(currencyImage.Color, 2));
        sequence.Append(currencyText.TweenColor(currencyText.Color, 2));
        sequence.Insert(0, currencyText.TweenColor(NotEnough, 0.3f));
        // Ties the tweens to this counter, so that KillAll finds them here and when the bar
        // releases it.
        sequence.On(this);
        foreach (var part in new Graphic[] { currencyImage, currencyText })
            part.Transform.DOBlendablePunchPosition(new Vector3(0.2f, 0, 0), 1.5f, 10, 1).On(this);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _timerListener.SignalOnTimerStateChange.AddListener(_ => UpdateNotification());
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        UpdateNotification();
        // It was switched off while it waited to leave.
        if (CurrentState == State.HideTimeOut)
            HideAfter(DelayAfterRequired);
    }

    protected override void WhenDisabled()
    {
        // Clears the routine but leaves the state at HideTimeOut. WhenEnabled starts the wait anew
        // from that, and HideAfter would refuse if the old routine were still set.
        StopHideDelay();
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        _timerListener.Dispose();
        base.WhenDestroyed();
    }

    protected override void HandleIntCurrencyChange(CurrencyChange<int> change)
    {
        base.HandleIntCurrencyChange(change);
        OnCurrencyUpdatedEvent?.Invoke(this);
    }

    protected override void HandleDoubleCurrencyChange(CurrencyChange<double> change)
    {
        base.HandleDoubleCurrencyChange(change);
        OnCurrencyUpdatedEvent?.Invoke(this);
    }

    /// <summary>
    /// Reports even when the state stays the same. The bar relies on this to notice that chunks
    /// have started on a counter that is already Visible.
    /// </summary>
    protected virtual void SetState(State state)
    {
        CurrentState = state;
        OnStateUpdatedEvent?.Invoke(this);
    }

    private void EndAnimation(ref int count)
    {
        if (--count > 0)
            return;
        // Set before UpdateState, which works out the remaining wait from it. With several
        // animations of one kind, only the last to end gets here.
        _chunksAnimationFinished = Clock.RealTime;
        UpdateState();
    }

    /// <summary>
    /// When nothing holds a Visible counter, the longer wait wins. With the authored defaults and
    /// chunks that ended at second 100, a request withdrawn at 100.5 leaves max(0.1, 1.5) = 1.5
    /// seconds; at 105 it is max(0.1, -3) = 0.1. A counter still sliding in gets no extra wait, and
    /// in the other states nothing happens.
    /// </summary>
    private void UpdateState()
    {
        if (_isRequested || IsAnimatingAddedChunks || IsAnimatingSpentChunks)
            Stay();
        else if (CurrentState == State.Showing)
            HideAfter(0);
        else if (CurrentState == State.Visible)
            HideAfter(Math.Max(DelayAfterRequired, _chunksAnimationFinished + DelayAfterChunks - Clock.RealTime));
    }

    /// <summary>
    /// A counter in place, or on its way in, becomes Visible at once and loses its pending wait.
    /// One that is hidden or leaving slides in; AnimateIn ends the slide out without its callback,
    /// so no late Hidden follows.
    /// </summary>
    private void Stay()
    {
        if (CurrentState is not (State.Hidden or State.Hiding))
        {
            StopHideDelay();
            SetState(State.Visible);
            return;
        }
        SetState(State.Showing);
        _animatedLayout.AnimateIn(() =>
        {
            // The state may have moved on during the slide, for example to HideTimeOut, and must
            // not be set back.
            if (CurrentState == State.Showing)
                SetState(State.Visible);
        });
    }

    private void HideAfter(float delay)
    {
        // A wait that already runs keeps its own delay and is not started again.
        if (_hideDelay != null)
            return;
        // A routine needs an active object. Without one only the state is set, and WhenEnabled
        // starts the wait later.
        if (IsActiveAndEnabled)
            _hideDelay = StartRoutine(Hide(delay));
        SetState(State.HideTimeOut);
    }

    private IEnumerator Hide(float delay)
    {
        yield return Wait.RealSeconds(delay);
        // Cleared before leaving, or the next HideAfter would take the finished routine for a
        // running wait and the counter would stay.
        _hideDelay = null;
        Leave();
    }

    private void Leave()
    {
        SetState(State.Hiding);
        // Stops a slide in where it is, so the counter turns back from there instead of jumping to
        // its full place first.
        _animatedLayout.AnimateOut(() => SetState(State.Hidden), completePrevious: false);
    }

    private void StopHideDelay()
    {
        _hideDelay?.Stop();
        _hideDelay = null;
    }

    /// <summary>
    /// With NotifyWhenTimerActive off, a timer that is not active shows the badge and an active one
    /// hides it; when it is on, the reverse holds.
    /// </summary>
    private void UpdateNotification()
    {
        if (_notificationToggle.Exists())
            _notificationToggle.State = !string.IsNullOrEmpty(_timerListener.TimerID) && _timerListener.IsActive == NotifyWhenTimerActive;
    }
}
