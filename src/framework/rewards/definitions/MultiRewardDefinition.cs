/*
 * Joins the rewards of several definitions into one. For each draw asked for by the base class,
 * GetSingleRewardInstance goes through the whole list, adds what passes its own chance and sets
 * weighted definitions aside. One of those is then picked in proportion to its probability and
 * added last.
 */
using Newtonsoft.Json;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Several rewards at once: each by its own chance, and one of those that have a weight.</summary>
[JsonTypeName("MultiRewDef")]
public class MultiRewardDefinition : ARandomAmountRewardDefinition
{
    [Authored, JsonProperty("Rews")] public List<IRewardDefinition?> RewardDefinitions;

    public MultiRewardDefinition() => RewardDefinitions = [];

    /// <summary>Keeps the list itself.</summary>
    public MultiRewardDefinition(List<IRewardDefinition?> rewardDefinitions) => RewardDefinitions = rewardDefinitions;

    /// <summary>Shares the list of another definition of this kind.</summary>
    public MultiRewardDefinition(IRewardDefinition? rewardDefinition) => RewardDefinitions = rewardDefinition switch
    {
        MultiRewardDefinition multi => multi.RewardDefinitions,
        null => [],
        _ => [rewardDefinition],
    };

    /// <summary>An empty reward of the kind that this definition makes.</summary>
    protected virtual MultiRewardInstance GetNewMultiRewardInstance() => new();

    protected override IRewardInstance? GetSingleRewardInstance()
    {
        // Stays null until something is added, so a draw without any reward counts as a blank to
        // the base class.
        MultiRewardInstance? result = null;
        var weighted = new List<IRandomRewardDefinition>();
        foreach (var definition in RewardDefinitions)
        {
            // A null entry is logged and skipped, so the others are still given.
            if (definition == null)
                Debug.LogError($"[{GetType().Name}] null reward!");
            else if (definition.TryCreateReward(out var reward))
                Add(reward);
            else if (definition is IRandomRewardDefinition { RandomMode: RandomMode.WeightedChance, Probability: > 0 } candidate)
                weighted.Add(candidate);
        }
        // The check is bypassed because ShouldPass is false for the weighted mode.
        if (weighted.Count > 0)
            Add(Pick(weighted).CreateReward(noConditionalCheck: true));
        return result;

        void Add(IRewardInstance reward) => (result ??= GetNewMultiRewardInstance()).AddReward(reward);
    }

    /// <summary>
    /// Needs at least one entry. The probabilities are relative weights and need not add up to 1 or
    /// 100.
    /// </summary>
    private static IRandomRewardDefinition Pick(List<IRandomRewardDefinition> weighted)
    {
        if (weighted.Count == 1)
            return weighted[0];
        var drawn = GlobalRandom.Range(0f, weighted.Sum(definition => definition.Probability));
        var sum = 0f;
        // Takes the first entry at which the running sum reaches the draw: with weights 1 and 3, a
        // draw of 2.5 passes over the sum 1 and stops at 4, the second entry. Sum adds up in
        // double but this in float, so rounding can leave the running sum just short; the last
        // entry then serves.
        return weighted.Find(definition => (sum += definition.Probability) >= drawn) ?? weighted[^1];
    }
}
