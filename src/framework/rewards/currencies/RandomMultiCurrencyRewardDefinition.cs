/*
 * Gives an amount of one currency picked by weight from a list. The amount comes from GetAmount of
 * the base class, the currency from a weighted draw, and CreateCurrencyRewardInstance joins them
 * into an int or double reward to suit the currency. The list entries are structs that work out
 * their own weight.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>An amount of one currency out of several.</summary>
[JsonTypeName("RndMultiCrcRewDef")]
public sealed class RandomMultiCurrencyRewardDefinition : ABaseRandomAmountRewardDefinition
{
    [Authored, JsonProperty("Crcs")] public List<WeightedDefinitions> CurrencyDefinitions = [];

    public RandomMultiCurrencyRewardDefinition() { }
    /// <summary>
    /// Keeps the list that is passed in, so later changes to it affect the draws.
    /// </summary>
    public RandomMultiCurrencyRewardDefinition(List<WeightedDefinitions> currencyDefinitions) => CurrencyDefinitions = currencyDefinitions;
    public RandomMultiCurrencyRewardDefinition(List<WeightedDefinitions> currencyDefinitions, int amount) : this(currencyDefinitions, amount, amount) { }

    public RandomMultiCurrencyRewardDefinition(List<WeightedDefinitions> currencyDefinitions, int min, int max, RandomMode randomMode = RandomMode.WithoutRandom, float probability = 1)
        : base(min, max, randomMode, probability) => CurrencyDefinitions = currencyDefinitions;

    public static WeightedDefinitions GetDefaultWeightedDefinition() => WeightedDefinitions.Default;

    protected override IRewardInstance? GetRewardInstance()
    {
        var amount = GetAmount();
        // A negative amount ends before a currency is picked; CreateReward turns the null into an
        // empty reward.
        if (amount < 0)
            return null;
        var pickedDefinition = RandomHelper.RandomWeightedItem(CurrencyDefinitions).CurrencyDefinition;
        // Null comes back for a missing currency or one that counts in neither int nor double, and
        // is reported as an error instead of passing for a blank.
        return CurrencyRewardsExtensionMethods.CreateCurrencyRewardInstance(pickedDefinition, amount)
            ?? throw new ArgumentOutOfRangeException(nameof(pickedDefinition), pickedDefinition, "No currency to give");
    }

    [JsonObject(MemberSerialization.OptIn)]
    public struct WeightedDefinitions(ABaseCurrencyDefinition? currencyDefinition, float weight) : RandomHelper.IWeightedItem
    {
        /// <summary>
        /// Has no currency yet: one must be filled in before the entry is drawn, or
        /// GetRewardInstance throws. As a struct it is copied on return, so editing the result
        /// leaves this one unchanged.
        /// </summary>
        public static readonly WeightedDefinitions Default = new(null, 1);

        [Authored, JsonProperty("UID")] public ABaseCurrencyDefinition? CurrencyDefinition = currencyDefinition;

        /// <summary>Its chance beside the others.</summary>
        [Authored, JsonProperty("W")] private float _weight = weight;

        /// <summary>
        /// A currency that is not of use weighs 0, whatever weight was set: entries of 3 and 1
        /// count as 0 and 1 if the first is not of use.
        /// </summary>
        public readonly float Weight => CurrencyDefinition is { IsOfUse: false } ? 0 : _weight;
    }
}
