namespace Tavu.Adverts;

/// <summary>What a provider has reported last, from whatever thread, until the main thread tells it.</summary>
internal sealed class LatestReport<T>
{
    private readonly System.Threading.Lock _lock = new();
    private T _value = default!;
    private bool _isNew;

    public T Value
    {
        get
        {
            lock (_lock)
                return _value;
        }
    }

    public void Set(T value)
    {
        lock (_lock)
            (_value, _isNew) = (value, true);
    }

    /// <summary>False when that was told already.</summary>
    public bool TryTake(out T value)
    {
        lock (_lock)
        {
            value = _value;
            var isNew = _isNew;
            _isNew = false;
            return isNew;
        }
    }
}
