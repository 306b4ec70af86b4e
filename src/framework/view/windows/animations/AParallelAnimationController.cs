using Engine.Hosting;

namespace Tavu.View.Window.Animation;

/// <summary>Plays several animations side by side; it has ended when the last of them has.</summary>
public abstract class AParallelAnimationController : AWindowAnimationController
{
    /// <summary>Frames for the window to fill itself before it starts to move.</summary>
    [Authored] public int OpenAnimationFramesDelay = 2;

    private int _animationsFinishedCounter;
    private Routine? _waiting;
    private bool _hasMoved;

    public WindowAnimationState WindowAnimationState { get; private set; }
    public Action? OpenFinishedCallback { get; private set; }
    public Action? CloseFinishedCallback { get; private set; }

    public override bool IsOpened => WindowAnimationState == WindowAnimationState.Opened;
    public override bool IsAnimating => WindowAnimationState is WindowAnimationState.Opening or WindowAnimationState.Closing;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // One that never moves counts as open.
        if (!_hasMoved)
            WindowAnimationState = WindowAnimationState.Opened;
    }

    /// <summary>Each animation reports its end.</summary>
    protected void BeginOpening(Action? finished, int animations, Action start)
    {
        OpenFinishedCallback = finished;
        Begin(WindowAnimationState.Opening, animations);
        if (animations > 0 && OpenAnimationFramesDelay > 0 && SceneObject.Active)
            _waiting = StartRoutine(StartLater(start));
        else
            Start(start);
        Report();
    }

    protected void BeginClosing(Action? finished, int animations, Action start)
    {
        CloseFinishedCallback = finished;
        Begin(WindowAnimationState.Closing, animations);
        Start(start);
        Report();
    }

    protected void Report()
    {
        if (--_animationsFinishedCounter > 0 || !IsAnimating)
            return;
        if (WindowAnimationState == WindowAnimationState.Opening)
        {
            WindowAnimationState = WindowAnimationState.Opened;
            var finished = OpenFinishedCallback;
            OpenFinishedCallback = null;
            Guard.Raise(finished);
            OnOpenAnimationFinishedSignal.DispatchGuarded();
        }
        else
        {
            WindowAnimationState = WindowAnimationState.Closed;
            var finished = CloseFinishedCallback;
            CloseFinishedCallback = null;
            OnCloseAnimationFinishedSignal.DispatchGuarded();
            Guard.Raise(finished);
        }
    }

    /// <summary>What was about to start does not start any more.</summary>
    protected void JumpTo(WindowAnimationState state)
    {
        _hasMoved = true;
        WindowAnimationState = state;
        _waiting?.Stop();
        _waiting = null;
    }

    private void Begin(WindowAnimationState state, int animations)
    {
        JumpTo(state);
        _animationsFinishedCounter = 1 + animations;
    }

    /// <summary>What cannot move has arrived: the window must not wait for it.</summary>
    private void Start(Action start)
    {
        try
        {
            start();
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
            _animationsFinishedCounter = 0;
            Report();
        }
    }

    private IEnumerator StartLater(Action start)
    {
        try
        {
            for (var i = 0; i < OpenAnimationFramesDelay; i++)
                yield return null;
        }
        finally
        {
            // Also when the window is put to sleep meanwhile: it has to open all the same.
            if (WindowAnimationState == WindowAnimationState.Opening)
                Start(start);
        }
    }
}
