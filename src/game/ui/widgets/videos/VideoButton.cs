/*
 * Runs a rewarded video from a button and reports the result through signals. OnClick asks the ads
 * service to show a video for this location; if one starts, the button waits for the shared result
 * signal, otherwise it reports failure at once. Each outcome passes through a virtual On... method
 * into Tell, which raises the signal and then refreshes the look. The availability signal is heard
 * only between OnShow and OnHide, while a pending result is still heard after hiding. Subclasses
 * add to an outcome by overriding its method and calling the base.
 */
using Engine.Ui;
using Tavu.Adverts;
using Tavu.StateControls.StateChange;
using UI.Menu;

namespace Shop;

/// <summary>
/// Asks for a song of the bard and tells how it went: each tap leads to exactly one of its three signals. What the song pays is
/// decided by whoever listens.
/// </summary>
public class VideoButton : AViewBehaviour
{
    /// <summary>How it is seen whether the bard can sing.</summary>
    public enum ActionOnRewardedVideoAvailabilityChanged { SetButtonInteractable, SetButtonActive, SetGraphicAlpha, DispatchEvent }

    public enum VideoButtonState { Unavailable, Loading, Ready }

    private const float AlphaWhileOff = 0.5f;

    /// <summary>Without one, the one on the same object.</summary>
    [Authored] private Button? _button;
    [Authored] private MessageLayerType _messageLayerType = MessageLayerType.WindowLayer;
    [Authored] public ActionOnRewardedVideoAvailabilityChanged WhenRewardedVideoAvailabilityChanged;
    /// <summary>Shows a <see cref="VideoButtonState"/> beside that, where there is one.</summary>
    [Authored] private AMultiStateBehaviour? _AvailabilityState;
    /// <summary>Names the place for the bard; a name of chance when there is none. Buttons with the same name hear each other's songs.</summary>
    [Authored] private string UniqueLocationID = "";

    /// <summary>
    /// While this is true, OnClick only shows the term and raises no signal, and UpdateState treats
    /// the button as off even when a video is ready.
    /// </summary>
    private bool _isDisabledWithMessage;
    private string _disabledMessageTerm = "";

    public Signal SignalVideoNotAvailable { get; } = new();
    public Signal SignalVideoWatched { get; } = new();
    public Signal SignalVideoCanceled { get; } = new();

    public Button Button => _button ??= Require<Button>();
    public string LocationID { get => UniqueLocationID; set => UniqueLocationID = value; }
    /// <summary>
    /// Without an ads service both this and IsRewardedVideoTurnedOff are false, so UpdateState()
    /// shows the button as off.
    /// </summary>
    public bool IsRewardedVideoReady => AGame.TryGetService(out IAds? ads) && ads.IsRewardedVideoReady;
    public bool IsRewardedVideoTurnedOff => AGame.TryGetService(out IAds? ads) && ads.IsRewardedVideoTurnedOff;

    public void UpdateState() => UpdateState(IsRewardedVideoReady && !IsRewardedVideoTurnedOff);

    /// <summary>From now on a tap only tells the reason.</summary>
    public void DisableWithMessage(string messageTerm)
    {
        (_isDisabledWithMessage, _disabledMessageTerm) = (true, messageTerm);
        SetAlpha(AlphaWhileOff);
    }

    public void ReEnable()
    {
        (_isDisabledWithMessage, _disabledMessageTerm) = (false, "");
        SetAlpha(1);
    }

    protected virtual void UpdateState(bool ready)
    {
        // Overrides and callers pass bare availability; the disabling message is taken into
        // account here, so no caller has to check it.
        var isOn = ready && !_isDisabledWithMessage;
        if (WhenRewardedVideoAvailabilityChanged == ActionOnRewardedVideoAvailabilityChanged.SetButtonInteractable)
            Button.Interactable = isOn;
        else if (WhenRewardedVideoAvailabilityChanged == ActionOnRewardedVideoAvailabilityChanged.SetButtonActive)
            Button.SceneObject.SetActive(isOn);
        else if (WhenRewardedVideoAvailabilityChanged == ActionOnRewardedVideoAvailabilityChanged.SetGraphicAlpha)
            SetAlpha(isOn ? 1 : AlphaWhileOff);
        // Being offline outranks all else. Online, anything that keeps the button off shows as
        // Loading: with ready true but a disabling message set, isOn is false and the state is
        // Loading, not Unavailable.
        _AvailabilityState.OrNull()?.ApplyState(!Engine.Device.IsOnline ? VideoButtonState.Unavailable : isOn ? VideoButtonState.Ready : VideoButtonState.Loading);
    }

    protected virtual void OnClick()
    {
        if (_isDisabledWithMessage)
        {
            ShowMessage(_disabledMessageTerm);
            return;
        }
        // The result listener is added only once a video has started, and OnRewardedVideoResult
        // takes it off again, so each started video is answered once.
        if (AGame.TryGetService(out IAds? ads) && ads.ShowRewardedVideoIfReady(UniqueLocationID))
            ads.OnRewardedVideoResultSignal.AddListener(OnRewardedVideoResult);
        else
            OnFailedToStartVideo();
        // Shows the button as off while the video runs; Tell brings back the real availability
        // when the result arrives. After a failed start this comes after Tell's refresh, so the
        // button stays off until the next UpdateState.
        UpdateState(false);
    }

    /// <summary>
    /// This and the next two are the places for subclasses to act. An override that leaves out the
    /// base call silences the signal and skips the refresh in Tell.
    /// </summary>
    protected virtual void OnFailedToStartVideo() => Tell(SignalVideoNotAvailable);
    protected virtual void OnVideoWatched() => Tell(SignalVideoWatched);
    protected virtual void OnVideoCanceled() => Tell(SignalVideoCanceled);

    protected void ShowMessage(string term)
    {
        var messages = AGame.Service<MessagesManager>();
        messages.SpawnHintMessage(term, messages.ColorNegative, Button.Transform.Position, _messageLayerType);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Results are matched by this name alone. Two buttons left with the same empty name would
        // take each other's results for their own.
        if (UniqueLocationID == "")
            UniqueLocationID = GlobalRandom.Range(int.MinValue, int.MaxValue).ToString();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (AGame.TryGetService(out IAds? ads))
            ads.OnRewardedVideoAvailabilityChangeSignal.AddListener(OnRewardedVideoAvailabilityChanged);
        Button.Clicked.Add(OnClick);
        // Availability may have changed while the button was hidden and not listening.
        UpdateState();
    }

    /// <summary>A song that is being sung counts all the same.</summary>
    protected override void OnHide()
    {
        base.OnHide();
        // HasInstance is asked first because hiding can also happen when the game object itself is
        // already gone.
        if (AGame.HasInstance && AGame.TryGetService(out IAds? ads))
            ads.OnRewardedVideoAvailabilityChangeSignal.RemoveListener(OnRewardedVideoAvailabilityChanged);
        Button.Clicked.Remove(OnClick);
    }

    private void OnRewardedVideoAvailabilityChanged(bool isAvailable) => UpdateState(isAvailable && !IsRewardedVideoTurnedOff);

    private void OnRewardedVideoResult(string locationID, bool finished)
    {
        // The signal is shared by all locations, so a result for another one is ignored and the
        // listener stays for its own.
        if (locationID != UniqueLocationID)
            return;
        // Taken off before the outcome is told, so a listener that starts another video does not
        // lose the subscription made for it.
        AGame.Service<IAds>().OnRewardedVideoResultSignal.RemoveListener(OnRewardedVideoResult);
        if (finished)
            OnVideoWatched();
        else
            OnVideoCanceled();
    }

    private void Tell(Signal signal)
    {
        // The signal goes first, so that the refresh already sees what listeners have changed, for
        // example a call to DisableWithMessage.
        signal.Dispatch();
        UpdateState();
    }

    private void SetAlpha(float alpha)
    {
        // Prefers the graphic that the button names as its target, then one on the button's own
        // object; with neither, nothing happens.
        if ((Button.TargetGraphic.OrNull() ?? Button.Get<Graphic>()) is { } graphic)
            graphic.Alpha = alpha;
    }
}

/// <summary>Says why there is no song.</summary>
public class VideoButtonWithMessage : VideoButton
{
    protected override void OnFailedToStartVideo()
    {
        // The base call raises the signal before the hint appears, so listeners react first.
        base.OnFailedToStartVideo();
        var messages = AGame.Service<MessagesManager>();
        ShowMessage(Engine.Device.IsOnline ? messages.TermTryAgainLater : messages.TermUnavailableOffline);
    }
}
