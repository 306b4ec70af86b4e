/*
 * Checks the rules of a single card: how tokens become grades, where levels stop, when the rarity
 * can rise, and what copying and saving keep. Most tests build a card with Card(...), act on it
 * directly and read its properties; the inventory is only needed where other cards serve as
 * payment. The last test leaves cards aside and covers the table of upgrade prices and its
 * replacement from outside.
 */
using InventorySystem;
using Larkmere.Tests.Modules;
using Xunit;

namespace Larkmere.Tests.Cards;

public sealed class ItemInstanceTests : CardFixture
{
    [Fact]
    public void Waiting_tokens_raise_the_grade_as_far_as_they_reach()
    {
        var card = Card("Swordsman", "Uncommon"); // grades cost 6, 12 and 18
        card.ExtraExpTokens = 20;
        // Forgets what building the card and setting its tokens may have reported, so that only
        // FixAttributes is measured.
        Changed.Clear();

        card.FixAttributes();

        // Of the 20 tokens 6 + 12 are spent and 2 remain, too few for the 18 of the third grade.
        // The change is reported once for each grade gained.
        Assert.Equal((2, 2), (card.Grade, card.ExtraExpTokens));
        Assert.Equal([card, card], Changed);
        // The leading 3 is the worth of an Uncommon card itself. To the top are missing 18 - 2 =
        // 16.
        Assert.Equal(3 + 6 + 12 + 2, card.GetTotalExpTokenValue());
        Assert.Equal(16, card.GetNeededTokensForMaxUpgrade());
    }

    [Fact]
    public void Levels_end_at_the_cap_of_the_rarity()
    {
        var card = Card("Swordsman", level: 9);

        card.Upgrade();
        // Already at the cap, this second call changes nothing and reports nothing.
        card.Upgrade();

        Assert.Equal(10, card.Level);
        Assert.Single(Changed);
        // Each level costs twice its number, counted from level 2 even though the card was made at
        // level 9: 2 x 54 = 108.
        Assert.Equal(2 * (2 + 3 + 4 + 5 + 6 + 7 + 8 + 9 + 10), card.GetInvestedMaterials().Value);
    }

    /// <summary>
    /// A new rarity starts again at grade 0 and raises the level cap from 10 to 16, while
    /// BaseRarity remembers the one the card began with. A card without a further rarity has null
    /// there.
    /// </summary>
    [Fact]
    public void Only_the_highest_grade_opens_the_next_rarity()
    {
        var card = Card("Swordsman", grade: 1);
        card.EnchantRarity();
        Assert.Equal(Rarity("Common"), card.Rarity);

        card.Grade = 2;
        card.EnchantRarity();

        Assert.Equal((Rarity("Uncommon"), Rarity("Common"), 0, 16), (card.Rarity, card.BaseRarity, card.Grade, card.MaxLevel));
        Assert.Null(Card("Wolf").GetNextRarity);
    }

    [Fact]
    public void A_copy_lives_its_own_life()
    {
        var card = Card("Swordsman", "Rare", level: 7, grade: 2);

        var copy = card.GetCopy();
        copy.Level++;

        Assert.Equal((7, 8, 2), (card.Level, copy.Level, copy.Grade));
    }

    [Fact]
    public void Cards_survive_the_save_file_and_so_do_those_that_the_game_no_longer_has()
    {
        var cards = new List<ItemInstance> { Card("Swordsman", "Rare", level: 7, grade: 2), Card("Bowman") };
        cards[0].ExtraExpTokens = 4;
        cards[0].HaveSeen = false;
        var text = JsonNetDataStorageUtils.Serialize(cards);
        Host.Expect("GetDefinition - definition with id 'CardKnave' not found");

        // Changing the name in the text makes a card whose definition is unknown. It is read as
        // invalid but keeps its name and values, so writing it again gives the same text.
        var read = JsonNetDataStorageUtils.Deserialize<List<ItemInstance>>(text.Replace("CardBowman", "CardKnave"))!;

        Assert.Equal(text, JsonNetDataStorageUtils.Serialize(read).Replace("CardKnave", "CardBowman"));
        Assert.Equal((24, 4), (read[0].MaxLevel, read[0].MaxGrade));
        Assert.False(read[1].IsValid);
        Assert.Equal("Invalid item", read[1].ToString());
    }

    /// <summary>
    /// The price is two other cards. Bowman and Spearman serve for a Swordsman, so they need not be
    /// the same unit.
    /// </summary>
    [Fact]
    public void Rarer_cards_are_paid_with_cards()
    {
        var card = Card("Swordsman", grade: 2);
        Inventory.AddItemToInventory(card);
        Inventory.AddItemToInventory(Card("Bowman"));
        // The card itself is none of the two.
        Assert.False(card.IsEnchantPurchaseAvailable());

        Inventory.AddItemToInventory(Card("Spearman"));

        Assert.True(card.IsEnchantPurchaseAvailable());
    }

    [Fact]
    public void Prices_from_outside_replace_the_authored_ones_only_when_they_can_be_read()
    {
        var prices = new UpgradePricingDefinition { Pricing = [new(2, 5, 7)] };
        prices.RemoteCosts.RemoteId = "prices";
        Host.Expect("Failed to deserialize");
        Host.Expect("Typing value to");
        RemoteFile.Deliver("""{ "prices": [{ "level": "many" }] }""");
        // Unreadable prices leave the earlier ones in force, so level 2 still costs 5.
        prices.OnRemoteUpdate();
        prices.GetPricingForLevel(2, out var material, out _);
        Assert.Equal(5, material);

        RemoteFile.Deliver("""{ "prices": [{ "level": 2, "materialPrice": 9, "coinPrice": 1 }] }""");
        prices.OnRemoteUpdate();

        prices.GetPricingForLevel(2, out material, out var coins);
        Assert.Equal((9, 1), (material, coins));
        // A level that the table does not list costs 0 of both and does not fail.
        prices.GetPricingForLevel(3, out material, out coins);
        Assert.Equal((0, 0), (material, coins));
    }
}
