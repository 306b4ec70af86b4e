/*
 * Fills the save of a running game so that its goal windows have something to show in many states.
 * Prepare wins eight levels, starts the quest board and spreads progress over its quests, then
 * moves the battle pass on. The host is stepped in between because quests can be read only once
 * the board is ready.
 */
using Engine.Hosting;
using Questboard;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>A player in the middle of his goals: some wait to be claimed, some have just begun.</summary>
public static class GoalWindows
{
    public static void Prepare(WindowHost host)
    {
        var world = Assets.Load<WorldDefinition>("World01")!;
        for (var level = 0; level < 8; level++)
            world.WorldData.AddLevelData(level, turnCount: 10, won: true);
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = true;
        var board = AGame.Service<QuestboardManager>();
        board.AttemptToInitialize();
        Assert.True(host.StepUntil(() => board.IsReady));
        board.ExpireDailyRefillCheats();
        // The index runs on through all three lists. Every third quest is full, the others get
        // fifths: with 10 required, index 1 gives 2, index 4 gives 8 and index 5 gives 0.
        foreach (var (i, quest) in board.ActiveQuests.Concat(board.ActiveAchievements).Concat(board.StandaloneCompleteActiveQuests).Index())
            quest.State.CurrentCount = i % 3 == 0 ? quest.RequiredCount : quest.RequiredCount * (i % 5) / 5;
        board.UpdateNotifications();
        var season = AGame.Service<BattlePassManager>();
        for (var tier = 1; tier < 28; tier++)
            season.SkipTier();
        // The loop above skips 27 times; here tiers 1 to 26 are claimed for each reward type, and
        // tier 27 afterwards for Free alone.
        for (var tier = 1; tier < 27; tier++)
            foreach (var type in Enum.GetValues<PremiumRewardType>())
                season.SetTierRewardClaimed(tier, type, true);
        season.SetTierRewardClaimed(27, PremiumRewardType.Free, true);
        SaveData.BattlepassData.CurrentKilledEnemies = 52;
    }
}
