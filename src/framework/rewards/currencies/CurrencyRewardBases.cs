/*
 * Contracts and abstract bases for rewards that give a currency. A definition describes what may
 * be given and takes the chance of it from ARandomRewardDefinition; an instance is the reward
 * itself, with an amount that can be read and replaced. Both bases keep the currency in a field
 * for subclasses to fill, while callers read it through a virtual property.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Comparing;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

public interface ICurrencyRewardDefinition : IRandomRewardDefinition
{
    ABaseCurrencyDefinition? CurrencyDefinition { get; }
}

public interface ICurrencyRewardInstance : IRewardInstance
{
    /// <summary>Takes only amounts in the kind of number that it has.</summary>
    ICurrencyAmount CurrencyAmount { get; set; }
    ABaseCurrencyDefinition? CurrencyDefinition { get; }

    /// <summary>What the screen has still to show of a silent claim.</summary>
    IUpdateCurrencyDisplayValue? UpdateCurrencyDisplayValue { get; set; }
}

public abstract class ACurrencyRewardDefinition : ARandomRewardDefinition, ICurrencyRewardDefinition
{
    [Authored, JsonProperty("UID")] private protected ABaseCurrencyDefinition? _currencyDefinition;

    protected ACurrencyRewardDefinition() { }
    protected ACurrencyRewardDefinition(RandomMode randomMode, float probability) : base(randomMode, probability) { }

    public virtual ABaseCurrencyDefinition? CurrencyDefinition => _currencyDefinition;

    /// <summary>What the reward counts as when offers are compared.</summary>
    public abstract ICurrencyAmount CompareCurrencyAmount { get; }
}

public abstract class ACurrencyRewardInstance : ARewardInstance, ICurrencyRewardInstance, IRewardComparable
{
    [Authored, JsonProperty("UID")] private protected ABaseCurrencyDefinition? currencyDefinition;

    public virtual ABaseCurrencyDefinition? CurrencyDefinition => currencyDefinition;
    public virtual IUpdateCurrencyDisplayValue? UpdateCurrencyDisplayValue { get; set; }
    public abstract ICurrencyAmount CurrencyAmount { get; set; }

    /// <summary>
    /// The currency is checked before the amount, so CompareTo is not reached for rewards of
    /// different currencies. Whether either is claimed plays no part: a claimed 5 can equal an
    /// unclaimed 5.
    /// </summary>
    public virtual bool RewardEquals(IRewardComparable? other) =>
        other is ICurrencyRewardInstance reward
            && EngineObject.Same(CurrencyDefinition, reward.CurrencyDefinition)
            && CurrencyAmount.CompareTo(reward.CurrencyAmount) == 0;
}
