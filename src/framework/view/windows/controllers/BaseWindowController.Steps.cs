/*
 * Carries a window through opening, showing, hiding and closing, and remembers how far it has
 * come. Opening goes from WindowWillOpen to one of the opening handlers and ends in FinishOpening;
 * closing starts in StartClosing and ends in EndClosing, which tells the caller, and
 * FinishClosing, which clears up. The ends are reached directly or through the signals of the
 * animation, so they must bear being called again. Hooks and callbacks can change the window while
 * a step still runs; the steps therefore compare StateChanges or _isHidden afterwards and stop
 * when they are out of date.
 */
using Engine.Ui;
using Tavu.View.Window.Animation;
using Tavu.View.Window.Blur;

namespace Tavu.View.Window;

/// <summary>What the window manager makes of the window, step by step.</summary>
public partial class BaseWindowController
{
    private CanvasGroup? _canvasGroup;
    private CanvasRaycaster? _graphicRaycaster;
    private Action? _openFinishedInternalCallback;
    private Action? _closeFinishedInternalCallback;
    private WindowDetail.WindowState _state;
    private bool _hasFocus;
    private bool _isOccluded;
    /// <summary>
    /// True from the start of an opening until FinishOpening takes it; this is what lets only the
    /// first of several end signals count.
    /// </summary>
    private bool _isOpening;
    private bool _windowReady;
    /// <summary>
    /// What was last asked for, kept apart from what the group does, so that showing a hidden
    /// window restores it.
    /// </summary>
    private bool _blocksRaycasts;
    private bool _isHidden;

    /// <summary>
    /// Each assignment counts, even of the same value, and it counts before the hook runs, so a
    /// caller further up sees that the state was set.
    /// </summary>
    public WindowDetail.WindowState State
    {
        get => _state;
        internal set
        {
            _state = value;
            StateChanges++;
            OnWindowStateChange();
        }
    }

    public bool HasFocus
    {
        get => _hasFocus;
        internal set
        {
            _hasFocus = value;
            OnWindowFocusChange(value);
            OnWindowStateChange();
            CheckReady();
        }
    }

    /// <summary>Another window covers it.</summary>
    public bool IsOccluded
    {
        get => _isOccluded;
        internal set
        {
            if (_isOccluded == value)
                return;
            _isOccluded = value;
            // The hook may set the state or turn the occlusion back; the action for the old value
            // would then undo what the newer call did.
            var changes = StateChanges;
            OnWindowOccludedChange(value);
            if (_isOccluded == value && changes == StateChanges)
                FollowOcclusion();
            OnWindowStateChange();
        }
    }

    // A window that waits inactive has not been created yet.
    private CanvasGroup Group => _canvasGroup ??= GetOrAdd<CanvasGroup>();
    private CanvasRaycaster Raycaster => _graphicRaycaster ??= GetOrAdd<CanvasRaycaster>();

    /// <summary>Tells code that has called a hook whether the window went on without it.</summary>
    internal int StateChanges { get; private set; }

    /// <summary>Forgets the last opening and takes the picture of what lies behind.</summary>
    internal void WindowWillOpen(WindowHidingBehaviour hidingBehaviour)
    {
        // Written to the fields, not the properties, so that no hook hears of the reset.
        _hasFocus = _isOccluded = _windowReady = false;
        if (hidingBehaviour == WindowHidingBehaviour.Hide)
            SceneObject.SetActive(true);
        if (!BlurredBackground.Exists() || !AGame.TryGetService<WindowManager>(out var manager) || manager.TurnOffBlurredBackgrounds)
            return;

        // A window that was active while it waited would otherwise be in its own picture, so it is
        // transparent while the picture is taken and then gets its former alpha back.
        var alpha = Group.Alpha;
        if (hidingBehaviour == WindowHidingBehaviour.Hide)
            Group.Alpha = 0;
        BlurredBackground.IsEnabled = true;
        if (BlurredBackground is WindowBlurredBackground background)
            background.LayerMask = ~manager.BlurredBackgroundIgnoreLayers;
        BlurredBackground.CreateBackground();
        Group.Alpha = alpha;
    }

    /// <summary>The hook may cover the window again, and hiding may uncover it: the newer counts.</summary>
    internal void InternalShow()
    {
        SetHidden(false);
        ShowWindow();
        if (_isHidden)
            return;
        OnShowView(this);
        UpdateInteractive();
        if (BlurredBackground.Exists())
            BlurredBackground.IsEnabled = !_isHidden;
    }

    /// <summary>
    /// The flag is set ahead of the hook so that an InternalShow called from within it can clear
    /// it; the check after the hook then leaves the window shown.
    /// </summary>
    internal void InternalHide()
    {
        _isHidden = true;
        HideWindow();
        if (!_isHidden)
            return;
        if (BlurredBackground.Exists())
            BlurredBackground.IsEnabled = false;
        SetHidden(true);
        OnHideView(this);
        UpdateInteractive();
    }

    /// <summary>True when an animation was started; otherwise the window is open when this returns.</summary>
    internal bool WindowOpeningHandler(Action openingFinishedCallback)
    {
        // Both are set before the animation starts: FinishOpening ignores a signal that comes
        // while _isOpening is false.
        _openFinishedInternalCallback = openingFinishedCallback;
        _isOpening = true;
        if (AnimationController.Exists())
        {
            SetBlocksRaycasts(true);
            if (AnimationController.StartOpenAnimation(null))
            {
                UpdateInteractive();
                return true;
            }
        }
        FinishOpening();
        return false;
    }

    internal void WindowOpeningImmediatelyHandler(Action openingFinishedCallback)
    {
        _openFinishedInternalCallback = openingFinishedCallback;
        _isOpening = true;
        if (AnimationController.Exists())
            AnimationController.SetToOpenedState();
        FinishOpening();
    }

    internal void WindowClosingHandler(Action closingFinishedCallback) => StartClosing(closingFinishedCallback, isAnimated: true);
    internal void WindowClosingImmediatelyHandler(Action closingFinishedCallback) => StartClosing(closingFinishedCallback, isAnimated: false);

    /// <summary>The window is open when this returns, unless its opening had not come to the animation yet.</summary>
    internal void EndOpeningInProgress()
    {
        if (!_isOpening)
            return;
        if (AnimationController.Exists())
            AnimationController.FinishAnimation();
        // An animation that waits for its first frame, or one that an animator plays, does not tell of its end.
        if (_isOpening && AnimationController.Exists())
            AnimationController.SetToOpenedState();
        FinishOpening();
    }

    /// <summary>False when the closing has not come to the animation yet.</summary>
    internal bool EndClosingInProgress()
    {
        if (_closeFinishedInternalCallback == null)
            return false;
        if (AnimationController.Exists())
            AnimationController.FinishAnimation();
        // FinishAnimation may already have run EndClosing, which empties the field; the caller has
        // then been told and must not be told twice.
        if (_closeFinishedInternalCallback == null)
            return true;
        if (AnimationController.Exists())
            AnimationController.SetToClosedState();
        // Clears up before telling the caller, who may open the window again and would lose its
        // new picture and its pointer blocking.
        FinishClosing();
        EndClosing();
        return true;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Group.Alpha = 1;
        Raycaster.IsEnabled = true;
        AnimationController ??= Get<AWindowAnimationController>();
        AnimationController?.OnOpenAnimationFinishedSignal.AddListener(FinishOpening);
        AnimationController?.OnCloseAnimationFinishedSignal.AddListener(FinishClosing);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        AnimationController?.OnOpenAnimationFinishedSignal.RemoveListener(FinishOpening);
        AnimationController?.OnCloseAnimationFinishedSignal.RemoveListener(FinishClosing);
        OpenFinishedCallback = null;
        // An end that still arrives after this finds no callback and tells nobody.
        _openFinishedInternalCallback = _closeFinishedInternalCallback = null;
        UniqueWindowID = -1;
        BlurredBackground?.ReleaseBackground();
        BlurredBackground = null;
        OnCloseRequestSignal.RemoveAllListeners();
    }

    /// <summary>
    /// Expects _isOccluded to hold the new value already. Each action has its counterpart for
    /// uncovering, and None matches no case.
    /// </summary>
    private void FollowOcclusion()
    {
        switch (ActionOnBeingOccluded)
        {
            case WindowOccludedAction.Hide when _isOccluded:
                InternalHide();
                break;
            case WindowOccludedAction.Hide:
                InternalShow();
                break;
            case WindowOccludedAction.Deactivate when _isOccluded:
                DeactivateWindow();
                break;
            case WindowOccludedAction.Deactivate:
                ActivateWindow();
                break;
        }
    }

    /// <summary>Each of those who are told may close the window: the others then hear nothing.</summary>
    private void FinishOpening()
    {
        if (!_isOpening)
            return;
        _isOpening = false;
        SetBlocksRaycasts(true);
        UpdateInteractive();

        var changes = StateChanges;
        Guard(OnWindowOpened, nameof(OnWindowOpened));
        if (changes != StateChanges)
            return;
        _openFinishedInternalCallback?.Invoke();
        // The callback may set the state once without ending this. With changes at 4, one
        // assignment makes 5 and the opener is told; a second makes 6, the window has moved on,
        // and the opener hears nothing.
        if (StateChanges > changes + 1)
            return;
        // Emptied before the call, so that the callback can leave a new one for the next opening.
        var finished = OpenFinishedCallback;
        OpenFinishedCallback = null;
        finished?.Invoke();
        CheckReady();
    }

    /// <summary>
    /// Focus may come before or after the end of the opening, so both places ask here. The flag is
    /// set before the hook, which may change the focus and come back here.
    /// </summary>
    private void CheckReady()
    {
        if (_windowReady || State != WindowDetail.WindowState.Opened || !HasFocus)
            return;
        _windowReady = true;
        Guard(OnWindowReady, nameof(OnWindowReady));
    }

    private void StartClosing(Action closingFinishedCallback, bool isAnimated)
    {
        // Read before the callback, which may set the state once: from 7 to 8 still clears up,
        // while 9 means a further change, and the window is left as it is.
        var changes = StateChanges;
        _closeFinishedInternalCallback = closingFinishedCallback;
        Group.Interactable = false;
        if (isAnimated && AnimationController.Exists() && AnimationController.StartCloseAnimation(EndClosing))
            return;
        EndClosing();
        // Whoever heard that it has closed may have opened it again.
        if (StateChanges <= changes + 1)
            FinishClosing();
    }

    private void EndClosing()
    {
        // Emptied first, so that a closing begun inside the callback keeps its own.
        var finished = _closeFinishedInternalCallback;
        _closeFinishedInternalCallback = null;
        finished?.Invoke();
    }

    private void FinishClosing()
    {
        SetBlocksRaycasts(false);
        if (BlurredBackground.Exists())
            BlurredBackground.ReleaseBackground();
    }

    private void SetHidden(bool isHidden)
    {
        _isHidden = isHidden;
        Group.Alpha = isHidden ? 0 : 1;
        Raycaster.IsEnabled = !isHidden;
        SetBlocksRaycasts(_blocksRaycasts);
    }

    /// <summary>A hidden window lets the pointer through until it is shown again.</summary>
    private void SetBlocksRaycasts(bool blocks)
    {
        // With true asked for, hiding makes the group let the pointer through, and
        // SetHidden(false) passes the same true again to block it.
        _blocksRaycasts = blocks;
        Group.BlocksPointer = blocks && !_isHidden;
    }

    private void UpdateInteractive() =>
        Group.Interactable = IsViewVisible && Interactive && !(AnimationController.Exists() && AnimationController.IsAnimating);

    /// <summary>
    /// A hook that throws is logged and reported, and the step that called it carries on.
    /// </summary>
    private void Guard(Action hook, string name)
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            var id = GetOpenedWindowDetail()?.WindowDefinition?.ID;
            Debug.LogErrorFormat("[WindowManager] ERROR caught in window {0} in method 'BaseWindowController.{1}': {2}\n{3}", id, name, error.Message, error.StackTrace);
            WindowManager.DispatchException(error);
        }
    }
}
