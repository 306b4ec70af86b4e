/*
 * Fills the display of one guest with texts, reward and purchase ID. It is used both for the
 * single guest on the shop tab and for the rows of the window with all guests.
 */
using Engine.Ui;
using Tavu.Rewards;

namespace Shop.PremiumUnits;

/// <summary>Shows a guest, and hires him.</summary>
public sealed class PremiumUnitItemDisplay : ParentViewBehaviour
{
    [Authored] private Text? offerTitle;
    [Authored] private Text? offerDescription;
    [Authored] private ARewardDefinitionDisplayController rewardDisplay = null!;
    [Authored] private IAPOfferPurchaseButton purchaseButton = null!;

    /// <summary>Null changes nothing.</summary>
    public void SetOffer(PremiumUnitOfferDefinition? offer)
    {
        if (offer == null)
            return;
        offerTitle.OrNull()?.Value = offer.OfferNameLocalized;
        offerDescription.OrNull()?.Value = offer.OfferDescriptionLocalized;
        // What the previous offer displayed is cleaned away before the next reward is set.
        rewardDisplay.CleanDisplay();
        rewardDisplay.SetRewardDefinition(offer.RewardDefinition);
        purchaseButton.SetPurchaseID(offer.OfferID);
    }
}
