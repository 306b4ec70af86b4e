/*
 * Drives the running game headlessly through its army screen and card windows: the tests click
 * buttons by their path, step the host and compare what the interface shows with what the
 * inventory and purse hold. The constructor brings the game to EquipmentView before a test body
 * begins. Changes reach the display over later steps, so the tests step the host between an action
 * and its check. GoTo covers the cases where something changes while the player is on another
 * screen.
 */
using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Larkmere.Tests.MatchUi;
using UI.Menu;
using UI.Menu.EquipView;
using Xunit;

namespace Larkmere.Tests.Cards;

/// <summary>The shore with the army, and the window of a card.</summary>
public class ArmyScreenTests : StartedGameFixture
{
    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
    /// <summary>
    /// Read anew at every use, so after a change of screen it gives the controller that is current
    /// then. The constructor waits until there is one, which is why the null check can be left out.
    /// </summary>
    private static EquipmentDisplayController Army => Inventory.CurrentDisplayController!;

    public ArmyScreenTests()
    {
        // xUnit makes a new instance for each test, so this walk is repeated every time. The start
        // screen must have arrived, with no change pending, before the next change is asked for.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        VevIvaz.ScreenManager.ChangeScreen("EquipmentView");
        Assert.True(Host.StepUntil(() => Inventory.CurrentDisplayController != null && VevIvaz.ScreenManager.NextScreenName == null));
        Host.StepSeconds(1);
    }

    [Fact]
    public void A_better_card_flies_to_its_place_and_the_old_one_back()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var old));
        // It has the same definition as the equipped card and is Uncommon at level 1, so its
        // rarity is what makes it better.
        var better = new ItemInstance(old.Definition, Assets.Load<ItemRarityDefinition>("RarityUncommon"), 1, 0);
        Inventory.AddItemToInventory(better);
        // The display of a new card is made in the steps after the inventory has changed, so it
        // can't be looked up at once.
        Host.Step(3);
        Assert.True(Army.TryGetInventoryItemDisplay(better, out _));

        Army.OnAutoEquip();
        Host.StepSeconds(2);
        Assert.True(Inventory.IsItemEquipped(better));
        Assert.Same(better, Army.GetSlotDisplay(ItemSlotType.Warrior)!.Item);
        Assert.True(Army.TryGetInventoryItemDisplay(old, out _));

        // Taking a card off must empty both the slot in the inventory and the place on the screen,
        // with nothing moving up into it.
        Army.TryUnEquipItem(better);
        Host.StepSeconds(1);
        Assert.False(Inventory.HasEquippedInSlot(ItemSlotType.Warrior));
        Assert.Null(Army.GetSlotDisplay(ItemSlotType.Warrior)!.Item);
    }

    [Fact]
    public void The_power_of_the_army_follows_its_cards_also_while_the_player_is_elsewhere()
    {
        var number = Host.Find("Power/PowerNumber")!.Require<Text>();
        Assert.Equal("55", number.Value);
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        Army.TryUnEquipItem(card);
        Host.StepSeconds(3);
        // Without the warrior the shown power falls by his 11, from 55 to 44. The wait comes first
        // because the number is read from the text on the screen.
        Assert.Equal("44", number.Value);

        GoTo("PlayView");
        // These two changes happen while the army is out of sight. A display that listens only
        // while it is visible would come back with 44.
        Inventory.SetItemEquipped(ItemSlotType.Warrior, card);
        card.Upgrade();
        GoTo("EquipmentView");
        Host.StepSeconds(3);
        // The upgrade must lift the power above the 55 of the start, and the text must agree with
        // the total of the PlayerManager. A tuple reports both parts when it fails.
        Assert.Equal((true, AGame.Service<global::Levels.PlayerManager>().GetTotalPlayerPower()), (int.Parse(number.Value) > 55, int.Parse(number.Value)));
    }

    [Fact]
    public void Who_has_several_places_asks_which_card_makes_room()
    {
        var warriors = Assets.Load<ItemTypeDefinition>("TypeWarrior")!;
        // With two allowed places, both already taken, equipping can't decide alone which card has
        // to leave. This must be set before TryEquipItem.
        warriors.AllowedSlots = [ItemSlotType.Warrior, ItemSlotType.Archer];
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var stays));
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Archer, out var goes));
        var added = new ItemInstance(stays.Definition, stays.Rarity, 3, 0);
        Inventory.AddItemToInventory(added);
        Host.Step(3);

        Army.TryEquipItem(added);
        Host.StepSeconds(1);
        var choices = Host.Find("Army/Choice")!.Transform.GetBelowAll<EquipItemDisplay>();
        // The newcomer stands first, then the cards it could replace, in the order of
        // AllowedSlots. Index 2 is therefore the archer's card.
        Assert.Equal([added, stays, goes], choices.Select(card => card.ItemReference));
        choices[2].Button!.Clicked.Invoke();
        Host.StepSeconds(2);
        // The chosen card leaves, the warrior stays, and the choice closes by itself.
        Assert.Equal((true, true, false, false), (Inventory.IsItemEquipped(added), Inventory.IsItemEquipped(stays), Inventory.IsItemEquipped(goes), Host.Find("Army/Choice")!.Active));
    }

    [Fact]
    public void A_card_is_still_new_when_a_quest_leads_to_the_army()
    {
        // The card has to arrive while the player is away. Coming back to the army must not by
        // itself count as having seen it, so one unseen card remains.
        GoTo("PlayView");
        Inventory.AddItemToInventory(new ItemInstance(Assets.Load<ItemDefinition>("CardBowman"), Assets.Load<ItemRarityDefinition>("RarityCommon"), 1, 0));
        GoTo("EquipmentView");
        Assert.Equal(1, Inventory.GetNotSeenInventoryItemsCount());
    }

    [Fact]
    public void Only_the_cards_can_say_that_there_are_none()
    {
        var noCards = Host.Find("NoCards")!;
        Assert.True(noCards.Active);
        Host.Click("MaterialsTab");
        Host.Step(2);
        Assert.False(noCards.Active);
        // A refresh of the equipment while the materials are open must not bring the notice back,
        // though the inventory is still without spare cards.
        Inventory.InvokeEquipmentChanged();
        Host.Step(2);
        Assert.False(noCards.Active);
        Host.Click("CardsTab");
        Host.Step(2);
        Assert.True(noCards.Active);
    }

    [Fact]
    public void Who_has_no_cards_reads_which_isle_brings_some_whenever_he_comes()
    {
        var words = Host.Find("NoCards/Next/NextWords")!.Require<Text>();
        Assert.Equal($"From {Name("World02")} on:", words.Value);
        GoTo("PlayView");
        // The isle opens while the army is hidden, so the words can change from World02 to World03
        // only if they are made again on return. The change of language below tests the same with
        // another cause.
        Assets.Load<WorldDefinition>("World02")!.WorldData.Unlocked = true;
        GoTo("EquipmentView");
        Assert.Equal($"From {Name("World03")} on:", words.Value);
        GoTo("PlayView");
        Localization.Language = "German (Germany)";
        GoTo("EquipmentView");
        Assert.Equal($"Ab {Name("World03")}:", words.Value);

        // The name is looked up at each call, so the last check expects it in German as well.
        static string Name(string isle) => Assets.Load<WorldDefinition>(isle)!.NameLocalized.ToString();
    }

    [Fact]
    public void A_star_is_paid_once_and_the_last_one_leads_to_the_next_rarity()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        // The card begins with one star and no spare tokens. Its next star, the second and last of
        // a common card, costs 8 tokens and 800 gold.
        card.Enchant(1, 0);
        // These two are kept for the rarity, which takes two other cards of the same rarity. The
        // star is paid with tokens and must leave them alone.
        for (var i = 0; i < 2; i++)
            Inventory.AddItemToInventory(new ItemInstance(Assets.Load<ItemDefinition>("CardBowman"), card.Rarity, 1, 0));
        var currencies = AGame.Service<ICurrencyManager>();
        currencies.AddCurrency(new CurrencyAmountInt("TokenSmall", 30), DirtyFlag.OnEndOfFrame);
        currencies.SetCurrency(new CurrencyAmountInt("Gold", 3000), DirtyFlag.OnEndOfFrame);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(card, true));
        Host.StepSeconds(1);

        Host.Click("Card/Actions/Grade");
        Host.StepSeconds(1);
        Host.Click("Raising/Star/ChooseForStar");
        // Three quick taps must buy one star: 3000 - 800 leaves 2200 gold.
        for (var tap = 0; tap < 3; tap++)
            Host.Click("Raising/Star/TakeStar");
        Host.StepSeconds(4);
        Assert.Equal((2, 3000 - 800), (card.Grade, currencies.GetCurrencyPocket<int>(Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!)!.Value));

        Host.Click("Raising/Rarity/ChooseForRarity");
        Host.Click("Raising/Rarity/TakeRarity");
        Host.StepSeconds(1);
        // The rise in rarity uses up both bowmen and sets the stars back to 0, while the card's
        // window stays on top.
        Assert.Equal(("RarityUncommon", 0, 0), (card.Rarity!.AssetName, card.Grade, Inventory.GetInventory().Count));
        Assert.Equal("WindowItemEquip", VevIvaz.WindowManager.GetTopWindow()!.WindowDefinition!.ID);
    }

    [Fact]
    public void Who_lacks_the_material_for_a_level_is_told_where_it_is_found()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        card.Definition!.Type!.GetPriceForUpgrade(2, out var materials, out _);
        // One piece too few for level 2, so the tap on Improve must leave the level at 1 and open
        // the window about the currency.
        AGame.Service<ICurrencyManager>().SetCurrency(new CurrencyAmountInt(materials.CurrencyDefinition, materials.Value - 1), DirtyFlag.OnEndOfFrame);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(card, true));
        Host.StepSeconds(1);
        Host.Click("Card/Actions/Improve");
        Host.StepSeconds(1);
        Assert.Equal((1, "WindowCurrencyInfo"), (card.Level, VevIvaz.WindowManager.GetTopWindow()!.WindowDefinition!.ID));
    }

    [Fact]
    public void Gains_are_shown_while_the_next_level_can_be_paid_also_after_a_visit_to_the_shop()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        card.Definition!.Type!.GetPriceForUpgrade(2, out _, out var coins);
        var currencies = AGame.Service<ICurrencyManager>();
        // One coin too few for level 2, which must hide the gains.
        currencies.SetCurrency(new CurrencyAmountInt(coins.CurrencyDefinition, coins.Value - 1), DirtyFlag.OnEndOfFrame);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(card, true));
        Host.StepSeconds(1);
        Assert.DoesNotContain("+", Gains());

        AGame.Service<ViewExtensions>().ShowShop(coins.CurrencyDefinition);
        Host.StepSeconds(1);
        // The missing coin arrives while the shop covers the card's window. Once the shop is
        // closed, the window beneath must notice that the level can now be paid.
        currencies.AddCurrency(new CurrencyAmountInt(coins.CurrencyDefinition, 1), DirtyFlag.OnEndOfFrame);
        VevIvaz.WindowManager.CloseWindowImmediately(VevIvaz.WindowManager.GetTopWindow()!);
        Host.Step(2);
        Assert.Contains("+", Gains());

        // The six texts are joined, so a plus at any one of them is found.
        string Gains() => string.Concat(Enumerable.Range(1, 6).Select(stat => Host.Find($"Card/Stats/Stat{stat}/Gain")!.Require<Text>().Value));
    }

    [Fact]
    public void A_level_costs_gold_and_material_once_however_fast_the_player_taps()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        card.Definition!.Type!.GetPriceForUpgrade(2, out var materials, out var coins);
        var currencies = AGame.Service<ICurrencyManager>();
        // Both balances are read before the taps. Three taps must then raise the card by one
        // level, to 2, and take the price once.
        var (gold, steel) = (Owned(coins), Owned(materials));
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(card, true));
        Host.StepSeconds(1);
        for (var tap = 0; tap < 3; tap++)
            Host.Click("Card/Actions/Improve");
        Host.StepSeconds(4);
        Assert.Equal((2, gold - coins.Value, steel - materials.Value), (card.Level, Owned(coins), Owned(materials)));

        int Owned(CurrencyAmountInt amount) => currencies.GetCurrencyPocket<int>(amount.CurrencyDefinition!)!.Value;
    }

    [Fact]
    public void A_card_that_has_risen_shines_no_second_time_when_its_window_comes_back()
    {
        Assert.True(Inventory.TryGetEquipped(ItemSlotType.Warrior, out var card));
        var window = Assets.Load<WindowDefinition>("WindowUnitDetail");
        VevIvaz.WindowManager.OpenWindowOnRoot(window, card);
        Host.StepSeconds(1);
        // The light is kept from the first opening. Exists() in the last check shows that it is
        // still there, so being inactive means more than belonging to a window that is gone.
        var light = Host.Find("Picture/Risen")!;
        Host.Click("Details/Actions/Improve");
        Assert.True(Host.StepUntil(() => light.Active));
        Host.StepSeconds(3);
        VevIvaz.WindowManager.CloseWindowImmediately("WindowUnitDetail");
        VevIvaz.WindowManager.OpenWindowOnRoot(window, card);
        // A single step, so that a light which shines up again on opening would be caught before
        // it could fade.
        Host.Step();
        Assert.Equal((true, false), (light.Exists(), light.Active));
    }

    /// <summary>
    /// Returns when no change of screen is pending, and two steps later, so that the new screen has
    /// had time to fill itself.
    /// </summary>
    private void GoTo(string screen)
    {
        VevIvaz.ScreenManager.ChangeScreen(screen);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        Host.Step(2);
    }
}
