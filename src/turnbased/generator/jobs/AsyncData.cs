namespace Tavu.TurnBasedGame.Async;

public delegate void DataAvailable();

/// <summary>A value that arrives later.</summary>
public interface IAsyncData
{
    /// <summary>Calls at once if the value is there; unless it is for once only, also whenever a new one arrives.</summary>
    void WaitForData(DataAvailable callback, bool once);
    void DisableWait(DataAvailable callback);
}

public class AsyncData<T> : IAsyncData, IDisposable
{
    private DataAvailable? _onDataAvailableOnce;
    private DataAvailable? _onDataAvailable;
    private T? _value;

    public int Version { get; private set; } = -1;

    public T? Value
    {
        get => _value;
        set
        {
            _value = value;
            var once = _onDataAvailableOnce;
            _onDataAvailableOnce = null;
            once?.Invoke();
            _onDataAvailable?.Invoke();
        }
    }

    public void SetVersionedValue(T? value, int version)
    {
        Version = version;
        Value = value;
    }

    public void WaitForData(DataAvailable callback, bool once)
    {
        if (!once)
            _onDataAvailable += callback;
        if (_value is not null)
            callback();
        else if (once)
            _onDataAvailableOnce += callback;
    }

    public void DisableWait(DataAvailable callback)
    {
        _onDataAvailableOnce -= callback;
        _onDataAvailable -= callback;
    }

    /// <summary>Nobody waits any more; the value stays.</summary>
    public void Dispose()
    {
        _onDataAvailableOnce = _onDataAvailable = null;
        GC.SuppressFinalize(this);
    }
}
