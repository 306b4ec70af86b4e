using Questboard;

namespace Levels;

public enum WorldLevelResultType { Won, Lost, Surrender, Canceled }

/// <summary>What kind of match has ended.</summary>
public enum WorldGameModeType { Classic, DailyTask }

/// <summary>How a match ended. The windows after it show and pay by this, then the level flow closes the books.</summary>
/// <param name="LocalPlayer">None when a saved match was given up.</param>
/// <param name="AllPlayers">None when a saved match was given up.</param>
/// <param name="WorldDefinition">The world that the match belongs to.</param>
/// <param name="WorldLevelIndex">The number of the level, from 1; -1 outside the campaigns.</param>
/// <param name="WorldModeDiffType">The campaign of that world.</param>
/// <param name="ShowInterstitial">The bard may sing afterwards.</param>
public sealed record EndGameContext(
    HexPlayer? LocalPlayer,
    IReadOnlyList<ABasePlayer>? AllPlayers,
    List<CurrencyAmountInt> DirectIntCurrRewards,
    bool DoubledForAd,
    OnEndGameCalculatedStats OnEndGameCalculatedStats,
    WorldGameModeType WorldGameModeType,
    WorldLevelResultType LocalPlayerResult,
    WorldDefinition? WorldDefinition,
    int WorldLevelIndex,
    WorldModeDiffType WorldModeDiffType,
    bool ShowInterstitial)
{
    public const int NoWorldLevel = -1;

    /// <summary>What the match was saved as; none for matches of the player's own making.</summary>
    public ILevelContext? LevelContext { get; init; }

    /// <summary>A match of the player's own making costs no energy, so it pays and counts for nothing.</summary>
    public bool IsOwnMap => LevelContext == null && WorldLevelIndex == NoWorldLevel;

    /// <summary>What counts of the score in a daily task.</summary>
    public int TaskScore { get; init; }

    /// <summary>The score earns all that the daily task can pay, with or without a victory.</summary>
    public bool HasReachedTask => LevelContext is DailyTaskLevelContext { Definition: var task } && TaskScore >= task.TargetScore;

    /// <summary>What a daily task pays for this result. The window after the match claims it; nobody draws another one.</summary>
    public IRewardInstance? TaskReward { get; init; }

    /// <summary>What has been paid. The windows after the match fill it.</summary>
    public List<CurrencyAmountInt> DirectIntCurrRewards { get; set; } = DirectIntCurrRewards;
    public bool DoubledForAd { get; set; } = DoubledForAd;

    /// <summary>It is paid, and has counted.</summary>
    public bool IsSettled { get; set; }
}

/// <summary>Counted when a match ends. -1 stands for what nobody has counted.</summary>
public sealed record OnEndGameCalculatedStats(int TotalTurns, long TotalWorldPlayTime, int OwnedTownsNumber, int TotalTownsNumber, List<bool> ResearchesStates)
{
    public OnEndGameCalculatedStats() : this(-1, -1, -1, -1, []) { }

    /// <summary>For each research of the player's tree, in its order, whether it is known.</summary>
    public static List<bool> GetPlayerResearchTreeInSerializedForm(IGameWorldState gameWorld, int playerNumber) =>
        gameWorld.GetPlayerByItsNumber(playerNumber) is ATechPlayer player ? [.. player.ResearchTree.ResearchItems.Select(research => research.IsUnlocked)] : [];
}
