/*
 * Two buttons for deals of the day: one checks that the deal can still be taken before it asks,
 * the other carries out the exchange and then tells DailyDealsManager that the deal is gone.
 */
using Analytics.AnalyticsEvent;
using Engine.Ui;
using Shop;
using Tavu.Offers;
using Tavu.Rewards.CurrencyRewards;

namespace Currency;

/// <summary>A deal of the day on its card. Who has it already is not asked again.</summary>
public sealed class OpenDailyDealExchangeButton : ZNOpenVCOfferExchangeButton
{
    protected override void Ask()
    {
        // The pattern also fails when there is no offer at all, so that case ends in this warning
        // too.
        if (OfferInstance is not { IsClaimed: false } deal)
            Debug.LogWarning($"[{GetType().Name}] RewardInstance is already claimed!");
        else if (!CanBeFullyClaimed(deal))
            Debug.LogWarning($"[{GetType().Name}] RewardInstance cannot be fully claimed!");
        else
            base.Ask();
    }
}

/// <summary>Sells a deal of the day, once.</summary>
public sealed class ZNConfirmExchangeHotOfferButton : AZNConfirmOfferExchangeButton
{
    /// <summary>What it is good for.</summary>
    [Authored] private Text? InstDescription;

    protected override PurchaseType PurchaseType => PurchaseType.DailyDeal;

    public override bool ShouldClaimAgain() => false;

    public override void ShowRewardInstanceGraphic(IRewardInstance? rewardInstance)
    {
        base.ShowRewardInstanceGraphic(rewardInstance);
        // The description of a currency comes first, then that of the deal, then an empty text.
        // The second step needs OfferInstance to be set.
        InstDescription.OrNull()?.Value = (rewardInstance as ICurrencyRewardInstance)?.CurrencyDefinition?.CurrencyDescription
            ?? AGame.Service<DailyDealsManager>().GetOfferByID(OfferInstance!.OfferID)?.Description ?? "";
    }

    protected override bool HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        if (!base.HandleExchange(offerDefinition, offerInstance))
            return false;
        // Reached only after the exchange went through, so a failed one leaves the manager untold.
        AGame.Service<DailyDealsManager>().TellTaken();
        return true;
    }
}
