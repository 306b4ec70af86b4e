using Engine.Hosting;
using Tavu.View.Window.Animation;

namespace Tavu.View.Window;

/// <summary>Opens and closes the window, with its animation if it has one. Each callback comes once, when that is over.</summary>
public partial class BaseWindowController
{
    private Action? _openFinishedInternalCallback;
    private Action? _closeFinishedInternalCallback;

    /// <summary>True when an animation was started; otherwise the window is open when this returns.</summary>
    internal bool WindowOpeningHandler(Action openingFinishedCallback)
    {
        _openFinishedInternalCallback = openingFinishedCallback;
        SetBlocksRaycasts(true);
        if (Moves(animation => animation.StartOpenAnimation(null)))
        {
            UpdateInteractive();
            return true;
        }
        FinishOpening();
        return false;
    }

    internal void WindowClosingHandler(Action closingFinishedCallback) => StartClosing(closingFinishedCallback, isAnimated: true);
    internal void WindowClosingImmediatelyHandler(Action closingFinishedCallback) => StartClosing(closingFinishedCallback, isAnimated: false);

    /// <summary>The window is open when this returns, unless its opening had not come to the animation yet.</summary>
    internal void EndOpeningInProgress()
    {
        if (_openFinishedInternalCallback != null)
            Move(animation => animation.FinishAnimation());
        // An animation that waits for its first frame, or one that an animator plays, does not tell of its end.
        if (_openFinishedInternalCallback != null)
            Move(animation => animation.SetToOpenedState());
        FinishOpening();
    }

    /// <summary>False when the closing has not come to the animation yet.</summary>
    internal bool EndClosingInProgress()
    {
        if (_closeFinishedInternalCallback == null)
            return false;
        Move(animation => animation.FinishAnimation());
        if (_closeFinishedInternalCallback == null)
            return true;
        Move(animation => animation.SetToClosedState());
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
        _openFinishedInternalCallback = _closeFinishedInternalCallback = null;
        UniqueWindowID = -1;
        BlurredBackground?.ReleaseBackground();
        BlurredBackground = null;
        OnCloseRequestSignal.RemoveAllListeners();
    }

    /// <summary>Each of those who are told may close the window: the others then hear nothing.</summary>
    private void FinishOpening()
    {
        if (_openFinishedInternalCallback is not { } tellManager)
            return;
        _openFinishedInternalCallback = null;
        UpdateInteractive();

        var opening = Movement;
        Call(OnWindowOpened);
        if (opening != Movement)
            return;
        tellManager();
        if (opening != Movement)
            return;
        var finished = OpenFinishedCallback;
        OpenFinishedCallback = null;
        Guard.Raise(finished);
        CheckReady();
    }

    private void StartClosing(Action closingFinishedCallback, bool isAnimated)
    {
        var closing = Movement;
        _closeFinishedInternalCallback = closingFinishedCallback;
        Group.Interactable = false;
        if (isAnimated && Moves(animation => animation.StartCloseAnimation(EndClosing)))
            return;
        EndClosing();
        // Whoever heard that it has closed may have opened it again.
        if (closing == Movement)
            FinishClosing();
    }

    /// <summary>A window whose animation fails stays where it is, and opens and closes all the same.</summary>
    private bool Moves(Func<AWindowAnimationController, bool> start)
    {
        var isMoving = false;
        Move(animation => isMoving = start(animation));
        return isMoving;
    }

    private void Move(Action<AWindowAnimationController> move)
    {
        if (AnimationController.Exists())
            Guard.Tell(AnimationController, move);
    }

    private void EndClosing()
    {
        var finished = _closeFinishedInternalCallback;
        _closeFinishedInternalCallback = null;
        finished?.Invoke();
    }

    private void FinishClosing()
    {
        SetBlocksRaycasts(false);
        if (BlurredBackground.Exists())
            Call(BlurredBackground.ReleaseBackground);
    }
}
