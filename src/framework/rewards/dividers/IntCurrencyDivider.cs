/*
 * Spreads the whole-number currencies in a reward over a list of places. IntCurrencyDivider
 * collects the parts, adds them up by currency and passes each sum to SingleIntCurrencyDivider,
 * whose base class works out the shares and calls AddShare for each place that gets some.
 * Afterwards the source parts are marked as claimed, and then the joined rewards around them.
 */
using Tavu.Currency;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.RewardDefinitionDivider;

/// <summary>Divides the currencies in a reward. What it has placed counts as claimed: the places give it now.</summary>
public sealed class IntCurrencyDivider : ARewardTypeDivider
{
    [Authored] public SingleIntCurrencyDivider? SingleIntCurrencyDivider;

    public override List<IRewardInstance?>? DivideToInstances(IRewardInstance rewardInstance, int count, List<IRewardInstance?>? destList)
    {
        // Parts that the filter refuses, or that are not CurrencyIntRewardInstance, are neither
        // divided nor claimed here.
        var parts = rewardInstance.CurrencyRewards().OfType<CurrencyIntRewardInstance>().Where(part => SingleIntCurrencyDivider!.ShouldApply(part.CurrencyDefinition));
        // ToList completes the query before the loop starts to change IsClaimed on the parts.
        foreach (var currency in parts.GroupBy(part => part.CurrencyDefinition).ToList())
        {
            // One sum keeps the distribution even: 3 and 4 of a currency over 5 places are split
            // as 7, more than the places, and not as two separate shortages.
            var sum = new CurrencyIntRewardInstance(currency.Key, currency.Sum(part => part.Value));
            destList = SingleIntCurrencyDivider!.DivideToInstances(sum, count, destList);
            foreach (var part in currency)
                part.IsClaimed = true;
        }
        MarkClaimed(rewardInstance);
        return destList;
    }

    /// <summary>Joined rewards whose entries are all claimed are so too.</summary>
    private static void MarkClaimed(IRewardInstance rewardInstance)
    {
        // An empty joined reward is left out, because TrueForAll is true for an empty list and
        // would claim it.
        if (rewardInstance is not IMultiRewardInstance { Rewards.Count: > 0 } multi)
            return;
        // Inner rewards go first, since the next line reads the state that this sets on them. The
        // |= keeps an earlier claim.
        multi.Rewards.ForEach(MarkClaimed);
        multi.IsClaimed |= multi.Rewards.TrueForAll(entry => entry.IsClaimed);
    }
}

/// <summary>Divides an amount of one currency.</summary>
public sealed class SingleIntCurrencyDivider : ARewardTypeDivider<CurrencyIntRewardInstance>
{
    public enum CurrencyFilterMode { NoFilter, Whitelist, Blacklist }

    [Authored] public CurrencyFilterMode FilterMode;
    [Authored] public List<ABaseCurrencyDefinition> Currencies = [];

    public bool ShouldApply(ABaseCurrencyDefinition? currencyDefinition)
    {
        var isListed = Currencies.Exists(currency => EngineObject.Same(currency, currencyDefinition));
        return FilterMode switch
        {
            CurrencyFilterMode.Whitelist => isListed,
            CurrencyFilterMode.Blacklist => !isListed,
            _ => true,
        };
    }

    /// <summary>
    /// With 0 the base class returns the list untouched, so a filtered currency takes no place.
    /// </summary>
    protected override int GetAvailableAmount(CurrencyIntRewardInstance reward) => ShouldApply(reward.CurrencyDefinition) ? reward.Value : 0;

    protected override void AddShare(List<IRewardInstance?> destList, int index, CurrencyIntRewardInstance reward, int amount)
    {
        var share = new CurrencyIntRewardInstance(reward.CurrencyDefinition, amount);
        // Tries to raise an amount of the same currency that is in the place already. If there is
        // none, or it cannot be summed, the share is added beside what is there.
        if (destList[index].ExtractCurrencyRewardInstance(reward.CurrencyDefinition) is not { } present || !present.TrySumUp(share))
            AddRewardAtIndex(destList, index, share);
    }
}
