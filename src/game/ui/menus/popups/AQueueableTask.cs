using Tavu.View.Window;

namespace UI.Menu;

/// <summary>A step of a <see cref="TaskQueue"/>. It says when it is done, or that nothing may follow.</summary>
public abstract class AQueueableTask(int priority = 0)
{
    /// <summary>Smaller ones run first.</summary>
    [Authored] private int priority = priority;

    public int Priority { get => priority; set => priority = value; }
    public Signal TaskFinished { get; } = new();
    public Signal InterruptQueueSignal { get; } = new();

    public abstract void Execute();
}

/// <summary>Opens a window, if there is a reason to, and is done when that has closed.</summary>
public abstract class AWindowPopupTask(int priority = 0) : AQueueableTask(priority)
{
    public override void Execute()
    {
        if (!TryOpenWindow())
            TaskFinished.Dispatch();
    }

    /// <summary>Whoever opens one hands its closing to <see cref="OnWindowClosing"/> and answers true.</summary>
    protected abstract bool TryOpenWindow();

    protected virtual void OnWindowClosing(WindowDetail window, WindowReturnData? data) => AGame.Instance!.InvokeNextFrame(TaskFinished.Dispatch);
}
