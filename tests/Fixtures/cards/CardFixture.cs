/*
 * Sets up an inventory for card tests and makes cards from the game's assets by short names; the
 * base constructor has made the game's root before the inventory is copied.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace Larkmere.Tests.Cards;

/// <summary>Base of tests with the game's own cards and an inventory that hears of their changes.</summary>
public abstract class CardFixture : GameFixture
{
    protected CardFixture()
    {
        Inventory = EngineObject.Copy(Assets.Load<SceneObject>("services/Cards")!).Get<InventoryManager>()!;
        Inventory.ItemChanged.AddListener(Changed.Add);
    }

    protected InventoryManager Inventory { get; }
    protected List<ItemInstance> Changed { get; } = [];

    public static ItemRarityDefinition Rarity(string name) => Assets.Load<ItemRarityDefinition>("Rarity" + name)!;
    /// <summary>
    /// The prefix is added here, so "Bowman" loads the asset "CardBowman".
    /// </summary>
    public static UnitItemDefinition Definition(string name) => Assets.Load<UnitItemDefinition>("Card" + name)!;
    public static ItemInstance Card(string name, string rarity = "Common", int level = 1, int grade = 0) => new(Definition(name), Rarity(rarity), level, grade);
}
