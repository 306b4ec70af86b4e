/*
 * Ties a random reward to a currency and leaves it to subclasses to state the amount used for
 * comparison.
 */
using Newtonsoft.Json;
using Tavu.Currency;

namespace Tavu.Rewards.CurrencyRewards;

public abstract class ACurrencyRewardDefinition : ARandomRewardDefinition, ICurrencyRewardDefinition
{
    /// <summary>
    /// Serialized under the fixed key, so renaming the field leaves the data readable, while
    /// changing the key does not.
    /// </summary>
    [Authored, JsonProperty("UID")] private protected ABaseCurrencyDefinition? _currencyDefinition;

    protected ACurrencyRewardDefinition() { }
    protected ACurrencyRewardDefinition(RandomMode randomMode, float probability) : base(randomMode, probability) { }

    public virtual ABaseCurrencyDefinition? CurrencyDefinition => _currencyDefinition;

    /// <summary>What the reward counts as when offers are compared.</summary>
    public abstract ICurrencyAmount CompareCurrencyAmount { get; }
}
