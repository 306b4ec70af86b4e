/*
 * Checks the daily stock of the shop, with its priced deals and free gifts, from drawing and
 * refreshing to buying and saving. A test sets _now before Restart to start the game at another
 * time, and calls Host.SetNow to let time pass in a running one. Services and wallet are looked up
 * at each use, so the same names work after a restart, whereas offers held from before belong to
 * the old game.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.Modules;
using Shop;
using Tavu.Offers;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>What the shop has today, and how long it stays.</summary>
public sealed class DealsOfDayTests : LevelFixture
{
    private static readonly DateTime Evening = new(2026, 3, 1, 22, 0, 0);

    protected override DateTime? StartTime => _now;
    /// <summary>
    /// A field initializer runs before the base constructor, so StartTime already gives the evening
    /// should the base ask for it there. Set in a constructor of this class, it would come too late
    /// for that.
    /// </summary>
    private DateTime _now = Evening;

    private static DailyDealsManager Deals => AGame.Service<DailyDealsManager>();
    private static AdvertisingCornerManager Gifts => AGame.Service<AdvertisingCornerManager>();
    private static CurrencyDefinitionInt Gold => Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;
    private static CurrencyDefinitionInt Gems => Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!;
    private static Wallet Wallet => AGame.Service<ICurrencyManager>().GlobalWallet;
    private static int GoldLeft => Wallet.GetCurrencyPocket<int>(Gold)!.Value;

    [Fact]
    public void One_of_five_different_deals_costs_gems_and_six_gifts_differ_too()
    {
        // The stock is drawn at random, so the rule is checked on the first stock and again after
        // each of 99 refreshes.
        for (var day = 0; day < 100; day++)
        {
            Assert.Equal(5, Deals.CurrentCurrencyOffers.DistinctBy(deal => deal.OfferID).Count());
            Assert.Single(Deals.CurrentCurrencyOffers, deal => deal.GetPrice().CurrencyDefinition == Gems);
            Assert.Equal(6, Gifts.CurrentFreeOffers.DistinctBy(deal => deal.OfferID).Count());
            Deals.ManualRefreshOffers();
            Gifts.ManualRefreshOffers();
        }
    }

    [Fact]
    public void Deals_stay_until_midnight_and_what_was_taken_stays_taken()
    {
        Assert.True(Deals.IsAvailableFreeDeal);
        // This uses up the only advert refresh of the deals but none of the gifts, which is why
        // the two managers differ after the restart.
        Deals.AdRefreshCountLeft--;
        Take(Deals.CurrentFreeOffers[0]);
        Take(Gifts.CurrentFreeOffers[3]);
        // The stock is kept as text because the restart builds new offers, which could not be
        // compared by reference. The text includes the claimed mark.
        var (deals, gifts) = (Describe(Deals.CurrentCurrencyOffers), Describe(Gifts.CurrentFreeOffers));

        // 22:00 and 1.99 hours make 23:59:24, still the same day.
        _now = Evening.AddHours(1.99);
        Restart();
        Assert.Equal((deals, gifts), (Describe(Deals.CurrentCurrencyOffers), Describe(Gifts.CurrentFreeOffers)));
        Assert.Equal((false, false, true), (Deals.IsAvailableFreeDeal, Deals.IsAvailableAdRefresh, Gifts.IsAvailableAdRefresh));

        var changes = 0;
        // The listener goes to the manager of the restarted game and must hear exactly one refresh
        // at midnight.
        Deals.OffersRefreshed.AddListener(() => changes++);
        // Two seconds past midnight, and the steps after it give the running game time to notice.
        Host.SetNow(Evening.AddHours(2).AddSeconds(2), TimeZoneInfo.Utc);
        Host.StepSeconds(2);
        Assert.Equal((1, true, true), (changes, Deals.IsAvailableFreeDeal, Deals.IsAvailableAdRefresh));
        Assert.DoesNotContain(Gifts.CurrentFreeOffers, gift => gift.IsClaimed);
    }

    [Fact]
    public void Values_from_outside_hold_for_the_first_deals_of_a_day()
    {
        RemoteFile.Deliver("""{ "daily_deals_config": { "GemOffersRegularRange": [0, 0], "DailyAdRefreshCount": 2, "RefreshPrice": { "UID": "PremCurr", "V": 33 } } }""");
        // Deals drawn on the first evening would be kept until midnight, so the delivered values
        // show only in the stock of the next day. The range from 0 to 0 then allows no deal for
        // gems.
        _now = Evening.AddDays(1);
        Restart();
        Assert.Equal((0, 2, 33), (Deals.CurrentCurrencyOffers.Count(deal => deal.GetPrice().CurrencyDefinition == Gems), Deals.AdRefreshCountLeft, Deals.CurrentRefreshPrice.Value));
    }

    /// <summary>Both reach the disk in one frame, or neither.</summary>
    [Fact]
    public void Who_has_paid_has_the_deal_also_when_the_game_is_killed_at_once()
    {
        Wallet.SetCurrency(Gold, 5000, DirtyFlag.OnEndOfFrame);
        // The gold is marked for saving at the end of a frame, so these steps let it be written
        // before the purchase starts.
        Host.Step(2);
        // The place in the list is kept, not the offer, since it has to be found again after the
        // restart.
        var deal = Deals.CurrentCurrencyOffers.FindIndex(offer => offer.GetPrice().CurrencyDefinition == Gold);
        var left = 5000 - ((CurrencyAmountInt)Deals.CurrentCurrencyOffers[deal].GetPrice()).Value;
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowBuyDeal"), Deals.CurrentCurrencyOffers[deal]);
        Host.StepSeconds(1);
        Host.Click("WindowLayer/BuyDeal/Frame/Body/Buttons/Buy");
        // The files are taken straight after the click, with no step in between that could still
        // write one half of the purchase.
        RestartFrom(ReadFiles());
        Assert.Equal((left, true), (GoldLeft, Deals.CurrentCurrencyOffers[deal].IsClaimed));
    }

    [Fact]
    public void Other_deals_cost_a_song_then_gems_and_leave_the_gift()
    {
        var bard = new Bard();
        AGame.RegisterService<Tavu.Adverts.IAds>(bard);
        Wallet.SetCurrency(Gems, 25, DirtyFlag.Manual);
        var gift = Deals.CurrentFreeOffers[0];
        // The number is what is left afterwards: the song costs nothing, then each purchase takes
        // 10 of the 25 gems.
        foreach (var (button, gems) in new[] { ("Listen", 25), ("Buy", 15), ("Buy", 5) })
        {
            var before = Deals.CurrentCurrencyOffers;
            VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowDealsRefresh"), null);
            Host.StepSeconds(1);
            Host.Click("WindowLayer/DealsRefresh/Frame/Body/Buttons/" + button);
            if (button == "Listen")
                bard.OnRewardedVideoResultSignal.Dispatch("DealsRefresh", true);
            Host.StepSeconds(1);
            Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
            // A new list shows that the deals were drawn again, while the free gift has to remain
            // the very same object.
            Assert.NotSame(before, Deals.CurrentCurrencyOffers);
            Assert.Equal((gems, gift), (Wallet.GetCurrencyPocket<int>(Gems)!.Value, Deals.CurrentFreeOffers[0]));
        }
    }

    [Fact]
    public void A_song_that_ends_after_midnight_uses_up_none_of_the_new_day()
    {
        var bard = new Bard();
        AGame.RegisterService<Tavu.Adverts.IAds>(bard);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowDealsRefresh"), null);
        Host.StepSeconds(1);
        Host.Click("WindowLayer/DealsRefresh/Frame/Body/Buttons/Listen");
        // Midnight passes between the click and the result of the song, so the refresh count is
        // already that of the new day when the result arrives.
        Host.SetNow(Evening.AddHours(2).AddSeconds(2), TimeZoneInfo.Utc);
        Host.StepSeconds(2);
        bard.OnRewardedVideoResultSignal.Dispatch("DealsRefresh", true);
        Host.StepSeconds(1);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        Assert.True(Deals.IsAvailableAdRefresh);
    }

    [Fact]
    public void Too_few_deals_leave_places_free()
    {
        var packs = Assets.Load<CurrencyDealsOfferGenerator>("DealsDaily")!.CurrencyPacks;
        // Two deals with a coin price remain for five places. Places 2 to 4 each report that they
        // stay empty, and these reports must be announced before the refresh.
        packs[0].CurrencyDealDefinitions.Clear();
        packs[1].CurrencyDealDefinitions.RemoveAll(deal => !deal.HasCoinPrice);
        for (var place = 2; place < 5; place++)
            Host.Expect($"No Daily Deal resolved for slot [{place}]!");
        Deals.ManualRefreshOffers();
        Assert.Equal(["DealKeyRare", "DealTokens10"], Deals.CurrentCurrencyOffers.Select(deal => deal.OfferID).Order());
    }

    /// <summary>
    /// Wanted names come first, unknown and repeated ones are dropped, and the sections not named
    /// follow in their usual order. "Coins X DailyDeals" thus loses X and gains Chests at the end.
    /// An empty text splits into one empty name, which matches no section.
    /// </summary>
    [Theory]
    [InlineData("Coins X DailyDeals", "Coins DailyDeals Chests")]
    [InlineData("", "DailyDeals Chests Coins")]
    [InlineData("Chests Chests", "Chests DailyDeals Coins")]
    public void Sections_take_the_order_that_comes_from_outside(string wanted, string order) =>
        Assert.Equal(order.Split(' '), ShopTabsViewController.Merge(["DailyDeals", "Chests", "Coins"], wanted.Split(' ')));

    private static void Take(OfferInstance offer)
    {
        offer.IsClaimed = true;
        // The deals manager is told for gifts of the other manager as well, and the restart above
        // expects both claims to be kept.
        Deals.TellTaken();
    }

    private static string Describe(List<VirtualCurrencyOfferInstance> offers) =>
        string.Join(", ", offers.Select(offer => $"{offer.OfferID} {offer.GetPrice()} {offer.RewardInstance!.GetType().Name} {offer.IsClaimed}"));
}
