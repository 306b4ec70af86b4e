/*
 * Holds the saved data of one offer and hands out its reward. The counts and times of purchases
 * are not kept here but asked of ASpecialOffersManager by OfferID. GrantContent needs
 * RewardInstance to be set first, claims it through IGlobalCurrencyClaimer and then has the
 * manager show what was claimed.
 */
using Engine.Ui;
using Newtonsoft.Json;
using Tavu.Rewards;
using Tavu.SpecialOffers.Core;
using Tavu.Timer;

namespace Tavu.SpecialOffers.Impl;

[JsonTypeName("SpecOffPack"), JsonObject(MemberSerialization.OptIn)]
public sealed class SpecialOfferRewardPack : ISpecialOfferRewardPack
{
    /// <summary>A purchase counts as over only then.</summary>
    private static readonly TimeSpan TimeOfPurchase = TimeSpan.FromSeconds(90);

    /// <summary>
    /// These fields have no JSON name of their own, so renaming one loses its saved value.
    /// </summary>
    [JsonProperty] private string _offerID = "";
    [JsonProperty] private LocalizedString _offerName;
    [JsonProperty] private double _hourDuration = 1;
    [JsonProperty] private int _percentDiscount = 75;

    private static ASpecialOffersManager Offers => AGame.Service<ASpecialOffersManager>();

    public SpecialOfferRewardPack() { }

    public SpecialOfferRewardPack(string offerID, LocalizedString offerName, double hourDuration, int percentDiscount) =>
        (_offerID, _offerName, _hourDuration, _percentDiscount) = (offerID, offerName, hourDuration, percentDiscount);

    public string OfferID => _offerID;
    public LocalizedString OfferName => _offerName;
    public double HourDuration => _hourDuration;
    public int PercentDiscount => _percentDiscount;
    [JsonProperty("_rewardInstance")] public IRewardInstance? RewardInstance { get; set; }

    /// <summary>Without the purchase that is being granted right now.</summary>
    public int GetNumTimesBought()
    {
        var count = Offers.GetNumTimesSpecialOfferBought(OfferID);
        // With 3 purchases, the last 20 seconds ago, the answer is 2; from 90 seconds on it is 3.
        var isGranting = Offers.TryGetSpecialOfferLastBoughtTime(OfferID, out var bought) && AGame.Service<ITimerManager>().GetCurrentLocalDateTime() - bought < TimeOfPurchase;
        return isGranting && count > 0 ? count - 1 : count;
    }

    public bool GrantContent()
    {
        if (!AGame.TryGetService<ICurrencyManager>(out _))
            return Refuse("Cannot find Currency manager service");
        if (!AGame.TryGetService(out IGlobalCurrencyClaimer? claimer))
            return Refuse("Cannot find IGlobalCurrencyClaimer service");
        // The whole reward must be claimable before the claim is tried, and the window opens only
        // after it succeeded. Each refusal is logged and returns false.
        if (RewardInstance == null || !claimer.CanBeFullyClaimed(RewardInstance) || !claimer.TryClaimSilently(RewardInstance, claimAllCondition: true, out _))
            return Refuse("Unable to claim entire reward");
        Offers.ShowClaimRewardWindow(RewardInstance);
        return true;
    }

    private bool Refuse(string why)
    {
        Debug.LogError($"[{GetType().Name}] {why}");
        return false;
    }
}
