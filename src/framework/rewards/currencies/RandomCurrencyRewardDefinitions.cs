/*
 * Definitions that draw an amount of one currency between two bounds and multiply it by a factor.
 * The generic base holds bounds and factor; the int and double classes do the arithmetic, since T
 * has no operators here. CreateReward decides by the random mode whether anything is given, and
 * GetRewardInstance then draws the amount. GetMin and GetMax tell the range of the result with the
 * factor included.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>An amount of a currency that is drawn between two bounds and then multiplied, so that it can be a round number.</summary>
[JsonTypeName("crcRndRewDef")]
public abstract class ARandomCurrencyRewardDefinition<T> : ACurrencyRewardDefinition
{
    /// <summary>
    /// Bounds are stored before multiplication: to give 20 to 50 in steps of 10, set 2, 5 and a
    /// Factor of 10.
    /// </summary>
    [Authored, JsonProperty("Min")] public T Min;
    [Authored, JsonProperty("Max")] public T Max;
    [Authored, JsonProperty("F")] public T Factor = GenericCurrencyUtility.FromInt<T>(1);

    /// <summary>
    /// Field initializers run before this body, so Factor is already set when the bounds take its
    /// value.
    /// </summary>
    protected ARandomCurrencyRewardDefinition() => Min = Max = Factor;

    /// <summary>
    /// Factor is no parameter and keeps its initial value, so the bounds are the final amounts
    /// until it is set.
    /// </summary>
    protected ARandomCurrencyRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, T min, T max, RandomMode randomMode, float probability)
        : base(randomMode, probability)
    {
        _currencyDefinition = currencyDefinition;
        Min = min;
        Max = max;
    }

    /// <summary>The lower bound, without the factor.</summary>
    public override ICurrencyAmount CompareCurrencyAmount => CurrencyAmount<T>.CreateNew(CurrencyDefinition, Min);

    /// <summary>The most that it can give.</summary>
    public abstract T GetMax();

    /// <summary>The least that it can give.</summary>
    public abstract T GetMin();
    public abstract T GetFactor();
}

[JsonTypeName("crcIRndRewDef")]
public sealed class RandomCurrencyIntRewardDefinition : ARandomCurrencyRewardDefinition<int>
{
    public RandomCurrencyIntRewardDefinition() { }
    /// <summary>
    /// Equal bounds leave the draw a single outcome.
    /// </summary>
    public RandomCurrencyIntRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, int exactValue) : this(currencyDefinition, exactValue, exactValue) { }

    public RandomCurrencyIntRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, int min, int max, RandomMode randomMode = RandomMode.WithoutRandom, float probability = 1)
        : base(currencyDefinition, min, max, randomMode, probability) { }

    public override int GetMax() => Max * Factor;
    public override int GetMin() => Min * Factor;
    public override int GetFactor() => Factor;

    /// <summary>
    /// The upper end of the int range is exclusive, hence Max + 1. With Min 2, Max 5 and Factor 10
    /// the draw is 2, 3, 4 or 5 and the reward 20, 30, 40 or 50.
    /// </summary>
    protected override IRewardInstance GetRewardInstance() =>
        new CurrencyIntRewardInstance(CurrencyDefinition, GlobalRandom.Range(Min, Max + 1) * Factor);
}

[JsonTypeName("crcDRndRewDef")]
public sealed class RandomCurrencyDoubleRewardDefinition : ARandomCurrencyRewardDefinition<double>
{
    public RandomCurrencyDoubleRewardDefinition() { }
    public RandomCurrencyDoubleRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, double exactValue) : this(currencyDefinition, exactValue, exactValue) { }

    public RandomCurrencyDoubleRewardDefinition(ABaseCurrencyDefinition? currencyDefinition, double min, double max,
        RandomMode randomMode = RandomMode.WithoutRandom, float probability = 1)
        : base(currencyDefinition, min, max, randomMode, probability) { }

    public override double GetMax() => Max * Factor;
    public override double GetMin() => Min * Factor;
    public override double GetFactor() => Factor;

    /// <summary>
    /// Scales a random fraction onto the span between the bounds. With Min 2, Max 4 and Factor 10,
    /// a fraction of 0.5 gives (2 + 2 * 0.5) * 10 = 30. The result is not rounded, so unlike the
    /// int kind it is not held to multiples of the factor.
    /// </summary>
    protected override IRewardInstance GetRewardInstance() =>
        new CurrencyDoubleRewardInstance(CurrencyDefinition, (Min + (Max - Min) * GlobalRandom.Value) * Factor);
}
