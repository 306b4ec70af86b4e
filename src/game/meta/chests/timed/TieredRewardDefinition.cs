/*
 * Keeps a list of rewards by tier ID and picks the one for a given tier. Grow fills the list by
 * scaling one first reward through Multiply, or JSON fills the private field directly. TimedChest
 * starts with a grown list and takes a remote one only if HasTiers holds, because the fallback in
 * GetRewardDefinition needs an entry.
 */
using ItemRewards;
using Newtonsoft.Json;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Shop;

/// <summary>A reward for each tier. The last one holds for all further tiers.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TieredRewardDefinition
{
    [JsonProperty("TieredRews")] private List<TieredRewardItem> _rewardDefinitions = [];

    /// <summary>Tiers from "Tier1" on, each richer than the one before by the same share.</summary>
    public static TieredRewardDefinition Grow(IRewardDefinition first, int tiers, float growth) => new()
    {
        _rewardDefinitions = [.. Enumerable.Range(0, tiers).Select(tier => new TieredRewardItem($"Tier{tier + 1}", Multiply(first, MathF.Pow(1 + growth, tier))))],
    };

    public bool HasTiers => _rewardDefinitions.Count > 0;

    public IRewardDefinition GetRewardDefinition(string tierID)
    {
        if (_rewardDefinitions.FindIndex(item => item.ID == tierID) is var index and >= 0)
            return _rewardDefinitions[index].Reward;
        // Every unknown ID ends here, not just one past the end: with Tier1 to Tier3, Tier7 gets
        // the reward of Tier3. An empty list would throw at the index below.
        Debug.LogWarning($"[{this}] Tier {tierID} not found. Using max tier available");
        return _rewardDefinitions[^1].Reward;
    }

    /// <summary>
    /// Each tier is computed from the first reward, so rounding does not add up: with growth 0.5,
    /// Tier3 has the factor 2.25 and turns 100 into 225.
    /// </summary>
    private static IRewardDefinition Multiply(IRewardDefinition reward, float factor)
    {
        // A kind without an arm throws even for Tier1, whose factor is 1.
        return reward switch
        {
            RandomCurrencyIntRewardDefinition money => new RandomCurrencyIntRewardDefinition(money.CurrencyDefinition, Times(money.Min), Times(money.Max)) { Factor = money.Factor },
            RandomMultiCurrencyRewardDefinition oneOf =>
                new RandomMultiCurrencyRewardDefinition(oneOf.CurrencyDefinitions, Times(oneOf.Min), Times(oneOf.Max)) { RandomAmountMode = oneOf.RandomAmountMode },
            MultiRewardDefinition { RandomAmountMode: RandomAmountMode.One } all => new MultiRewardDefinition([.. all.RewardDefinitions.Select(part => Multiply(part!, factor))]),
            // As many cards everywhere.
            MultiRewardDefinition or ItemRewardDefinition => reward,
            _ => throw new ArgumentException($"{reward} has no amount that could grow", nameof(reward)),
        };

        int Times(int amount) => Maths.Round(amount * factor);
    }
}

/// <param name="ID">Of the tier.</param>
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct TieredRewardItem([property: JsonProperty("Tier")] string ID, [property: JsonProperty("RewDef")] IRewardDefinition Reward);
