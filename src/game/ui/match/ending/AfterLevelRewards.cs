/*
 * Works out the gold and experience of a match in steps that each return a new value. The base
 * amount comes from the world level, raised by the player's talent, or from fixed defaults when
 * the match has no level. A result other than a victory then cuts it to a tenth, and a level
 * already won often enough halves it. Of serves a finished match and OfVictory a preview, sharing
 * the same base and the same halving.
 */
using Tavu.TurnBasedGame.Research;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace UI.LevelUI;

/// <summary>What a match pays when it has ended.</summary>
public readonly record struct AfterLevelRewards(CurrencyAmountInt Gold, int Experience)
{
    private const int DefaultGold = 400, DefaultExperience = 10;
    private const float LostShare = 0.1f, RepeatedShare = 0.5f;
    private const int RepeatedWins = 2;

    /// <summary>The match itself is counted already.</summary>
    public static AfterLevelRewards Of(EndGameContext match)
    {
        // Level numbers begin at 1, so 0 or less, or a missing world, takes the defaults. The
        // talent does not raise those.
        var rewards = match is { WorldLevelIndex: > 0, WorldDefinition: { } world }
            ? OfLevel(world, match.WorldLevelIndex)
            : new AfterLevelRewards(new CurrencyAmountInt("Gold", DefaultGold), DefaultExperience);
        if (match.LocalPlayerResult != WorldLevelResultType.Won)
            rewards = rewards.Times(LostShare);
        // Both cuts can meet: 400 gold on a lost level with two earlier wins becomes 40, then 20.
        // The defaults are never halved.
        return match is { WorldLevelIndex: > 0, WorldDefinition: { } played } ? rewards.AfterWins(played, match.WorldLevelIndex, level => level.WinsCount) : rewards;
    }

    /// <summary>What the next victory pays.</summary>
    /// <param name="levelNumber">From 1.</param>
    public static AfterLevelRewards OfVictory(WorldDefinition world, int levelNumber) =>
        OfLevel(world, levelNumber).AfterWins(world, levelNumber, level => level.NextWinsCount);

    /// <summary>Players with the talent for it get more.</summary>
    private static AfterLevelRewards OfLevel(WorldDefinition world, int levelNumber)
    {
        var player = AGame.Service<PlayerManager>();
        var more = AGame.Service<PlayerAttributesManager>().LocalLargerRewards.TotalValue;
        var gold = player.GetCurrentAfterMatchMetaCurrReward(world.UniqueID, levelNumber);
        return new(gold.CopyWithValue(MathHelper.AddPercent(gold.Value, more)), MathHelper.AddPercent(player.GetCurrentAfterMatchXPReward(world.UniqueID, levelNumber), more));
    }

    /// <summary>A level that is won again pays less.</summary>
    private AfterLevelRewards AfterWins(WorldDefinition world, int levelNumber, Func<LevelStatsData, int> countWins)
    {
        var stats = world.WorldData.GetProgress().LevelStats;
        // A level without stats yet pays in full, as does a count of 1. From 2 on it pays half.
        return levelNumber <= stats.Count && countWins(stats[levelNumber - 1]) >= RepeatedWins ? Times(RepeatedShare) : this;
    }

    /// <summary>
    /// Experience rounds up, so a small reward does not vanish: 5 halved is 2.5 and gives 3.
    /// </summary>
    private AfterLevelRewards Times(float share) =>
        new(Gold.Multiply(share, RoundingMode.Nearest), MathHelper.RoundToInt(Experience * share, RoundingMode.Ceil));
}
