/*
 * Keeps a List in ascending order by finding the place of each new element with a binary search.
 * AddRange and the constructor that takes a collection go through Add, and inserting at a chosen
 * index is refused. The order rests on the elements' CompareTo at the time of adding, so an
 * element must not change its rank while it is in the list.
 */
namespace Tavu.DataStructures.PriorityCollections;

/// <summary>A list that stays sorted: what is added goes to its place at once. Equal elements have no fixed order.</summary>
public abstract class APriorityList<T> : List<T>, ICollection<T> where T : IComparable<T>
{
    protected APriorityList() { }
    protected APriorityList(int capacity) : base(capacity) { }

    protected APriorityList(IEnumerable<T> collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        // Passing the collection to the base constructor would keep it in its given order.
        AddRange(collection);
    }

    public abstract int Compare(T item1, T item2);

    /// <summary>
    /// Adding 4 to 1, 3, 5, 7 looks at 3, then at 5, and ends with low = 2, the index of the first
    /// greater element.
    /// </summary>
    public new void Add(T item)
    {
        var low = 0;
        var high = Count - 1;
        while (low <= high)
        {
            var middle = low + (high - low) / 2;
            var order = this[middle].CompareTo(item);
            if (order == 0)
            {
                // Any equal element will do: the new one goes right before it.
                low = middle;
                break;
            }
            if (order < 0)
                low = middle + 1;
            else
                high = middle - 1;
        }
        // The base method is needed here, as the Insert of this class throws.
        base.Insert(low, item);
    }

    public new void AddRange(IEnumerable<T> collection)
    {
        foreach (var item in collection)
            Add(item);
    }

    public new void Insert(int index, T item) => throw NoInsert();
    public new void InsertRange(int index, IEnumerable<T> collection) => throw NoInsert();

    /// <summary>
    /// Without this, a call through ICollection&lt;T&gt; would reach the Add of List and append at
    /// the end.
    /// </summary>
    void ICollection<T>.Add(T item) => Add(item);

    private static NotSupportedException NoInsert() => new("Insert not allowed in PriorityList!");
}
