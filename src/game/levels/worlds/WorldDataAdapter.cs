/*
 * Reads and writes one world's progress in SaveData.WorldData under the world's id. It keeps no
 * copy: getters fetch the record anew, and setters fetch it, change it and store it whole through
 * SetProgress, which also leads to the WorldDataChanged signal.
 */
using Questboard.Events;

namespace Levels;

/// <summary>What the player has reached in one world. All changes reach the file at the end of the frame.</summary>
public sealed class WorldDataAdapter(WorldDefinition world)
{
    public bool Unlocked
    {
        get => GetProgress().Unlocked;
        set
        {
            var progress = GetProgress();
            // Compared before the write, as afterwards the two would be equal. Setting the same
            // value again is stored but tells no event.
            var isChanged = progress.Unlocked != value;
            SetProgress(progress with { Unlocked = value });
            if (isChanged)
                VevIvaz.Tell(new EventQuestboardWorldUnlocked());
        }
    }

    public int LevelsCompleted
    {
        get => GetProgress().LevelsCompleted;
        set => SetProgress(GetProgress() with { LevelsCompleted = value });
    }

    public int MaxLevelRewardClaimed
    {
        get => GetProgress().MaxLevelRewardClaimed;
        set => SetProgress(GetProgress() with { MaxLevelRewardClaimed = value });
    }

    public bool IsAllCompleted => GetProgress().IsCompletedAll();

    /// <summary>
    /// A world without an entry reads as default: locked, with 0 levels completed.
    /// </summary>
    public WorldProgressData GetProgress() => SaveData.WorldData.TryGetProgressForWorld(world.UniqueID, out var progress) ? progress : default;

    public LevelStatsData GetLevelStatsData(int levelIndex) => GetProgress().LevelStats[levelIndex];

    public void SetLevelStatsData(int levelIndex, LevelStatsData stats)
    {
        var progress = GetProgress();
        if (progress.TrySetLevelStats(levelIndex, stats))
            SetProgress(progress);
    }

    /// <summary>Keeps the result of a match that is over.</summary>
    public void AddLevelData(int levelIndex, int turnCount, bool won)
    {
        var progress = GetProgress();
        if (!progress.TryGetLevelStats(levelIndex, out var known))
            return;
        var result = new LevelStatsData(won, turnCount, known.NextWinsCount);
        // The latest result is kept even when it is no better; it then takes over the earlier
        // BestTurns.
        progress.TrySetLevelStats(levelIndex, known.IsOtherBetterResult(result) ? result : result with { BestTurns = known.BestTurns });
        SetProgress(progress);
    }

    private void SetProgress(WorldProgressData progress) => SaveData.WorldData.SetProgressForWorld(world.UniqueID, progress, DirtyFlag.OnEndOfFrame);
}
