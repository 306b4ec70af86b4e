using System;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Collects draw items with a number each and reads them back in the order of the numbers. Keeps its memory.</summary>
internal sealed class SortedItems
{
    private DrawItem[] _items = new DrawItem[64];
    private ulong[] _keys = new ulong[64];
    private int[] _order = new int[64];

    public int Count { get; private set; }

    public ref DrawItem this[int place] => ref _items[_order[place]];

    public void Clear()
    {
        Array.Clear(_items, 0, Count);
        Count = 0;
    }

    public void Add(ulong key, in DrawItem item)
    {
        if (Count == _items.Length)
        {
            Array.Resize(ref _items, Count * 2);
            Array.Resize(ref _keys, Count * 2);
            Array.Resize(ref _order, Count * 2);
        }
        _items[Count] = item;
        _keys[Count] = key;
        _order[Count] = Count;
        Count++;
    }

    public void Sort() => Array.Sort(_keys, _order, 0, Count);
}
