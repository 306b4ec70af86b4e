/*
 * Puts a SpecialOfferDisplay into a window that closes by itself. Prepare hands over the pack;
 * later either the display's ResultSignal or the expiry of the offer timer closes the window. The
 * timer belongs to the manager and not to the window, so its listener is held only from OnShow to
 * OnHide.
 */
using Tavu.SpecialOffers.Core;
using Tavu.Timer;
using UI.Menu;

namespace Tavu.SpecialOffers.Impl.Display;

/// <summary>Shows the special offer until it is bought or its time is over.</summary>
public sealed class SpecialOfferWindowController : WindowControllerExtended<ISpecialOfferRewardPack>
{
    [Authored] private SpecialOfferDisplay Offer = null!;

    protected override void Prepare(ISpecialOfferRewardPack pack) => Offer.SetOffer(pack);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Offer.ResultSignal.AddListener(_ => CloseWindow());
    }

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<ASpecialOffersManager>().SpecialOfferTimer.SignalOnTimerStateChange.AddListener(OnOfferTimerChanged);
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out ASpecialOffersManager? offers))
            offers.SpecialOfferTimer.SignalOnTimerStateChange.RemoveListener(OnOfferTimerChanged);
        base.OnHide();
    }

    private void OnOfferTimerChanged(TimerState state)
    {
        // Paused must not close the window, since a purchase made in it pauses the timer.
        if (state == TimerState.Expired)
            CloseWindow();
    }
}
