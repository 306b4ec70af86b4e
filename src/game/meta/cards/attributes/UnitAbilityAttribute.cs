using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem.UnitsItems;

/// <summary>An attribute that changes the numbers of a unit in a match.</summary>
public interface IUnitAttribute
{
    void ApplyModifierOnUnitStats(ItemInstance item, ref HexUnitLeveledStats stats, in HexUnitLeveledStats baseStats) =>
        ApplyModifierOnUnitStats(item.Rarity, item.Grade, item.Level, ref stats, baseStats);

    /// <param name="baseStats">What the unit had before any card.</param>
    void ApplyModifierOnUnitStats(ItemRarityDefinition? rarity, int grade, int level, ref HexUnitLeveledStats stats, in HexUnitLeveledStats baseStats);
}

/// <summary>Gives the unit another ability once the card has grown enough.</summary>
public sealed class UnitAbilityAttribute : AItemAttribute, IUnitAttribute
{
    [Authored] public UnitUnlockableAbilities? Ability;

    public void ApplyModifierOnUnitStats(ItemRarityDefinition? rarity, int grade, int level, ref HexUnitLeveledStats stats, in HexUnitLeveledStats baseStats)
    {
        if (Ability!.IsUnlockedFor(rarity, level, grade))
            stats.AddAbility(Ability.AbilityPreset!);
    }
}
