/*
 * Keeps handlers by event type, in an array with one slot per priority, and calls them when an
 * event of that type is triggered. The public triggers settle whose handlers are meant and pass to
 * the protected overload, which prepares the stop flags and hands over to the private one that
 * walks the levels. Stop methods called by a handler change flag objects that the running trigger
 * reads. Disposal raises those flags and empties the tables; after it, registering and triggering
 * throw, while unregistering does nothing.
 */
using System.Runtime.ExceptionServices;

namespace Tavu.Core.Events;

/// <summary>The typed bus through which subsystems talk without knowing one another. One lives as long as the game, one per match.</summary>
public class EventAggregator : IEventAggregator
{
    /// <summary>
    /// Must match the number of HandlerPriority values, as each value serves as an index into the
    /// level array. High is 0 and so comes first.
    /// </summary>
    private const int PriorityCount = 2;

    private readonly Dictionary<Type, Handlers?[]> _handlersDictionary = [];
    private readonly Dictionary<Type, IEvent> _eventInstancePool = [];
    /// <summary>
    /// One flag object per type outlives the single trigger, so nested triggers of a type share it
    /// and must save and restore its state.
    /// </summary>
    private readonly Dictionary<Type, EventPropagation> _propagationFlags = [];
    private bool _disposed;

    /// <summary>An error of a handler ends its priority level only and is thrown again when the others have run.</summary>
    public bool DelayExceptionsOnTrigger;

    /// <summary>Each handler stands for itself: an error is logged, all others hear the event, and whoever triggered it goes on.</summary>
    protected virtual bool GuardsHandlers => false;

    public void RegisterOnce<T>(EventHandler<T> handler, HandlerPriority priority = HandlerPriority.Normal) where T : IEvent =>
        Register(handler, priority, true);

    /// <summary>Handlers of one priority run last registered first.</summary>
    public void Register<T>(EventHandler<T> handler, HandlerPriority priority = HandlerPriority.Normal, bool registerOnce = false)
        where T : IEvent => LevelOf(typeof(T), priority, Call<T>).Add(handler, registerOnce);

    public void Unregister<T>(EventHandler<T> handler) where T : IEvent => Remove(typeof(T), handler);

    public int GetNumberOfHandlers() => _handlersDictionary.Values.Sum(levels => levels.Sum(handlers => handlers?.Count ?? 0));

    public virtual void Trigger(Type eventType)
    {
        // One instance per type is built by its parameterless constructor and then reused, so
        // handlers must leave it unchanged.
        if (!_eventInstancePool.TryGetValue(eventType, out var pooled))
            _eventInstancePool[eventType] = pooled = (IEvent)Activator.CreateInstance(eventType)!;
        Trigger(pooled, eventType);
    }

    public virtual void Trigger<T>(T eventData) where T : IEvent => Trigger(eventData, TypeOf(eventData));
    public virtual void TriggerAs<T>(T eventData) where T : IEvent => Trigger(eventData, typeof(T));

    public void StopPropagation<T>(T eventData) where T : IEvent => Flags(TypeOf(eventData)).Stopped = true;

    public void StopPropagationImmediately<T>(T eventData) where T : IEvent => Flags(TypeOf(eventData)).StopImmediately();

    /// <summary>
    /// Reads without creating an entry, so it answers false for an unknown type and after disposal
    /// instead of throwing.
    /// </summary>
    public bool IsStoppedImmediately<T>(T eventData) where T : IEvent =>
        _propagationFlags.TryGetValue(TypeOf(eventData), out var flags) && flags.StoppedImmediately;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        _disposed = true;
        // A trigger may be running: it ends after the present handler.
        foreach (var flags in _propagationFlags.Values)
            flags.StopImmediately();
        _handlersDictionary.Clear();
        _eventInstancePool.Clear();
        _propagationFlags.Clear();
    }

    /// <summary>Every trigger ends here.</summary>
    protected virtual void Trigger<T>(T eventData, Type triggerAs) where T : IEvent
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (!_handlersDictionary.TryGetValue(triggerAs, out var levels))
            return;
        var levelFlags = Flags(triggerAs);
        // A plain Trigger gets the same object here as for the level; TriggerAs with an interface
        // gets two different ones.
        var eventFlags = Flags(TypeOf(eventData));
        var outerLevel = levelFlags.Begin();
        var outerEvent = eventFlags.Begin();
        try
        {
            Trigger(eventData, levels, levelFlags, eventFlags);
        }
        finally
        {
            // Once the bus is gone, the triggers around this one must end, too.
            if (!_disposed)
            {
                // Undone in reverse order. When both are one object, outerEvent holds just the
                // cleared state left by the first Begin, so outerLevel must be written last to
                // bring back the state of the surrounding trigger.
                eventFlags.End(outerEvent);
                levelFlags.End(outerLevel);
            }
        }
    }

    private void Trigger<T>(T eventData, Handlers?[] levels, EventPropagation levelFlags, EventPropagation eventFlags) where T : IEvent
    {
        Exception? firstError = null;
        foreach (var handlers in levels)
        {
            try
            {
                handlers?.Trigger(eventData, eventFlags, GuardsHandlers);
            }
            catch (Exception error) when (DelayExceptionsOnTrigger)
            {
                firstError ??= error;
                Debug.LogError("[EventAggregator] Exception caught: " + error);
            }
            if (levelFlags.Stopped)
                break;
        }

        // Keeps the stack trace of the first error; later ones are found in the log alone.
        if (firstError != null)
            ExceptionDispatchInfo.Throw(firstError);
    }

    private Handlers LevelOf(Type eventType, HandlerPriority priority, Action<Delegate, IEvent> call)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (!_handlersDictionary.TryGetValue(eventType, out var levels))
            _handlersDictionary[eventType] = levels = new Handlers?[PriorityCount];
        return levels[(int)priority] ??= new Handlers(call);
    }

    private void Remove(Type eventType, Delegate handler)
    {
        if (_disposed || !_handlersDictionary.TryGetValue(eventType, out var levels))
            return;
        // Each level drops at most one match, so a handler registered twice at one priority needs
        // two calls.
        foreach (var handlers in levels)
            handlers?.Remove(handler);
    }

    /// <summary>
    /// Needed when the event's static type differs from the handler's, as with a pooled event
    /// passed as IEvent. The cast restores the type that the handler expects.
    /// </summary>
    private static void Call<T>(Delegate handler, IEvent eventData) where T : IEvent => ((EventHandler<T>)handler)((T)eventData);

    private EventPropagation Flags(Type type)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (!_propagationFlags.TryGetValue(type, out var flags))
            _propagationFlags[type] = flags = new EventPropagation();
        return flags;
    }

    /// <summary>
    /// A reference event counts by its runtime type, even when passed as an interface. A value type
    /// is already exact, and skipping GetType avoids boxing it.
    /// </summary>
    private static Type TypeOf<T>(T eventData) where T : IEvent => typeof(T).IsValueType ? typeof(T) : eventData.GetType();
}
