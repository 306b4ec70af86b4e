/*
 * Fetches the card, rarity and type translators from the global data at each access, keeping no
 * reference here that could outlive a change of that data.
 */
using InventorySystem.GlobalData;

namespace InventorySystem;

/// <summary>The short way to the registries of the cards.</summary>
public static class CardRegistries
{
    public static ItemDefinitionsTranslator Items => Tavu.Core.GlobalData.Get<ItemDefinitionsTranslator>();
    public static ItemRarityDefinitionsTranslator Rarities => Tavu.Core.GlobalData.Get<ItemRarityDefinitionsTranslator>();
    public static ItemTypeDefinitionsTranslator Types => Tavu.Core.GlobalData.Get<ItemTypeDefinitionsTranslator>();
}
