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
