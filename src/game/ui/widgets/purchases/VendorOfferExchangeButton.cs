using Analytics.AnalyticsEvent;
using Tavu.Offers;
using Tavu.StateControls.Toggle;

namespace Currency;

/// <summary>Sells a deal of a trader, once.</summary>
public sealed class VendorOfferExchangeButton : AZNConfirmOfferExchangeButton
{
    /// <summary>On once the player has it.</summary>
    [Authored] private AToggleableBehaviour? ClaimedToggle;

    protected override PurchaseType PurchaseType => PurchaseType.Vendor;

    public override bool ShouldClaimAgain() => false;

    public override void UpdateOffer()
    {
        base.UpdateOffer();
        ShowClaimed();
    }

    protected override void HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        base.HandleExchange(offerDefinition, offerInstance);
        ShowClaimed();
    }

    private void ShowClaimed()
    {
        if (ClaimedToggle.Exists())
            ClaimedToggle.State = OfferInstance is { IsClaimed: true };
    }
}
