namespace Shop;

/// <summary>Sells an offer of a pack that stays for a day or a week.</summary>
public sealed class TimedPackPurchaseButton : IAPOfferPurchaseButton
{
    [Authored] private TimedPackPurchaseResolver Resolver = null!;

    public TimedOfferDefinition? Offer { get; private set; }

    public void SetOffer(TimedOfferDefinition offer)
    {
        Offer = offer;
        SetPurchaseID(offer.OfferID);
    }

    protected override void StartPurchase(PurchaseManager counter, Action<bool> whenDone)
    {
        // At midnight the button may get another one, while the counter is open.
        if (Offer is { } offer)
            counter.Purchase(offer.ProductID, new Goods(offer.RewardDefinition, null), product =>
            {
                Resolver.CurrentPurchasingOffer = offer;
                return Resolver.ApplyReward(product);
            }, whenDone);
    }
}
