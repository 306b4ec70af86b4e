using System.Threading;

namespace Tavu.TurnBasedGame.Async;

/// <summary>
/// Work that runs on a thread of its own, or at once on that of the caller. A run that is aborted, or overtaken by a
/// new start, never reports.
/// </summary>
public abstract class ThreadJob : IDisposable
{
    private readonly Lock _handle = new();
    private Thread? _thread;
    private bool _isDone;
    private bool _isRunning;

    /// <summary>Raised on the thread that did the work, also when it failed.</summary>
    public event BaseEventHandler? OnJobDone;

    /// <summary>Raised by <see cref="Update"/>.</summary>
    public event BaseEventHandler? OnJobDoneOnMainThread;

    public bool IsDone { get
        {
            lock (_handle)
                return _isDone;
        }
    }
    public bool IsRunning { get
        {
            lock (_handle)
                return _isRunning;
        }
    }

    /// <summary>Why the last run on a thread of its own came to nothing.</summary>
    public Exception? Error { get; private set; }

    public void Start()
    {
        var thread = new Thread(Run) { IsBackground = true, Name = GetType().Name };
        lock (_handle)
            (_thread, _isRunning, _isDone) = (thread, true, false);
        thread.Start();
    }

    /// <summary>Errors reach the caller.</summary>
    public void StartSynchronously()
    {
        lock (_handle)
            _isDone = false;
        ThreadFunction();
        lock (_handle)
            (_isDone, _isRunning) = (true, false);
        OnJobDone?.Invoke(this);
    }

    public void Abort()
    {
        lock (_handle)
            (_thread, _isDone, _isRunning) = (null, false, false);
    }

    /// <summary>True, every time, once the work is done. For the main thread.</summary>
    public bool Update()
    {
        if (!IsDone)
            return false;
        OnFinishedOnMainThread();
        OnJobDoneOnMainThread?.Invoke(this);
        return true;
    }

    /// <summary>A routine that ends when the work is done.</summary>
    public IEnumerator WaitFor()
    {
        while (!Update())
            yield return null;
    }

    public void Dispose()
    {
        OnJobDone = null;
        Abort();
        GC.SuppressFinalize(this);
    }

    protected abstract void ThreadFunction();
    protected virtual void OnFinishedOnMainThread() { }

    private void Run()
    {
        Exception? error = null;
        try
        {
            ThreadFunction();
        }
        catch (Exception e)
        {
            error = e;
        }

        lock (_handle)
        {
            if (_thread != Thread.CurrentThread)
                return;
            if (error != null)
                Debug.LogException(error);
            (Error, _thread, _isDone, _isRunning) = (error, null, true, false);
        }
        try
        {
            OnJobDone?.Invoke(this);
        }
        catch (Exception e)
        {
            // It would end the whole game if it left the thread.
            Debug.LogException(e);
        }
    }
}
