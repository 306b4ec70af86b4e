/*
 * Offers two places for an observed value: Observable holds it in a field, ObservableProperty
 * reaches it through delegates. Both plug into the Value setter of AObservable by way of GetValue
 * and SetValue, and the result of SetValue decides whether listeners are told.
 */
using Newtonsoft.Json;

namespace Tavu.DataStructures.Observables;

/// <summary>Keeps its value itself; an equal one is no change.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class Observable<T> : AObservable<T>
{
    [Authored, JsonProperty] private T _value;

    public Observable() : this(default!, null) { }
    public Observable(T value) : this(value, null) { }
    public Observable(ValueChanged<T>? onValueChange) : this(default!, onValueChange) { }
    /// <summary>
    /// Writes the field directly, so the listener is not told of the starting value.
    /// </summary>
    public Observable(T value, ValueChanged<T>? onValueChange) : base(onValueChange) => _value = value;

    protected override T GetValue() => _value;

    protected override bool SetValue(T newValue)
    {
        // An object that was altered in place and is assigned again counts as equal; ForceNotify
        // is the way to tell of such a change.
        if (EqualityComparer<T>.Default.Equals(_value, newValue))
            return false;
        _value = newValue;
        return true;
    }
}

/// <summary>Wraps a value that lives elsewhere; every write counts as a change.</summary>
public class ObservableProperty<T>(Getter<T>? getter, Setter<T>? setter) : AObservable<T>
{
    private Getter<T>? _getter = getter;
    private Setter<T>? _setter = setter;

    /// <summary>
    /// Listeners stay attached and are not told that the value may now be another one.
    /// </summary>
    public void MapAccessors(Getter<T>? getter, Setter<T>? setter) => (_getter, _setter) = (getter, setter);

    public bool TryGetValue([MaybeNullWhen(false)] out T value)
    {
        value = _getter == null ? default : _getter();
        return _getter != null;
    }

    /// <summary>Writes without telling anyone.</summary>
    public bool TrySetValue(T value)
    {
        _setter?.Invoke(value);
        return _setter != null;
    }

    public override void Dispose()
    {
        // Must run before the accessors are dropped, since it writes the default value through the
        // setter.
        base.Dispose();
        MapAccessors(null, null);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Needs a getter; TryGetValue is the form that copes without one.
    /// </summary>
    protected override T GetValue() => _getter!();

    protected override bool SetValue(T newValue)
    {
        _setter!(newValue);
        return true;
    }
}
