/*
 * Makes the sorted list usable for elements with an order of their own and for those ranked by an
 * int, where Compare reads ItemPriority directly.
 */
namespace Tavu.DataStructures.PriorityCollections;

/// <summary>Sorted by the elements' own order.</summary>
public class PriorityList<T> : APriorityList<T> where T : IComparable<T>
{
    public PriorityList() { }
    /// <summary>
    /// Only reserves room; the list starts empty.
    /// </summary>
    public PriorityList(int count) : base(count) { }
    public PriorityList(IEnumerable<T> collection) : base(collection) { }

    public override int Compare(T item1, T item2) => item1.CompareTo(item2);
}

public class IntPriorityList<T> : APriorityList<T> where T : IIntPriorityItem<T>
{
    public override int Compare(T item1, T item2) => item1.ItemPriority.CompareTo(item2.ItemPriority);
}
