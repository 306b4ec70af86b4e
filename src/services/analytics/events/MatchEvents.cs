using InventorySystem;
using Questboard;
using Shop;
using TalentSystem;

namespace Analytics;

/// <summary>The game is started for the first time.</summary>
public readonly record struct EventNewPlayer : IEvent;

/// <summary>A match of the campaigns begins.</summary>
/// <param name="WorldLevelIndex">From 0.</param>
/// <param name="EquippedUnits">The cards that the player takes along.</param>
/// <param name="LeveledTalents">All talents of the game.</param>
public readonly record struct EventRunStarted(
    WorldDefinition WorldDefinition,
    int WorldLevelIndex,
    WorldModeDiffType WorldModeDiffType,
    IReadOnlyList<ItemInstance> EquippedUnits,
    IReadOnlyList<TalentDefinition> LeveledTalents) : IEvent;

/// <summary>A match of the campaigns has ended.</summary>
/// <param name="WorldLevelIndex">The number of the level, from 1.</param>
public readonly record struct EventRunFinished(
    WorldLevelResultType WorldLevelResult,
    WorldDefinition? WorldDefinition,
    int WorldLevelIndex,
    WorldModeDiffType WorldModeDiffType,
    bool DoubledForAd,
    IReadOnlyList<CurrencyAmountInt> DirectIntCurrRewards,
    OnEndGameCalculatedStats OnEndGameCalculatedStats,
    LevelRunAggregativeStats? LevelRunAggregativeStats) : IEvent;

/// <summary>A daily task has been played.</summary>
/// <param name="RunRewards">What it pays, if anything.</param>
public readonly record struct EventEventFinished(DailyTaskDefinition EventDefinition, WorldLevelResultType WorldLevelResult, IUniversalPrice? EventPrice,
    IRewardInstance? RunRewards) : IEvent;
