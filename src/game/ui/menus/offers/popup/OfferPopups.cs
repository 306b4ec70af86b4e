using Shop;
using Tavu.SpecialOffers.Core;

namespace UI.Menu;

// One offer that nobody asked for is enough for some days, whichever it was.

/// <summary>Brings a special offer, or reminds of the present one.</summary>
public sealed class SpecialOfferPopup : AWindowPopupTask
{
    protected override bool TryOpenWindow()
    {
        var popups = AGame.Service<SpecialOffersPopupManager>();
        if (popups.LeavesInPeace || AGame.Service<ASpecialOffersManager>().TryStartOrShowOffer() is not { } window)
            return false;
        popups.BeginPeace();
        window.OnClosed += OnWindowClosed;
        return true;
    }
}

/// <summary>Shows something out of the shop.</summary>
public sealed class SpecialOffersPopup : AWindowPopupTask
{
    protected override bool TryOpenWindow()
    {
        var popups = AGame.Service<SpecialOffersPopupManager>();
        if (popups.LeavesInPeace || !popups.IsAllowedToOpenOffer() || !TryOpen(popups.WindowDefinition))
            return false;
        popups.BeginPeace();
        return true;
    }
}
