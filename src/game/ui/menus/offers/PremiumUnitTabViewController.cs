/*
 * Keeps one current guest on show in the shop and moves on to another when there is none. The
 * offer is looked up at each showing and after each purchase, and a purchase also makes the shop
 * check again which tabs are visible.
 */
using Tavu.SpecialOffers.Core;

namespace Shop.PremiumUnits;

/// <summary>The guest who stands in front of the shop, beside the special offer.</summary>
public sealed class PremiumUnitTabViewController : ShopTabViewItem
{
    [Authored] private PremiumUnitItemDisplay offerDisplay = null!;
    /// <summary>Leads to all of them. Gone while there is only one.</summary>
    [Authored] private SceneObject Others = null!;

    private static PremiumUnitShopManager Guests => AGame.Service<PremiumUnitShopManager>();

    /// <summary>
    /// An active special offer keeps the tab even when no guest is left.
    /// </summary>
    public override bool EvaluateCondition() => Guests.HasAnyAvailableOffers() || AGame.Service<ASpecialOffersManager>().IsOfferActive;

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<PurchaseManager>().Purchased.AddListener(OnPurchased);
        UpdateOffer();
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out PurchaseManager? counter))
            counter.Purchased.RemoveListener(OnPurchased);
        base.OnHide();
    }

    private void OnPurchased(PurchasedProduct product)
    {
        UpdateOffer();
        GetAbove<ShopTabsViewController>()?.UpdateVisibleTabs();
    }

    private void UpdateOffer()
    {
        // If the second try also finds nothing, offer is null: the display is hidden and SetOffer
        // returns at once.
        if (!Guests.TryGetCurrentOffer(out var offer))
        {
            Guests.SetNextPremiumUnit();
            Guests.TryGetCurrentOffer(out offer);
        }
        offerDisplay.SceneObject.SetActive(offer != null);
        offerDisplay.SetOffer(offer);
        Others.SetActive(Guests.GetAllAvailableUnits().Count > 1);
    }
}
