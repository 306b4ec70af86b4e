namespace Tavu.Core.Events;

/// <summary>How far the running trigger of one event type may go. Triggers inside it have their own say, and give it back.</summary>
internal sealed class EventPropagation
{
    public bool Stopped;
    public bool StoppedImmediately { get; private set; }

    public void StopImmediately() => Stopped = StoppedImmediately = true;

    /// <summary>Clears the flags for a new trigger, and tells how those of the one around it stood.</summary>
    public (bool, bool) Begin()
    {
        var outer = (Stopped, StoppedImmediately);
        Stopped = StoppedImmediately = false;
        return outer;
    }

    public void End((bool, bool) outer) => (Stopped, StoppedImmediately) = outer;
}

/// <summary>
/// The handlers of one event type at one priority. While a trigger runs, removed ones are only marked. It is the same class for
/// all events: hundreds of types are registered at the start, and each would have code of its own to be compiled.
/// </summary>
/// <param name="call">Calls a handler with an event that is only known as an <see cref="IEvent"/>.</param>
internal sealed class Handlers(Action<Delegate, IEvent> call)
{
    private readonly List<HandlerSettings> _items = [];
    private int _runningTriggers;
    private bool _hasDisposed;

    public int Count => _items.Count(static item => !item.Disposed);

    public void Add(Delegate handler, bool invokeOnce) => _items.Add(new HandlerSettings(handler, invokeOnce));

    public void Remove(Delegate handler)
    {
        var index = _items.FindIndex(item => !item.Disposed && item.Handler == handler);
        if (index < 0)
            return;
        if (_runningTriggers > 0)
            MarkDisposed(_items[index]);
        else
            _items.RemoveAt(index);
    }

    public void Trigger<T>(T eventData, EventPropagation flags, bool isGuarded) where T : IEvent
    {
        _runningTriggers++;
        try
        {
            for (var i = _items.Count - 1; i >= 0 && !flags.StoppedImmediately; i--)
            {
                var item = _items[i];
                if (item.Disposed)
                    continue;
                if (item.InvokeOnce)
                    MarkDisposed(item);
                try
                {
                    if (item.Handler is EventHandler<T> handler)
                        handler(eventData);
                    else
                        call(item.Handler, eventData);
                }
                catch (Exception error) when (isGuarded)
                {
                    Debug.LogException(error, item.Handler.Target);
                }
            }
        }
        finally
        {
            if (--_runningTriggers == 0 && _hasDisposed)
            {
                _items.RemoveAll(static item => item.Disposed);
                _hasDisposed = false;
            }
        }
    }

    private void MarkDisposed(HandlerSettings item) => item.Disposed = _hasDisposed = true;

    private sealed class HandlerSettings(Delegate handler, bool invokeOnce)
    {
        public readonly Delegate Handler = handler;
        public readonly bool InvokeOnce = invokeOnce;
        public bool Disposed;
    }
}
