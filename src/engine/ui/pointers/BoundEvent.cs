using System;

namespace Engine.Ui;

/// <summary>An event that content files can bind to methods; those bindings always stay.</summary>
public sealed class BoundEvent
{
    public void Add(Action listener) => throw new System.NotImplementedException();
    public void Remove(Action listener) => throw new System.NotImplementedException();
    public void RemoveAll() => throw new System.NotImplementedException();
    public void Invoke() => throw new System.NotImplementedException();
}

public sealed class BoundEvent<T>
{
    public void Add(Action<T> listener) => throw new System.NotImplementedException();
    public void Remove(Action<T> listener) => throw new System.NotImplementedException();
    public void RemoveAll() => throw new System.NotImplementedException();
    public void Invoke(T argument) => throw new System.NotImplementedException();
}
