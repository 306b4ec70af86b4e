using Analytics;
using Questboard;
using Questboard.Events;

namespace Levels;

/// <summary>A finished match counts and leaves the files as soon as it is paid. Statistics hear of it when its last window has closed.</summary>
public sealed partial class LevelManager
{
    private static WorldManager Worlds => AGame.Service<WorldManager>();

    /// <summary>Whether the last match since the game was started was won.</summary>
    public static bool WonLastPlayedLevelInSession { get; private set; }

    /// <summary>From the end of a match until the isles have shown all that came of it.</summary>
    public static bool IsHomecoming { get; set; }

    /// <summary>A match is paid, or given up.</summary>
    public Signal<ILevelContext?> OnLevelFinished { get; } = new();

    /// <summary>Keeps how a level of the campaigns ended.</summary>
    public void RecordResult(WorldLevelContext level, int turnCount, bool won)
    {
        var (progress, index) = (level.World.WorldData, level.LevelNumber - 1);
        if (SaveData.ApplicationData.SavedProgress.StatsBefore is { } before)
            progress.SetLevelStatsData(index, before);
        else
            SaveData.ApplicationData.SavedProgress = SaveData.ApplicationData.SavedProgress with { StatsBefore = progress.GetLevelStatsData(index) };
        progress.AddLevelData(index, turnCount, won);
    }

    /// <summary>The result of the present match counts for its own world, whatever the menus show by now.</summary>
    public EndGameContext CreateEndGameContext(WorldLevelResultType result, HexPlayer? localPlayer = null, IReadOnlyList<ABasePlayer>? allPlayers = null,
        OnEndGameCalculatedStats? stats = null, bool showInterstitial = false)
    {
        var level = CurrentLevelContext as WorldLevelContext;
        var task = CurrentLevelContext as DailyTaskLevelContext;
        var taskScore = CountTaskScore(result, localPlayer?.GetTotalScore() ?? 0);
        return new EndGameContext(localPlayer, allPlayers, [], DoubledForAd: false, stats ?? new OnEndGameCalculatedStats(),
            task == null ? WorldGameModeType.Classic : WorldGameModeType.DailyTask, result,
            level?.World ?? Worlds.CurrentWorld, level?.LevelNumber ?? EndGameContext.NoWorldLevel, level?.World.WorldModeDiff ?? Worlds.CurrentModeDiff, showInterstitial)
        {
            LevelContext = CurrentLevelContext,
            TaskScore = taskScore,
            TaskReward = task == null ? null : DrawTaskReward(task.Definition, result, taskScore),
        };
    }

    /// <summary>
    /// Called together with the payment: who leaves the game now is neither paid again nor asked to play on, and his quests have counted the match.
    /// A second call does nothing.
    /// </summary>
    public void SettleLevel(EndGameContext endGameContext)
    {
        if (endGameContext.IsSettled)
            return;
        endGameContext.IsSettled = true;
        if (endGameContext.LevelContext != null && ReferenceEquals(endGameContext.LevelContext, SaveData.ApplicationData.SavedProgress.LevelContext))
            SaveData.ApplicationData.SavedProgress = default;
        TellQuests(endGameContext);
        OnLevelFinished.DispatchGuarded(endGameContext.LevelContext);
    }

    /// <param name="endGameContext">Without one the player gives up the match that waits for him.</param>
    public void DeleteSavedLevel(EndGameContext? endGameContext)
    {
        if (endGameContext == null && CurrentLevelContext == null)
            return;
        endGameContext ??= CreateEndGameContext(WorldLevelResultType.Canceled);
        SettleLevel(endGameContext);
        FinishWorldLevelRun(endGameContext);
        // Not before: until the payment is on the disk, a match that is played on must be there.
        if (SaveData.ApplicationData.SavedProgress.LevelContext == null)
            MapDataUtils.DeleteSave(SaveName);
    }

    public void FinishWorldLevelRun(EndGameContext context)
    {
        if (context.LevelContext is DailyTaskLevelContext task)
            FinishDailyTask(context, task);
        else
            FinishClassicRun(context);
        WonLastPlayedLevelInSession = context.LocalPlayerResult == WorldLevelResultType.Won;
        IsHomecoming = true;
    }

    /// <summary>A match of the player's own making counts for nothing.</summary>
    private static void TellQuests(EndGameContext context)
    {
        // This victory may be the one that opens them.
        if (AGame.TryGetService(out QuestboardManager? quests))
            quests.AttemptToInitialize();
        if (context.LevelContext is DailyTaskLevelContext)
            VevIvaz.Tell(new EventQuestboardEventPlayed());
        if (context.LevelContext is null or DailyTaskLevelContext)
            return;
        VevIvaz.Tell(new EventQuestboardMatchPlayed());
        if (context.LocalPlayerResult != WorldLevelResultType.Won)
            return;
        if (context.WorldModeDiffType == WorldModeDiffType.Hard)
            VevIvaz.Tell(new EventQuestboardHardMatchWin());
        else if (context.WorldModeDiffType == WorldModeDiffType.Normal)
            VevIvaz.Tell(new EventQuestboardNormalMatchWin());
    }

    /// <summary>Who has lost is paid for a part of the score.</summary>
    private static int CountTaskScore(WorldLevelResultType result, int score) => result switch
    {
        WorldLevelResultType.Won => score,
        WorldLevelResultType.Lost => Maths.Round(score * DailyTaskDefinition.LostShare),
        _ => 0,
    };

    /// <summary>Who has left is paid nothing.</summary>
    private static IRewardInstance? DrawTaskReward(DailyTaskDefinition task, WorldLevelResultType result, int score)
    {
        if (result is WorldLevelResultType.Surrender or WorldLevelResultType.Canceled)
            return null;
        var world = Worlds.GetHighestReachedWorld(WorldModeDiffType.Normal);
        return task.TryGetRewardForWorld(world, score, out var definition) && definition.TryCreateReward(out var reward) ? reward : null;
    }

    private static void FinishDailyTask(EndGameContext context, DailyTaskLevelContext task)
    {
        VevIvaz.Tell(new EventEventFinished(task.Definition, context.LocalPlayerResult, task.Price, context.TaskReward));
        CloseStatistics();
    }

    private static void FinishClassicRun(EndGameContext context)
    {
        // A match of the player's own making counts for nothing.
        if (context.LevelContext == null)
            return;
        VevIvaz.Tell(new EventRunFinished(context.LocalPlayerResult, context.WorldDefinition, context.WorldLevelIndex, context.WorldModeDiffType,
            context.DoubledForAd, context.DirectIntCurrRewards, context.OnEndGameCalculatedStats, SaveData.WorldData.LevelRunAggregativeStats));
        CloseStatistics();
    }

    private static void CloseStatistics()
    {
        if (!AGame.TryGetService(out AggregativeLevelStatsManager? statistics))
            return;
        statistics.ClearAggregativeStats();
        statistics.UnregisterEventsListeners();
    }

    [ResetStatics]
    private static void ResetStatics() => WonLastPlayedLevelInSession = IsHomecoming = false;
}
