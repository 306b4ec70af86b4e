/*
 * Sells the active offer through the purchase manager and holds the offer's timer meanwhile, so
 * that its time does not run down during the payment.
 */
using Shop;
using Tavu.SpecialOffers.Core;

namespace Tavu.SpecialOffers.Impl.Display;

/// <summary>Sells the special offer that is there.</summary>
public sealed class SpecialOfferPurchaseButton : IAPOfferPurchaseButton
{
    [Authored] private SpecialOfferPurchaseReward Reward = null!;

    protected override void StartPurchase(PurchaseManager counter, Action<bool> whenDone)
    {
        var offers = AGame.Service<ASpecialOffersManager>();
        if (offers.GetActiveOffer() is not { } pack)
            return;
        // The timer is paused only if Purchase returns true, and resumed when the result is a
        // failure.
        if (counter.Purchase(pack.OfferID, new Goods(null, pack.RewardInstance), product => Reward.ApplyReward(product.ProductID), isBought =>
            {
                if (!isBought)
                    offers.ResumeTimer();
                whenDone(isBought);
            }))
            offers.PauseTimer();
    }
}
