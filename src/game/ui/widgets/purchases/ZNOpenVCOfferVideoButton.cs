/*
 * Trades a watched video for the reward of an offer. The button's watched signal runs OnSongHeard,
 * which makes an offer instance if there is none, checks and claims it, opens the claim window
 * with its reward and raises the consumed event. After that it drops the instance and refreshes
 * the display.
 */
using ItemRewards;
using Shop;
using Tavu.Offers;
using Tavu.Purchasing.Display;
using Tavu.Purchasing.Display.Buttons;

namespace Currency;

/// <summary>Gives an offer for a song of the bard, as often as he sings.</summary>
public sealed class ZNOpenVCOfferVideoButton : VCOfferExchangeDisplay, IOfferConsumer
{
    [Authored] private VideoButton Button = null!;
    /// <summary>Unpacks the reward.</summary>
    [Authored] private WindowDefinition ClaimWindowDefinition = null!;

    public event EventHandler<OfferConsumedArgs>? OnOfferConsumedEvent;

    /// <summary>The song itself may hide the button.</summary>
    protected override void WhenCreated()
    {
        base.WhenCreated();
        Button.SignalVideoWatched.AddListener(OnSongHeard);
    }

    private void OnSongHeard()
    {
        if (OfferInstance == null)
            CreateOfferInstance();
        // The claim stands last, so it is tried only after the checks have passed. On failure the
        // instance stays and serves the next video.
        if (OfferInstance is not { } offer || !CanBeFullyClaimed(offer) || !AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(offer, claimAllCondition: true))
            return;
        VevIvaz.WindowManager.OpenWindowOnRoot(ClaimWindowDefinition, offer.RewardInstance);
        OnOfferConsumedEvent?.Invoke(this, new OfferConsumedArgs(ExchangeOfferID));
        if (OfferDefinition == null)
            return;
        // A claimed instance would be refused by CanBeFullyClaimed next time, so it is dropped and
        // the next video starts with another.
        OfferInstance = null;
        UpdateOffer();
    }

    private bool CanBeFullyClaimed(IVirtualCurrencyOfferInstance offer)
    {
        // An empty text means no trouble. IsClaimed is tested first, so the claimer is not asked
        // about a claimed offer.
        var trouble = offer.IsClaimed ? "is already claimed" : AGame.Service<IGlobalRewardClaimer>().CanBeFullyClaimed(offer) ? "" : "cannot be fully claimed";
        if (trouble != "")
            Debug.LogWarning($"[{GetType().Name}] RewardInstance {trouble}!");
        return trouble == "";
    }
}
