/*
 * Connects one callback to one observable and can cut that link from either side. Observe attaches
 * the handlers, and StopObserving or the disposal of the observable removes them. Only a weak
 * reference leads to the observable, while its events hold this object strongly until they are
 * detached.
 */
namespace Tavu.DataStructures.Observables;

/// <summary>The thread between an observer and what it observes.</summary>
internal sealed class Observation<T>(ValueChanged<T> onValueChanged) : IObserver<T>
{
    private WeakReference<IObservable<T>>? _observableWeakReference;

    public void Observe(IObservable<T>? observable)
    {
        // Detaches first, so that observing the same observable twice does not call the handler
        // twice. A null observable just ends the old link.
        StopObserving();
        if (observable == null)
            return;
        observable.OnChange += onValueChanged;
        observable.OnDisposed += OnObservableDisposed;
        _observableWeakReference = new(observable);
    }

    public void StopObserving()
    {
        if (TryGetObservable(out var observable))
        {
            observable.OnChange -= onValueChanged;
            observable.OnDisposed -= OnObservableDisposed;
        }
        _observableWeakReference = null;
    }

    public bool TryGetObservedValue([MaybeNullWhen(false)] out T value)
    {
        var isObserving = TryGetObservable(out var observable);
        value = isObserving ? observable!.Value : default;
        return isObserving;
    }

    public bool TrySetObservedValue(T value)
    {
        if (!TryGetObservable(out var observable))
            return false;
        // If this counts as a change, the observer's own callback is called too, before the method
        // returns.
        observable.Value = value;
        return true;
    }

    public void Dispose() => StopObserving();

    private bool TryGetObservable([NotNullWhen(true)] out IObservable<T>? observable)
    {
        // Needed because TryGetTarget is not called at all when nothing is observed.
        observable = null;
        return _observableWeakReference?.TryGetTarget(out observable) ?? false;
    }

    private void OnObservableDisposed(IObservable<T> observable) => StopObserving();
}
