namespace Tavu.DataStructures.PriorityCollections;

/// <summary>A borrowed sorted list for gathering what applies to one action: disposing empties it and gives it back. Main thread only.</summary>
public sealed class TempPriorityList<T> : PriorityList<T>, IDisposable where T : IComparable<T>
{
    private const int PoolSize = 10;

    private static readonly Stack<TempPriorityList<T>> Pool = new(PoolSize);

    private bool _isPooled;

    private TempPriorityList() { }

    /// <summary>A list that has grown larger is not kept.</summary>
    public int MaxCount = 254;

    public static TempPriorityList<T> GetList(int count = 0)
    {
        if (!Pool.TryPop(out var list))
            list = new TempPriorityList<T>();
        list._isPooled = false;
        list.EnsureCapacity(count);
        return list;
    }

    public static TempPriorityList<T> GetList(IEnumerable<T> collection)
    {
        var list = GetList();
        list.AddRange(collection);
        return list;
    }

    public void Dispose()
    {
        var fits = Count <= MaxCount;
        Clear();
        if (!fits || _isPooled || Pool.Count == PoolSize)
            return;
        _isPooled = true;
        Pool.Push(this);
    }
}
