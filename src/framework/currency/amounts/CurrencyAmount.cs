/*
 * Carries a value with its currency and answers arithmetic with new amounts. Adding or subtracting
 * another amount first passes CanJoin, then goes to the overload for a bare value, which builds
 * its result through CopyWithValue. The explicit ICurrencyAmount members serve callers who do not
 * know T and lead to the same overloads, so a subclass that overrides the bare-value methods
 * changes both routes at once.
 */
using Newtonsoft.Json;
using Tavu.Utils.NumericUtils;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Tavu.Currency;

/// <summary>A value in one currency: a price, a cost, a reward or a balance. It never changes.</summary>
[JsonTypeName("CA"), JsonObject(MemberSerialization.OptIn)]
public abstract class CurrencyAmount<T> : ICurrencyAmount, IComparable<CurrencyAmount<T>>
{
    /// <summary>
    /// Only members marked with JsonProperty are saved, under these short names; renaming one would
    /// make existing data load without it.
    /// </summary>
    [Authored, JsonProperty("UID")] private ABaseCurrencyDefinition? _currencyDefinition;
    [Authored, JsonProperty("V")] private T _value = default!;

    /// <summary>
    /// Leaves the currency null and the value at its default until loading fills the fields.
    /// </summary>
    protected CurrencyAmount() { }

    protected CurrencyAmount(ABaseCurrencyDefinition? currencyDefinition, T value)
    {
        _currencyDefinition = currencyDefinition;
        _value = value;
    }

    /// <summary>Without a currency when none of this kind has the id.</summary>
    protected CurrencyAmount(string uniqueID, T value) : this(ABaseCurrencyDefinition.FromSaveIDAs<ACurrencyDefinition<T>>(uniqueID), value) { }

    public ABaseCurrencyDefinition? CurrencyDefinition => _currencyDefinition;
    public T Value => _value;
    /// <summary>
    /// For numbers this means exactly zero; a negative value is not free, and the currency plays no
    /// part.
    /// </summary>
    public bool IsFree => EqualityComparer<T>.Default.Equals(_value, default);

    /// <summary>
    /// This class is abstract, so the utility has to supply the concrete amount.
    /// </summary>
    public static CurrencyAmount<T> CreateNew(ABaseCurrencyDefinition? currencyDefinition, T value) =>
        GenericCurrencyUtility.CreateCurrencyAmount(currencyDefinition, value);

    /// <summary>
    /// A missing currency and one whose UniqueID is null both give "_undef", so the result is never
    /// null.
    /// </summary>
    public string GetID() => _currencyDefinition.OrNull()?.UniqueID ?? "_undef";
    public string GetFormattedValue(bool useThousandsSeparator) => GenericCurrencyUtility.FormatNumber(_value, useThousandsSeparator);

    /// <summary>An amount of another currency is refused with an error; the result is a copy then.</summary>
    public virtual CurrencyAmount<T> Add(CurrencyAmount<T> amount) =>
        CanJoin(amount, "Attempted to add incompatible currency!") ? Add(amount._value) : Copy();

    /// <summary>
    /// Hands over the bare value once the currencies match, so limits that a subclass sets in
    /// Subtract(T) hold here too.
    /// </summary>
    public virtual CurrencyAmount<T> Subtract(CurrencyAmount<T> amount) =>
        CanJoin(amount, "Attempted to subtract incompatible currency!") ? Subtract(amount._value) : Copy();

    /// <summary>
    /// Operator does the sum because T has no constraint that would allow a plus sign.
    /// </summary>
    public virtual CurrencyAmount<T> Add(T addValue) => CopyWithValue(Operator.Add(_value, addValue));
    public virtual CurrencyAmount<T> Subtract(T subValue) => CopyWithValue(Operator.Subtract(_value, subValue));

    public abstract CurrencyAmount<T> Multiply(double scalar, RoundingMode roundingMode);
    public abstract CurrencyAmount<T> Multiply(float scalar, RoundingMode roundingMode);
    public abstract CurrencyAmount<T> Multiply(int scalar, RoundingMode roundingMode);
    public abstract CurrencyAmount<T> Multiply(double scalar);
    public abstract CurrencyAmount<T> Multiply(float scalar);
    public abstract CurrencyAmount<T> Multiply(int scalar);

    public virtual CurrencyAmount<T> Copy() => CopyWithValue(_value);
    /// <summary>
    /// Copies and sums end here, so an override decides the concrete type of their results. The
    /// currency is carried over unchanged.
    /// </summary>
    public virtual CurrencyAmount<T> CopyWithValue(T newValue) => CreateNew(_currencyDefinition, newValue);

    /// <summary>Amounts of two currencies, or of none, have no order: the result is 0.</summary>
    public int CompareTo(CurrencyAmount<T>? other) =>
        _currencyDefinition.Exists() && other != null && EngineObject.Same(_currencyDefinition, other._currencyDefinition)
            ? Comparer<T>.Default.Compare(_value, other._value)
            : 0;

    /// <summary>
    /// Needs only the same value type and does not look at the currency, unlike the typed
    /// CompareTo: 5 of one int currency ranks above 3 of another. A null or another value type is
    /// logged and gives -1.
    /// </summary>
    int ICurrencyAmount.CompareTo(ICurrencyAmount amount)
    {
        if (amount is CurrencyAmount<T> other)
            return Comparer<T>.Default.Compare(_value, other._value);
        Debug.LogError("Attempted to compare incompatible currencies!");
        return -1;
    }

    /// <summary>
    /// The cast holds because CanJoin has checked the type. A refused amount gives a copy with the
    /// old value, so the caller still gets a usable result.
    /// </summary>
    ICurrencyAmount ICurrencyAmount.Add(ICurrencyAmount amount) =>
        CanJoin(amount, "Attempted to add incompatible currency!") ? Add(((CurrencyAmount<T>)amount)._value) : Copy();

    ICurrencyAmount ICurrencyAmount.Subtract(ICurrencyAmount amount) =>
        CanJoin(amount, "Attempted to subtract incompatible currency!") ? Subtract(((CurrencyAmount<T>)amount)._value) : Copy();

    /// <summary>
    /// These forwarders exist because the interface returns ICurrencyAmount; each keeps the
    /// scalar's type, so the matching overload runs.
    /// </summary>
    ICurrencyAmount ICurrencyAmount.Multiply(double scalar, RoundingMode roundingMode) => Multiply(scalar, roundingMode);
    ICurrencyAmount ICurrencyAmount.Multiply(float scalar, RoundingMode roundingMode) => Multiply(scalar, roundingMode);
    ICurrencyAmount ICurrencyAmount.Multiply(int scalar, RoundingMode roundingMode) => Multiply(scalar, roundingMode);
    ICurrencyAmount ICurrencyAmount.Multiply(double scalar) => Multiply(scalar);
    ICurrencyAmount ICurrencyAmount.Multiply(float scalar) => Multiply(scalar);
    ICurrencyAmount ICurrencyAmount.Multiply(int scalar) => Multiply(scalar);
    ICurrencyAmount ICurrencyAmount.Copy() => Copy();

    private bool CanJoin(ICurrencyAmount amount, string error)
    {
        // The type test comes first and fails on null, so CurrencyDefinition is read only from a
        // real amount. Both value type and currency must match.
        if (amount is CurrencyAmount<T> && EngineObject.Same(_currencyDefinition, amount.CurrencyDefinition))
            return true;
        Debug.LogError(error);
        return false;
    }
}
