/*
 * Follows a chest in its slot from the start of opening, through waiting, gems or a song, to the
 * single payment of its content. Look opens the window of a slot, Offered lists the buttons shown
 * there, and Press or a dispatched song result acts on it; Wait lets time pass in the game and
 * Return while it is closed. Many tests first set the number of chests already started, because
 * the first ones open faster.
 */
using Engine.Ui;
using Questboard.Events;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>The life of a chest: it comes, opens by itself or sooner, and is emptied once.</summary>
public class ChestSlotTests : TimedChestFixture
{
    [Fact]
    public void A_chest_is_started_opens_in_its_time_and_is_emptied_once()
    {
        var opened = 0;
        List<int> prices = [];
        VevIvaz.EventAggregator.Register<EventQuestboardTimedChestOpened>(_ => opened++);
        VevIvaz.EventAggregator.Register<Analytics.EventPurchaseCompleted>(purchase => prices.Add(purchase.CurrencySpent!.Value));
        var gold = Owned("CurrencyGold");
        Give("SupplyNovice");
        Assert.True(Chests.AllChestClosed);
        Look(0);
        // The very first chest offers a song at once, though with its regular time a medium one
        // offers just the start.
        Assert.Equal(["Listen", "Start"], Offered());
        Press("Start");
        Assert.Equal((true, false, TimeChestState.Running), (Chests.IsAnyChestRunning, Chests.AllChestClosed, Slot(0).DetermineState()));

        // The first one opens after ten seconds instead of five minutes.
        Wait(TimeSpan.FromMinutes(1));
        // A finished chest waits to be looked at and opens no window by itself.
        Assert.Equal((true, 0), (Chests.AnyChestReadyToOpen, VevIvaz.WindowManager.OpenedWindows.Count));
        Look(0);
        Assert.Equal(["Take"], Offered());
        var take = Host.Find(Window + "Take")!.Require<Button>();
        // Both clicks reach the same button before the next frame; gold, the event and the counter
        // must still move once.
        take.Clicked.Invoke();
        take.Clicked.Invoke();
        Host.StepSeconds(1);
        Assert.Equal((gold + 40, 60, 1, 0, 1), (Owned("CurrencyGold"), Owned("CurrencyGems"), opened, Chests.ChestInSlotsCount, Saved.NumTimedChestsOpened));
        Assert.IsType<ClaimWindowController>(Assert.Single(VevIvaz.WindowManager.OpenedWindows).WindowController);
        // A chest that has run its time is booked as a purchase for 0, so the gems stay at 60.
        Assert.Equal([0], prices);
    }

    [Fact]
    public void While_one_opens_the_others_wait_and_gems_open_them()
    {
        Give("SupplyMedium");
        Give("SupplySmall");
        Give("SupplyLarge");
        Chests.StartOpening(Slot(1));
        // While slot 1 runs, the others cannot be started and can only be opened for gems.
        Assert.Equal([TimeChestState.InstantClaim, TimeChestState.Running, TimeChestState.InstantClaim], Enumerable.Range(0, 3).Select(slot => Slot(slot).DetermineState()));
        Look(2);
        Assert.Equal(["Now"], Offered());
        Press("Now");
        Assert.Equal((60 - 48, true, 2), (Owned("CurrencyGems"), Slot(2).IsEmpty, Chests.ChestInSlotsCount));
    }

    [Fact]
    public void Who_has_too_few_gems_keeps_the_chest()
    {
        Give("SupplyLarge");
        Give("SupplyLarge");
        Chests.StartOpening(Slot(0));
        // Of 60 gems 40 remain, 8 short of the 48 that the large chest costs.
        AGame.Service<ICurrencyManager>().SpendCurrency(Assets.Load<CurrencyDefinitionInt>("CurrencyGems"), 20, DirtyFlag.OnEndOfFrame);
        Look(1);
        Press("Now");
        Assert.Equal((40, false), (Owned("CurrencyGems"), Slot(1).IsEmpty));
    }

    [Theory]
    [InlineData("SupplyLarge", 0, 48)]
    [InlineData("SupplyLarge", 91, 42)]
    [InlineData("SupplySmall", 55, 4)]
    [InlineData("SupplySmall", 61, 0)]
    public void The_price_falls_with_the_time_that_is_left(string chest, int minutes, int gems)
    {
        // Three starts on record put the chest past the shortened times, so that it takes its
        // regular one.
        Saved.NumTimedChestsStartedOpening = 3;
        Give(chest);
        Chests.StartOpening(Slot(0));
        Wait(TimeSpan.FromMinutes(minutes));
        // An hour costs 4 gems. The large chest takes 12 hours: after 91 minutes 629 are left,
        // worth 41.9, rounded up to 42. The small one takes one hour and with 5 minutes left still
        // costs 4, but nothing once its time is over.
        Assert.Equal(gems, Chests.ComputePrice(Slot(0))!.Value);
    }

    [Fact]
    public void A_song_takes_an_hour_off_for_a_ticket_and_without_one_there_is_no_song()
    {
        Saved.NumTimedChestsStartedOpening = 3;
        Give("SupplyMedium");
        Look(0);
        Assert.Equal(["Start"], Offered());
        Press("Start");
        Look(0);
        for (var song = 1; song <= 3; song++)
        {
            Press("Listen");
            // The result is sent by hand in place of a song; its name joins "TimedChest_" and the
            // ID of the chest.
            Bard.OnRewardedVideoResultSignal.Dispatch("TimedChest_SupplyMedium", true);
            Host.StepSeconds(1);
            // The medium chest takes four hours, 16 gems. The first song leaves two tickets and
            // three hours, 3 * 4 = 12 gems; the third leaves no ticket and 4 gems, and with the
            // tickets the Listen button goes.
            Assert.Equal((3 - song, 4 * (4 - song)), (Owned("CurrencyTicket"), Chests.ComputePrice(Slot(0))!.Value));
        }
        Assert.Equal(["Now"], Offered());
    }

    [Fact]
    public void One_song_opens_a_small_chest_at_once()
    {
        Saved.NumTimedChestsStartedOpening = 3;
        var gold = Owned("CurrencyGold");
        Give("SupplySmall");
        Look(0);
        Press("Listen");
        Bard.OnRewardedVideoResultSignal.Dispatch("TimedChest_SupplySmall", true);
        Host.StepSeconds(1);
        // The song takes off an hour, which is the whole time of a small chest, so it is paid at
        // once without having been started.
        Assert.Equal((2, gold + 90, true), (Owned("CurrencyTicket"), Owned("CurrencyGold"), Slot(0).IsEmpty));
    }

    [Fact]
    public void Chests_open_while_the_game_is_closed_and_hold_what_the_player_has_reached_since()
    {
        Saved.NumTimedChestsStartedOpening = 3;
        Give("SupplySmall");
        Give("SupplyMedium");
        Chests.StartOpening(Slot(1));
        Host.Step(2);
        // Medium needs four hours: after 3 it still runs, after 4.1 in all it is ready. Then slot
        // 0 can be started again and no longer has to be paid with gems.
        Return(TimeSpan.FromHours(3));
        Assert.Equal((TimeChestState.InstantClaim, TimeChestState.Running), (Slot(0).DetermineState(), Slot(1).DetermineState()));
        Return(TimeSpan.FromHours(1.1));
        Assert.Equal((TimeChestState.NotRunning, TimeChestState.ReadyToClaim), (Slot(0).DetermineState(), Slot(1).DetermineState()));

        // The isle is unlocked after the chest is ready but before it is taken, and the 220 gold
        // must follow this later progress.
        World("World02").WorldData.Unlocked = true;
        var gold = Owned("CurrencyGold");
        Look(1);
        Press("Take");
        Assert.Equal(gold + 220, Owned("CurrencyGold"));
    }

    [Fact]
    public void After_a_kill_a_chest_is_either_there_or_paid()
    {
        Give("SupplyNovice");
        Host.Step(2);
        var gold = Owned("CurrencyGold");
        Look(0);
        Press("Start");
        Wait(TimeSpan.FromMinutes(1));
        Look(0);
        // The saved files are copied right before the click and again one step after it, as if the
        // game had been killed at either moment.
        var before = ReadFiles();
        Host.Click(Window + "Take");
        Host.Step();
        var after = ReadFiles();
        foreach (var (files, isPaid) in new[] { (before, false), (after, true) })
        {
            RestartFrom(files);
            ComeHome();
            // Gold and slot are checked together: chest there and unpaid, or gone and paid. A mix
            // of the two would mean that content was lost or could be taken twice.
            Assert.Equal((isPaid ? gold + 40 : gold, isPaid), (Owned("CurrencyGold"), Slot(0).IsEmpty));
        }
    }
}
