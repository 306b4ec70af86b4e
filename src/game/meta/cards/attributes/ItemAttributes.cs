using InventorySystem.IncrementPresets;
using InventorySystem.UnitsItems;
using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

/// <summary>Something that a card does for its player or its unit. Cards share them.</summary>
public abstract class AItemAttribute : DataAsset
{
    /// <summary>Changes the player's attributes while the card is equipped there.</summary>
    public virtual void ApplyModifier(ItemSlotType slot, ItemInstance item) { }
}

/// <summary>Raises one number of the card's unit.</summary>
public sealed class BasicUnitAttribute : AItemAttribute, IUnitAttribute
{
    [Authored] public UnitAttributesFromBaseStats? IncrementsPreset;
    [Authored] public UnitAttributeType? AttributeTypeDefinition;

    /// <summary>The new value of the number, not yet rounded.</summary>
    public float GetValue(ItemRarityDefinition? rarity, int grade, int level, in HexUnitLeveledStats baseStats) =>
        GetValue(rarity, grade, level, baseStats.GetValue(AttributeTypeDefinition!.AttributeType));

    public float GetValue(ItemRarityDefinition? rarity, int grade, int level, int baseValue) => IncrementsPreset!.GetValue(rarity, grade, level, baseValue);

    public void ApplyModifierOnUnitStats(ItemRarityDefinition? rarity, int grade, int level, ref HexUnitLeveledStats stats, in HexUnitLeveledStats baseStats)
    {
        var type = AttributeTypeDefinition!.AttributeType;
        if (Enum.IsDefined(type))
            stats.SetValue(type, (int)MathF.Round(GetValue(rarity, grade, level, baseStats)));
    }
}
