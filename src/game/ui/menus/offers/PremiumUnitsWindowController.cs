using Tavu.View;
using UI.Menu;

namespace Shop.PremiumUnits;

/// <summary>All guests who can be hired.</summary>
public sealed class PremiumUnitsWindowController : WindowControllerExtended
{
    [Authored] private RowList offersParent = null!;

    protected override void OnShow()
    {
        base.OnShow();
        offersParent.Fill<PremiumUnitOfferDefinition, PremiumUnitItemDisplay>(AGame.Service<PremiumUnitShopManager>().GetAllAvailableUnits(), (guest, offer) => guest.SetOffer(offer));
    }
}
