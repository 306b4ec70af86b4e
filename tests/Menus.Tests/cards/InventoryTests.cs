/*
 * Checks the player's collection of cards in a running game: which cards a new player has, how
 * they move between slots and collection, and how they are sorted, counted and turned into unit
 * strength. Most tests change cards through the manager or a card instance, let frames pass, and
 * then read the manager again. Some go further, into a started level, an opened window or a
 * restart, to see that the same values arrive there. Expected numbers rest on the five cards every
 * new player starts with, so a change to that starting set touches many tests.
 */
using System.Reflection;
using Engine.Ui;
using InventorySystem;
using Larkmere.Tests.Levels;
using Tavu.Rewards.CurrencyRewards;
using Tavu.TurnBasedGame.Research;
using UI.Menu.EquipView;
using Xunit;
using static Larkmere.Tests.Cards.CardFixture;

namespace Larkmere.Tests.Cards;

/// <summary>The player's collection, with all services of the game.</summary>
public sealed class InventoryTests : PlayedLevelFixture
{
    /// <summary>
    /// Looked up again at each use, so a test that calls Restart() does not go on with a manager it
    /// fetched before.
    /// </summary>
    private static InventoryManager Cards => AGame.Service<InventoryManager>();
    private static float WealthyCities => Assets.Load<FloatPlayerAttribute>("AttrWealthyCities")!.TotalValue;

    [Fact]
    public void A_new_player_has_a_hero_and_the_units_of_the_first_isle()
    {
        // Sorted by the text of slot and card, so the order in which the manager lists the slots
        // does not matter.
        Assert.Equal(["Archer CardBowman", "Defender CardShieldbearer", "Hero CardRowan", "Pikeman CardSpearman", "Warrior CardSwordsman"],
            Cards.GetAllEquipped().Select(pair => $"{pair.Slot} {pair.Item.Definition!.AssetName}").Order());
        Assert.All(Cards.GetAllEquipped(), pair => Assert.Equal((Rarity("Common"), 1, 0, true), (pair.Item.Rarity, pair.Item.Level, pair.Item.Grade, pair.Item.HaveSeen)));
        Assert.Empty(Cards.GetInventory());
        Assert.Equal(5 * 11, AGame.Service<global::Levels.PlayerManager>().GetTotalPlayerPower());
    }

    [Fact]
    public void An_improved_card_makes_its_unit_stronger_in_the_next_match_also_after_a_restart()
    {
        // The card goes from level 10 to 11, ten levels above the first, and from grade 0 to 2.
        // That makes 29 from rarity and grade plus 10 from the levels, 39 in all.
        Cards.SetItemEquipped(ItemSlotType.Warrior, Card("Swordsman", "Rare", level: 10));
        Assert.True(Cards.TryGetEquipped(ItemSlotType.Warrior, out var swordsman));
        swordsman.Upgrade();
        swordsman.Enchant(2, 0);
        Host.StepSeconds(1);
        Restart();

        StartLevel("World01", 0);

        // 20 x (1.35 + 0.05 x 2) and half of 20 for ten levels.
        List<ABaseUnit> units = [];
        Match.World.GetOwnedUnits(1, units);
        var unit = ((BaseHexUnit)Assert.Single(units)).BaseData;
        Assert.Equal(("Unit/Swordsman", 39), (unit.TitleTerm, unit.MaxHitPoints));
    }

    [Fact]
    public void A_unit_fights_with_the_values_that_its_card_tells()
    {
        Assert.True(Cards.TryGetEquipped(ItemSlotType.Warrior, out var card));
        // Grade 2 is the highest of a Common card, and only from there does EnchantRarity work. It
        // puts the grade back to 0, so the later Enchant(1, 0) ends at Uncommon, grade 1, level 6.
        card.Enchant(2, 0);
        card.EnchantRarity();
        card.Level = 6;
        card.Enchant(1, 0);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(card));
        Host.StepSeconds(1);
        // The six rows are read in the order of the window, and the list of unit values below must
        // keep that same order. A row that shows anything but a whole number fails here in
        // int.Parse.
        var told = Enumerable.Range(1, 6).Select(row => int.Parse(Host.Find($"Card/Stats/Stat{row}/Number")!.Require<Text>().Value)).ToList();

        StartLevel("World01", 0);

        List<ABaseUnit> units = [];
        Match.World.GetOwnedUnits(1, units);
        var unit = ((BaseHexUnit)Assert.Single(units)).HexData;
        // The land adds to its defence.
        Assert.Equal([unit.MaxHitPoints, unit.AttackFactor, unit.CounterAttack, unit.AttackRange, unit.BaseDefenceFactor, (int)unit.MaxMovementPoints], told);
        Assert.Equal(29, told[0]); // 20 x (1.15 + 0.05) and half of 20 for five levels of ten
    }

    /// <summary>
    /// The starting Swordsman is pushed out by the Rare one and lands behind the Axeman; the Rare
    /// one follows when it is taken off. The order of the names is therefore part of what is
    /// checked.
    /// </summary>
    [Fact]
    public void What_leaves_its_slot_lies_last_in_the_collection()
    {
        Cards.AddItemToInventory(Card("Axeman"));
        var sword = Card("Swordsman", "Rare");
        Cards.SetItemEquipped(ItemSlotType.Warrior, sword);
        Assert.Equal(["CardAxeman", "CardSwordsman"], Names(Cards.GetInventory()));

        Cards.UnEquipItem(sword);

        Assert.Equal(["CardAxeman", "CardSwordsman", "CardSwordsman"], Names(Cards.GetInventory()));
        Assert.False(Cards.HasEquippedInSlot(ItemSlotType.Warrior));
        // Cards that are still equipped do not count here: the two Common ones are the Axeman and
        // the starting Swordsman. Their token value is 1 each and that of the Rare card 8.
        Assert.Equal((2, 1), (Cards.RarityItemCounts[Rarity("Common")], Cards.RarityItemCounts[Rarity("Rare")]));
        Assert.Equal(1 + 1 + 8, Cards.TotalOwnedTokenValue);
        // The Rare Swordsman counts itself, while the Common one is left out for its rarity.
        Assert.Equal(1, Cards.GetSameItemsOfSameRarity(sword));
        Assert.Equal(1, Cards.GetNotSeenInventoryItemsCount());
    }

    [Fact]
    public void Cards_that_the_game_no_longer_has_go_and_another_hero_steps_in()
    {
        var gone = DataAsset.Make<UnitItemDefinition>("CardKnave");
        gone.Invalidate("CardKnave");
        Host.Expect("[Inventory] Cannot add invalid item!");
        Cards.AddItemToInventory(new ItemInstance(gone, null, 1, 0));
        Cards.AddItemToInventory(Card("Axeman"));
        // Written straight into the save data, because the manager refuses an invalid item, as the
        // step above shows. This also overwrites the starting hero, so the collection holds no
        // hero that could take the place.
        SaveData.EquipmentData.SetEquippedItem(ItemSlotType.Hero, new ItemInstance(gone, Rarity("Common"), 1, 0));
        SaveData.EquipmentData.SetEquippedItem(ItemSlotType.Sailor, new ItemInstance(gone, Rarity("Common"), 1, 0));
        Host.StepSeconds(1);

        Restart();

        Host.Expect("definition with id 'CardKnave' not found");
        Host.Expect("Invalid Item Removed - missing Definition ");
        Assert.Equal("CardRowan", Cards.GetEquippedHero()!.Definition!.AssetName);
        Assert.Equal(["CardAxeman"], Names(Cards.GetInventory()));
        // Only the hero's slot is filled again; any other slot with a lost card, here the
        // Sailor's, stays empty.
        Assert.False(Cards.HasEquippedInSlot(ItemSlotType.Sailor));
    }

    /// <summary>For a premium unit they are all that is missing to the rarity of the second one.</summary>
    [Theory]
    [InlineData("Wilda", "Rare", "Rare", false, 0, 1)]
    [InlineData("Kelda", "Epic", "Epic", false, 0, 1)]
    [InlineData("Kelda", "Epic", "Legendary", true, 15, 25)]
    [InlineData("Kelda", "Legendary", "Epic", true, 0, 0)]
    public void A_second_hero_becomes_fragments(string name, string owned, string second, bool isPremium, int fragments, int expected)
    {
        // The list is private and is found by its name, so renaming the field breaks the premium
        // cases with a null reference and not at compile time.
        if (isPremium)
            ((List<ItemDefinition>)typeof(InventoryManager).GetField("premiumUnits", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(Cards)!).Add(Definition(name));
        Cards.AddItemToInventory(Card(name, owned));
        // The fragments must be there before the second card comes, since they lower what it
        // gives: with 15 in hand an Epic hero gets 25 more for a Legendary double, 40 together. A
        // double of lower rarity gives a premium unit nothing.
        SaveData.EquipmentData.AddHeroFragment(Definition(name), fragments);

        Cards.AddItemToInventory(Card(name, second));

        Assert.Equal(fragments + expected, Cards.GetItemFragments(Definition(name)));
        Assert.Equal(["Card" + name], Names(Cards.GetInventory()));
    }

    /// <summary>
    /// The attribute's total follows the equipped hero: one upgrade adds 0.2, and taking the hero
    /// off brings it down to 0.
    /// </summary>
    [Fact]
    public void The_gift_of_a_hero_reaches_the_player_while_he_is_equipped()
    {
        var before = WealthyCities;
        Cards.GetEquippedHero()!.Upgrade();
        Assert.Equal(before + 0.2f, WealthyCities, 3);

        Cards.UnEquipItem(Cards.GetEquippedHero()!);
        Assert.Equal(0, WealthyCities);
    }

    /// <summary>
    /// Rarity decides first, then grade, then level. The three equal cards come out by name
    /// although the Spearman was added first, and Wilda is missing because she is a hero.
    /// </summary>
    [Fact]
    public void The_best_cards_come_first_and_heroes_stay_apart()
    {
        foreach (var card in new[] { Card("Spearman"), Card("Bowman"), Card("Crossbowman"), Card("Axeman", level: 3), Card("Outrider", grade: 1), Card("Sailor", "Rare"), Card("Wilda", "Rare") })
            Cards.AddItemToInventory(card);

        Assert.Equal(["CardSailor", "CardOutrider", "CardAxeman", "CardBowman", "CardCrossbowman", "CardSpearman"], Names(Cards.GetSortedInventoryToShow()));
    }

    /// <summary>
    /// The amounts fit tokens worth 20, 5 and 1: 23 is 20 + 3 x 1, and 48 is 2 x 20 + 5 + 3 x 1.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(23, "1 TokenLarge, 3 TokenSmall")]
    [InlineData(48, "2 TokenLarge, 1 TokenMedium, 3 TokenSmall")]
    public void Tokens_are_changed_into_as_few_as_possible(int value, string expected) => Assert.Equal(expected, string.Join(", ",
        Cards.GetTokenRewardsOfValue(value).Rewards.Cast<CurrencyIntRewardInstance>().Select(token => $"{token.Value} {token.CurrencyDefinition!.UniqueID}")));

    /// <summary>
    /// Levels are 9, 7, 4 and 2. The best three average 6.67, rounded to 7; asking for 0 cards
    /// gives the best one alone; asking for 9 takes the four there are, 5.5 rounded to 6. With
    /// ranks 3, 2, 1 and 1 the rarities average 2 for three cards and 1.75, rounded to 2, for four.
    /// </summary>
    [Theory]
    [InlineData(3, 7, 2)]
    [InlineData(0, 9, 3)]
    [InlineData(9, 6, 2)]
    public void The_best_cards_tell_how_strong_the_player_is(int cards, int level, int rank)
    {
        // With every slot empty the answer is level 1 and Common, not zero or null.
        Cards.GetAllEquipped().ForEach(pair => Cards.UnEquipItem(pair.Item));
        Cards.GetAverageTopLevelOfEquippedItems(cards, out var top, out var rarity);
        Assert.Equal((1, Rarity("Common")), (top, rarity));

        Cards.SetItemEquipped(ItemSlotType.Warrior, Card("Swordsman", "Rare", level: 9));
        Cards.SetItemEquipped(ItemSlotType.Archer, Card("Bowman", "Uncommon", level: 7));
        Cards.SetItemEquipped(ItemSlotType.Pikeman, Card("Spearman", level: 4));
        Cards.SetItemEquipped(ItemSlotType.Defender, Card("Shieldbearer", level: 2));
        Cards.GetAverageTopLevelOfEquippedItems(cards, out top, out rarity);

        Assert.Equal((level, rank), (top, rarity!.CompareValue));
    }

    [Fact]
    public void Many_changes_in_one_frame_are_told_once()
    {
        var told = 0;
        Cards.EquipmentChanged.AddListener(() => told++);
        for (var i = 0; i < 5; i++)
            Cards.AddItemToInventory(Card("Bowman"));
        Host.Step();
        Assert.Equal(1, told);
    }

    /// <summary>
    /// Keeps the order of the cards, so comparisons with it check the order too.
    /// </summary>
    private static IEnumerable<string> Names(IEnumerable<ItemInstance> cards) => cards.Select(card => card.Definition!.AssetName);
}
