/*
 * Gives the moving parts of a window a common state and a pair of end signals. A subclass begins
 * its movement in StartOpenAnimation or StartCloseAnimation and keeps AnimationState at Opening or
 * Closing while it runs. The two finished methods, called directly or through Finish, set the
 * resting state and dispatch the signal that a controller waits for.
 */
namespace Tavu.View.Window.Animation;

/// <summary>One of the things that move when a window opens and closes.</summary>
public interface IWindowAnimationSegment
{
    bool IsAnimating { get; }
    WindowAnimationState AnimationState { get; }
    Signal OnOpenAnimationFinishedSignal { get; }
    Signal OnCloseAnimationFinishedSignal { get; }
    void SetToOpenedState();
    void SetToClosedState();

    /// <summary>False when it was refused: it moves already, or is there.</summary>
    bool StartOpenAnimation();
    bool StartCloseAnimation();
    void FinishAnimation();
}

public abstract class AWindowAnimationSegment : Component, IWindowAnimationSegment
{
    public bool IsAnimating => AnimationState is WindowAnimationState.Opening or WindowAnimationState.Closing;
    /// <summary>
    /// Begins as Opened, so a subclass that refuses to open what is open has to be set to closed
    /// first.
    /// </summary>
    public WindowAnimationState AnimationState { get; protected set; } = WindowAnimationState.Opened;
    public Signal OnOpenAnimationFinishedSignal { get; } = new();
    public Signal OnCloseAnimationFinishedSignal { get; } = new();

    public abstract void SetToClosedState();
    public abstract void SetToOpenedState();
    public abstract bool StartCloseAnimation();
    public abstract bool StartOpenAnimation();
    public abstract void FinishAnimation();

    /// <summary>Clips call these when they have ended.</summary>
    public virtual void OnOpenAnimationFinished()
    {
        // The state changes before the signal, so that a listener finds the segment at rest and
        // can start it again.
        AnimationState = WindowAnimationState.Opened;
        OnOpenAnimationFinishedSignal.Dispatch();
    }

    public virtual void OnCloseAnimationFinished()
    {
        AnimationState = WindowAnimationState.Closed;
        OnCloseAnimationFinishedSignal.Dispatch();
    }

    protected void Finish(WindowAnimationState state)
    {
        // Takes the movement that ends, not the state it reaches: Opening leads to Opened,
        // anything else to Closed.
        if (state == WindowAnimationState.Opening)
            OnOpenAnimationFinished();
        else
            OnCloseAnimationFinished();
    }
}
