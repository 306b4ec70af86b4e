using System;
using Engine.Hosting;

namespace Engine;

public enum PromiseState { Pending, Resolved, Failed }

/// <summary>A value that comes later. The first outcome counts; who listens after it is called at once.</summary>
public class Promise<T>
{
    private T _value = default!;
    private Action<T>? _then;
    private Action? _finally;

    public PromiseState State { get; private set; }

    /// <summary>Why the promise failed.</summary>
    public Exception? Error { get; private set; }

    public void Resolve(T value)
    {
        if (State != PromiseState.Pending)
            return;
        _value = value;
        End(PromiseState.Resolved);
    }

    public void Fail(Exception error)
    {
        if (State != PromiseState.Pending)
            return;
        Error = error;
        End(PromiseState.Failed);
    }

    /// <summary>Called with the value, never after a failure.</summary>
    public Promise<T> Then(Action<T> action)
    {
        if (State == PromiseState.Pending)
            _then += action;
        else if (State == PromiseState.Resolved)
            Guard.Call(action, _value);
        return this;
    }

    /// <summary>Called after either outcome, behind those who wait for the value.</summary>
    public Promise<T> Finally(Action action)
    {
        if (State == PromiseState.Pending)
            _finally += action;
        else
            Guard.Call(action);
        return this;
    }

    /// <summary>Takes an equal listener out, of either kind.</summary>
    public void Remove(Delegate action)
    {
        if (action is Action<T> then)
            _then -= then;
        else if (action is Action last)
            _finally -= last;
    }

    private void End(PromiseState state)
    {
        State = state;
        var (then, last) = (_then, _finally);
        _then = null;
        _finally = null;
        if (state == PromiseState.Resolved)
            Guard.Raise(then, _value);
        Guard.Raise(last);
    }
}
