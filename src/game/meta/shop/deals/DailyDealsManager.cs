/*
 * Offers one gift and five priced deals, drawn from two generators that SetupGenerators looks up
 * and the draw methods then take as not null. LoadSavedOffers and SaveCurrentOffers carry the
 * current deals between the save data and the lists of the base class; the gift is saved as a
 * single value, the priced deals as a list. Remote config may replace the gem ranges, the refresh
 * price and the count of ad refreshes, each without the others.
 */
using Engine.Hosting;
using Tavu.Offers;

namespace Shop;

/// <summary>The deals of the day: one is a gift, the others cost gold or gems.</summary>
public sealed class DailyDealsManager : AShopDealsManager<DailyDealsManager>
{
    private const string RemoteDailyDealsID = "daily_deals_config", GemOffersRegularRangeID = "GemOffersRegularRange", GemOffersSpenderRangeID = "GemOffersSpenderRange",
        RefreshPriceID = "RefreshPrice", DailyAdRefreshCountID = "DailyAdRefreshCount";

    private CurrencyDealsOfferGenerator? _currencyOfferGenerator;
    private FreeDealsOfferGenerator? _freeOfferGenerator;

    /// <summary>
    /// TrueForAll is true for an empty list, so without the count no gift at all would pass for an
    /// available one.
    /// </summary>
    public bool IsAvailableFreeDeal => CurrentFreeOffers.Count > 0 && CurrentFreeOffers.TrueForAll(offer => !offer.IsClaimed);
    public override int AdRefreshCountLeft { get => SaveData.ApplicationData.DailyDealsAdRefreshLeft; set => SaveData.ApplicationData.DailyDealsAdRefreshLeft = value; }

    protected override int FreeOfferCount => 1;
    protected override int CurrencyOfferCount => 5;

    /// <summary>Also one that is not on offer today.</summary>
    public AShopDealsDefinition? GetOfferByID(string id) => _currencyOfferGenerator?.GetDealsOffer(id) ?? _freeOfferGenerator?.GetDealsOffer(id);

    protected override void TakeOverRemoteValues() => RemoteConfigFetcher.GetValue(RemoteDailyDealsID, config => Guard.Call(TakeOver, config));

    protected override bool SetupGenerators(IOfferManager offers)
    {
        _currencyOfferGenerator = offers.GetOfferGenerator<CurrencyDailyDealsOfferGenerator>();
        _freeOfferGenerator = offers.GetOfferGenerator<FreeDailyDealsOfferGenerator>();
        // Both lookups have run by now, so one missing generator does not keep the other from
        // being stored. GetOfferByID copes with either being null.
        return _currencyOfferGenerator != null && _freeOfferGenerator != null;
    }

    protected override void LoadSavedOffers()
    {
        // Without a saved gift the list stays as it is; it is not emptied.
        if (SaveData.ApplicationData.CurrentFreeDailyDeal is { } gift)
            CurrentFreeOffers = [gift];
        CurrentCurrencyOffers = SaveData.ApplicationData.CurrentCurrencyDailyDeals;
    }

    protected override void SaveCurrentOffers()
    {
        // An empty list saves null, which LoadSavedOffers reads as no gift.
        SaveData.ApplicationData.CurrentFreeDailyDeal = CurrentFreeOffers.FirstOrDefault();
        SaveData.ApplicationData.CurrentCurrencyDailyDeals = CurrentCurrencyOffers;
    }

    protected override void DrawOffers()
    {
        ResolveFreeOffers(_freeOfferGenerator!);
        DrawOtherOffers();
    }

    /// <summary>
    /// Leaves the gift alone, so a claimed one is not drawn anew along with the priced deals.
    /// </summary>
    protected override void DrawOtherOffers() => ResolveCurrencyOffers(_currencyOfferGenerator!);

    private void TakeOver(RemoteConfigValue config)
    {
        if (config.TryGetChildValue(GemOffersRegularRangeID, out var regular))
            _gemOffersRegularRange = regular.Vector2Value;
        if (config.TryGetChildValue(GemOffersSpenderRangeID, out var spender))
            _gemOffersSpenderRange = spender.Vector2Value;
        // A price that is missing, unreadable or below 0 keeps the present one; 0 is accepted.
        if (config.TryGetChildValue(RefreshPriceID, out var price) && price.TryGetTypedValue(out CurrencyAmountInt? amount) && amount is { Value: >= 0 })
            CurrentRefreshPrice = amount;
        if (config.TryGetChildValue(DailyAdRefreshCountID, out var count))
            _adRefreshDailyCount = count.IntValue;
    }
}
