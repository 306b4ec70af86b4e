namespace Tavu.DataStructures.PriorityCollections;

/// <summary>A borrowed sorted list for gathering what applies to one action: disposing empties it and gives it back. Any thread may use it.</summary>
public sealed class TempPriorityList<T> : PriorityList<T>, IDisposable where T : IComparable<T>
{
    private const int PoolSize = 10;

    [ThreadStatic] private static Stack<TempPriorityList<T>>? _pool;

    /// <summary>A list that has grown larger is not kept.</summary>
    public int MaxCount = 254;

    private bool _isPooled;

    private TempPriorityList() { }

    public static TempPriorityList<T> GetList(int count = 0)
    {
        if (_pool == null || !_pool.TryPop(out var list))
            list = [];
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
        _pool ??= new(PoolSize);
        if (!fits || _isPooled || _pool.Count == PoolSize)
            return;
        _isPooled = true;
        _pool.Push(this);
    }
}
