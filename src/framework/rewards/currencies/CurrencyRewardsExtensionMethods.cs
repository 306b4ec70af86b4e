using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>Makes currency rewards, and finds, adds up and multiplies those inside any reward.</summary>
public static class CurrencyRewardsExtensionMethods
{
    public static CurrencyIntRewardInstance ToRewardInstance(this CurrencyAmount<int> amount) => new(amount);
    public static CurrencyDoubleRewardInstance ToRewardInstance(this CurrencyAmount<double> amount) => new(amount);

    /// <summary>Null for no amount.</summary>
    public static ACurrencyRewardInstance? ToRewardInstance(this ICurrencyAmount? amount) => amount switch
    {
        CurrencyAmount<int> whole => new CurrencyIntRewardInstance(whole),
        CurrencyAmount<double> real => new CurrencyDoubleRewardInstance(real),
        _ => null,
    };

    public static IRewardInstance ToRewardInstance(this ICurrencyRewardDefinition definition) => definition.CreateReward();

    /// <summary>Null without definitions. What luck did not give is an empty reward among the others.</summary>
    public static IRewardInstance? ToRewardInstance(this IReadOnlyList<ICurrencyRewardDefinition>? definitions) =>
        definitions is [var only] ? only.CreateReward() : definitions.ToRewardInstanceAppend(null);

    /// <summary>Appends to the reward, or makes one. Null without definitions.</summary>
    public static MultiRewardInstance? ToRewardInstanceAppend(this IReadOnlyList<ICurrencyRewardDefinition>? definitions, MultiRewardInstance? multiReward)
    {
        if (definitions is not { Count: > 0 })
            return null;
        multiReward ??= new MultiRewardInstance();
        foreach (var definition in definitions)
            multiReward.AddReward(definition.CreateReward());
        return multiReward;
    }

    /// <summary>Null for no currency.</summary>
    public static ACurrencyRewardInstance? CreateCurrencyRewardInstance(ABaseCurrencyDefinition? currencyDefinition, long amount) => currencyDefinition switch
    {
        ACurrencyDefinition<int> => new CurrencyIntRewardInstance(currencyDefinition, (int)amount),
        ACurrencyDefinition<double> => new CurrencyDoubleRewardInstance(currencyDefinition, amount),
        _ => null,
    };

    /// <summary>Lets the screen catch up with all that was claimed silently: the amounts fly in from a place in the world.</summary>
    public static void AnimateClaimedCurrencies(this IRewardInstance? reward, Vector3 fromPosition)
    {
        foreach (var currencyReward in reward.FlattenRewardInstanceToList().OfType<ICurrencyRewardInstance>())
            if (currencyReward.IsClaimed)
                currencyReward.UpdateCurrencyDisplayValue?.Animate(fromPosition, 0);
    }

    // Searches enter joined rewards, but not offers and other holders.

    /// <summary>Appends the currency of each reward, also twice. The list is made for the first of them.</summary>
    public static List<ABaseCurrencyDefinition>? ExtractCurrencyDefinitions(this IRewardInstance? reward, List<ABaseCurrencyDefinition>? destination = null)
    {
        foreach (var found in reward.CurrencyRewards())
            if (found.CurrencyDefinition is { } currency)
                (destination ??= []).Add(currency);
        return destination;
    }

    /// <summary>Appends the rewards of the currencies. The list is made for the first of them.</summary>
    public static List<ACurrencyRewardInstance>? ExtractSpecificCurrencyRewards(this IRewardInstance? reward, IReadOnlyList<ABaseCurrencyDefinition> currencies, List<ACurrencyRewardInstance>? destination = null)
    {
        foreach (var found in reward.CurrencyRewards())
            foreach (var currency in currencies)
                if (EngineObject.Same(found.CurrencyDefinition, currency))
                    (destination ??= []).Add(found);
        return destination;
    }

    public static ACurrencyRewardInstance? ExtractCurrencyRewardInstance(this IRewardInstance? reward, ABaseCurrencyDefinition? currencyDefinition) =>
        reward.CurrencyRewards().FirstOrDefault(found => EngineObject.Same(found.CurrencyDefinition, currencyDefinition));

    public static bool TryExtractCurrencyRewardInstance(this IRewardInstance? reward, ABaseCurrencyDefinition? currencyDefinition, [NotNullWhen(true)] out ICurrencyRewardInstance? currencyReward) =>
        (currencyReward = reward.Leaves().OfType<ICurrencyRewardInstance>().FirstOrDefault(found => EngineObject.Same(found.CurrencyDefinition, currencyDefinition))) != null;

    public static bool TryExtractCurrencyRewardInstance(this IRewardInstance? reward, ACurrencyDefinition<int> currencyDefinition, [NotNullWhen(true)] out CurrencyIntRewardInstance? currencyReward) =>
        (currencyReward = reward.ExtractCurrencyRewardInstance(currencyDefinition) as CurrencyIntRewardInstance) != null;

    internal static IEnumerable<ACurrencyRewardInstance> CurrencyRewards(this IRewardInstance? reward) =>
        reward.Leaves().OfType<ACurrencyRewardInstance>();

    private static IEnumerable<IRewardInstance> Leaves(this IRewardInstance? reward) => reward switch
    {
        null => [],
        IMultiRewardInstance multi => multi.Rewards.SelectMany(Leaves),
        _ => [reward],
    };

    // Sums stand in the first reward of each currency, which is changed by it: give a copy of what is still to be claimed.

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
