/*
 * Rewards that hold a currency and a value of one number type, with int and double as the concrete
 * kinds. The generic base shows the pair as a CurrencyAmount and takes it apart again when one is
 * assigned, which is how sums and multiplied amounts are written back. Copies start from an empty
 * instance made by the subclass and are then filled field by field.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>An amount of a currency, for whoever claims it.</summary>
[JsonTypeName("crcRew")]
public abstract class CurrencyRewardInstance<T> : ACurrencyRewardInstance
{
    [Authored, JsonProperty("V")] private T value = default!;

    protected CurrencyRewardInstance() { }
    protected CurrencyRewardInstance(CurrencyAmount<T> amount) : this(amount.CurrencyDefinition, amount.Value) { }
    /// <summary>
    /// Looks the currency up by its save ID as a definition of the same number type T.
    /// </summary>
    protected CurrencyRewardInstance(string saveID, T value) : this(ABaseCurrencyDefinition.FromSaveIDAs<ACurrencyDefinition<T>>(saveID), value) { }

    protected CurrencyRewardInstance(ABaseCurrencyDefinition? currencyDefinition, T value)
    {
        this.currencyDefinition = currencyDefinition;
        this.value = value;
    }

    public T Value => value;

    /// <summary>
    /// Reading makes a new CurrencyAmount from the fields, so a changed amount has to be assigned
    /// back to take effect.
    /// </summary>
    public override ICurrencyAmount CurrencyAmount
    {
        get => CurrencyAmount<T>.CreateNew(currencyDefinition, value);
        set
        {
            // An amount of another number type, or null, is logged and leaves the reward as it
            // was: a double amount does not get into an int reward.
            if (value is not CurrencyAmount<T> amount)
            {
                Debug.LogError($"Cannot assign currency amount of type {value?.GetType().Name}, required {typeof(CurrencyAmount<T>).GetFriendlyName()}!");
                return;
            }
            this.value = amount.Value;
            // The currency is replaced along with the value, so assigning an amount of another
            // currency changes what the reward gives.
            currencyDefinition = amount.CurrencyDefinition;
        }
    }

    /// <summary>
    /// Supplies the blank object that GetCopy fills. A subclass that does not override it is copied
    /// as its base type and loses its own fields.
    /// </summary>
    protected abstract CurrencyRewardInstance<T> NewInstance();

    /// <summary>The copy shares what the screen has still to show.</summary>
    public override IRewardInstance GetCopy(bool deepCopy)
    {
        var copy = NewInstance();
        copy.currencyDefinition = currencyDefinition;
        copy.value = value;
        // A copy of a claimed reward counts as claimed too.
        copy.IsClaimed = IsClaimed;
        copy.UpdateCurrencyDisplayValue = UpdateCurrencyDisplayValue;
        return copy;
    }
}

[JsonTypeName("crcIRew")]
public class CurrencyIntRewardInstance : CurrencyRewardInstance<int>
{
    public CurrencyIntRewardInstance() { }
    public CurrencyIntRewardInstance(CurrencyAmount<int> amount) : base(amount) { }
    public CurrencyIntRewardInstance(string saveID, int value) : base(saveID, value) { }
    public CurrencyIntRewardInstance(ABaseCurrencyDefinition? currencyDefinition, int value) : base(currencyDefinition, value) { }

    protected override CurrencyIntRewardInstance NewInstance() => new();
}

[JsonTypeName("crcDRew")]
public class CurrencyDoubleRewardInstance : CurrencyRewardInstance<double>
{
    public CurrencyDoubleRewardInstance() { }
    public CurrencyDoubleRewardInstance(CurrencyAmount<double> amount) : base(amount) { }
    public CurrencyDoubleRewardInstance(string saveID, double value) : base(saveID, value) { }
    public CurrencyDoubleRewardInstance(ABaseCurrencyDefinition? currencyDefinition, double value) : base(currencyDefinition, value) { }

    protected override CurrencyDoubleRewardInstance NewInstance() => new();
}
