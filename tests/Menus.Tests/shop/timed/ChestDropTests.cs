/*
 * Tests which chest a victory brings, what lies in it, which slot it takes and how remote values
 * change it. A won chest is first queued and then moved from the queue to a free slot; Win goes
 * this way and empties the slot again, while Give fills slots for the other tests. Open claims the
 * content for the player, whereas GetCurrencies just draws it. Counts and queue are saved, so
 * Return can check them after an absence.
 */
using ItemRewards;
using Larkmere.Tests.Modules;
using Shop;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>Which chests come, and where they go.</summary>
public class ChestDropTests : TimedChestFixture
{
    [Fact]
    public void The_first_chests_are_the_same_for_all_then_chance_decides_and_three_large_ones_a_day_are_enough()
    {
        // The first six come in a set order and hold one large chest, which already counts toward
        // the three of the day.
        Assert.Equal(["SupplyNovice", "SupplySmall", "SupplySmall", "SupplyMedium", "SupplyLarge", "SupplySmall"], Enumerable.Range(0, 6).Select(_ => Win()));
        // Two more large chests are due among these 200 draws, and then the limit is reached.
        // Order sorts the names by alphabet and says nothing of how often they come.
        Assert.Equal(["SupplyLarge", "SupplyMedium", "SupplySmall"], Enumerable.Range(0, 200).Select(_ => Win()).Distinct().Order());
        Assert.Equal(3, Saved.LargeSupplyDayCount);
        // With three on the count, a hundred further draws bring no large one.
        Assert.Equal(["SupplyMedium", "SupplySmall"], Enumerable.Range(0, 100).Select(_ => Win()).Distinct().Order());

        // The next day begins with a small one.
        Return(TimeSpan.FromHours(11));
        Assert.Equal(3, Saved.LargeSupplyDayCount);
        // After 11 hours it is still the same day, after 13 the next: the count is back at 0 and
        // the first chest is small again.
        Return(TimeSpan.FromHours(2));
        Assert.Equal((0, "SupplySmall"), (Saved.LargeSupplyDayCount, Win()));
    }

    [Fact]
    public void Chests_bring_new_units_first_and_material_only_for_units_that_the_player_has()
    {
        Assert.Equal(["CardWilda"], Open("SupplyNovice"));
        World("World02").WorldData.Unlocked = true;
        Host.Step();
        // The five names taken out are the materials the player may get by now; other material
        // would belong to a unit he does not have. Nothing is claimed in these forty draws, so
        // they bring him no new unit.
        for (var draw = 0; draw < 40; draw++)
            Assert.DoesNotContain("Material", string.Join(' ', GetCurrencies("SupplySmall").Except(["MaterialWarrior", "MaterialArcher", "MaterialDefender", "MaterialPikeman", "MaterialHero"])));
        // Two chests bring the two new units in either order, hence the sorting. Once the sailor
        // is owned, his material can come too.
        Assert.Equal(["CardOutrider", "CardSailor"], Open("SupplySmall").Concat(Open("SupplySmall")).Order());
        Assert.Contains("MaterialSailor", Enumerable.Range(0, 40).SelectMany(_ => GetCurrencies("SupplySmall")));
    }

    [Fact]
    public void A_chest_takes_the_first_free_slot_and_without_one_it_is_lost()
    {
        for (var chest = 0; chest < 4; chest++)
            Give("SupplySmall");
        // With four slots filled, the fifth chest is refused and not kept for later.
        Assert.False(Chests.GiveChestToSlot(Chests.GetChestOfferByID("SupplyLarge")!));
        // Slot 2 is emptied before slot 1, yet the next chest goes to 1: the lowest index decides,
        // not which slot was freed first.
        Chests.RemoveChestFromSlot(Slot(2));
        Chests.RemoveChestFromSlot(Slot(1));
        Give("SupplyMedium");
        Assert.Equal((4, "SupplyMedium", true), (Chests.Controllers.Count, Slot(1).OfferDefinition!.OfferID, Slot(2).IsEmpty));
    }

    /// <summary>-1 is a match outside the campaigns.</summary>
    [Theory]
    [InlineData(WorldLevelResultType.Won, 1, 1)]
    [InlineData(WorldLevelResultType.Won, -1, 0)]
    [InlineData(WorldLevelResultType.Lost, 1, 0)]
    [InlineData(WorldLevelResultType.Surrender, 1, 0)]
    public void A_victory_brings_a_chest_that_flies_in_once_the_player_looks(WorldLevelResultType result, int level, int chests)
    {
        var match = Levels.CreateEndGameContext(result) with { WorldDefinition = World("World01"), WorldLevelIndex = level };
        World("World01").WorldData.AddLevelData(0, 10, won: true);
        VevIvaz.ScreenManager.ChangeScreen("CustomMap");
        Host.StepSeconds(2);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowAfterLevel")!, match);
        Host.StepSeconds(3);
        // The chest is in its slot while the result window still covers it and is marked as new;
        // the mark goes once the window is closed and the chest has flown in. A lost match or
        // level -1 leaves both at nothing.
        Assert.Equal((chests, chests == 1), (Chests.ChestInSlotsCount, Slot(0).HasNewChest));
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.StepSeconds(1);
        Assert.Equal((chests, false), (Chests.ChestInSlotsCount, Slot(0).HasNewChest));
    }

    [Fact]
    public void Who_leaves_the_game_at_the_result_finds_the_chest_the_next_time()
    {
        // The chest is queued but not yet put in a slot by this test, so it has to come out of the
        // saved queue.
        Chests.EnqueueChestReward("SupplySmall");
        Host.Step();
        Return(TimeSpan.FromHours(1));
        Assert.Equal("SupplySmall", Slot(0).OfferDefinition?.OfferID);
    }

    [Fact]
    public void A_chest_that_the_game_does_not_know_any_more_leaves_its_slot_free()
    {
        var gone = new TimedChestOfferDefinition();
        // A bare definition without an ID of a known chest is saved for slot 0, and Give must
        // still find that slot free.
        Saved.RegisterChestOffer(Slot(0).UniqueID, gone);
        Give("SupplySmall");
        Assert.Equal("SupplySmall", Slot(0).OfferDefinition?.OfferID);
    }

    [Fact]
    public void What_comes_from_outside_changes_only_what_it_names_and_nothing_into_nonsense()
    {
        RemoteFile.Deliver("""
            { "TimedChests": { "gemsPerHour": 6, "videoSkipTimeAmount": -2, "tutorialUnlockTimesOverrides": [], "instantAdOpenChests": ["SupplyLarge"] },
              "OffersForTimedChests": { "SupplyLarge": { "unlockTime": 7200, "price": { "UID": "PremCurr", "V": -5 } }, "Nothing": { "unlockTime": 1 } },
              "SupplyLarge": { "TieredRews": [] } }
            """);
        Return(TimeSpan.Zero);
        Host.StepSeconds(1);
        Give("SupplyLarge");
        Give("SupplySmall");
        // The unlock time is taken over, while the price of -5 and the video time of -2 are
        // dropped and 48 gems and 3600 seconds stay. The empty reward list likewise leaves the
        // chest its content.
        Assert.Equal((7200, 48, 3600), (Slot(0).OfferDefinition!.UnlockTime, Slot(0).OfferDefinition!.Price.Value, Chests.VideoSkipSeconds));
        Assert.IsType<Tavu.Rewards.MultiRewardDefinition>(Slot(0).OfferDefinition!.RewardDefinition);
        Chests.StartOpening(Slot(0));
        // 7200 seconds are two hours, at 6 gems an hour 12. No shortened first time applies, since
        // the list of overrides was emptied.
        Assert.Equal((12, true), (Chests.ComputePrice(Slot(0))!.Value, Chests.IsOpenedBySong(Slot(0))));
    }

    /// <summary>The cards in it, which the player has then.</summary>
    private static List<string> Open(string chest)
    {
        var reward = Chests.GetChestOfferByID(chest)!.RewardDefinition.CreateReward();
        // The reward is really claimed, so the units in it count as owned in the next draw.
        Assert.True(AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(reward, claimAllCondition: true));
        return [.. ((MultiRewardInstance)reward).Rewards.OfType<ItemRewardInstance>().Select(card => card.Item!.Definition!.UniqueID)];
    }

    private static IEnumerable<string> GetCurrencies(string chest) =>
        Chests.GetChestOfferByID(chest)!.RewardDefinition.CreateReward().ExtractCurrencyDefinitions()!.Select(currency => currency.AssetName);

    /// <summary>The chest of the next victory, which is emptied at once.</summary>
    private static string Win()
    {
        var chest = Chests.GetChestIDByCondition();
        Assert.True(Chests.EnqueueChestReward(chest));
        Chests.TryToDequeueChestRewards();
        // This needs empty slots at the start, since the chest must land in slot 0. Emptying it
        // keeps hundreds of wins from filling the four slots.
        Chests.RemoveChestFromSlot(Slot(0));
        return chest;
    }
}
