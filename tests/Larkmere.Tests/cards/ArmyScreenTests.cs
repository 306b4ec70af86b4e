/*
 * Checks the equipment screen and the window of a card in a started game. The constructor waits
 * for the first screen, changes to the equipment screen and lets it settle, since the display
 * controller behind Army exists only from then on. The tests change cards through that controller
 * or through clicks, wait for the animations and compare the inventory with what is displayed.
 */
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Tavu.Currency;
using Tavu.View.Window;
using UI.Menu.EquipView;
using Xunit;

namespace Larkmere.Tests.Cards;

/// <summary>The shore with the army, and the window of a card.</summary>
public class ArmyScreenTests : StartedGameFixture
{
    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
    private static EquipmentDisplayController Army => Inventory.CurrentDisplayController!;

    public ArmyScreenTests()
    {
        // No NextScreenName means that no change is under way, so the next change does not run
        // into the first one.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        VevIvaz.ScreenManager.ChangeScreen("EquipmentView");
        Assert.True(Host.StepUntil(() => Inventory.CurrentDisplayController != null && VevIvaz.ScreenManager.NextScreenName == null));
        Host.StepSeconds(1);
    }

    [Fact]
    public void A_better_card_flies_to_its_place_and_the_old_one_back()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var old));
        // It shares its definition with the old card, so it suits the same slot and differs by its
        // rarity.
        var better = new ItemInstance(old.Definition, Assets.Load<ItemRarityDefinition>("RarityUncommon"), 1, 0);
        Inventory.AddItemToInventory(better);
        Host.Step(3);
        // The new card needs its own display before it can be equipped from there.
        Assert.True(Army.TryGetInventoryItemDisplay(better, out _));

        Army.OnAutoEquip();
        Host.StepSeconds(2);
        Assert.True(Inventory.IsItemEquipped(better));
        Assert.Same(better, Army.GetSlotDisplay(ItemSlotType.Warrior)!.Item);
        // The replaced card must be back among the inventory displays, not just gone from the
        // slot.
        Assert.True(Army.TryGetInventoryItemDisplay(old, out _));

        Army.TryUnEquipItem(better);
        Host.StepSeconds(1);
        Assert.False(Inventory.HasEquippedInSlot(ItemSlotType.Warrior));
        Assert.Null(Army.GetSlotDisplay(ItemSlotType.Warrior)!.Item);
    }

    [Fact]
    public void A_level_costs_gold_and_material_once_however_fast_the_player_taps()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        // The price of level 2, the one level that the taps may buy.
        card.Definition!.Type!.GetPriceForUpgrade(2, out var materials, out var coins);
        var currencies = AGame.Service<ICurrencyManager>();
        // Read before the window opens, to compare with after the taps.
        var (gold, steel) = (Owned(coins), Owned(materials));
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(card, true));
        Host.StepSeconds(1);
        for (var tap = 0; tap < 3; tap++)
            Host.Click("Card/Actions/Improve");
        Host.StepSeconds(4);
        // Three taps, yet level 2 and not 4, with gold and material paid once.
        Assert.Equal((2, gold - coins.Value, steel - materials.Value), (card.Level, Owned(coins), Owned(materials)));

        int Owned(CurrencyAmountInt amount) => currencies.GetCurrencyPocket<int>(amount.CurrencyDefinition!)!.Value;
    }
}
