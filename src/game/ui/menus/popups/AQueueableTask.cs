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

    /// <summary>Whoever opens one does so with <see cref="TryOpen"/>, or hands its answer to <see cref="OnWindowClosed"/>.</summary>
    protected abstract bool TryOpenWindow();

    protected bool TryOpen(WindowDefinition window, object? context = null) => VevIvaz.WindowManager.OpenWindowOnRoot(window, context, OnWindowClosed) != null;

    /// <summary>The window may have led the player elsewhere: then the others wait until he comes back.</summary>
    protected virtual void OnWindowClosed(WindowReturnData answer) =>
        AGame.Instance!.InvokeNextFrame(() => (VevIvaz.ScreenManager.NextScreenName == null ? TaskFinished : InterruptQueueSignal).Dispatch());
}
