/*
 * Gives observables of the common value types, in two families: the O types keep their value
 * themselves, the OP types reach it through a getter and a setter. The number types add operators
 * that work in place, and each of these reads Value, calculates and writes Value again. Listeners
 * are therefore told by the same path as for a plain assignment.
 */
namespace Tavu.DataStructures.Observables.BaseTypes;

[JsonTypeName("_OBool")]
public sealed class OBool : Observable<bool>
{
    public OBool() { }
    public OBool(bool value) : base(value) { }
    public OBool(ValueChanged<bool>? onValueChange) : base(onValueChange) { }
    public OBool(bool value, ValueChanged<bool>? onValueChange) : base(value, onValueChange) { }
}

/// <summary>An observable that can be counted up and down in place.</summary>
public abstract class ObservableNumber<T>(T value, ValueChanged<T>? onValueChange) : Observable<T>(value, onValueChange) where T : struct, INumber<T>
{
    /// <summary>
    /// Changes the object itself instead of making a new one, so the variable keeps its object and
    /// the listeners stay attached.
    /// </summary>
    public void operator ++() => Value += T.One;
    public void operator --() => Value -= T.One;
    /// <summary>
    /// Adding zero leaves an equal value, so nobody is told.
    /// </summary>
    public void operator +=(T f2) => Value += f2;
    public void operator -=(T f2) => Value -= f2;
    public void operator *=(T f2) => Value *= f2;
    /// <summary>
    /// Whole numbers lose the remainder: 7 divided by 2 gives 3. A whole number divided by zero
    /// throws before anything is written, while float and double go on to infinity or NaN.
    /// </summary>
    public void operator /=(T f2) => Value /= f2;
}

/// <summary>
/// Each operator calls the getter twice, once for the calculation and once for the previous value
/// that listeners get, and then the setter once. Listeners are told even if the number stays the
/// same, as with a += 0.
/// </summary>
public abstract class ObservableNumberProperty<T>(Getter<T>? getter, Setter<T>? setter) : ObservableProperty<T>(getter, setter) where T : struct, INumber<T>
{
    public void operator ++() => Value += T.One;
    public void operator --() => Value -= T.One;
    public void operator +=(T f2) => Value += f2;
    public void operator -=(T f2) => Value -= f2;
    public void operator *=(T f2) => Value *= f2;
    public void operator /=(T f2) => Value /= f2;
}

public sealed class OInt(int value, ValueChanged<int>? onValueChange = null) : ObservableNumber<int>(value, onValueChange)
{
    public OInt() : this(default) { }
    /// <summary>
    /// Starts at zero; the listener hears only of later changes.
    /// </summary>
    public OInt(ValueChanged<int>? onValueChange) : this(default, onValueChange) { }
}

public sealed class OLong(long value, ValueChanged<long>? onValueChange = null) : ObservableNumber<long>(value, onValueChange)
{
    public OLong() : this(default) { }
    public OLong(ValueChanged<long>? onValueChange) : this(default, onValueChange) { }
}

[JsonTypeName("OFloat")]
public sealed class OFloat(float value, ValueChanged<float>? onValueChange = null) : ObservableNumber<float>(value, onValueChange)
{
    public OFloat() : this(default) { }
    public OFloat(ValueChanged<float>? onValueChange) : this(default, onValueChange) { }
}

[JsonTypeName("ODouble")]
public sealed class ODouble(double value, ValueChanged<double>? onValueChange = null) : ObservableNumber<double>(value, onValueChange)
{
    public ODouble() : this(default) { }
    public ODouble(ValueChanged<double>? onValueChange) : this(default, onValueChange) { }
}

/// <summary>
/// Null accessors are accepted here, but MapAccessors must supply real ones before Value is read or
/// written.
/// </summary>
public sealed class OPBool(Getter<bool>? getter, Setter<bool>? setter) : ObservableProperty<bool>(getter, setter);
public sealed class OPInt(Getter<int>? getter, Setter<int>? setter) : ObservableNumberProperty<int>(getter, setter);
public sealed class OPLong(Getter<long>? getter, Setter<long>? setter) : ObservableNumberProperty<long>(getter, setter);
public sealed class OPFloat(Getter<float>? getter, Setter<float>? setter) : ObservableNumberProperty<float>(getter, setter);
public sealed class OPDouble(Getter<double>? getter, Setter<double>? setter) : ObservableNumberProperty<double>(getter, setter);
