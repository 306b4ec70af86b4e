using Analytics.AnalyticsEvent;

namespace Currency;

/// <summary>Sells a deal of a trader, once.</summary>
public sealed class VendorOfferExchangeButton : AZNConfirmOfferExchangeButton
{
    protected override PurchaseType PurchaseType => PurchaseType.Vendor;

    public override bool ShouldClaimAgain() => false;
}
