namespace Tavu.Tutorials.WaitUntil;

/// <summary>Something that a step can wait for.</summary>
public abstract class ATutorialWaitUntil
{
    private Action? _currentCallBack;

    /// <summary>What is waited for, for the log.</summary>
    public override string ToString() => GetType().Name;

    /// <summary>Calls back once. Whoever waits already is forgotten.</summary>
    public void RegisterCallback(Action callback)
    {
        Cancel();
        _currentCallBack = callback;
        Listen();
    }

    public void Cancel()
    {
        if (_currentCallBack == null)
            return;
        _currentCallBack = null;
        StopListening();
    }

    protected abstract void Listen();
    protected abstract void StopListening();

    /// <summary>It has happened.</summary>
    protected void Report()
    {
        var callback = _currentCallBack;
        Cancel();
        callback?.Invoke();
    }
}
