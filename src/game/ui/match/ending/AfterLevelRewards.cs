using Tavu.Currency;
using Tavu.TurnBasedGame.Research;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace UI.LevelUI;

/// <summary>What a match pays when it has ended.</summary>
public readonly record struct AfterLevelRewards(CurrencyAmountInt Gold, int Experience)
{
    private const int DefaultGold = 400, DefaultExperience = 10;
    private const float LostShare = 0.1f, RepeatedShare = 0.5f;
    private const int RepeatedWins = 2;

    public static AfterLevelRewards Of(EndGameContext match)
    {
        var rewards = match is { WorldLevelIndex: >= 0, WorldDefinition: { } world }
            ? OfLevel(world.UniqueID, match.WorldLevelIndex)
            : new AfterLevelRewards(new CurrencyAmountInt("Gold", DefaultGold), DefaultExperience);
        if (match.LocalPlayerResult != WorldLevelResultType.Won)
            rewards = new(rewards.Gold.Multiply(LostShare, RoundingMode.Nearest), MathHelper.RoundToInt(rewards.Experience * LostShare, RoundingMode.Ceil));
        // The match itself is counted already.
        if (match is { WorldLevelIndex: >= 1, WorldDefinition: { } played } && played.WorldData.GetLevelStatsData(match.WorldLevelIndex - 1).WinsCount >= RepeatedWins)
            rewards = new(rewards.Gold.Multiply(RepeatedShare, RoundingMode.Nearest), MathHelper.RoundToInt(rewards.Experience * RepeatedShare, RoundingMode.Ceil));
        return rewards;
    }

    /// <summary>Players with the talent for it get more.</summary>
    private static AfterLevelRewards OfLevel(string worldID, int levelNumber)
    {
        var player = AGame.Service<PlayerManager>();
        var factor = 1 + AGame.Service<PlayerAttributesManager>().LocalLargerRewards.TotalValue / 100;
        return new(player.GetCurrentAfterMatchMetaCurrReward(worldID, levelNumber).Multiply(factor, RoundingMode.Ceil),
            MathHelper.RoundToInt(player.GetCurrentAfterMatchXPReward(worldID, levelNumber) * factor, RoundingMode.Ceil));
    }
}
