/*
 * Shows a currency reward definition through up to two currency views and a range view.
 * DisplayRewardDefinition fills these from the definition and then hands over to the base class
 * with the total weight. The second display type differs from its base only in the definitions
 * that it accepts.
 */
using Tavu.Currency;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Shows a currency with the amount that a reward may give of it.</summary>
public sealed class CurrencyRewardDefinitionDisplay : RandomRewardDefinitionDisplay
{
    [Authored] private CurrencyDisplay? CurrencyDisplay;
    /// <summary>A second view of the same amount.</summary>
    [Authored] private CurrencyDisplay? CurrencyValueDisplay;
    [Authored] private DoubleMinMaxDisplay RandomAmountDisplay = new();

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ACurrencyRewardDefinition;

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        // CanDisplay tests for the same type, so a caller that asked it first does not end here.
        // Any other definition leaves the display untouched, the base part included.
        if (rewardDefinition is not ACurrencyRewardDefinition currencyReward)
            return;
        if (CurrencyDisplay.Exists())
            DisplayCurrency(CurrencyDisplay, currencyReward);
        else
            Debug.LogError($"[{GetType().Name}] CurrencyDisplay is null (from preset '{DisplayPreset?.AssetName}')");
        // Runs even if the currency view is missing, so what the base class shows does not depend
        // on it.
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
    }

    private void DisplayCurrency(CurrencyDisplay currencyDisplay, ACurrencyRewardDefinition rewardDefinition)
    {
        // Both views get CompareCurrencyAmount, a single amount that stands for the definition;
        // the real span of a random reward is only in RandomAmountDisplay.
        CurrencyValueDisplay.OrNull()?.SetAmount(rewardDefinition.CompareCurrencyAmount);
        currencyDisplay.SetAmount(rewardDefinition.CompareCurrencyAmount);
        switch (rewardDefinition)
        {
            // Fixed amounts pass one value, random ones pass their two bounds.
            case CurrencyIntRewardDefinition reward:
                RandomAmountDisplay.UpdateDisplay(reward.Value);
                break;
            case CurrencyDoubleRewardDefinition reward:
                RandomAmountDisplay.UpdateDisplay(reward.Value);
                break;
            case RandomCurrencyDoubleRewardDefinition reward:
                RandomAmountDisplay.UpdateDisplay(reward.GetMin(), reward.GetMax());
                break;
            case RandomCurrencyIntRewardDefinition reward:
                RandomAmountDisplay.UpdateDisplay(reward.GetMin(), reward.GetMax());
                break;
            // CanDisplay accepts everything derived from ACurrencyRewardDefinition, so a new kind
            // of it needs its own case above or it ends in this exception.
            default:
                throw new ArgumentOutOfRangeException(nameof(rewardDefinition), rewardDefinition, null);
        }
    }
}

/// <summary>Shows the chance of a reward in one of several currencies.</summary>
public sealed class RandomMultiCurrencyRewDefDisplay : RandomAmountRewardDefinitionDisplay
{
    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is RandomMultiCurrencyRewardDefinition;
}
