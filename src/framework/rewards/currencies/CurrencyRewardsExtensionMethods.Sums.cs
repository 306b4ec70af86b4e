using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>Sums stand in the first reward of each currency, which is changed by it: give a copy of what is still to be claimed.</summary>
public static partial class CurrencyRewardsExtensionMethods
{
    /// <summary>Appends one reward for each currency, with all that comes of it. The list is made for the first of them.</summary>
    /// <param name="markAsClaimed">For callers that pay out the sums.</param>
    public static List<ACurrencyRewardInstance>? ExtractAndSumUpCurrencyInstances(this IRewardInstance? reward, bool markAsClaimed, List<ACurrencyRewardInstance>? destination = null)
    {
        if (reward is IMultiRewardInstance multi)
        {
            foreach (var entry in multi.Rewards)
                destination = entry.ExtractAndSumUpCurrencyInstances(markAsClaimed, destination);
            if (markAsClaimed && multi.Rewards.TrueForAll(entry => entry.IsClaimed))
                multi.IsClaimed = true;
        }
        if (reward is not ACurrencyRewardInstance currencyReward)
            return destination;
        if (markAsClaimed)
            currencyReward.IsClaimed = true;
        destination ??= [];
        if (!destination.Exists(earlier => earlier.TrySumUp(currencyReward)))
            destination.Add(currencyReward);
        return destination;
    }

    /// <summary>Adds the second reward into the first if they are of one currency.</summary>
    public static bool TrySumUp(this ICurrencyRewardInstance target, ICurrencyRewardInstance currencyReward)
    {
        if (!EngineObject.Same(target.CurrencyDefinition, currencyReward.CurrencyDefinition))
            return false;
        target.CurrencyAmount = target.CurrencyAmount.Add(currencyReward.CurrencyAmount);
        return true;
    }

    /// <summary>Leaves one reward for each currency in the list, at its first place.</summary>
    public static void SumUpCurrencyRewardInstances(this List<IRewardInstance> rewards)
    {
        for (var i = rewards.Count - 1; i > 0; i--)
            if (rewards[i] is ICurrencyRewardInstance later && rewards.Take(i).OfType<ICurrencyRewardInstance>().Any(earlier => earlier.TrySumUp(later)))
                rewards.RemoveAt(i);
    }

    /// <summary>The single rewards, one for each currency.</summary>
    public static List<IRewardInstance> FlattenAndSimplifyCurrenciesToList(this IRewardInstance? reward)
    {
        var rewards = reward.FlattenRewardInstanceToList();
        rewards.SumUpCurrencyRewardInstances();
        return rewards;
    }

    public static IRewardInstance FlattenAndSimplifyCurrencies(this IRewardInstance? reward) =>
        new MultiRewardInstance(reward.FlattenAndSimplifyCurrenciesToList()).FlattenRewardInstance();

    public static void AddOrSumUpCurrencyReward(this MultiRewardInstance multiReward, ICurrencyAmount amount)
    {
        if (multiReward.TryExtractCurrencyRewardInstance(amount.CurrencyDefinition, out ICurrencyRewardInstance? present))
            present.CurrencyAmount = present.CurrencyAmount.Add(amount);
        else if (amount.ToRewardInstance() is { } added)
            multiReward.AddReward(added);
    }

    /// <summary>Adds the single rewards of another reward; amounts of 0 and below are dropped.</summary>
    public static void SimplifyAndAdd(this MultiRewardInstance multiReward, IRewardInstance? reward)
    {
        foreach (var leaf in reward.FlattenRewardInstanceToList())
            switch (leaf)
            {
                case EmptyRewardInstance or CurrencyIntRewardInstance { Value: <= 0 } or CurrencyDoubleRewardInstance { Value: <= 0 }:
                    break;
                case ICurrencyRewardInstance currencyReward:
                    multiReward.AddOrSumUpCurrencyReward(currencyReward.CurrencyAmount);
                    break;
                default:
                    multiReward.AddReward(leaf);
                    break;
            }
    }

    /// <summary>Whole amounts are rounded, halves to the even neighbour.</summary>
    /// <param name="includeNestedCurrencies">Also those in rewards that are joined within the reward.</param>
    public static void MultiplyCurrencies(this IRewardInstance? reward, float multiplier, bool includeNestedCurrencies)
    {
        if (reward is ACurrencyRewardInstance currencyReward)
            currencyReward.CurrencyAmount = currencyReward.CurrencyAmount.Multiply(multiplier);
        else if (reward is IMultiRewardInstance multi)
            foreach (var entry in multi.Rewards)
                if (includeNestedCurrencies || entry is not IMultiRewardInstance)
                    entry.MultiplyCurrencies(multiplier, includeNestedCurrencies);
    }
}
