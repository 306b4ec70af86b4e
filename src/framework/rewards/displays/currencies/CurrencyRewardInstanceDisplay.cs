/*
 * Passes the currency of a reward to one view and its amount to another, each of which may be
 * missing. CanDisplay and DisplayRewardInstance test for the same interface, so a reward that was
 * accepted is also shown.
 */
using Tavu.Currency;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Shows an amount of a currency that a player gets.</summary>
public sealed class CurrencyRewardInstanceDisplay : ABaseRewardInstanceDisplay
{
    [Authored] private CurrencyDefinitionDisplay? CurrencyDefinitionDisplay;
    [Authored] private CurrencyDisplay? CurrencyDisplay;

    public override bool CanDisplay(IRewardInstance? rewardInstance) => rewardInstance is ICurrencyRewardInstance;

    public override void DisplayRewardInstance(IRewardInstance rewardInstance)
    {
        if (rewardInstance is not ICurrencyRewardInstance currencyReward)
            return;
        // This view needs just the kind of currency, not how much of it there is.
        if (CurrencyDefinitionDisplay.Exists())
            CurrencyDefinitionDisplay.CurrencyDefinition = currencyReward.CurrencyAmount.CurrencyDefinition;
        CurrencyDisplay.OrNull()?.SetAmount(currencyReward.CurrencyAmount);
    }
}
