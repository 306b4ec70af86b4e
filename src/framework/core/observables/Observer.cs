namespace Tavu.DataStructures.Observables;

/// <summary>Reacts to the changes of one observable at a time.</summary>
public abstract class Observer<T> : IObserver<T>
{
    private readonly Observation<T> _observation;

    protected Observer() => _observation = new(OnValueChanged);

    public void Observe(IObservable<T>? observable) => _observation.Observe(observable);
    public void StopObserving() => _observation.StopObserving();
    public bool TryGetObservedValue([MaybeNullWhen(false)] out T value) => _observation.TryGetObservedValue(out value);
    public bool TrySetObservedValue(T value) => _observation.TrySetObservedValue(value);

    public virtual void Dispose()
    {
        StopObserving();
        GC.SuppressFinalize(this);
    }

    protected abstract void OnValueChanged(T newValue, T oldValue);
}

/// <summary>Reads and writes an observed flag.</summary>
public sealed class BoolObserver : Observer<bool>
{
    protected override void OnValueChanged(bool newValue, bool oldValue) { }
}

/// <summary>A component that reacts to the changes of one observable at a time. It starts and stops only when told.</summary>
public abstract class ObserverBehaviour<T> : Component, IObserver<T>
{
    private readonly Observation<T> _observation;

    protected ObserverBehaviour() => _observation = new(OnValueChanged);

    public void Observe(IObservable<T>? observable) => _observation.Observe(observable);
    public void StopObserving() => _observation.StopObserving();
    public bool TryGetObservedValue([MaybeNullWhen(false)] out T value) => _observation.TryGetObservedValue(out value);
    public bool TrySetObservedValue(T value) => _observation.TrySetObservedValue(value);

    public virtual void Dispose()
    {
        StopObserving();
        GC.SuppressFinalize(this);
    }

    protected abstract void OnValueChanged(T newValue, T oldValue);
}
