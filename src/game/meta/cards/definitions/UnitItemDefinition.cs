using Engine.Rendering;
using InventorySystem.UnitsItems;
using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

/// <summary>A card that stands for a unit and makes it stronger in every match.</summary>
public sealed class UnitItemDefinition : ItemDefinition
{
    [Authored] public HexUnitPreset? UnitPreset;
    /// <summary>The large picture of the card.</summary>
    [Authored] public Sprite? UnitPoseIcon;

    public void ApplyAttributes(ItemInstance item, ref HexUnitLeveledStats stats) => ApplyAttributes(item.Rarity, item.Grade, item.Level, ref stats);

    /// <summary>Raises the numbers of the unit, all of them from what they were before.</summary>
    public void ApplyAttributes(ItemRarityDefinition? rarity, int grade, int level, ref HexUnitLeveledStats stats)
    {
        var baseStats = stats;
        foreach (var attribute in Attributes)
            if (attribute is IUnitAttribute unitAttribute)
                unitAttribute.ApplyModifierOnUnitStats(rarity, grade, level, ref stats, baseStats);
    }
}
