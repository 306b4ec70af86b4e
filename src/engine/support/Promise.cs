using System;

namespace Engine;

public enum PromiseState { Pending, Resolved, Failed }

/// <summary>A value that comes later; the first outcome counts.</summary>
public class Promise<T>
{
    public PromiseState State => throw new System.NotImplementedException();
    public void Resolve(T value) => throw new System.NotImplementedException();
    public void Fail(Exception error) => throw new System.NotImplementedException();
    public Promise<T> Then(Action<T> action) => throw new System.NotImplementedException();
    public Promise<T> Finally(Action action) => throw new System.NotImplementedException();
    public void Remove(Delegate action) => throw new System.NotImplementedException();
}
