/*
 * Tells listeners when a value is written, and leaves it to subclasses where that value is kept.
 * The Value setter reads the old value, calls SetValue and raises OnChange only if that returns
 * true. Dispose ends both events, and IsDisposed stays true even if the object is used again.
 */
namespace Tavu.DataStructures.Observables;

public abstract class AObservable<T> : IObservable<T>
{
    protected AObservable(ValueChanged<T>? onValueChange = null) => OnChange += onValueChange;

    public event ValueChanged<T>? OnChange;
    public event Disposed<T>? OnDisposed;

    public bool IsDisposed { get; private set; }

    public T Value
    {
        get => GetValue();
        set
        {
            var previous = GetValue();
            if (SetValue(value))
                OnChange?.Invoke(value, previous);
        }
    }

    public static implicit operator T(AObservable<T> observable) => observable.Value;

    public void ForceNotify()
    {
        var current = Value;
        OnChange?.Invoke(current, current);
    }

    /// <summary>Says goodbye to all listeners and drops the value. It can be used again afterwards.</summary>
    public virtual void Dispose()
    {
        // Comes first, so that listeners can still read the last value and detach themselves.
        OnDisposed?.Invoke(this);
        OnDisposed = null;
        OnChange = null;
        IsDisposed = true;
        // Goes past the Value setter, so dropping the value is not told as a change.
        SetValue(default!);
        GC.SuppressFinalize(this);
    }

    /// <summary>Whether that was a change.</summary>
    protected abstract bool SetValue(T newValue);
    protected abstract T GetValue();
}
