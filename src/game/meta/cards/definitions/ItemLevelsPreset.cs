/*
 * Finds the highest level for a rarity by a search from the front, so the first of two entries for
 * one rarity counts.
 */
using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

/// <summary>How far the levels of a card may go.</summary>
public sealed class ItemLevelsPreset : DataAsset
{
    [Authored] public List<RarityMaxLevel> RarityPresets = [];

    public bool TryGetMaxLevelForRarity(ItemRarityDefinition? rarity, out int maxLevel)
    {
        var index = RarityPresets.FindIndex(preset => preset.Rarity == rarity);
        // Entries are structs, so only the index tells a missing one from one with level 0.
        maxLevel = index < 0 ? 0 : RarityPresets[index].MaxLevel;
        return index >= 0;
    }
}

public readonly record struct RarityMaxLevel([property: Authored] ItemRarityDefinition? Rarity, [property: Authored] int MaxLevel);
