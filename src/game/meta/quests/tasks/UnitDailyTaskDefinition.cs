/*
 * Raises a task's reward progress by a multiplier that depends on the rarity at which the player
 * has a certain unit equipped. UnitDailyTaskDefinition looks up that rarity in the inventory anew
 * at each call and hands it to UnitRewardMultiplier, which picks the entry from its authored list.
 * A missing inventory service counts the same as a unit that is not equipped.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace Questboard;

/// <summary>A task that pays more to those who bring a certain unit along.</summary>
public sealed class UnitDailyTaskDefinition : DailyTaskDefinition
{
    [Authored] private UnitRewardMultiplier equippedBonus = new();

    public UnitRewardMultiplier EquippedBonus => equippedBonus;

    /// <summary>The rarity among the player's equipped cards; none without the unit.</summary>
    private ItemRarityDefinition? OwnedRarity => AGame.TryGetService(out InventoryManager? inventory)
        ? inventory.GetAllEquipped().Select(pair => pair.Item).FirstOrDefault(card => card.Definition == equippedBonus.UnitDefinition)?.Rarity
        : null;

    /// <summary>
    /// Without a bonus the factor must be 1, since the lookup then leaves 0 in multiplier. A base
    /// progress of 0.8 with a multiplier of 1.5 gives 1.2, so the result can pass 1.
    /// </summary>
    public override float GetRewardProgress(int score) =>
        base.GetRewardProgress(score) * (TryGetCurrentBonus(out _, out _, out var multiplier) ? multiplier : 1);

    /// <summary>What the player's own card brings.</summary>
    public bool TryGetCurrentBonus(out UnitItemDefinition? unit, [NotNullWhen(true)] out ItemRarityDefinition? rarity, out float multiplier)
    {
        var isFound = equippedBonus.TryGetCurrentBonus(OwnedRarity, out rarity, out multiplier);
        unit = isFound ? equippedBonus.UnitDefinition : null;
        return isFound;
    }

    /// <summary>What a rarer card would bring.</summary>
    public bool TryGetNextBonus(out UnitItemDefinition? unit, [NotNullWhen(true)] out ItemRarityDefinition? rarity, out float multiplier)
    {
        var isFound = equippedBonus.TryGetNextBonus(OwnedRarity, out rarity, out multiplier);
        unit = isFound ? equippedBonus.UnitDefinition : null;
        return isFound;
    }
}

public sealed class UnitRewardMultiplier
{
    [Authored] private UnitItemDefinition? unitDefinition;
    /// <summary>The lowest rarity first.</summary>
    [Authored] private List<RarityMultiplier> rarityMultiplier = [];

    public UnitItemDefinition? UnitDefinition => unitDefinition;

    /// <summary>
    /// Takes the last entry that is not above the owned rarity, which is the best one only while
    /// the list ascends. With entries at compare values 1, 3 and 5, an owned 4 gets the entry of 3,
    /// and an owned 0 gets none.
    /// </summary>
    public bool TryGetCurrentBonus(ItemRarityDefinition? ownedRarity, [NotNullWhen(true)] out ItemRarityDefinition? rarity, out float multiplier) =>
        Read(ownedRarity == null ? null : rarityMultiplier.FindLast(entry => entry.rarityDefinition.CompareValue <= ownedRarity.CompareValue), out rarity, out multiplier);

    /// <summary>
    /// Takes the first entry above the owned rarity, or the very first one when the unit is not
    /// equipped. Past the highest entry there is none.
    /// </summary>
    public bool TryGetNextBonus(ItemRarityDefinition? ownedRarity, [NotNullWhen(true)] out ItemRarityDefinition? rarity, out float multiplier) =>
        Read(rarityMultiplier.Find(entry => ownedRarity == null || entry.rarityDefinition.CompareValue > ownedRarity.CompareValue), out rarity, out multiplier);

    /// <summary>
    /// Turns a missing entry into false, a null rarity and a multiplier of 0, so callers must check
    /// the result before they multiply.
    /// </summary>
    private static bool Read(RarityMultiplier? entry, [NotNullWhen(true)] out ItemRarityDefinition? rarity, out float multiplier)
    {
        (rarity, multiplier) = (entry?.rarityDefinition, entry?.rewardMultiplier ?? 0);
        return rarity != null;
    }
}

[AuthoredAsList]
public sealed class RarityMultiplier
{
    [Authored] public float rewardMultiplier = 1;
    [Authored] public ItemRarityDefinition rarityDefinition = null!;
}
