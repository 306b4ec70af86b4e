/*
 * These conditions ask the InventoryManager anew at each evaluation and keep no result. The
 * counting ones supply Count, which ACountCondition hands on as a value that is always known. The
 * others answer yes or no, from the slots or from the rarity of a card.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Newtonsoft.Json;

namespace Conditions;

// Ask for the cards of the player.

/// <summary>Cards of units, equipped ones too.</summary>
[JsonTypeName(nameof(ItemsOwnedCountCondition))]
public sealed class ItemsOwnedCountCondition : ACountCondition
{
    protected override int Count => AGame.Service<InventoryManager>().GetItems(item => item.Definition is UnitItemDefinition, includeEquipped: true).Count;
}

[JsonTypeName(nameof(NonHeroUnitsOwnedCondition))]
public sealed class NonHeroUnitsOwnedCondition : ACountCondition
{
    /// <summary>
    /// The hero is told apart by the type of the unit's definition, so the result can be zero while
    /// the player owns hero cards.
    /// </summary>
    protected override int Count =>
        Inventory.GetItems(item => item.Definition is UnitItemDefinition unit && unit.Type != Inventory.HeroTypeDefinition, includeEquipped: true).Count;

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
}

/// <summary>All of these slots are taken, or free.</summary>
[JsonTypeName(nameof(EquippedInSlotsCondition)), JsonObject(MemberSerialization.OptIn)]
public sealed class EquippedInSlotsCondition : ICondition
{
    [Authored, JsonProperty] private List<SlotEquipRequirement> requirements = [];

    /// <summary>
    /// One mismatch fails the whole, and an empty list passes. A requirement with Equipped false is
    /// met only while its slot is free.
    /// </summary>
    public bool Evaluate() => requirements.TrueForAll(requirement => AGame.Service<InventoryManager>().HasEquippedInSlot(requirement.Slot) == requirement.Equipped);
}

[JsonObject(MemberSerialization.OptIn)]
public readonly record struct SlotEquipRequirement([property: Authored, JsonProperty("slot")] ItemSlotType Slot, [property: Authored, JsonProperty("equipped")] bool Equipped);

/// <summary>The hero is as rare as that, or could be made so.</summary>
[JsonTypeName(nameof(HasEnoughFragmentsForRarityCondition))]
public sealed class HasEnoughFragmentsForRarityCondition : ABoolCondition
{
    [Authored, JsonProperty] private UnitItemDefinition Item = null!;
    [Authored, JsonProperty] private ItemRarityDefinition TargetRarity = null!;

    protected override bool GetValue()
    {
        var inventory = AGame.Service<InventoryManager>();
        // An owned card of the same definition with CompareValue 3 meets a target of 2. A card
        // without a rarity compares as false, so then the fragments decide, which are asked only
        // if no owned card is enough.
        return inventory.GetItems(owned => owned.Definition == Item && owned.Rarity?.CompareValue >= TargetRarity.CompareValue, includeEquipped: true).Count > 0
            || inventory.HasEnoughHeroFragmentsForRarity(Item, TargetRarity);
    }
}
