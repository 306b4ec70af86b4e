namespace Tavu.DataStructures.Observables;

public delegate void ValueChanged<in T>(T value, T previousValue);
public delegate void Disposed<T>(IObservable<T> observable);
public delegate T Getter<out T>();
public delegate void Setter<in T>(T newValue);

/// <summary>A value that tells of its changes.</summary>
public interface IObservable<T> : IDisposable
{
    T Value { get; set; }
    event ValueChanged<T>? OnChange;
    event Disposed<T>? OnDisposed;

    /// <summary>Tells the present value as if it had changed.</summary>
    void ForceNotify();
    bool IsDisposed { get; }
}

/// <summary>Follows one observable at a time, without keeping it alive.</summary>
public interface IObserver<T> : IDisposable
{
    bool TryGetObservedValue([MaybeNullWhen(false)] out T value);
    bool TrySetObservedValue(T value);
    void Observe(IObservable<T>? observable);
    void StopObserving();
}
