/*
 * Puts the currency amounts of a reward into the entries of RewardDisplays, one place for each
 * amount. SetRewardInstance sets the shared CurrencyDisplayIndex to 0, lets the base class walk
 * the reward, then hides the places from that index on. For a multi reward the base walk calls
 * TryDisplayReward again on each entry, so nested rewards go on counting where the last one
 * stopped. That order must stay: reset, fill, hide.
 */
using Tavu.Currency;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;
using Tavu.StateControls.Toggle;

namespace Tavu.Rewards;

/// <summary>Fills a row of places with the currencies of a reward and hides the places that are left.</summary>
public class CurrencyRIDisplayController : AListRewardInstanceDisplayController
{
    /// <summary>
    /// Places are filled in array order, so this order decides which one stays empty when there are
    /// few currencies.
    /// </summary>
    [Authored] public CurrencyRewardInstanceDisplays[] RewardDisplays = [];

    /// <summary>The next free place.</summary>
    protected int CurrencyDisplayIndex;

    public override void SetRewardInstance(IRewardInstance? rewardInstance)
    {
        SceneObject.SetActive(true);
        CurrencyDisplayIndex = 0;
        base.SetRewardInstance(rewardInstance);
        HideAdditionalRewards();
    }

    public override void Hide() => SceneObject.SetActive(false);
    /// <summary>
    /// Nothing is made at run time, so there is nothing to remove; the next SetRewardInstance fills
    /// or hides the places again.
    /// </summary>
    public override void CleanDisplay() { }

    public override bool TryDisplayReward(IRewardInstance? rewardInstance)
    {
        if (rewardInstance is not ICurrencyRewardInstance currencyReward)
            return base.TryDisplayReward(rewardInstance);
        // With two places and three currencies the third call fails: the first two stay shown, a
        // warning is logged, and the whole reward counts as not fully displayed.
        if (DisplayCurrencyReward(currencyReward.CurrencyAmount))
            return true;
        Debug.LogWarning($"[{GetType().Name}] DisplayReward - unable to display reward on index 0 type {rewardInstance.GetType().Name}");
        return false;
    }

    /// <summary>False when no place is left.</summary>
    protected virtual bool DisplayCurrencyReward(ICurrencyAmount amount)
    {
        if (CurrencyDisplayIndex >= RewardDisplays.Length)
            return false;
        RewardDisplays[CurrencyDisplayIndex++].Show(amount);
        return true;
    }

    protected void HideAdditionalRewards()
    {
        CurrencyDisplayIndex = Math.Max(0, CurrencyDisplayIndex);
        // With four places and an index of 1, the places 1 to 3 are hidden; when the row is full,
        // none is.
        foreach (var display in RewardDisplays.Skip(CurrencyDisplayIndex))
            display.SetVisibility(false);
    }

    /// <summary>One place. What it lacks is left out.</summary>
    public struct CurrencyRewardInstanceDisplays
    {
        [Authored] public Transform? RootTransform;
        [Authored] public CurrencyDisplay? CurrencyDisplay;
        [Authored] public CurrencyDisplay? CurrencyDefinitionDisplay;
        [Authored] public CurrencyDisplay? CurrencyValueDisplay;
        [Authored] public AToggleableBehaviour? VisibilityToggle;

        internal readonly void Show(ICurrencyAmount amount)
        {
            CurrencyDisplay.OrNull()?.SetAmount(amount);
            CurrencyDefinitionDisplay.OrNull()?.SetAmount(amount);
            CurrencyValueDisplay.OrNull()?.SetAmount(amount);
            SetVisibility(true);
            // Behind the places that were filled before it.
            RootTransform.OrNull()?.MoveLast();
        }

        internal readonly void SetVisibility(bool isVisible)
        {
            // A place without a toggle keeps the visibility that it has.
            if (VisibilityToggle.Exists())
                VisibilityToggle.State = isVisible;
        }
    }
}
