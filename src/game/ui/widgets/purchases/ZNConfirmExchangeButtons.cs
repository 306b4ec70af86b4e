/*
 * Fills the face of a confirm button with what is about to be sold, with one class for chests and
 * one for currencies. Both override the reward hooks of the base, narrow the given reward by a
 * type test and write name, picture and description; a reward that does not fit is logged and
 * leaves these fields as they were. The offer's own picture and description win over those of the
 * chest or the currency. OfferDefinition is read at that moment, so it has to be set before a
 * reward is shown.
 */
using Analytics.AnalyticsEvent;
using ChestRewards;
using Engine.Ui;
using Offers;
using Shop;
using Tavu.Rewards.CurrencyRewards;

namespace Currency;

/// <summary>Sells a chest of the shop: its name, its picture and what it can hold.</summary>
public sealed class ZNConfirmExchangeChestButton : AZNConfirmOfferExchangeButton
{
    [Authored] private Text? DefName;
    [Authored] private Image? DefIcon;
    [Authored] private Text? DefDescription;
    /// <summary>For chests whose offer says nothing: "{[PARAM1]}" is the number of cards, "{[PARAM2]}" their rarities.</summary>
    [Authored, Term] private string DescriptionTerm = "";

    protected override PurchaseType PurchaseType => PurchaseType.Chest;

    public override bool ShouldClaimAgain() => true;

    /// <summary>
    /// Any other kind of reward becomes null in the cast and ends in the error branch of Show.
    /// </summary>
    public override void ShowRewardDefinitionGraphic(IRewardDefinition? rewardDefinition) => Show((rewardDefinition as ChestRewardDefinition)?.ChestDefinition);

    /// <summary>What is inside stays a secret, also when it is drawn.</summary>
    public override void ShowRewardInstanceGraphic(IRewardInstance? rewardInstance) => Show((rewardInstance as ChestRewardInstance)?.ChestDefinition as ChestDefinition);

    private void Show(ChestDefinition? chest)
    {
        if (chest == null)
        {
            Debug.LogError($"[{GetType().Name}]: Reward not found", this);
            return;
        }
        // The base gets the drop definition, not the chest reward. Without "base." the call would
        // land in the override above and come back to Show.
        base.ShowRewardDefinitionGraphic(chest.ChestDropDefinition);
        var offer = OfferDefinition as OrbitanneVCOfferDefinition;
        DefName.OrNull()?.Value = chest.ChestNameLocalized;
        DefIcon.OrNull()?.Sprite = offer?.OfferSprite ?? chest.ChestSpriteClosed;
        // A missing offer and an offer with a null or empty term both lead to the button's own
        // DescriptionTerm.
        DefDescription.OrNull()?.Value = chest.Describe(string.IsNullOrEmpty(offer?.DescriptionTerm) ? DescriptionTerm : offer.DescriptionTerm);
    }
}

/// <summary>Sells an amount of a currency.</summary>
public sealed class ZNConfirmExchangeCurrencyButton : AZNConfirmOfferExchangeButton
{
    [Authored] private Text? DefName;
    [Authored] private Image? DefIcon;
    [Authored] private Text? DefDescription;
    /// <summary>The picture of the currency for offers without one.</summary>
    [Authored] private CurrencySpriteID? _currencySpriteID;
    [Authored] private CurrencyDisplay? AmountDisplay;

    public override bool ShouldClaimAgain() => false;

    public override void ShowRewardDefinitionGraphic(IRewardDefinition? rewardDefinition)
    {
        base.ShowRewardDefinitionGraphic(rewardDefinition);
        // The reward is made only to read its currency and amount. When none can be made, the
        // fields keep their old content and nothing is logged.
        if (rewardDefinition?.TryCreateReward(out var reward) == true)
            Show(reward);
    }

    public override void ShowRewardInstanceGraphic(IRewardInstance? rewardInstance)
    {
        base.ShowRewardInstanceGraphic(rewardInstance);
        Show(rewardInstance);
    }

    private void Show(IRewardInstance? reward)
    {
        // Refuses null, other kinds of reward, and a currency reward whose CurrencyDefinition is
        // null.
        if (reward is not CurrencyIntRewardInstance { CurrencyDefinition: { } currency } given)
        {
            Debug.LogError($"[{GetType().Name}]: Bad Reward Type", this);
            return;
        }
        var offer = OfferDefinition as OrbitanneVCOfferDefinition;
        DefName.OrNull()?.Value = currency.CurrencyTitle;
        // Tries the offer's sprite, then the currency's sprite for the authored ID; when both are
        // missing, null clears the picture.
        DefIcon.OrNull()?.Sprite = offer?.OfferSprite ?? (currency.TryGetSprite(_currencySpriteID, out var sprite) ? sprite : null);
        DefDescription.OrNull()?.Value = string.IsNullOrEmpty(offer?.DescriptionTerm) ? currency.CurrencyDescription : offer.GetTranslatedDescription();
        AmountDisplay.OrNull()?.SetAmount(given.CurrencyAmount);
    }
}
