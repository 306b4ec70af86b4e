/*
 * Checks how worlds, levels and campaign modes open by writing results straight into WorldData and
 * reading them back, without playing a match. World looks a world up by its id, Worlds answers
 * questions about all of them, and Win fills a run of levels with victories. Writes build on one
 * another within a test, so their order matters. Where a result depends on the running game, such
 * as a mode that opens, the test steps the host before it asks.
 */
using Questboard.Events;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>How far the player has come, and what that opens.</summary>
public class WorldProgressTests : LevelFixture
{
    [Fact]
    public void A_new_player_may_enter_only_the_first_world()
    {
        Assert.Equal("World01", Worlds.CurrentWorld.UniqueID);
        Assert.Equal(["World01"], Worlds.GetWorlds(WorldModeDiffType.Normal).Concat(Worlds.GetWorlds(WorldModeDiffType.Hard)).Where(world => world.WorldData.Unlocked).Select(world => world.UniqueID));
        // The highest reached world is counted from 1 while completed worlds are counted from 0,
        // so a fresh player reads (1, 0).
        Assert.Equal((1, 0), (Worlds.GetHighestReachedWorldNumber(WorldModeDiffType.Normal), Worlds.GetCompletedWorldsNumber()));
        Assert.Equal(["CardSwordsman", "CardBowman", "CardShieldbearer", "CardSpearman", "CardRowan", "CardWilda"], Worlds.GetAvailableUnits().Select(card => card.UniqueID));
    }

    [Fact]
    public void The_best_victory_since_the_last_defeat_is_kept()
    {
        // The rows are played one after another on level 0, so each expectation rests on the rows
        // above it. A defeat keeps the best turns and raises the last number: after 9 turns, the
        // loss in 7 leaves 9 and makes it 4. The first victory after a defeat starts afresh, so 15
        // replaces the better 9 and the number returns to 1.
        var progress = World("World01").WorldData;
        (int Turns, bool Won, LevelStatsData Expected)[] matches =
        [
            (20, false, new(false, -1, 1)),
            (12, true, new(true, 12, 1)),
            (9, true, new(true, 9, 2)),
            (11, true, new(true, 9, 3)),
            (7, false, new(false, 9, 4)),
            (15, true, new(true, 15, 1)),
        ];
        foreach (var (turns, won, expected) in matches)
        {
            progress.AddLevelData(0, turns, won);
            Assert.Equal(expected, progress.GetLevelStatsData(0));
        }
    }

    [Fact]
    public void A_lost_replay_closes_no_level()
    {
        var progress = World("World01").WorldData;
        Assert.False(progress.GetProgress().IsLevelUnlocked(1));
        // The later defeat takes the completed mark from level 0, but level 1 stays open and
        // LevelsCompleted stays 1. Opening and completion must therefore not be derived from the
        // same flag.
        progress.AddLevelData(0, 10, true);
        progress.AddLevelData(0, 10, false);
        Assert.True(progress.GetProgress().IsLevelUnlocked(1));
        Assert.False(progress.GetProgress().IsLevelCompleted(0));
        Assert.False(progress.GetProgress().IsLevelUnlocked(2));
        Assert.Equal(1, progress.LevelsCompleted);
    }

    [Fact]
    public void A_level_that_is_none_changes_nothing()
    {
        var progress = World("World01").WorldData;
        // Levels are numbered from 0, so 10 would be an eleventh level. The call reports the
        // message and leaves the count at 0 instead of throwing.
        Host.Expect("Invalid level number 10");
        progress.AddLevelData(10, 5, true);
        Assert.Equal(0, progress.LevelsCompleted);
    }

    [Fact]
    public void Winter_comes_when_the_third_world_is_done()
    {
        var unlocked = 0;
        VevIvaz.EventAggregator.Register<EventQuestboardWorldUnlocked>(_ => unlocked++);
        // All ten levels of the third world are won here, yet the hard mode stays closed until
        // that world is itself unlocked.
        Win("World03", levels: 10);
        Host.Step(2);
        Assert.False(Worlds.ModeUnlocked(WorldModeDiffType.Hard), "Nobody has been there");
        World("World03").WorldData.Unlocked = true;
        Host.Step(2);
        Assert.True(Worlds.ModeUnlocked(WorldModeDiffType.Hard));
        World("World03").WorldData.Unlocked = true;
        // Two unlock events are counted over the whole test, with the repeated assignment of true
        // included.
        Assert.Equal(2, unlocked);
    }

    [Fact]
    public void Each_campaign_remembers_its_world()
    {
        var heard = new List<WorldModeDiffType>();
        Worlds.GameModeChanged.AddListener(heard.Add);
        Worlds.SetWorld(World("World04"));
        Worlds.SwitchMode();
        Assert.Equal("WorldH01", Worlds.CurrentWorld.UniqueID);
        Worlds.SetWorld(World("WorldH02"));
        Worlds.SwitchMode();
        Host.Step(2);

        Restart();
        Assert.Equal("World04", Worlds.CurrentWorld.UniqueID);
        Worlds.SwitchMode();
        Assert.Equal("WorldH02", Worlds.CurrentWorld.UniqueID);
        // SetWorld adds nothing to this list; the two switches before the restart add Hard and
        // then Normal. The switch after the restart is not heard by this listener.
        Assert.Equal([WorldModeDiffType.Hard, WorldModeDiffType.Normal], heard);
    }

    [Theory]
    [InlineData(4, 10)]
    [InlineData(10, 11)]
    [InlineData(12, -1)]
    public void Lists_show_one_closed_world_beyond_the_first_nine(int openWorlds, int hiddenFrom)
    {
        // The result is the first hidden index. With 4 open worlds indexes 0 to 9 stay visible, so
        // it is 10; with 10 open, index 10 is shown closed and hiding starts at 11; -1 means that
        // nothing is hidden.
        foreach (var world in Worlds.GetWorlds(WorldModeDiffType.Normal).Take(openWorlds))
            world.WorldData.Unlocked = true;
        Assert.Equal(hiddenFrom, Worlds.GetWorldIndexFromWhichToHideWorldsInView());
    }

    [Fact]
    public void Stage_rewards_wait_until_they_are_taken()
    {
        var world = World("World02");
        // Seven victories pass the stages at 3 and 6. Claiming is a single high mark, so setting
        // it to 3 leaves the reward at 6 waiting.
        Win(world.UniqueID, levels: 7);
        Assert.Equal([3, 6], world.GetUnclaimedStageRewards().Select(reward => reward.LevelsCompletedNeeded));
        Assert.True(world.TryGetLowestUnclaimedStageRewardForWorld(out var first));
        world.WorldData.MaxLevelRewardClaimed = first.LevelsCompletedNeeded;
        Assert.Equal([6], world.GetUnclaimedStageRewards().Select(reward => reward.LevelsCompletedNeeded));
    }

    private static void Win(string world, int levels)
    {
        for (var level = 0; level < levels; level++)
            World(world).WorldData.AddLevelData(level, 10, won: true);
    }
}
