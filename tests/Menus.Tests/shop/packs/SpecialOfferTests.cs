/*
 * Tests how special offers are chosen, how long they run and what happens when a purchase or the
 * clock crosses their end. Begin wins six levels, which is what makes the first offer possible,
 * and starts it; ComeBack then moves the time. The save record counts how often an offer was
 * shown, bought or has expired, and the weights for the next choice follow from these counts.
 */
using Shop;
using Tavu.SpecialOffers.Core;
using Tavu.SpecialOffers.Impl;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>Offers that come by themselves.</summary>
public class SpecialOfferTests : MarketFixture
{
    private static ASpecialOffersManager Offers => AGame.Service<ASpecialOffersManager>();
    private static SpecialOffersSO Record => SaveData.ApplicationData.SpecialOffers;

    // For each offer from the lowest on: s shown, b bought, x expired.
    [Theory]
    [InlineData("", "", "", "", "1 0 0 0")]
    [InlineData("s", "", "", "", "1 0 0 0")]
    [InlineData("sb", "", "", "", "0 2 0 0")]
    [InlineData("sb", "sb", "s", "", "0 0 3 0")]
    [InlineData("sb", "sbx", "sb", "", "0 0 0 4")]
    [InlineData("sxx", "", "", "", "0.5 0 0 0")]
    [InlineData("sb", "sxx", "", "", "1 0.5 0 0")]
    public void Nobody_is_offered_more_than_a_step_beyond_what_he_wanted(string first, string second, string third, string fourth, string expected)
    {
        // Zip pairs the generators, in their configured order, with the four histories, and a
        // letter other than s or b counts as expired. After "sb" for the first offer its weight is
        // 0 and the second has 2; "sxx" leaves the first at 0.5. If the second has expired twice
        // after the first was bought, the first returns with 1 beside 0.5.
        foreach (var (offer, history) in Assets.Load<SpecialOffersConfig>("SpecialOffers")!.SpecialOffersGenerators.Zip([first, second, third, fourth]))
            foreach (var mark in history)
                (mark == 's' ? Record.RegisterSpecialOfferShown : mark == 'b' ? (Action<string>)Record.RegisterSpecialOfferBought : Record.RegisterSpecialOfferExpired)(offer.OfferID);
        Assert.True(Offers.GetOfferWeights(out var weights));
        Assert.Equal(expected, string.Join(' ', weights));
    }

    [Fact]
    public void An_offer_stays_for_its_time_and_is_followed_by_a_pause()
    {
        // Without won levels there is nothing to start.
        Assert.Null(Offers.TryStartOrShowOffer());
        for (var level = 0; level < 6; level++)
            World("World01").WorldData.AddLevelData(level, 10, won: true);
        Assert.NotNull(Offers.TryStartOrShowOffer());
        Host.StepSeconds(1);
        // Null means here that nothing new is shown, not that the offer is gone: at hour 7, after
        // a restart, the same call shows it again.
        Assert.Null(Offers.TryStartOrShowOffer());
        ComeBack(Start.AddHours(7));
        Restart();
        // The time is set again after the restart, so that the checks do not depend on the clock
        // with which the game comes up.
        ComeBack(Start.AddHours(7));
        Assert.Equal("OfferStart", Offers.GetActiveOffer()!.OfferID);
        Assert.NotNull(Offers.TryStartOrShowOffer());
        ComeBack(Start.AddHours(25));
        // By hour 25 the offer has run out and is counted as expired once; the pause keeps the
        // next one away until hour 124 at the latest.
        Assert.Equal((false, 1), (Offers.IsOfferActive, Record.GetNumTimesSpecialOfferExpired("OfferStart")));
        Assert.Null(Offers.TryStartOrShowOffer());
        ComeBack(Start.AddHours(7 + 117));
        Assert.NotNull(Offers.TryStartOrShowOffer());
    }

    [Fact]
    public void Who_is_paying_gets_his_offer_once_however_long_it_takes()
    {
        Begin();
        var pack = (SpecialOfferRewardPack)Offers.GetActiveOffer()!;
        Press("SpecialOffer/Frame/Body/Buttons/Test");
        // Hour 30 is past the end of the offer, but it must not expire while the player stands at
        // the counter. Setting the clock directly keeps the counter open.
        Host.SetNow(Start.AddHours(30), TimeZoneInfo.Utc);
        Host.StepSeconds(1);
        TakeIt();
        Assert.Equal((210, 2000), (Owned("CurrencyGems"), Owned("CurrencyGold")));
        Assert.Equal((false, 1, 0), (Offers.IsOfferActive, Record.GetNumTimesSpecialOfferBought("OfferStart"), Record.GetNumTimesSpecialOfferExpired("OfferStart")));
        Assert.Equal((1, 0), (OpenedWindows("WindowClaim"), OpenedWindows("WindowSpecialOffer")));
        // The pack's own count is still 0 while the claim window is open, and 1 once ComeBack has
        // closed it; the record counts the purchase at once.
        Assert.Equal(0, pack.GetNumTimesBought());
        ComeBack(Start.AddHours(31));
        Assert.Equal((1, 0), (pack.GetNumTimesBought(), Record.GetNumTimesSpecialOfferExpired("OfferStart")));
        // With the offer gone there is nothing left to grant, so a second call cannot pay twice.
        Assert.False(Offers.GrantActiveOfferRewards());
    }

    [Fact]
    public void A_game_that_ends_at_the_counter_leaves_the_offer_running()
    {
        Begin();
        Press("SpecialOffer/Frame/Body/Buttons/Test");
        // The counter stops the timer. A game that ends there must start it again on the next run,
        // or the offer would stay for ever.
        Assert.False(Offers.IsOfferTimerRunning);
        Restart();
        Assert.Equal((true, true), (Offers.IsOfferActive, Offers.IsOfferTimerRunning));
    }

    [Fact]
    public void After_a_clock_that_was_ahead_the_next_offer_comes_at_its_time()
    {
        // The offer starts while the clock is 90 days ahead. A pause still reckoned from that date
        // would not be over at hour 147, when the last check expects an offer.
        ComeBack(Start.AddDays(90));
        Begin();
        foreach (var hours in new[] { 0, 30 })
        {
            Restart();
            ComeBack(Start.AddHours(hours));
            Assert.Null(Offers.TryStartOrShowOffer());
        }
        ComeBack(Start.AddHours(30 + 117));
        Assert.NotNull(Offers.TryStartOrShowOffer());
    }

    private void Begin()
    {
        for (var level = 0; level < 6; level++)
            World("World01").WorldData.AddLevelData(level, 10, won: true);
        Assert.NotNull(Offers.TryStartOrShowOffer());
        Host.StepSeconds(1);
    }
}
