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
        var offers = AGame.Service<PremiumUnitShopManager>().GetAllAvailableUnits();
        offersParent.Fill<PremiumUnitOfferDefinition, PremiumUnitItemDisplay>(offers, (guest, offer) => guest.SetOffer(offer));
        // The player has just hired the last one.
        if (offers.Count == 0)
            CloseWindow();
    }
}
