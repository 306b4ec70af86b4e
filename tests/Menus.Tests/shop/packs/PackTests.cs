/*
 * Follows packs and guests from being on sale to being paid, with the clock moved by hand to pass
 * midnight, Monday or the turn of a guest. A purchase goes from PurchaseManager to the test
 * counter, where TakeIt or the cross decides it, and Buy does the whole way for one offer. Results
 * are read from what the player owns and from the save data. After a restart, services are fetched
 * anew.
 */
using Larkmere.Tests.Modules;
using Shop;
using Shop.ChapterPacks;
using Shop.PremiumUnits;
using Tavu.Offers;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>Packs of the isles, guests, and what is sold for a day or a week.</summary>
public class PackTests : MarketFixture
{
    private static IEnumerable<string> Packs => AGame.Service<ChapterPacksManager>().GetAllAvailableOffers().Select(offer => offer.OfferID);
    private static IEnumerable<string> Guests => AGame.Service<PremiumUnitShopManager>().GetAllAvailableUnits().Select(offer => offer.OfferID);
    private static TimedPacksManager Timed => AGame.Service<TimedPacksManager>();

    [Fact]
    public void An_isle_sells_its_pack_once_from_the_day_on_which_it_is_reached()
    {
        Assert.Equal(["Chapter01"], Packs);
        World("World02").WorldData.Unlocked = true;
        // The order counts: the isle reached last stands first.
        Assert.Equal(["Chapter02", "Chapter01"], Packs);
        Buy("Chapter01");
        // The player starts with 60 gems, so the pack has brought 100 of the 160.
        Assert.Equal((1100, 160, 40), (Owned("CurrencyGold"), Owned("CurrencyGems"), Owned("MaterialWarrior")));
        Restart();
        Assert.Equal(["Chapter02"], Packs);
    }

    [Fact]
    public void Nothing_is_bought_with_the_cross_and_one_thing_with_two_clicks()
    {
        var results = new List<bool>();
        var offer = AGame.Service<IOfferManager>().GetOffer("GemPack1")!;
        Assert.True(AGame.Service<PurchaseManager>().Purchase(offer, results.Add));
        // While the first purchase waits at the counter a second is refused by its return value,
        // and its callback is not called: two results come from three calls, false for the cross
        // and true for the one taken.
        Assert.False(AGame.Service<PurchaseManager>().Purchase(offer, results.Add));
        Host.StepSeconds(1);
        Press("TestCounter/Frame/Close");
        Assert.Equal((60, false), (Owned("CurrencyGems"), SaveData.ApplicationData.IsOfferBought("GemPack1")));
        AGame.Service<PurchaseManager>().Purchase(offer, results.Add);
        Host.StepSeconds(1);
        TakeIt();
        // The pack adds 80 gems to the 60 that the cross had left untouched.
        Assert.Equal((140, true), (Owned("CurrencyGems"), SaveData.ApplicationData.IsOfferBought("GemPack1")));
        Assert.Equal([false, true], results);
    }

    [Fact]
    public void Guests_take_turns_until_they_are_hired()
    {
        var guests = AGame.Service<PremiumUnitShopManager>();
        Assert.True(guests.TryGetCurrentOffer(out var first));
        ComeBack(Start.AddDays(2.9));
        Restart();
        // The restart replaces the services, so the manager is fetched again; the guest is
        // compared by offer ID, which outlives the restart.
        guests = AGame.Service<PremiumUnitShopManager>();
        Assert.True(guests.TryGetCurrentOffer(out var same));
        Assert.Equal(first.OfferID, same.OfferID);
        // Turns last three days: at 2.9 the first guest is still there, at 3.1 the next has come.
        ComeBack(Start.AddDays(3.1));
        Assert.True(guests.TryGetCurrentOffer(out var second));
        Assert.NotEqual(first.OfferID, second.OfferID);
        Buy(second.OfferID);
        Assert.Equal([first.OfferID], Guests);
        Buy(first.OfferID);
        // With both guests hired there is no next one, and the saved current guest is cleared
        // instead of keeping its old name.
        guests.SetNextPremiumUnit();
        Assert.Equal((false, null), (guests.HasAnyAvailableOffers(), SaveData.ApplicationData.CurrentPremiumUnitDisplayed));
    }

    [Theory]
    [InlineData(0, 14, 38)]
    [InlineData(1, 14, 7 * 24 + 14)]
    [InlineData(2, 14, 6 * 24 + 14)]
    public void Packs_change_at_midnight_and_when_Monday_begins(int day, int hours, int weekHours)
    {
        Host.SetNow(Start.AddDays(day), TimeZoneInfo.Utc);
        // Expired timers are set again in the next step, from the new time on.
        AGame.Service<Tavu.Timer.ITimerManager>().SetAllExpired();
        Host.Step();
        // It is 10:00, so midnight is 14 hours away. On Saturday the week has 14 + 24 = 38 hours
        // left. On Sunday the timer already runs to the Monday after the coming one, 7 * 24 + 14 =
        // 182 hours, and on Monday to the next, 6 * 24 + 14 = 158.
        foreach (var (timer, expected) in new[] { ("dayPacks", hours), ("weekPacks", weekHours) })
        {
            Assert.True(AGame.Service<Tavu.Timer.ITimerManager>().GetRemainingTimeSpan(timer, out var left));
            Assert.Equal(expected, left.TotalHours, 0.01);
        }
    }

    [Fact]
    public void The_pack_of_the_day_stays_as_it_was_drawn_and_only_its_offers_are_paid()
    {
        var pack = Timed.CurrentDailyPackOffer!;
        Restart();
        // Multipliers are compared along with the IDs, so a restart that drew the same offers at
        // other values would fail.
        Assert.Equal(pack.Offers.Select(offer => (offer.OfferID, offer.InfoValueMultiplier)), Timed.CurrentDailyPackOffer!.Offers.Select(offer => (offer.OfferID, offer.InfoValueMultiplier)));
        Open("WindowTimedPacks");
        Press("TimedPacks/Frame/Body/Offers/Row/PackOffer");
        TakeIt();
        Assert.True(SaveData.ApplicationData.IsOfferBought(pack.Offers[0].OfferID));

        var resolver = Assets.Load<TimedPackPurchaseResolver>("TimedPacksPaid")!;
        // The resolver pays only for the offer that is being bought: first none is set, then one
        // whose product differs from the product paid for. Both times the reward is refused with a
        // message of its own.
        Host.Expect("Current purchasing offer null");
        Assert.False(resolver.ApplyReward(new PurchasedProduct(pack.Offers[0].ProductID)));
        resolver.CurrentPurchasingOffer = pack.Offers[1];
        Host.Expect("does not match purchased product ID");
        Assert.False(resolver.ApplyReward(new PurchasedProduct(pack.Offers[0].ProductID)));
    }

    [Fact]
    public void Who_stands_at_the_counter_at_midnight_gets_what_he_chose()
    {
        var yesterday = Timed.CurrentDailyPackOffer!;
        Open("WindowTimedPacks");
        Press("TimedPacks/Frame/Body/Offers/Row/PackOffer");
        // The clock is set directly because ComeBack would close the counter at which the player
        // is standing.
        Host.SetNow(Start.AddDays(1), TimeZoneInfo.Utc);
        Host.StepSeconds(1);
        // This makes sure that the pack really changed during the purchase; otherwise the check
        // below would prove nothing.
        Assert.NotSame(yesterday, Timed.CurrentDailyPackOffer);
        TakeIt();
        Assert.True(SaveData.ApplicationData.IsOfferBought(yesterday.Offers[0].OfferID));
    }

    [Fact]
    public void Packs_from_outside_come_to_those_that_there_are()
    {
        var generator = AGame.Service<IOfferManager>().GetOfferGenerator<TimedPackOfferGenerator>()!;
        RemoteFile.Deliver("""
            { "PacksOfTime": { "dailyPacks": [{ "offerPackID": "PackDay1", "offers": [] },
                { "offerPackID": "Feast", "baseWeight": 2, "offers": [{ "ID": "Cake", "productID": "cake", "RewDef": { "$type": "crcIRewDef", "UID": "Gold", "V": 5 } }] }] },
              "PacksOfIsles": [] }
            """);
        // The values are taken over at once here, without a restart.
        generator.TryRemoteUpdate();
        // An empty list of offers does not wipe a known pack, which keeps its own three, while an
        // unknown ID adds a new pack. For the isles the empty list does count, and none is sold
        // any more.
        Assert.True(generator.GetDailyPack("PackDay1", out var own) && own.Offers.Count == 3);
        Assert.True(generator.GetDailyPack("Feast", out var feast));
        Assert.Equal(("Cake", 2f), (feast.Offers[0].OfferID, feast.CalculateWeight()));
        Assert.Empty(Packs);
    }

    private void Buy(string offerID)
    {
        AGame.Service<PurchaseManager>().Purchase(AGame.Service<IOfferManager>().GetOffer(offerID)!);
        Host.StepSeconds(1);
        TakeIt();
        // Closing whatever the purchase opened lets the next Buy start from an empty screen.
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step();
    }
}
