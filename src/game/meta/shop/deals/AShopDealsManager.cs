using Tavu.Offers;
using Tavu.Timer;

namespace Shop;

/// <summary>Deals that are drawn anew at each midnight. Until then they stay, also when the game is started again.</summary>
public abstract class AShopDealsManager<T> : AServiceManager<T> where T : class
{
    [Authored] private CurrencyDefinitionInt gemCurrencyDefinition = null!;
    [Authored] private CurrencyDefinitionInt coinsCurrencyDefinition = null!;
    /// <summary>Ends when the next deals come.</summary>
    [Authored] private BaseTimerController periodTimerController = null!;
    /// <summary>What other deals cost once the bard has no song left for them.</summary>
    [Authored] private CurrencyAmountInt defaultRefreshPrice = new();
    /// <summary>How many of the deals cost gems: the least and the most.</summary>
    [Authored] private protected Vector2 _gemOffersRegularRange = Vector2.One;
    /// <summary>How many of the deals cost gems for players who spend much.</summary>
    [Authored] private protected Vector2 _gemOffersSpenderRange = new(2, 3);
    /// <summary>How often a day a song brings other deals.</summary>
    [Authored] private protected int _adRefreshDailyCount = 1;

    public CurrencyAmountInt CurrentRefreshPrice { get => field ?? defaultRefreshPrice; private protected set; }
    public List<VirtualCurrencyOfferInstance> CurrentFreeOffers { get; private protected set; } = [];
    public List<VirtualCurrencyOfferInstance> CurrentCurrencyOffers { get; private protected set; } = [];

    /// <summary>There are other deals, or one was taken.</summary>
    public Signal OffersRefreshed { get; } = new();

    /// <summary>All deals are new, and so are the songs for other ones.</summary>
    public Signal DayBegan { get; } = new();

    public bool IsAvailableAdRefresh => AdRefreshCountLeft > 0;
    public abstract int AdRefreshCountLeft { get; set; }

    protected abstract int FreeOfferCount { get; }
    protected virtual int CurrencyOfferCount => 0;
    /// <summary>Nobody is known to be one.</summary>
    protected virtual bool IsUserSpender => false;

    /// <summary>The player has taken a deal: that is saved with what he paid and got.</summary>
    public void TellTaken()
    {
        SaveData.ApplicationData.SetDirty(DirtyFlag.OnEndOfFrame);
        OffersRefreshed.DispatchOnEOF();
    }

    /// <summary>Other deals, until the same midnight.</summary>
    public void ManualRefreshOffers()
    {
        DrawOtherOffers();
        SaveCurrentOffers();
        OffersRefreshed.DispatchOnEOF();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // First, since a new day draws its deals at once.
        TakeOverRemoteValues();
        AGame.AddOnServiceCallback<IOfferManager>(InitOffers);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<IOfferManager>(InitOffers);
        periodTimerController.SignalOnTimerStateChange.RemoveListener(OnPeriodStateChange);
        base.WhenDestroyed();
    }

    protected virtual void TakeOverRemoteValues() { }

    /// <summary>False when nobody has deals to draw.</summary>
    protected abstract bool SetupGenerators(IOfferManager offers);
    protected abstract void LoadSavedOffers();
    protected abstract void SaveCurrentOffers();
    /// <summary>All deals of a new day.</summary>
    protected abstract void DrawOffers();
    /// <summary>Those that change when the player wants others.</summary>
    protected abstract void DrawOtherOffers();

    /// <summary>Draws gifts out of one pack.</summary>
    protected void ResolveFreeOffers(FreeDealsOfferGenerator generator)
    {
        CurrentFreeOffers = [];
        if (generator.BagOfPacks().GetRandom() is not { } pack)
        {
            Debug.LogError("No Daily Deal Pack resolved for Free offer!", this);
            return;
        }
        var deals = pack.BagOfDeals();
        while (CurrentFreeOffers.Count < FreeOfferCount && deals.GetRandomAndRemove() is { } deal)
            AddOffer(CurrentFreeOffers, deal);
        if (CurrentFreeOffers.Count < FreeOfferCount)
            Debug.LogError("Not enough offers!", this);
    }

    /// <summary>Draws a pack for each place, and one of its deals. As many as wanted cost gems, all others gold if they can.</summary>
    protected void ResolveCurrencyOffers(CurrencyDealsOfferGenerator generator)
    {
        var range = IsUserSpender ? _gemOffersSpenderRange : _gemOffersRegularRange;
        var wantedForGems = (int)MathF.Round(GlobalRandom.Range(range.X, range.Y));
        List<CurrencyDealDefinition> deals = [];
        for (var place = 0; place < CurrencyOfferCount; place++)
            if (DrawDeal(generator, place, deals, wantedForGems) is { } deal)
                deals.Add(deal);
        SetPrices(deals, wantedForGems);
        CurrentCurrencyOffers = [];
        deals.ForEach(deal => AddOffer(CurrentCurrencyOffers, deal));
    }

    private CurrencyDealDefinition? DrawDeal(CurrencyDealsOfferGenerator generator, int place, List<CurrencyDealDefinition> chosen, int wantedForGems)
    {
        var missingForGems = wantedForGems - chosen.Count(deal => deal.HasGemPrice);
        var packs = generator.BagOfPacks();
        if (packs.Count == 0)
            Debug.LogError($"No Daily Deal Pack resolved for slot [{place}]!", this);
        while (packs.GetRandomAndRemove() is { } pack)
        {
            var deals = pack.BagOfDeals(deal => !chosen.Contains(deal) && (deal.HasCoinPrice || deal.HasGemPrice && missingForGems > 0)
                && (deal.HasGemPrice || CurrencyOfferCount - place > missingForGems));
            if (deals.GetRandom() is { } drawn)
                return drawn;
        }
        Debug.LogError($"No Daily Deal resolved for slot [{place}]!", this);
        return null;
    }

    private void SetPrices(List<CurrencyDealDefinition> deals, int wantedForGems)
    {
        deals.FindAll(deal => deal.HasCoinPrice).ForEach(deal => deal.SetCoinPrice(coinsCurrencyDefinition));
        var onlyForGems = deals.FindAll(deal => !deal.HasCoinPrice);
        onlyForGems.ForEach(deal => deal.SetGemPrice(gemCurrencyDefinition));
        // One that costs gems already may be drawn again.
        var forGems = new WeightedRandomBag<CurrencyDealDefinition>(deals, _ => 1, deal => deal.HasGemPrice);
        var missing = wantedForGems - onlyForGems.Count;
        if (forGems.Count < missing)
            Debug.LogError("Not enough gem offers!", this);
        else
            for (; missing > 0; missing--)
                forGems.GetRandomAndRemove()!.SetGemPrice(gemCurrencyDefinition);
    }

    /// <summary>A deal for a card that nobody can have yet is left out.</summary>
    private static void AddOffer(List<VirtualCurrencyOfferInstance> offers, AShopDealsDefinition deal)
    {
        if (deal.TryCreateOfferInstance(out var offer))
            offers.Add((VirtualCurrencyOfferInstance)offer);
    }

    private void InitOffers(IOfferManager offers)
    {
        if (!SetupGenerators(offers))
        {
            Debug.LogError("[DailyDeals] Missing offer generator!", this);
            return;
        }
        periodTimerController.SignalOnTimerStateChange.AddListener(OnPeriodStateChange);
        LoadSavedOffers();
        TryStartOffers();
    }

    private void OnPeriodStateChange(TimerState state) => TryStartOffers();

    private void TryStartOffers()
    {
        if (periodTimerController is { IsRunning: false, State: not TimerState.Undefined })
            DailyRefreshOffers();
    }

    private void DailyRefreshOffers()
    {
        AdRefreshCountLeft = _adRefreshDailyCount;
        periodTimerController.StartTimerUntilMidnight();
        DrawOffers();
        SaveCurrentOffers();
        OffersRefreshed.DispatchOnEOF();
        DayBegan.DispatchGuarded();
    }
}
