/*
 * Fills one row with a chapter pack: its texts, its rewards and the toggle for winter.
 * ChapterPackTabViewController calls SetOffer for each row it fills, and the purchase button is
 * given only the offer's ID.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;
using UI.Menu;

namespace Shop.ChapterPacks.UI;

/// <summary>Shows the provisions for an isle, and sells them.</summary>
public sealed class ChapterPackItemDisplay : ParentViewBehaviour
{
    [Authored] private Text offerTitle = null!;
    [Authored] private Text? offerDescription;
    [Authored] private RewardAmounts rewardDisplay = null!;
    /// <summary>On for an isle in winter.</summary>
    [Authored] private AToggleableBehaviour? toggleHardPack;
    [Authored] private IAPOfferPurchaseButton purchaseButton = null!;

    public void SetOffer(ChapterPackOfferDefinition offer)
    {
        // An offer without a World compares null with Hard, which is false, so the toggle goes
        // off.
        toggleHardPack.OrNull()?.State = offer.World?.WorldModeDiff == WorldModeDiffType.Hard;
        offerTitle.Value = offer.OfferNameLocalized;
        offerDescription.OrNull()?.Value = offer.OfferDescriptionLocalized;
        rewardDisplay.Show(offer.RewardDefinition);
        purchaseButton.SetPurchaseID(offer.OfferID);
    }
}
