using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A borrowed list: disposing empties it and gives it back. Any thread may use it.</summary>
public sealed class TempList<T> : List<T>, IDisposable
{
    private const int MaxKeptLists = 32;
    private const int MaxKeptCapacity = 65536;

    [ThreadStatic] private static Stack<TempList<T>>? s_free;
    private bool _isFree;

    private TempList() { }

    public static TempList<T> GetList(int capacity = 0)
    {
        if (s_free == null || !s_free.TryPop(out var list))
            list = [];
        list._isFree = false;
        list.EnsureCapacity(capacity);
        return list;
    }

    public void Dispose()
    {
        if (_isFree)
            return;
        _isFree = true;
        Clear();
        s_free ??= new Stack<TempList<T>>();
        if (s_free.Count < MaxKeptLists && Capacity <= MaxKeptCapacity)
            s_free.Push(this);
    }
}
