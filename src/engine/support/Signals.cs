using System;
using System.Collections.Generic;

namespace Engine;

public interface IBaseSignal
{
    void AddListener(Action<IBaseSignal, object?[]> listener);
    void AddOnce(Action<IBaseSignal, object?[]> listener);
    void RemoveListener(Action<IBaseSignal, object?[]> listener);
    void Dispatch(object?[] arguments);
    List<Type> GetTypes();
    void RemoveAllListeners();
}

/// <summary>A signal whose listeners can be reached without knowing its argument types.</summary>
public interface ISignal
{
    Delegate? listener { get; set; }
    void RemoveAllListeners();
}

public abstract class BaseSignal : IBaseSignal
{
    public void AddListener(Action<IBaseSignal, object?[]> listener) => throw new System.NotImplementedException();
    public void AddOnce(Action<IBaseSignal, object?[]> listener) => throw new System.NotImplementedException();
    public void RemoveListener(Action<IBaseSignal, object?[]> listener) => throw new System.NotImplementedException();
    public void Dispatch(object?[] arguments) => throw new System.NotImplementedException();
    public virtual List<Type> GetTypes() => [];
    public virtual void RemoveAllListeners() => throw new System.NotImplementedException();
}

public class Signal : BaseSignal, ISignal
{
    public Delegate? listener { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public void AddListener(Action callback) => throw new System.NotImplementedException();
    public void AddOnce(Action callback) => throw new System.NotImplementedException();
    public void RemoveListener(Action callback) => throw new System.NotImplementedException();
    public void Dispatch() => throw new System.NotImplementedException();
}

public class Signal<A> : BaseSignal, ISignal
{
    public Delegate? listener { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public void AddListener(Action<A> callback) => throw new System.NotImplementedException();
    public void AddOnce(Action<A> callback) => throw new System.NotImplementedException();
    public void RemoveListener(Action<A> callback) => throw new System.NotImplementedException();
    public void Dispatch(A a) => throw new System.NotImplementedException();
}

public class Signal<A, B> : BaseSignal, ISignal
{
    public Delegate? listener { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public void AddListener(Action<A, B> callback) => throw new System.NotImplementedException();
    public void AddOnce(Action<A, B> callback) => throw new System.NotImplementedException();
    public void RemoveListener(Action<A, B> callback) => throw new System.NotImplementedException();
    public void Dispatch(A a, B b) => throw new System.NotImplementedException();
}

public class Signal<A, B, C> : BaseSignal, ISignal
{
    public Delegate? listener { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public void AddListener(Action<A, B, C> callback) => throw new System.NotImplementedException();
    public void AddOnce(Action<A, B, C> callback) => throw new System.NotImplementedException();
    public void RemoveListener(Action<A, B, C> callback) => throw new System.NotImplementedException();
    public void Dispatch(A a, B b, C c) => throw new System.NotImplementedException();
}

public class Signal<A, B, C, D> : BaseSignal, ISignal
{
    public Delegate? listener { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public void AddListener(Action<A, B, C, D> callback) => throw new System.NotImplementedException();
    public void AddOnce(Action<A, B, C, D> callback) => throw new System.NotImplementedException();
    public void RemoveListener(Action<A, B, C, D> callback) => throw new System.NotImplementedException();
    public void Dispatch(A a, B b, C c, D d) => throw new System.NotImplementedException();
}
