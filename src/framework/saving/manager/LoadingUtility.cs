using System.Threading;
using Engine.Hosting;

namespace Tavu.Saving;

/// <summary>Loads stores in the background, one after another. A store without a file has one when it is reported.</summary>
public static class LoadingUtility
{
    private static readonly Lock QueueLock = new();
    private static readonly Queue<Action> Queued = new();
    private static int _unfinished;

    /// <summary>Loads that were asked for and have not ended; callers may poll it until it is 0.</summary>
    public static int NumProcessesRunning => Volatile.Read(ref _unfinished);

    /// <summary>The callback runs on the thread that loaded the store.</summary>
    public static void Load<T>(JsonNetDataStorage<T> storage, Action? callbackOnFinished = null) where T : ASaveObject, new()
    {
        lock (QueueLock)
        {
            if (++_unfinished > 1)
            {
                Queued.Enqueue(Start);
                return;
            }
        }
        Start();

        void Start()
        {
            if (!storage.LoadOrCreateAsync(_ => OnFinished(callbackOnFinished)))
                OnFinished(null);
        }
    }

    private static void OnFinished(Action? callback)
    {
        // What it throws is logged before anybody learns that the load has ended.
        if (callback != null)
            Guard.Call(callback);
        ProceedWithQueue();
    }

    private static void ProceedWithQueue()
    {
        Action? next;
        lock (QueueLock)
        {
            _unfinished--;
            Queued.TryDequeue(out next);
        }
        next?.Invoke();
    }
}
