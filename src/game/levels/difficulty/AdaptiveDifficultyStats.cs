using InventorySystem.ZN_Loot.Equipment;
using Newtonsoft.Json;

namespace Levels;

/// <summary>How strong the rivals of each world have become for this player.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AdaptiveDifficultyStats
{
    /// <summary>The level of the player's best cards when it was last asked for.</summary>
    [JsonProperty("cur_loc_pla_max_u_lvl")] private int _currentLocalPlayerMaxUnitLevel = 1;
    [JsonProperty("adapt_diff_lvl_vals")] private Dictionary<string, AdaptiveDifficultyStatsWorldData>? _adaptiveDifficultyLevelValues;
    [JsonProperty("adapt_sys_ini_modes")] private List<WorldModeDiffType> _adaptiveSystemInitializedModes = [];

    /// <summary>By the id of the world. None before the first match.</summary>
    public IReadOnlyDictionary<string, AdaptiveDifficultyStatsWorldData>? AdaptiveDifficultyLevelValues => _adaptiveDifficultyLevelValues;

    public bool IsModeDiffInitalized(WorldModeDiffType mode) => _adaptiveSystemInitializedModes.Contains(mode);

    public void RegisterModeDiffAsInitialized(WorldModeDiffType mode)
    {
        if (!IsModeDiffInitalized(mode))
            _adaptiveSystemInitializedModes.Add(mode);
    }

    public void UpdateStats(int currMaxTopUnitLevel, string worldId, AdaptiveDifficultyStatsWorldData worldData)
    {
        _currentLocalPlayerMaxUnitLevel = currMaxTopUnitLevel;
        (_adaptiveDifficultyLevelValues ??= [])[worldId] = worldData;
        SaveData.WorldData.SetDirty(DirtyFlag.OnEndOfFrame);
    }
}

/// <param name="AdaptiveDifficultyValue">The level of the world's units.</param>
/// <param name="RecalculatedOnLevelStartDone">The player has begun to play there: it stays as it is.</param>
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct AdaptiveDifficultyStatsWorldData(
    [property: JsonProperty("adapt_diff_val")] int AdaptiveDifficultyValue,
    [property: JsonProperty("adapt_diff_rar")] ItemRarityDefinition? AdaptiveDifficultyRarity,
    [property: JsonProperty("recal_on_lvl_start_done")] bool RecalculatedOnLevelStartDone);
