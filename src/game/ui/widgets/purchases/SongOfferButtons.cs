using Analytics;
using Analytics.Events;
using Shop;
using Tavu.Offers;

namespace Currency;

/// <summary>Gives an offer for a song of the bard, once.</summary>
public abstract class ASongOfferExchangeButton : AZNConfirmOfferExchangeButton
{
    [Authored] private VideoButton AdvertisingButton = null!;

    /// <summary>What statistics call it.</summary>
    protected abstract RewardType RewardType { get; }

    public override bool ShouldClaimAgain() => false;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AdvertisingButton.SignalVideoWatched.AddListener(ClaimReward);
    }

    /// <summary>It costs no currency, but without the song there is nothing.</summary>
    protected override void HandleHasEnoughCurrency() { }

    protected virtual void OnClaimed() { }

    private void ClaimReward()
    {
        // What is sold again and again is drawn for each song.
        var offer = OfferInstance ?? OfferDefinition?.CreateOfferInstance() as IVirtualCurrencyOfferInstance;
        if (offer is not { IsClaimed: false } || !CanBeFullyClaimed(offer) || !Claim(offer))
            return;
        if (HasClaimWindow)
            Unpack(null, offer);
        UpdateOffer();
        OnClaimed();
        VevIvaz.Tell(new EventRewardCollected(RewardType, offer.RewardInstance, offer.OfferID));
    }
}

/// <summary>A gift of the bard in the shop.</summary>
public sealed class ZNConfirmExchangeAdvertisingDealButton : ASongOfferExchangeButton
{
    protected override RewardType RewardType => RewardType.ShopChestReward;

    protected override void OnClaimed() => AGame.Service<AdvertisingCornerManager>().TellTaken();
}

/// <summary>A deal of a trader.</summary>
public sealed class VendorAdOfferExchangeButton : ASongOfferExchangeButton
{
    protected override RewardType RewardType => RewardType.VendorReward;

    protected override void OnClaimed() => OnOfferConsumed();
}
