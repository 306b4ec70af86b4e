using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A signal whose listeners can be reached without knowing its argument types.</summary>
public interface ISignal
{
    Delegate? listener { get; set; }
    void RemoveAllListeners();
}

/// <summary>An announcement: standing listeners hear each one, one-shot listeners the next.</summary>
public class Signal : BaseSignal, ISignal
{
    private Action? _listeners;
    private Action? _once;

    public Delegate? listener { get => _listeners; set => _listeners = (Action?)value; }
    public void AddListener(Action callback) => _listeners = AddUnique(_listeners, callback);
    public void AddOnce(Action callback) => _once = AddUnique(_once, callback);
    public void RemoveListener(Action callback) => _listeners -= callback;

    public void Dispatch()
    {
        _listeners?.Invoke();
        _once?.Invoke();
        _once = null;
        if (HasBaseListeners)
            Dispatch([]);
    }

    public override void RemoveAllListeners()
    {
        _listeners = _once = null;
        base.RemoveAllListeners();
    }
}

public class Signal<A> : BaseSignal, ISignal
{
    private Action<A>? _listeners;
    private Action<A>? _once;

    public Delegate? listener { get => _listeners; set => _listeners = (Action<A>?)value; }
    public void AddListener(Action<A> callback) => _listeners = AddUnique(_listeners, callback);
    public void AddOnce(Action<A> callback) => _once = AddUnique(_once, callback);
    public void RemoveListener(Action<A> callback) => _listeners -= callback;
    public override List<Type> GetTypes() => [typeof(A)];

    public void Dispatch(A a)
    {
        _listeners?.Invoke(a);
        _once?.Invoke(a);
        _once = null;
        if (HasBaseListeners)
            base.Dispatch([a]);
    }

    public override void RemoveAllListeners()
    {
        _listeners = _once = null;
        base.RemoveAllListeners();
    }
}

public class Signal<A, B> : BaseSignal, ISignal
{
    private Action<A, B>? _listeners;
    private Action<A, B>? _once;

    public Delegate? listener { get => _listeners; set => _listeners = (Action<A, B>?)value; }
    public void AddListener(Action<A, B> callback) => _listeners = AddUnique(_listeners, callback);
    public void AddOnce(Action<A, B> callback) => _once = AddUnique(_once, callback);
    public void RemoveListener(Action<A, B> callback) => _listeners -= callback;
    public override List<Type> GetTypes() => [typeof(A), typeof(B)];

    public void Dispatch(A a, B b)
    {
        _listeners?.Invoke(a, b);
        _once?.Invoke(a, b);
        _once = null;
        if (HasBaseListeners)
            Dispatch([a, b]);
    }

    public override void RemoveAllListeners()
    {
        _listeners = _once = null;
        base.RemoveAllListeners();
    }
}

public class Signal<A, B, C> : BaseSignal, ISignal
{
    private Action<A, B, C>? _listeners;
    private Action<A, B, C>? _once;

    public Delegate? listener { get => _listeners; set => _listeners = (Action<A, B, C>?)value; }
    public void AddListener(Action<A, B, C> callback) => _listeners = AddUnique(_listeners, callback);
    public void AddOnce(Action<A, B, C> callback) => _once = AddUnique(_once, callback);
    public void RemoveListener(Action<A, B, C> callback) => _listeners -= callback;
    public override List<Type> GetTypes() => [typeof(A), typeof(B), typeof(C)];

    public void Dispatch(A a, B b, C c)
    {
        _listeners?.Invoke(a, b, c);
        _once?.Invoke(a, b, c);
        _once = null;
        if (HasBaseListeners)
            Dispatch([a, b, c]);
    }

    public override void RemoveAllListeners()
    {
        _listeners = _once = null;
        base.RemoveAllListeners();
    }
}

public class Signal<A, B, C, D> : BaseSignal, ISignal
{
    private Action<A, B, C, D>? _listeners;
    private Action<A, B, C, D>? _once;

    public Delegate? listener { get => _listeners; set => _listeners = (Action<A, B, C, D>?)value; }
    public void AddListener(Action<A, B, C, D> callback) => _listeners = AddUnique(_listeners, callback);
    public void AddOnce(Action<A, B, C, D> callback) => _once = AddUnique(_once, callback);
    public void RemoveListener(Action<A, B, C, D> callback) => _listeners -= callback;
    public override List<Type> GetTypes() => [typeof(A), typeof(B), typeof(C), typeof(D)];

    public void Dispatch(A a, B b, C c, D d)
    {
        _listeners?.Invoke(a, b, c, d);
        _once?.Invoke(a, b, c, d);
        _once = null;
        if (HasBaseListeners)
            Dispatch([a, b, c, d]);
    }

    public override void RemoveAllListeners()
    {
        _listeners = _once = null;
        base.RemoveAllListeners();
    }
}
