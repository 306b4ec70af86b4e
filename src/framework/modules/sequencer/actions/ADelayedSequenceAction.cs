namespace Tavu.Modules;

/// <summary>Does one thing, once, as soon as its delay is over.</summary>
public abstract class ADelayedSequenceAction : ASequenceAction
{
    // What is invoked may complete, kill or reset this very action, or skip all that is playing.
    private bool _isInvoked;

    protected ADelayedSequenceAction() { }
    protected ADelayedSequenceAction(float delay) => Delay = delay;
    protected ADelayedSequenceAction(ushort frameDelay) => FrameDelay = frameDelay;

    public override void Update(float parentDeltaTime)
    {
        if (IsPaused || ConsumeDelay(parentDeltaTime * LocalTimeScale))
            return;
        if (!IsPlaying && !IsCompleted)
            Play();
        InvokeOnce(true);
    }

    public override void Complete(bool withCallbacks = true)
    {
        WarnIfDisposed();
        if (!IsCompleted)
            InvokeOnce(withCallbacks);
    }

    public override bool Reset(float delay, bool completeActiveTween, bool withCallbacks)
    {
        var mustBeAdded = base.Reset(delay, completeActiveTween, withCallbacks);
        _isInvoked = false;
        return mustBeAdded;
    }

    protected abstract void InvokeAction(bool withCallbacks);

    private void InvokeOnce(bool withCallbacks)
    {
        if (!_isInvoked)
        {
            _isInvoked = true;
            InvokeAction(withCallbacks);
        }
        if (_isInvoked)
            SetAsComplete();
    }
}
