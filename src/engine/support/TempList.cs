/*
 * Lends lists from a stack kept per thread and element type, which therefore needs no lock; a list
 * goes back to the stack of the thread that disposes it.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A borrowed list: disposing empties it and gives it back. Any thread may use it.</summary>
public sealed class TempList<T> : List<T>, IDisposable
{
    private const int MaxKeptLists = 32;
    private const int MaxKeptCapacity = 65536;

    [ThreadStatic] private static Stack<TempList<T>>? _free;
    private bool _isFree;

    private TempList() { }

    public static TempList<T> GetList(int capacity = 0)
    {
        if (_free == null || !_free.TryPop(out var list))
            list = [];
        list._isFree = false;
        list.EnsureCapacity(capacity);
        return list;
    }

    public void Dispose()
    {
        // Without this, a repeated Dispose would push the list twice and two borrowers would share
        // it.
        if (_isFree)
            return;
        _isFree = true;
        Clear();
        _free ??= new Stack<TempList<T>>();
        if (_free.Count < MaxKeptLists && Capacity <= MaxKeptCapacity)
            _free.Push(this);
    }
}
