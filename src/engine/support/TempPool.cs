using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Lends objects and takes them back for reuse; any thread may use it.</summary>
public sealed class TempPool<T>(Func<T> make, Action<T>? reset = null) where T : class
{
    private readonly Stack<T> _free = new();

    public T Get()
    {
        lock (_free)
            if (_free.TryPop(out var item))
                return item;
        return make();
    }

    public void Return(T item)
    {
        reset?.Invoke(item);
        lock (_free)
            _free.Push(item);
    }
}
