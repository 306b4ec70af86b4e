using Newtonsoft.Json;

namespace Levels;

/// <summary>What the player has reached in a world. A world that he has not seen yet has no levels here.</summary>
[JsonObject(MemberSerialization.OptIn)]
public record struct WorldProgressData
{
    [JsonProperty("LvlStats")] private List<LevelStatsData>? _levelStats;
    /// <summary>The number of the highest level that was ever won. It never falls.</summary>
    [JsonProperty("rewReach")] public int LevelsCompleted;
    /// <summary>The highest number of levels whose reward has been taken.</summary>
    [JsonProperty("rewClaim")] public int MaxLevelRewardClaimed;
    [JsonProperty("unlckd")] public bool Unlocked;

    public WorldProgressData(int levels) => _levelStats = [.. Enumerable.Repeat(new LevelStatsData(false, LevelStatsData.NeverWon, 0), levels)];

    /// <summary>For a world that has got more or fewer levels since this was saved.</summary>
    internal readonly WorldProgressData WithLevels(int levels) =>
        this with { _levelStats = [.. LevelStats.Take(levels), .. new WorldProgressData(Math.Max(0, levels - LevelStats.Count)).LevelStats] };

    public readonly IReadOnlyList<LevelStatsData> LevelStats => _levelStats ?? [];

    /// <summary>The one answer to whether a world is finished.</summary>
    public readonly bool IsCompletedAll() => LevelStats.Count > 0 && LevelsCompleted >= LevelStats.Count;

    /// <summary>A level stays open when the one before it is played again and lost.</summary>
    public readonly bool IsLevelUnlocked(int levelNumber) => IsLevel(levelNumber) && Unlocked && levelNumber <= LevelsCompleted;

    /// <summary>Whether its last match was won.</summary>
    public readonly bool IsLevelCompleted(int levelNumber) => TryGetLevelStats(levelNumber, out var stats) && stats.Won;

    public readonly bool TryGetLevelStats(int levelNumber, out LevelStatsData stats)
    {
        var isLevel = IsLevel(levelNumber);
        stats = isLevel ? LevelStats[levelNumber] : default;
        return isLevel;
    }

    public bool TrySetLevelStats(int levelNumber, LevelStatsData stats)
    {
        if (!IsLevel(levelNumber))
            return false;
        _levelStats![levelNumber] = stats;
        if (stats.Won)
            LevelsCompleted = Math.Max(LevelsCompleted, levelNumber + 1);
        return true;
    }

    private readonly bool IsLevel(int levelNumber)
    {
        if (levelNumber >= 0 && levelNumber < LevelStats.Count)
            return true;
        Debug.LogError($"[{this}] Invalid level number {levelNumber}");
        return false;
    }
}

/// <summary>How a level was played.</summary>
/// <param name="Won">The last time.</param>
/// <param name="BestTurns">The fewest turns since the last defeat.</param>
/// <param name="WinsCount">Matches since the one that won it, which counts too.</param>
public readonly record struct LevelStatsData([property: JsonProperty("won")] bool Won, [property: JsonProperty("bstTrn")] int BestTurns,
    [property: JsonProperty("winsCount")] int WinsCount)
{
    public const int NeverWon = -1;

    /// <summary>What the next match makes of it.</summary>
    [JsonIgnore] public int NextWinsCount => Won ? WinsCount + 1 : 1;

    public bool IsOtherBetterResult(LevelStatsData other) => other.Won && (!Won || other.BestTurns < BestTurns);
}
