using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem.GlobalData;

/// <summary>All cards of the game.</summary>
public sealed class ItemDefinitionsTranslator : ADefinitionsTranslator<ItemDefinition>
{
    /// <summary>The card of a kind of unit, if it has one.</summary>
    public UnitItemDefinition? GetUnitItemWithPreset(BaseUnitPreset? unitPreset) =>
        unitPreset == null ? null : _definitions.OfType<UnitItemDefinition>().FirstOrDefault(card => card.UnitPreset == unitPreset);

    /// <summary>Saved matches keep only cards of units, so the stand-in must be one.</summary>
    protected override ItemDefinition CreateInvalidatedDefinition(string saveID)
    {
        var definition = DataAsset.Make<UnitItemDefinition>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}

public sealed class ItemRarityDefinitionsTranslator : ADefinitionsTranslator<ItemRarityDefinition>
{
    /// <summary>For reward cards of a type that the player has no card of.</summary>
    [Authored] public ItemRarityDefinition? CommonRarity;

    public ItemRarityDefinition? FindByRank(int compareValue) => _definitions.Find(rarity => rarity.CompareValue == compareValue);

    /// <summary>The next rarer one; null for the rarest.</summary>
    public ItemRarityDefinition? FindNext(ItemRarityDefinition rarity) =>
        _definitions.Where(other => other.CompareValue > rarity.CompareValue).MinBy(other => other.CompareValue);
}

public sealed class ItemTypeDefinitionsTranslator : ADefinitionsTranslator<ItemTypeDefinition>
{
    /// <summary>Shown for a card whose type is still open.</summary>
    [Authored] public ItemTypeDefinition? UnknownItemDefinition;
    [Authored] public ItemTypeDefinition? ShipItemDefinition;
}

public sealed class UnitAttributeTypeDefinitions : ADefinitionsTranslator<UnitAttributeType>;
