/*
 * Splits a fixed total into whole amounts, one for each listed currency, in proportion to weights
 * drawn anew for every reward. The fraction lost in rounding one share is carried into the next,
 * and the first currency takes the final difference. The shares then go out together as one
 * reward.
 */
using Newtonsoft.Json;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Currency;

/// <summary>An amount that is spread over several currencies, each time in another way.</summary>
[JsonTypeName("RndDistrCrcIRewDef")]
public sealed class RandomDistributedCurrencyIntRewardDefinition : ARewardDefinition
{
    /// <summary>
    /// List each currency once: a second entry would overwrite the share of the first. An empty
    /// list gives an empty reward.
    /// </summary>
    [Authored, JsonProperty] private List<RangeWeightedCurrency> currencyList = [];
    /// <summary>What all shares add up to.</summary>
    [Authored, JsonProperty] private int totalValue = 1;

    public RandomDistributedCurrencyIntRewardDefinition() { }
    public RandomDistributedCurrencyIntRewardDefinition(List<RangeWeightedCurrency> currencyWeights, int value) => (currencyList, totalValue) = (currencyWeights, value);

    protected override IRewardInstance GetRewardInstance()
    {
        if (currencyList.Count == 0)
            return new EmptyRewardInstance();
        // Drawn once and kept, because another call would give other numbers than those in the
        // sum. The sum must not be 0, as it is the divisor below.
        var weights = currencyList.ConvertAll(entry => entry.GetRandomWeight());
        var sum = weights.Sum();
        var shares = new OrderedDictionary<CurrencyDefinitionInt, int>();
        var (carried, given) = (0f, 0);
        for (var i = 0; i < weights.Count; i++)
        {
            // With a total of 10 and weights 1, 1 and 2, the first share is 2.5, giving 2 and
            // carrying 0.5. The second reaches 3, the third 5, and nothing is left over.
            carried += 1 / sum * weights[i] * totalValue;
            var share = (int)MathF.Floor(carried);
            carried -= share;
            given += share;
            shares[currencyList[i].Currency!] = share;
        }
        // What rounding has left over.
        shares[currencyList[0].Currency!] += totalValue - given;
        // A share of 0 still becomes an entry in the reward.
        return new MultiRewardInstance([.. shares.Select(share => new CurrencyIntRewardInstance(share.Key, share.Value))]);
    }
}

/// <summary>A currency whose share is drawn between two weights.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RangeWeightedCurrency
{
    /// <summary>
    /// Must be set, since it serves as a dictionary key, which can't be null.
    /// </summary>
    [Authored, JsonProperty("Crc")] private CurrencyDefinitionInt? currency;
    [Authored, JsonProperty("MinWgh")] private float minWeight = 1;
    [Authored, JsonProperty("MaxWgh")] private float maxWeight = 3;

    public RangeWeightedCurrency() { }
    public RangeWeightedCurrency(CurrencyDefinitionInt currency, float minWeight, float maxWeight) =>
        (this.currency, this.minWeight, this.maxWeight) = (currency, minWeight, maxWeight);

    public CurrencyDefinitionInt? Currency => currency;

    public float GetRandomWeight() => GlobalRandom.Range(minWeight, maxWeight);
}
