using Analytics;
using Analytics.AnalyticsEvent;
using Tavu.Currency;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using Tavu.StateControls.Toggle;
using Tavu.View.BaseEvents;
using UI.Menu;

namespace Currency;

/// <summary>Sells a deal of a trader, once.</summary>
public sealed class VendorOfferExchangeButton : VCOfferExchangeButton
{
    /// <summary>On once the player has it.</summary>
    [Authored] private AToggleableBehaviour? ClaimedToggle;

    public override void UpdateOffer()
    {
        base.UpdateOffer();
        ShowClaimed();
    }

    protected override void HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        base.HandleExchange(offerDefinition, offerInstance);
        ShowClaimed();
        VevIvaz.Tell(new EventPurchaseCompleted(offerInstance.OfferID, PurchaseType.Vendor, Price as CurrencyAmountInt, offerInstance.RewardInstance));
    }

    protected override void HandleNotEnoughCurrency()
    {
        if (AGame.TryGetService(out IOfferManager? offers) && offers.DisplayOffer([Price!]))
            return;
        if (AGame.TryGetService(out ViewExtensions? view) && view.HasShop)
            VevIvaz.Tell(new ShowShopEvent(Price!.CurrencyDefinition));
        else if (AGame.TryGetService(out MessagesManager? messages))
            messages.SpawnHintMessage(messages.TermNotEnough, messages.ColorNegative, Transform.Position, MessageLayerType.WindowLayer);
    }

    private void ShowClaimed()
    {
        if (ClaimedToggle.Exists())
            ClaimedToggle.State = OfferInstance is { IsClaimed: true };
    }
}
