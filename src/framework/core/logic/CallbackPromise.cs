using Engine.Hosting;

namespace Tavu.Utils.Callbacks;

/// <summary>Lower values run earlier.</summary>
public enum CallbackPriority
{
    MaxPriority = -1000,
    HighPriority = -500,
    StandardPriority = 0,
    LowPriority = 500,
    VeryLowPriority = 1000,
}

public enum CallbackPromiseState
{
    Pending,
    Fulfilled,
}

/// <summary>Something that happens once: who asked before is called in order of priority, who asks later at once.</summary>
public sealed class CallbackPromise
{
    private readonly PriorityList<CallbackWithPriority> _callbacks = [];

    public CallbackPromiseState State { get; private set; }

    public void OnFulfilled(Action? callback, CallbackPriority priority = CallbackPriority.StandardPriority) => OnFulfilled(callback, (int)priority);

    public void OnFulfilled(Action? callback, int priority)
    {
        if (State == CallbackPromiseState.Pending)
            _callbacks.Add(new(callback, priority));
        else
            callback?.Invoke();
    }

    /// <summary>A callback that fails is logged; the others hear it all the same.</summary>
    public void DispatchCallbacks()
    {
        State = CallbackPromiseState.Fulfilled;
        var waiting = _callbacks.ToArray();
        _callbacks.Clear();
        foreach (var entry in waiting)
            Guard.Raise(entry.Callback);
    }

    /// <summary>Forgets all callbacks and waits for the next time.</summary>
    public void Clear()
    {
        _callbacks.Clear();
        State = CallbackPromiseState.Pending;
    }
}

public readonly record struct CallbackWithPriority(Action? Callback, int Priority) : IComparable<CallbackWithPriority>, IComparable
{
    public CallbackWithPriority(Action? callback, CallbackPriority priority) : this(callback, (int)priority) { }

    public int CompareTo(CallbackWithPriority other) => Priority.CompareTo(other.Priority);
    public int CompareTo(object? obj) => obj is CallbackWithPriority other ? CompareTo(other) : -1;
}
