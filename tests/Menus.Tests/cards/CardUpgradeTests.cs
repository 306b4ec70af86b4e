/*
 * Checks the economy of raising cards: tokens, spare cards and gold go in, and stars, a higher
 * rarity or paid back material come out. Most tests put cards into the inventory with Own and
 * money into the purse with Give, call one of the Try methods and compare the balances before and
 * after. A refusal must leave cards and gold as they were. One test also restarts the game from
 * its saved files to see that the result lasts.
 */
using InventorySystem;
using Larkmere.Tests.Levels;
using Questboard.Events;
using Tavu.Rewards.CurrencyRewards;
using Xunit;
using static Larkmere.Tests.Cards.CardFixture;

namespace Larkmere.Tests.Cards;

/// <summary>What stars and rarities cost, and that nothing is lost on the way.</summary>
public sealed class CardUpgradeTests : LevelFixture
{
    private static InventoryManager Cards => AGame.Service<InventoryManager>();

    /// <summary>
    /// Sets the gold to exactly 100,000 whatever the new game starts with, as the difference may
    /// also be negative. The hero's test counts on this sum.
    /// </summary>
    public CardUpgradeTests() => Give("CurrencyGold", 100_000 - Owned("CurrencyGold"));

    /// <summary>The stars of an uncommon card need 6, 12 and 18 tokens. This one has a star and four tokens more.</summary>
    [Theory]
    [InlineData(0, 1, 4, 12)]
    [InlineData(8, 2, 12, 12)]
    [InlineData(9, 2, 1, 18)]
    [InlineData(40, 3, 32, 18)]
    public void Tokens_are_counted_towards_the_next_star(int given, int grade, int progress, int needed)
    {
        var card = Card("Swordsman", "Uncommon", grade: 1);
        card.ExtraExpTokens = 4;

        var state = new EnchantmentHelper(card) { SelectedTokens = given }.GetCurrentState();

        Assert.Equal((grade, progress, needed), (state.CurrentGrade, state.CurrentProgress, state.NextNeededValue));
    }

    /// <summary>A common card needs 4 and 8 tokens. Silver ones are worth 5.</summary>
    [Theory]
    [InlineData(3, 0, 0, 3, 300, "")]
    [InlineData(4, 0, 1, 0, 400, "")]
    [InlineData(0, 1, 1, 1, 500, "")]
    [InlineData(1, 3, 2, 0, 1200, "4 TokenSmall")]
    public void Stars_are_paid_with_tokens_and_gold_and_what_is_too_much_comes_back(int small, int medium, int grade, int left, int gold, string back)
    {
        var card = Own(Card("Swordsman"));
        Give("TokenSmall", small);
        Give("TokenMedium", medium);
        // Read after the gift, so tokens the player had before don't disturb the sums.
        var (smallBefore, goldBefore) = (Owned("TokenSmall"), Owned("CurrencyGold"));

        Assert.True(Cards.TryEnchant(card, [new("TokenSmall", small), new("TokenMedium", medium)], [], out var payBack));

        Assert.Equal((grade, left, goldBefore - gold), (card.Grade, card.ExtraExpTokens, Owned("CurrencyGold")));
        // Without anything to return payBack may be null, which counts as an empty text.
        Assert.Equal(back, string.Join(", ", payBack?.Rewards.Cast<CurrencyIntRewardInstance>().Select(reward => $"{reward.Value} {reward.CurrencyDefinition!.UniqueID}") ?? []));
        Assert.Equal(smallBefore - small + (back == "" ? 0 : 4), Owned("TokenSmall"));
    }

    [Fact]
    public void Cards_that_are_given_away_return_their_material_and_are_gone_after_a_restart()
    {
        var card = Own(Card("Swordsman"));
        var (given, kept) = (Own(Card("Bowman", level: 3, grade: 1)), Own(Card("Bowman")));
        var material = Owned("MaterialArcher");
        var stars = 0;
        VevIvaz.EventAggregator!.Register<EventQuestboardUnitStarUp>(deed => stars += deed.StarsAdded);

        Assert.True(Cards.TryEnchant(card, [], [given], out _));
        // The given bowman is worth 5 tokens, which is one star for 4 and 1 left over. The 4 + 6
        // is the material returned for his two levels above the first.
        Assert.Equal((1, 1, 1, material + 4 + 6), (card.Grade, card.ExtraExpTokens, stars, Owned("MaterialArcher")));
        Host.Step();
        // The step before lets the changes be saved. Afterwards Cards fetches the service of the
        // restarted game, so the cards are compared by name and grade and not as objects.
        RestartFrom(ReadFiles());

        Assert.Equal(["CardBowman 0", "CardSwordsman 1"], Cards.GetInventory().Select(left => $"{left.Definition!.AssetName} {left.Grade}").Order());
        Assert.Equal(material + 4 + 6, Owned("MaterialArcher"));
        Assert.Equal(kept.Level, Cards.GetInventory()[0].Level);
    }

    [Fact]
    public void Who_cannot_pay_keeps_everything()
    {
        var (card, other) = (Own(Card("Swordsman")), Own(Card("Bowman")));
        Assert.True(Cards.TryGetEquipped(ItemSlotType.Archer, out var equipped));

        // The reasons to refuse, one by one: the card itself, a card in use, the same card given
        // twice, and more tokens than are owned.
        Assert.False(Cards.TryEnchant(card, [], [card], out _));
        Assert.False(Cards.TryEnchant(card, [], [equipped], out _));
        Assert.False(Cards.TryEnchant(card, [], [other, other], out _));
        Assert.False(Cards.TryEnchant(card, [new("TokenLarge", Owned("TokenLarge") + 1)], [other], out _));
        Host.Expect("Not enough tokens!");
        // At 100 gold for a token, 99 doesn't pay for even one.
        Give("CurrencyGold", 99 - Owned("CurrencyGold"));
        Assert.False(Cards.TryEnchant(card, [], [other], out _));

        Assert.Equal((99, 0, 0, 2), (Owned("CurrencyGold"), card.Grade, card.ExtraExpTokens, Cards.GetInventory().Count));
    }

    /// <summary>Up to rare any two cards of the same rarity will do; later they must show the same unit.</summary>
    [Theory]
    [InlineData("Common", 2, "Bowman", "Uncommon")]
    [InlineData("Rare", 4, "Bowman", "Rare")]
    [InlineData("Rare", 4, "Swordsman", "Epic")]
    [InlineData("Common", 1, "Bowman", "Common")]
    public void A_card_with_all_its_stars_becomes_rarer_for_two_others(string rarity, int grade, string others, string expected)
    {
        var card = Own(Card("Swordsman", rarity, level: 5, grade: grade));
        ItemInstance[] given = [Own(Card(others, rarity)), Own(Card(others, rarity))];

        var isRaised = Cards.TryRaiseRarity(card, given, out var payBack);

        // The message belongs to a card that lacks stars, as in the last row. The rare one with
        // bowmen has its stars and is refused without a message. A raised card has lost its stars
        // and can't be raised again, hence the second condition.
        if (!card.CanEnchantRarity && !isRaised)
            Host.Expect("Cannot enchant rarity!");
        // A success uses up both other cards and leaves one, a refusal leaves all three. The level
        // of 5 is kept either way.
        Assert.Equal((rarity != expected, Rarity(expected), 5, rarity == expected ? 3 : 1), (isRaised, card.Rarity, card.Level, Cards.GetInventory().Count));
        Assert.Null(payBack);
    }

    [Fact]
    public void A_hero_needs_fragments_and_gold()
    {
        var rowan = Cards.GetEquippedHero()!;
        // Four fragments are too few. With three more there are 7, of which the rise takes 5 and
        // 500 gold, and the 2 left are too few for a second.
        SaveData.EquipmentData.AddHeroFragment(rowan.Definition!, 4);
        Assert.False(Cards.TryRaiseHero(rowan));
        SaveData.EquipmentData.AddHeroFragment(rowan.Definition!, 3);

        Assert.True(Cards.TryRaiseHero(rowan));
        Assert.False(Cards.TryRaiseHero(rowan));

        Assert.Equal((Rarity("Uncommon"), 2, 99_500), (rowan.Rarity, Cards.GetItemFragments(rowan), Owned("CurrencyGold")));
    }

    /// <summary>
    /// A negative amount takes away, which is how tests bring a balance down to an exact number.
    /// </summary>
    private static void Give(string currency, int amount) => AGame.Service<ICurrencyManager>().AddCurrency(Currency(currency), amount, DirtyFlag.OnEndOfFrame);
    private static CurrencyDefinitionInt Currency(string name) => Assets.Load<CurrencyDefinitionInt>(name)!;

    /// <summary>
    /// Hands back the same instance it has added, so a test can create a card, own it and go on
    /// using it in one expression.
    /// </summary>
    private static ItemInstance Own(ItemInstance card)
    {
        Cards.AddItemToInventory(card);
        return card;
    }
}
