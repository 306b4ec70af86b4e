/*
 * Keeps a saved record per world with the level and rarity of its rivals' units, and uses it to
 * turn authored levels into the ones that are played. The recalculating methods write the record:
 * winning the last level before a world leaves it open, opening a level there settles it. The
 * methods for levels, previews and rewards only read. For a level they look up the world's setup,
 * build a UnitStrength from the record and hand it to a LevelAdjustment. A recalculation must
 * therefore come before the level is asked for, or the level misses it.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace Levels;

/// <summary>
/// Makes each world as hard as the player's cards are strong. Its units get their level when the player first plays there; it is
/// at least that of the world before.
/// </summary>
public sealed class AdaptiveDifficultyManager : AServiceManager<AdaptiveDifficultyManager>
{
    [Authored] private AdaptiveDifficultyHandler adaptiveDifficultyHandler = null!;
    /// <summary>Rivals beyond the first draw their heroes from here.</summary>
    [Authored] private List<UnitItemDefinition> heroItemDefsPoolFromEnemies = [];

    private static AdaptiveDifficultyStats Stats => SaveData.WorldData.AdaptiveDifficultyStats;

    /// <summary>
    /// Asked of the handler at each use, because a remote update puts another config object in its
    /// place and a kept reference would go stale.
    /// </summary>
    private AdaptiveDifficultyConfig Config => adaptiveDifficultyHandler.Config;

    /// <summary>Right before the player begins a level of the world.</summary>
    public void TryToRecalculateOnWorldLevelOpening(string worldId, WorldModeDiffType modeDiffType)
    {
        // A world without a record gets its first one here. A record made when the world before
        // was won is calculated once more, since the player's cards may have changed. After that
        // RecalculatedOnLevelStartDone holds and the value stays.
        if (!TryGetWorldData(worldId, out var world))
            TryToRecalculate(worldId, initialCalculation: true, onLevelStartCalculation: true, !Stats.IsModeDiffInitalized(modeDiffType));
        else if (!world.RecalculatedOnLevelStartDone)
            TryToRecalculate(worldId, initialCalculation: false, onLevelStartCalculation: true, needsSystemInitialization: false);
    }

    /// <summary>When the last level before that world has been won.</summary>
    public void TryToRecalculateOnWorldFinish(string worldIdToRecalculate, WorldModeDiffType modeDiffType)
    {
        // Only a world without a record is calculated, so winning the same level again changes
        // nothing. Passing false for the level start keeps the record open for one more
        // calculation.
        if (!TryGetWorldData(worldIdToRecalculate, out _))
            TryToRecalculate(worldIdToRecalculate, initialCalculation: true, onLevelStartCalculation: false, !Stats.IsModeDiffInitalized(modeDiffType));
    }

    /// <summary>
    /// Takes the flags as given. The two callers above derive them from the saved records, and
    /// another caller has to do the same.
    /// </summary>
    public void TryToRecalculate(string worldToRecalculate, bool initialCalculation, bool onLevelStartCalculation, bool needsSystemInitialization)
    {
        // A world without a setup gets no record.
        if (Config.TryGetWorldSetup(worldToRecalculate, out var setup))
            RecalculateAdaptiveDifficultyLevelValue(worldToRecalculate, setup, initialCalculation, onLevelStartCalculation, needsSystemInitialization);
    }

    /// <summary>False when nothing is known about the world or task: then the level is played as it is.</summary>
    /// <param name="useHighestReachedWorldForDifficulty">For tasks, which belong to no world.</param>
    public bool TryToGetAdaptiveDifficultyWorldLevelSettings(string worldId, int levelIndex, LevelDefinition originalLevel, out LevelDefinition adjustedLevel,
        bool useHighestReachedWorldForDifficulty)
    {
        // On false the caller holds an empty level here and has to go on with its original.
        adjustedLevel = default;
        if (!Config.TryGetWorldSetup(worldId, out var setup))
            return false;
        var adjustment = new LevelAdjustment(originalLevel, setup, levelIndex, worldId, Config);
        // When the highest world is wanted but nothing is saved, the second lookup still runs and
        // sets the strength anew. If that fails too, rivals keep their authored units and number,
        // but Finish still applies map size, turn limit and level setup.
        if (useHighestReachedWorldForDifficulty && TryGetHighestSavedDifficulty(setup, out var strength) || TryGetDifficulty(worldId, levelIndex, setup, out strength))
            adjustment.AdjustPlayers(strength, heroItemDefsPoolFromEnemies);
        adjustedLevel = adjustment.Finish();
        return true;
    }

    /// <summary>The level as it is going to be played, to be told about. Before the player's first match in a world its rivals have no strength yet.</summary>
    public LevelDefinition GetPreview(WorldDefinition world, int levelIndex) => GetPreview(world.UniqueID, levelIndex, world.GetLevelDefinition(levelIndex));

    /// <inheritdoc cref="GetPreview(WorldDefinition, int)"/>
    public LevelDefinition GetPreview(string worldId, int levelIndex, LevelDefinition level)
    {
        if (!Config.TryGetWorldSetup(worldId, out var setup))
            return level;
        // The result is ignored on purpose: for an unknown world the strength starts from level 0
        // and has no rarity, which the next lines replace with the common one. Levels are drawn at
        // random, so two previews can differ.
        TryGetDifficulty(worldId, levelIndex, setup, out var strength);
        var adjustment = new LevelAdjustment(level, setup, levelIndex, worldId, Config);
        adjustment.AdjustPlayers(strength with { Rarity = strength.Rarity ?? CardRegistries.Rarities.CommonRarity }, heroItemDefsPoolFromEnemies);
        return adjustment.Finish();
    }

    /// <param name="levelIndex">The number of the level, from 1.</param>
    public int GetXPAfterLevelReward(string worldId, int levelIndex) =>
        Config.TryGetWorldSetup(worldId, out var setup) ? (int)(setup.ExperienceBaseReward * GetRewardFactors(worldId, setup, levelIndex).ExperienceBaseMultiplier) : 0;

    /// <inheritdoc cref="GetXPAfterLevelReward"/>
    public int GetMetaCurrAfterLevelReward(string worldId, int levelIndex) =>
        Config.TryGetWorldSetup(worldId, out var setup) ? (int)(setup.MetaCurrencyBaseReward * GetRewardFactors(worldId, setup, levelIndex).MetaCurrencyBaseMultiplier) : 0;

    private static bool TryGetWorldData(string worldId, out AdaptiveDifficultyStatsWorldData data)
    {
        // Set first because the lookup is skipped while the dictionary is null. Callers may read
        // the default, value 0 without rarity, after a false.
        data = default;
        return Stats.AdaptiveDifficultyLevelValues?.TryGetValue(worldId, out data) == true;
    }

    private static bool TryGetDifficulty(string worldId, int levelIndex, AdaptiveDifficultyWorldSetup setup, out UnitStrength strength)
    {
        var isKnown = TryGetWorldData(worldId, out var world);
        // Filled even when the world is unknown. With a saved value of 10, an increment of 2 and
        // level index 3 the middle level is 10 + 3 * 2 = 16, around which UnitStrength spreads its
        // range.
        strength = new(world.AdaptiveDifficultyValue + levelIndex * setup.UnitLevelPerWorldLevelIncrement, world.AdaptiveDifficultyRarity, setup);
        return isKnown;
    }

    private static bool TryGetHighestSavedDifficulty(AdaptiveDifficultyWorldSetup setup, out UnitStrength strength)
    {
        var worlds = Stats.AdaptiveDifficultyLevelValues?.Values ?? [];
        // MaxBy keeps the first of equals, so reversing lets the last listed world win a tie,
        // which decides the rarity. DefaultIfEmpty is needed because MaxBy throws on an empty
        // sequence of structs.
        var highest = worlds.Reverse().DefaultIfEmpty().MaxBy(world => world.AdaptiveDifficultyValue);
        // A task has no place in a world, so one increment is added whatever its index.
        strength = new(highest.AdaptiveDifficultyValue + setup.UnitLevelPerWorldLevelIncrement, highest.AdaptiveDifficultyRarity, setup);
        return worlds.Any();
    }

    /// <summary>
    /// Counts levels from 1, unlike the zero-based index used for difficulty. Callers cut off the
    /// fraction: a base of 15 with a factor of 1.5 pays 22.
    /// </summary>
    private AfterMatchRewardsLevelSetup GetRewardFactors(string worldId, AdaptiveDifficultyWorldSetup setup, int levelNumber)
    {
        if (levelNumber >= 1 && levelNumber <= setup.LevelRewardSetups.Count)
            return setup.LevelRewardSetups[levelNumber - 1];
        // A level outside the list is logged and pays the plain base reward.
        Debug.LogError($"[{GetType().Name}] Nothing says what level {levelNumber} of {worldId} pays", this);
        return new() { MetaCurrencyBaseMultiplier = 1, ExperienceBaseMultiplier = 1 };
    }

    private void RecalculateAdaptiveDifficultyLevelValue(string worldUniqueId, AdaptiveDifficultyWorldSetup diffWorldSetup, bool initialCalculation,
        bool onLevelStartCalculation, bool needsSystemInitialization)
    {
        var known = 0;
        if (Stats.AdaptiveDifficultyLevelValues != null)
        {
            var worlds = AGame.Service<WorldManager>();
            var world = worlds.GetWorldById(worldUniqueId);
            // At a level start the first value builds on the world before. Otherwise the reference
            // is the world itself.
            var reference = onLevelStartCalculation ? worlds.GetPreviousWorldInOrder(world) : world;
            if (needsSystemInitialization)
            {
                // The first calculation in a mode, once records exist, builds on the authored
                // offsets of all earlier worlds instead of a saved value. Registering the mode
                // makes later worlds use records.
                known = SumOffsetsBefore(world, worlds);
                Stats.RegisterModeDiffAsInitialized(world.WorldModeDiff);
            }
            else if (initialCalculation && reference != null && TryGetWorldData(reference.UniqueID, out var referenceData))
            {
                known = referenceData.AdaptiveDifficultyValue;
            }
            else if (TryGetWorldData(worldUniqueId, out var own))
            {
                // A settled record is left untouched, including the top level that UpdateStats
                // would store.
                if (own.RecalculatedOnLevelStartDone)
                    return;
                known = own.AdaptiveDifficultyValue;
            }
        }

        var (top, rarity) = GetTopLevel(worldUniqueId, diffWorldSetup.PlayerMaxUnitLevelInputsCount);
        var offset = diffWorldSetup.WorldStartUnitLevelOffset;
        // The offset is added to the known value only the first time, or each recalculation would
        // raise it again. With top 10, offset 3 and known 12 a first calculation gives max(13, 15)
        // = 15, a later one max(13, 12) = 13. The outer limit keeps negative offsets from going
        // below 0.
        var value = Math.Max(0, Math.Max(top + offset, initialCalculation ? known + offset : known));
        // The last value of the record closes it when this was a level start.
        Stats.UpdateStats(top, worldUniqueId, new(value, rarity, onLevelStartCalculation));
    }

    /// <summary>
    /// Walks back until no earlier world is left; those without a setup add nothing. The world's
    /// own offset is left out because the caller adds it. With offsets 0, 2 and 3 the third world
    /// gets 0 + 2 = 2 here, and 5 after the caller's step.
    /// </summary>
    private int SumOffsetsBefore(WorldDefinition world, WorldManager worlds)
    {
        var sum = 0;
        for (var earlier = worlds.GetPreviousWorldInOrder(world); earlier != null; earlier = worlds.GetPreviousWorldInOrder(earlier))
            if (Config.TryGetWorldSetup(earlier.UniqueID, out var setup))
                sum += setup.WorldStartUnitLevelOffset;
        return sum;
    }

    /// <summary>The first world is the same for everybody.</summary>
    private (int Level, ItemRarityDefinition? Rarity) GetTopLevel(string worldId, int cards)
    {
        // Level 1 and common rarity also stand in when there is no inventory service. The world's
        // offset is still added by the caller.
        if (worldId == WorldManager.FirstWorldId || !AGame.TryGetService(out InventoryManager? inventory))
            return (1, CardRegistries.Rarities.CommonRarity);
        // Config.GetBaseLevel is handed over so that cards whose types scale differently can be
        // measured alike.
        inventory.GetAverageTopLevelOfEquippedItems(cards, out var level, out var rarity, Config.GetBaseLevel);
        return (level, rarity);
    }
}
