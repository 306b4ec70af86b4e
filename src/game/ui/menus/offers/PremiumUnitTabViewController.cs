using Tavu.SpecialOffers.Core;

namespace Shop.PremiumUnits;

/// <summary>The guest who stands in front of the shop, beside the special offer.</summary>
public sealed class PremiumUnitTabViewController : ShopTabViewItem
{
    [Authored] private PremiumUnitItemDisplay offerDisplay = null!;
    /// <summary>Leads to all of them. Gone while there is only one.</summary>
    [Authored] private SceneObject Others = null!;

    public override bool EvaluateCondition() => AGame.Service<PremiumUnitShopManager>().HasAnyAvailableOffers() || AGame.Service<ASpecialOffersManager>().IsOfferActive;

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
        var guests = AGame.Service<PremiumUnitShopManager>();
        if (!guests.TryGetCurrentOffer(out var offer))
        {
            guests.SetNextPremiumUnit();
            guests.TryGetCurrentOffer(out offer);
        }
        offerDisplay.SceneObject.SetActive(offer != null);
        offerDisplay.SetOffer(offer);
        Others.SetActive(guests.GetAllAvailableUnits().Count > 1);
    }
}
