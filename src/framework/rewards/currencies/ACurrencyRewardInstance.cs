/*
 * Base for rewards that hold an amount of one currency: it keeps the currency, leaves storage of
 * the amount to subclasses, and compares two rewards by both.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Comparing;

namespace Tavu.Rewards.CurrencyRewards;

public abstract class ACurrencyRewardInstance : ARewardInstance, ICurrencyRewardInstance, IRewardComparable
{
    [Authored, JsonProperty("UID")] private protected ABaseCurrencyDefinition? currencyDefinition;

    public virtual ABaseCurrencyDefinition? CurrencyDefinition => currencyDefinition;
    public virtual IUpdateCurrencyDisplayValue? UpdateCurrencyDisplayValue { get; set; }
    public abstract ICurrencyAmount CurrencyAmount { get; set; }

    /// <summary>
    /// Null or a reward of another kind fails the type pattern and gives false.
    /// </summary>
    public virtual bool RewardEquals(IRewardComparable? other) =>
        other is ICurrencyRewardInstance reward
            && EngineObject.Same(CurrencyDefinition, reward.CurrencyDefinition)
            && CurrencyAmount.CompareTo(reward.CurrencyAmount) == 0;
}
