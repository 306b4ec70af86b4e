/*
 * Multiplies the cards in a reward: a single card is wrapped with its copies in a new joined
 * reward, while joined rewards get the copies put into their own lists, level by level until the
 * depth is used up.
 */
using Tavu.Rewards;

namespace ItemRewards;

public static class ItemRewardExtensions
{
    /// <summary>Gives each card several times. Joined rewards are changed themselves; claim what is returned.</summary>
    /// <param name="maxDepth">How deep joined rewards are searched; 0 leaves them as they are.</param>
    public static IRewardInstance MultiplyItems(this IRewardInstance rewardInstance, int multiplier, int maxDepth)
    {
        if (multiplier <= 1)
            return rewardInstance;
        if (rewardInstance is IMultiRewardInstance multiReward)
        {
            if (maxDepth > 0)
                MultiplyItemsInternal(multiReward, multiplier, maxDepth - 1);
            return rewardInstance;
        }
        return rewardInstance is ItemRewardInstance ? new MultiRewardInstance([rewardInstance, .. CopiesOf(rewardInstance, multiplier)]) : rewardInstance;
    }

    private static void MultiplyItemsInternal(IMultiRewardInstance multiReward, int multiplier, int maxDepth)
    {
        // Runs backwards because copies go in at i and push up only entries already visited: with
        // multiplier 3, [A, B] becomes [A, B, B, B], then [A, A, A, B, B, B]. Forwards, it would
        // meet the copies again.
        for (var i = multiReward.Rewards.Count - 1; i >= 0; i--)
        {
            var entry = multiReward.Rewards[i];
            if (entry is IMultiRewardInstance nested)
            {
                if (maxDepth > 0)
                    MultiplyItemsInternal(nested, multiplier, maxDepth - 1);
            }
            else if (entry is ItemRewardInstance)
                multiReward.Rewards.InsertRange(i, CopiesOf(entry, multiplier));
        }
    }

    /// <summary>
    /// One copy fewer than the multiplier, as the reward itself stays.
    /// </summary>
    private static IEnumerable<IRewardInstance> CopiesOf(IRewardInstance reward, int multiplier) =>
        Enumerable.Range(1, multiplier - 1).Select(_ => reward.GetCopy(false));
}
