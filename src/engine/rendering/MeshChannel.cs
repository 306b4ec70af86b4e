using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>One value per vertex, in an array that is kept when the mesh shrinks.</summary>
internal struct MeshChannel<T>
{
    private T[]? _items;

    public int Count { get; private set; }
    public readonly ReadOnlySpan<T> Items => _items.AsSpan(0, Count);

    public void Set(List<T> from) => CollectionsMarshal.AsSpan(from).CopyTo(Resize(from.Count));

    public readonly void Get(List<T> into)
    {
        CollectionsMarshal.SetCount(into, Count);
        Items.CopyTo(CollectionsMarshal.AsSpan(into));
    }

    /// <summary>Room for so many values, to be written by the caller.</summary>
    public Span<T> Resize(int count)
    {
        if (_items == null || _items.Length < count)
            _items = new T[Math.Max(count, (_items?.Length ?? 0) * 2)];
        Count = count;
        return _items.AsSpan(0, count);
    }
}
