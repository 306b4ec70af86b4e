namespace Tavu.Modules;

/// <summary>Does one thing, once, as soon as its delay is over.</summary>
public abstract class ADelayedSequenceAction : ASequenceAction
{
    protected ADelayedSequenceAction() { }
    protected ADelayedSequenceAction(float delay) => Delay = delay;
    protected ADelayedSequenceAction(ushort frameDelay) => FrameDelay = frameDelay;

    protected abstract void InvokeAction(bool withCallbacks);

    protected override void Step() => End();

    protected override void WhenEnding(bool withCallbacks) => InvokeAction(withCallbacks);
}

/// <summary>Calls back when its turn has come. Completed without callbacks, it skips the call.</summary>
public class CallbackSequenceAction : ADelayedSequenceAction
{
    public CallbackSequenceAction(Action? callback) => Callback = callback;
    public CallbackSequenceAction(Action? callback, float delay) : base(delay) => Callback = callback;
    public CallbackSequenceAction(Action? callback, ushort frameDelay) : base(frameDelay) => Callback = callback;

    public Action? Callback { get; set; }

    public override void Dispose()
    {
        Callback = null;
        base.Dispose();
    }

    protected override void InvokeAction(bool withCallbacks)
    {
        if (withCallbacks)
            Callback?.Invoke();
    }
}

/// <summary>Holds up what comes behind it until its creator says that the awaited thing has happened.</summary>
public class WaitingSequenceAction : ACoroutineSequenceAction
{
    public bool IsFinished { get; set; }

    protected override IEnumerator CoroutineMethod()
    {
        while (!IsFinished)
            yield return null;
    }
}
