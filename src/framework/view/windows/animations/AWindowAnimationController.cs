namespace Tavu.View.Window.Animation;

public enum WindowAnimationState
{
    Closed,
    Opening,
    Opened,
    Closing,
}

/// <summary>Moves a window in and out.</summary>
public abstract class AWindowAnimationController : Component
{
    public Signal OnOpenAnimationFinishedSignal { get; } = new();
    public Signal OnCloseAnimationFinishedSignal { get; } = new();

    public abstract bool IsOpened { get; }
    public abstract bool IsAnimating { get; }

    public abstract void SetToOpenedState();
    public abstract void SetToClosedState();

    /// <summary>False when it cannot: nothing will move, and the signal will not come.</summary>
    public abstract bool StartOpenAnimation(Action? openFinishedCallback);
    public abstract bool StartCloseAnimation(Action? closeFinishedCallback);

    /// <summary>Ends a running animation at once.</summary>
    public abstract void FinishAnimation();
}
