using System;

namespace Engine;

public sealed class TempPool<T>(Func<T> make, Action<T>? reset = null) where T : class
{
    private readonly Func<T> _make = make;
    private readonly Action<T>? _reset = reset;

    public T Get() => throw new System.NotImplementedException();
    public void Return(T item) => throw new System.NotImplementedException();
}
