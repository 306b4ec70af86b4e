/*
 * Checks how the difficulty service turns the level of the player's cards into a value for a
 * world, and that value into rivals, units and rewards. Equip sets the card level, a recalculation
 * stores the world's value in the saved stats, and ValueOf reads it back from there. Adjust
 * recalculates and then builds one level from the result. The order matters: a card counts only if
 * it is put on before the recalculation.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Map.AI;
using Questboard;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Worlds are as hard as the player's cards are strong.</summary>
public class DifficultyTests : LevelFixture
{
    private static AdaptiveDifficultyManager Difficulty => AGame.Service<AdaptiveDifficultyManager>();
    private static AdaptiveDifficultyStats Stats => SaveData.WorldData.AdaptiveDifficultyStats;

    /// <summary>
    /// The middle comes first, then the levels above it upwards, then those below it downwards: 5
    /// gives 5, 6, 7, 8 and then 4, 3. Levels under 0 are held at 0 instead of being dropped, so 1
    /// with three below gives 1, 0, 0, 0.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 3, new[] { 5, 6, 7, 8, 4, 3 })]
    [InlineData(1, 3, 0, new[] { 1, 0, 0, 0 })]
    public void Units_draw_their_level_around_that_of_the_world(int middle, int below, int above, int[] expected) =>
        Assert.Equal(expected, UnitStrength.GetAdaptDifficultyValueRange(middle, below, above));

    /// <summary>From the second world on rivals are one level above the player, in winter three.</summary>
    [Theory]
    [InlineData("World05", 9, 12, 13)]
    [InlineData("World05", 20, 12, 21)]
    [InlineData("WorldH05", 9, 4, 10)]
    public void A_world_is_no_easier_than_the_one_before(string id, int cards, int before, int expected)
    {
        // The expected value is one more than the higher of card level and previous world: 9
        // against 12 gives 13, 20 against 12 gives 21, 9 against 4 gives 10.
        Equip(cards);
        var world = World(id);
        Stats.RegisterModeDiffAsInitialized(world.WorldModeDiff);
        // Writes the value of the previous world directly, so that it need not be played first.
        Stats.UpdateStats(1, Worlds.GetPreviousWorldInOrder(world)!.UniqueID, new(before, null, true));
        Difficulty.TryToRecalculateOnWorldLevelOpening(id, world.WorldModeDiff);
        Assert.Equal(expected, ValueOf(id));

        // Once a world has been opened its value is fixed, so much stronger cards change nothing
        // at the second opening.
        Equip(30);
        Difficulty.TryToRecalculateOnWorldLevelOpening(id, world.WorldModeDiff);
        Assert.Equal(expected, ValueOf(id));
    }

    [Fact]
    public void The_first_world_is_the_same_for_everybody()
    {
        // Even a card of level 30 does not lift the first world above 1.
        Equip(30);
        Difficulty.TryToRecalculateOnWorldLevelOpening("World01", WorldModeDiffType.Normal);
        Assert.Equal(1, ValueOf("World01"));
    }

    [Fact]
    public void A_world_that_was_made_ready_follows_the_cards_until_it_is_entered()
    {
        Stats.RegisterModeDiffAsInitialized(WorldModeDiffType.Normal);
        Equip(8);
        // The value made here is provisional: 8 + 1 = 9 gives way to 10 + 1 = 11 at the opening,
        // unlike a value that an opening has already set.
        Difficulty.TryToRecalculateOnWorldFinish("World06", WorldModeDiffType.Normal);
        Assert.Equal(9, ValueOf("World06"));
        Equip(10);
        Difficulty.TryToRecalculateOnWorldLevelOpening("World06", WorldModeDiffType.Normal);
        Assert.Equal(11, ValueOf("World06"));
    }

    [Fact]
    public void In_the_harvest_task_the_rival_is_the_naive_one()
    {
        var task = Assets.Load<DailyTaskDefinition>("TaskHarvest")!;
        // A task is asked for by its SaveID, which stands where a world's ID would.
        Assert.True(Difficulty.TryToGetAdaptiveDifficultyWorldLevelSettings(task.SaveID, 0, task.AllLevelDefinitions.First(), out var level, false));
        Assert.IsType<NaiveAIBrain>(Assert.Single(level.AIPlayers).mapGenPlayer.Brain);
    }

    /// <summary>The sixth level of Dry Lands.</summary>
    [Fact]
    public void A_level_gets_its_rivals_its_size_and_its_turns()
    {
        Equip(7);
        // Adjust counts levels from 0, so 5 is the sixth, whereas the rewards at the end are asked
        // for as level 6.
        var level = Adjust("World03", 5);
        Assert.Equal((508523922, new Size(17, 17), 45), (level.Seed, level.MapTypeSettings.Size, level.MaxTurnsLimit));
        Assert.Equal([2, 3], level.AIPlayers.Select(rival => rival.mapGenPlayer.PlayerNumber));
        // Different team numbers mean that these two are no allies, unlike the three rivals who
        // share team 2 in World06.
        Assert.Equal([2, 3], level.AIPlayers.Select(rival => rival.mapGenPlayer.TeamNumber));
        Assert.Equal(["BrainSteady", "BrainWary"], level.AIPlayers.Select(rival => rival.mapGenPlayer.Brain!.SaveID));
        Assert.All(level.AIPlayers, rival =>
        {
            Assert.Equal((2, 0.25f), (rival.startingCoinsBonus, rival.mapGenPlayer.BrainParams!.Stupidity));
            // Unit levels are spread around the world's value, so a range is checked and not one
            // number.
            Assert.All(rival.overriddenUnits!.GetPlayerUnits(), unit => Assert.InRange(unit.Level, 6, 9));
            Assert.True(rival.overriddenUnits.TryGetPlayerHeroUnit(out _));
        });
        Assert.Equal((405, 30), (Difficulty.GetMetaCurrAfterLevelReward("World03", 6), Difficulty.GetXPAfterLevelReward("World03", 6)));
    }

    [Fact]
    public void Rivals_are_allies_on_some_isles_and_soft_at_the_start()
    {
        Assert.Equal([2, 2, 2], Adjust("World06", 9).AIPlayers.Select(rival => rival.mapGenPlayer.TeamNumber));
        // Rivals have half their hit points in the first level of the first world; by the eighth
        // level the multiplier is back at 1.
        Assert.Equal(0.5f, Adjust("World01", 0).AIPlayers[0].overriddenUnits!.MaxHitPointsMultiplier);
        Assert.Equal(1, Adjust("World01", 7).AIPlayers[0].overriddenUnits!.MaxHitPointsMultiplier);
    }

    [Fact]
    public void The_authored_level_stays_as_it_is()
    {
        Equip(9);
        var authored = World("World09").Levels[9];
        var units = (MultiUnitInitializer)authored.AIPlayers[0].overriddenUnits!;
        // Taken before two adjustments in a row: a bonus, level or unit written into the authored
        // level would show as a difference afterwards.
        var before = (authored.AIPlayers.Count, units.Level, authored.AIPlayers[0].startingCoinsBonus, Animals().Level, string.Join(' ', units.UnitItemDefinitions.Select(unit => unit.UniqueID)));
        var first = Adjust("World09", 9);
        var second = Adjust("World09", 9);

        // Equal results from both calls show that nothing piles up and that the choice of units
        // can be repeated.
        Assert.Equal(first.AIPlayers.Select(rival => rival.startingCoinsBonus), second.AIPlayers.Select(rival => rival.startingCoinsBonus));
        Assert.Equal(KindsOf(first), KindsOf(second));
        Assert.Equal(before, (authored.AIPlayers.Count, units.Level, authored.AIPlayers[0].startingCoinsBonus, Animals().Level, string.Join(' ', units.UnitItemDefinitions.Select(unit => unit.UniqueID))));
        // Adjusted rivals can carry BrainParams, as those of World03 do, so null here shows that
        // they were not written into the authored level.
        Assert.Null(authored.AIPlayers[0].mapGenPlayer.BrainParams);

        MultiUnitInitializer Animals() => (MultiUnitInitializer)authored.NaturePlayer.overriddenUnits!;
    }

    [Fact]
    public void A_level_without_its_reward_pays_as_the_first()
    {
        // A known world without an entry for the level is reported in the log and pays 200, while
        // an unknown world pays 0.
        Host.Expect("Nothing says what level 11 of World01 pays");
        Assert.Equal(200, Difficulty.GetMetaCurrAfterLevelReward("World01", 11));
        Assert.Equal(0, Difficulty.GetMetaCurrAfterLevelReward("Nowhere", 1));
    }

    /// <summary>
    /// Gives one text for each rival, made of its units' item IDs in order, so that two levels can
    /// be compared by value.
    /// </summary>
    private static List<string> KindsOf(LevelDefinition level) =>
        [.. level.AIPlayers.Select(rival => string.Join(' ', rival.overriddenUnits!.GetPlayerUnits().Select(unit => unit.ItemDefinition!.UniqueID)))];

    private static int ValueOf(string world) => Stats.AdaptiveDifficultyLevelValues![world].AdaptiveDifficultyValue;

    /// <summary>
    /// Recalculates first, because the level is built from the world's value. A level that cannot
    /// be adjusted fails the test here, before its result is used.
    /// </summary>
    private static LevelDefinition Adjust(string id, int level)
    {
        Difficulty.TryToRecalculateOnWorldLevelOpening(id, World(id).WorldModeDiff);
        Assert.True(Difficulty.TryToGetAdaptiveDifficultyWorldLevelSettings(id, level, World(id).GetLevelDefinition(level), out var adjusted, useHighestReachedWorldForDifficulty: false));
        return adjusted;
    }

    /// <summary>One card alone.</summary>
    private static void Equip(int level)
    {
        var cards = AGame.Service<InventoryManager>();
        // Everything is taken off first, so an earlier card leaves nothing behind: 8 followed by
        // 10 counts as 10.
        cards.GetAllEquipped().ForEach(pair => cards.UnEquipItem(pair.Item));
        cards.SetItemEquipped(ItemSlotType.Warrior, new ItemInstance(Assets.Load<UnitItemDefinition>("CardSwordsman"), Assets.Load<ItemRarityDefinition>("RarityLegendary"), level, 0));
    }
}
