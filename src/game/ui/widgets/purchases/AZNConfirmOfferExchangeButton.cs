using Analytics;
using Analytics.AnalyticsEvent;
using Tavu.Offers;
using Tavu.Purchasing.Display;
using Tavu.Purchasing.Display.Buttons;
using Tavu.View.BaseEvents;
using UI.Menu;

namespace Currency;

/// <summary>Something that the claim window may offer once more.</summary>
public interface IClaimable
{
    bool ShouldClaimAgain();
}

/// <summary>Sells an offer at once: takes the price, pays everything, and lets the claim window unpack it.</summary>
public abstract class AZNConfirmOfferExchangeButton : VCOfferExchangeButton, IClaimable
{
    /// <summary>The bard adds something in the claim window: where he sings, and what he adds.</summary>
    [Authored] private bool HasBonusForAd;
    [Authored] private string BonusAdLocation = "";
    [Authored] private ClaimRewardParams.BonusClaimForAdType BonusType;

    /// <summary>What statistics call the purchase.</summary>
    protected virtual PurchaseType PurchaseType => PurchaseType.Coins;

    public abstract bool ShouldClaimAgain();

    protected virtual void ClaimWindowCallback(WindowReturnData returnData) { }

    protected override bool HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        // What the button shows may be the next price by the time that this one is paid.
        var price = Price as CurrencyAmountInt;
        if (!base.HandleExchange(offerDefinition, offerInstance))
            return false;
        VevIvaz.Tell(new EventPurchaseCompleted(offerInstance.OfferID, PurchaseType, price, offerInstance.RewardInstance));
        return true;
    }

    protected override void Unpack(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance) =>
        VevIvaz.WindowManager.OpenWindowOnRoot(ClaimWindowDefinition, new ClaimRewardParams(offerDefinition, ShouldClaimAgain(), offerInstance,
            HasBonusForAd ? BonusType : ClaimRewardParams.BonusClaimForAdType.none, HasBonusForAd ? BonusAdLocation : null), ClaimWindowCallback);

    /// <summary>Whoever sells what is missing comes first, then the shop; without both a word rises.</summary>
    protected override void HandleNotEnoughCurrency()
    {
        if (DisplayOfferForShortfall())
            return;
        if (AGame.TryGetService(out ViewExtensions? view) && view.HasShop)
            VevIvaz.Tell(new ShowShopEvent(Price!.CurrencyDefinition));
        else if (AGame.TryGetService(out MessagesManager? messages))
            messages.SpawnHintMessage(messages.TermNotEnough, messages.ColorNegative, Transform.Position, MessageLayerType.WindowLayer);
    }
}
