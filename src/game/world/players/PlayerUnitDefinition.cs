/*
 * Turns a unit card with its rarity, level and grade into the stats that the unit has in a match.
 * The constructor copies the card's values and stores the computed LeveledStats, while
 * GetLeveledStats computes them afresh from the fields. A default value has no UnitPreset and
 * stands for no unit, which IsValid tells.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Newtonsoft.Json;

namespace Map.World;

/// <summary>A kind of unit that a player brings into a match, as strong as its card makes it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct PlayerUnitDefinition
{
    [JsonProperty] public BaseUnitPreset? UnitPreset;
    [JsonProperty] public HexUnitLeveledStats LeveledStats;
    [JsonProperty] public ItemRarityDefinition? ItemRarity;
    [JsonProperty] public UnitItemDefinition? ItemDefinition;
    [JsonProperty] public int Level;
    [JsonProperty] public int Grade;
    [JsonProperty] public float MaxHitPointsMultiplier;

    public PlayerUnitDefinition(UnitItemDefinition itemDefinition, ItemRarityDefinition? rarity, int level, int grade, float maxHitPointsMultiplier)
    {
        UnitPreset = itemDefinition.UnitPreset;
        ItemDefinition = itemDefinition;
        ItemRarity = rarity;
        Level = level;
        Grade = grade;
        MaxHitPointsMultiplier = maxHitPointsMultiplier;
        // Comes last, because it reads the fields set above.
        GetLeveledStats(out LeveledStats);
    }

    public readonly bool IsValid() => UnitPreset != null;

    /// <summary>
    /// Needs an ItemDefinition, so check IsValid before calling it on a value that may be default.
    /// </summary>
    public readonly void GetLeveledStats(out HexUnitLeveledStats stats) =>
        GetLeveledStats(ItemDefinition!, ItemRarity, Level, Grade, out stats, MaxHitPointsMultiplier);

    /// <summary>The numbers of the card's unit, raised by the card.</summary>
    public static void GetLeveledStats(UnitItemDefinition unitDefinition, ItemRarityDefinition? rarity, int level, int grade,
        out HexUnitLeveledStats stats, float maxHitPointsMultiplier)
    {
        stats = default;
        // Base numbers go first, because ApplyAttributes works on the stats that it is handed by
        // ref.
        HexUnitLeveledStats.GetBaseStats(unitDefinition.UnitPreset!, ref stats, maxHitPointsMultiplier);
        unitDefinition.ApplyAttributes(rarity, grade, level, ref stats);
    }
}
