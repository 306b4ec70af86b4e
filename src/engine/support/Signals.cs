using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>A signal whose listeners can be reached without knowing its argument types.</summary>
public interface ISignal
{
    Delegate? listener { get; set; }
    void RemoveAllListeners();
}

/// <summary>Keeps the listeners that take the arguments of a signal: standing ones hear each announcement, one-shot ones the next.</summary>
public abstract class ListenedSignal<T> : BaseSignal, ISignal where T : Delegate
{
    protected T? Standing { get; private set; }
    protected T? OneShot { get; private set; }

    public Delegate? listener { get => Standing; set => Standing = (T?)value; }
    public void AddListener(T callback) => Standing = AddUnique(Standing, callback);
    public void AddOnce(T callback) => OneShot = AddUnique(OneShot, callback);
    public void RemoveListener(T callback) => Standing = (T?)Delegate.Remove(Standing, callback);

    public override void RemoveAllListeners()
    {
        Standing = OneShot = null;
        base.RemoveAllListeners();
    }

    /// <summary>For announcements that nobody may hold up: what a listener throws is logged, and the others hear it all the same.</summary>
    protected void TellEach(Action<T> tell, object?[] arguments)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Standing))
            Guard.Call(tell, listener);
        foreach (var listener in Delegate.EnumerateInvocationList(OneShot))
            Guard.Call(tell, listener);
        DropOneShot();
        Guard.Call(Dispatch, arguments);
    }

    /// <summary>They were called, or came too late for this announcement.</summary>
    protected void DropOneShot() => OneShot = null;
}

public class Signal : ListenedSignal<Action>
{
    public void Dispatch()
    {
        Standing?.Invoke();
        OneShot?.Invoke();
        DropOneShot();
        if (HasBaseListeners)
            Dispatch([]);
    }

    /// <summary>Tells the listeners. What one of them throws is logged, and the others hear of it all the same.</summary>
    public void DispatchGuarded() => TellEach(listener => listener(), []);
}

public class Signal<A> : ListenedSignal<Action<A>>
{
    public override List<Type> GetTypes() => [typeof(A)];

    public void Dispatch(A a)
    {
        Standing?.Invoke(a);
        OneShot?.Invoke(a);
        DropOneShot();
        if (HasBaseListeners)
            base.Dispatch([a]);
    }

    /// <summary>Tells the listeners. What one of them throws is logged, and the others hear of it all the same.</summary>
    public void DispatchGuarded(A a) => TellEach(listener => listener(a), [a]);
}

public class Signal<A, B> : ListenedSignal<Action<A, B>>
{
    public override List<Type> GetTypes() => [typeof(A), typeof(B)];

    public void Dispatch(A a, B b)
    {
        Standing?.Invoke(a, b);
        OneShot?.Invoke(a, b);
        DropOneShot();
        if (HasBaseListeners)
            Dispatch([a, b]);
    }

    /// <summary>Tells the listeners. What one of them throws is logged, and the others hear of it all the same.</summary>
    public void DispatchGuarded(A a, B b) => TellEach(listener => listener(a, b), [a, b]);
}

public class Signal<A, B, C> : ListenedSignal<Action<A, B, C>>
{
    public override List<Type> GetTypes() => [typeof(A), typeof(B), typeof(C)];

    public void Dispatch(A a, B b, C c)
    {
        Standing?.Invoke(a, b, c);
        OneShot?.Invoke(a, b, c);
        DropOneShot();
        if (HasBaseListeners)
            Dispatch([a, b, c]);
    }

    /// <summary>Tells the listeners. What one of them throws is logged, and the others hear of it all the same.</summary>
    public void DispatchGuarded(A a, B b, C c) => TellEach(listener => listener(a, b, c), [a, b, c]);
}

public class Signal<A, B, C, D> : ListenedSignal<Action<A, B, C, D>>
{
    public override List<Type> GetTypes() => [typeof(A), typeof(B), typeof(C), typeof(D)];

    public void Dispatch(A a, B b, C c, D d)
    {
        Standing?.Invoke(a, b, c, d);
        OneShot?.Invoke(a, b, c, d);
        DropOneShot();
        if (HasBaseListeners)
            Dispatch([a, b, c, d]);
    }
}
