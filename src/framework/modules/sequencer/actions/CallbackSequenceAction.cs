namespace Tavu.Modules;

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
