/*
 * Definitions that give a fixed amount of a currency, in whole or real numbers. The generic base
 * stores currency and value and joins them into a CurrencyAmount; the int and double classes turn
 * that amount into the matching reward instance. CreateReward, inherited from ARewardDefinition,
 * first asks the random mode whether the reward is given and then calls GetRewardInstance.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>A fixed amount of a currency.</summary>
[JsonTypeName("crcRewDef")]
public abstract class CurrencyRewardDefinition<T> : ACurrencyRewardDefinition
{
    [Authored, JsonProperty("V")] private T _value = default!;

    protected CurrencyRewardDefinition() { }
    /// <summary>
    /// Leaves mode and probability at the defaults of the constructor below, so the reward is
    /// certain.
    /// </summary>
    protected CurrencyRewardDefinition(CurrencyAmount<T> amount) : this(amount.CurrencyDefinition, amount.Value) { }

    protected CurrencyRewardDefinition(CurrencyAmount<T> amount, RandomMode randomMode, float probability)
        : this(amount.CurrencyDefinition, amount.Value, randomMode, probability) { }

    /// <summary>
    /// With WithoutRandom the probability is not looked at; it counts once another mode is set.
    /// </summary>
    protected CurrencyRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, T value, RandomMode randomMode = RandomMode.WithoutRandom, float probability = 1)
        : base(randomMode, probability)
    {
        _currencyDefinition = currencyDefinition;
        _value = value;
    }

    public virtual T Value => _value;
    /// <summary>
    /// Built anew at each read from the two virtual properties, so an override of either changes
    /// both the reward that is given and the amount used for comparing.
    /// </summary>
    public CurrencyAmount<T> CurrencyAmount => CurrencyAmount<T>.CreateNew(CurrencyDefinition, Value);
    public override ICurrencyAmount CompareCurrencyAmount => CurrencyAmount;
}

[JsonTypeName("crcIRewDef")]
public class CurrencyIntRewardDefinition : CurrencyRewardDefinition<int>
{
    public CurrencyIntRewardDefinition() { }
    public CurrencyIntRewardDefinition(CurrencyAmount<int> amount) : base(amount) { }
    public CurrencyIntRewardDefinition(CurrencyAmount<int> amount, RandomMode randomMode, float probability) : base(amount, randomMode, probability) { }

    public CurrencyIntRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, int value, RandomMode randomMode = RandomMode.WithoutRandom, float probability = 1)
        : base(currencyDefinition, value, randomMode, probability) { }

    /// <summary>
    /// Reached after the chance has been decided, so it makes the reward without a further check.
    /// </summary>
    protected override IRewardInstance GetRewardInstance() => new CurrencyIntRewardInstance(CurrencyAmount);
}

[JsonTypeName("crcDRewDef")]
public sealed class CurrencyDoubleRewardDefinition : CurrencyRewardDefinition<double>
{
    public CurrencyDoubleRewardDefinition() { }
    public CurrencyDoubleRewardDefinition(CurrencyAmount<double> amount) : base(amount) { }
    public CurrencyDoubleRewardDefinition(CurrencyAmount<double> amount, RandomMode randomMode, float probability) : base(amount, randomMode, probability) { }

    public CurrencyDoubleRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, double value, RandomMode randomMode = RandomMode.WithoutRandom, float probability = 1)
        : base(currencyDefinition, value, randomMode, probability) { }

    protected override IRewardInstance GetRewardInstance() => new CurrencyDoubleRewardInstance(CurrencyAmount);
}
