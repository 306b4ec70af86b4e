/*
 * Tests how rewards are drawn, multiplied, saved and claimed, with cards, chests and currencies in
 * them. Definitions create reward instances, the claimer pays these into the inventory and the
 * purse, and resolvers do the same for purchases. The purse keeps two numbers, the value owned and
 * the value displayed, and the claim tests depend on the difference between them. Draws are
 * random, so those tests repeat them and compare sets or ranges.
 */
using ChestRewards;
using InventorySystem;
using ItemRewards;
using Larkmere.Tests.Levels;
using Shop;
using Tavu.Offers.Definitions;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;
using static Larkmere.Tests.Cards.CardFixture;

namespace Larkmere.Tests.Cards;

/// <summary>Cards and chests as rewards, and the service that pays them.</summary>
public sealed class CardRewardTests : LevelFixture
{
    /// <summary>
    /// Enough chests to make a wrong range likely to show. DrawnBy takes three times as many,
    /// because it must meet every possible card at least once.
    /// </summary>
    private const int Draws = 60;

    private static InventoryManager Cards => AGame.Service<InventoryManager>();
    private static IGlobalRewardClaimer Claimer => AGame.Service<IGlobalRewardClaimer>();
    private static CurrencyDefinitionInt Gold => Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;
    private static ACurrencyPocket<int> Purse => AGame.Service<ICurrencyManager>().GetCurrencyPocket<int>(Gold)!;

    [Fact]
    public void Cards_are_drawn_from_the_isles_that_are_open()
    {
        var any = new ItemRewardDefinition();
        Assert.Equal(["CardBowman", "CardShieldbearer", "CardSpearman", "CardSwordsman"], DrawnBy(any));

        World("World02").WorldData.Unlocked = true;
        // The opened isle is taken into account after a step of the host, and then its two cards,
        // outrider and sailor, join the four from before.
        Host.Step();
        Assert.Equal(["CardBowman", "CardOutrider", "CardSailor", "CardShieldbearer", "CardSpearman", "CardSwordsman"], DrawnBy(any));
        Assert.Equal(["CardSailor"], DrawnBy(new ItemRewardDefinition { OverrideType = true, Type = Assets.Load<ItemTypeDefinition>("TypeSailor") }));
        Assert.Equal(["CardWilda"], DrawnBy(new ItemRewardDefinition { ItemClass = ItemType.hero, Rarity = Rarity("Rare") }));
        // No hero can be had in Epic here, and the definition answers with an empty reward instead
        // of null or an exception.
        Assert.IsType<EmptyRewardInstance>(new ItemRewardDefinition { ItemClass = ItemType.hero, Rarity = Rarity("Epic") }.CreateReward());
    }

    /// <summary>
    /// Epic is the upper limit. Who owns a Legendary would be due something rarer still and gets
    /// Epic, and who owns none of the type gets the lowest rarity, as the sailor shows.
    /// </summary>
    [Theory]
    [InlineData("Swordsman", null, "Uncommon")] // a common one is owned
    [InlineData("Swordsman", "Uncommon", "Rare")]
    [InlineData("Swordsman", "Legendary", "Epic")]
    [InlineData("Sailor", null, "Common")]
    public void A_limited_card_is_one_step_rarer_than_the_best_of_its_type(string name, string? owned, string expected)
    {
        World("World02").WorldData.Unlocked = true;
        Host.Step();
        if (owned != null)
            Cards.AddItemToInventory(Card(name, owned));
        var reward = (ItemRewardInstance)new ItemRewardDefinition { LimitRarity = true, OverrideRarity = true, Rarity = Rarity("Epic"), OverrideItem = true, Item = Definition(name) }.CreateReward();
        Assert.Equal(Rarity(expected), reward.Item!.Rarity);
    }

    [Fact]
    public void A_claim_pays_each_part_once_and_tells_what_is_still_to_be_shown()
    {
        var (gold, experience) = (Purse.Value, AGame.Service<PlayerManager>().CurrentExperience);
        var reward = new MultiRewardInstance([new CurrencyIntRewardInstance(Gold, 50), CardReward("Bowman"), new ExperiencePointsRewardInstance(7)]);

        Assert.True(Claimer.TryClaimSilently(reward, claimAllCondition: true, out var currencies, out var items));
        // The same reward is claimed again and must add nothing: gold ends at 50 more, not 100,
        // and one bowman lies in the inventory.
        Claimer.TryClaimSilently(reward, claimAllCondition: true);

        // A silent claim raises the value but leaves DisplayValue behind. The two lists it returns
        // name the gains whose showing is still to come.
        Assert.Equal((gold + 50, gold, experience + 7), (Purse.Value, Purse.DisplayValue, AGame.Service<PlayerManager>().CurrentExperience));
        Assert.Equal("CardBowman", Assert.Single(Cards.GetInventory()).Definition!.AssetName);
        Assert.Single(currencies!);
        Assert.Same(reward.Rewards[1], Assert.Single(items!).UpdatedItem);
        Assert.True(reward.IsClaimed);
    }

    [Fact]
    public void A_fake_claim_only_shows()
    {
        var gold = Purse.Value;
        var reward = new MultiRewardInstance([new CurrencyIntRewardInstance(Gold, 50), CardReward("Bowman")]);
        Assert.True(Claimer.TryFakeClaim(reward, claimAllCondition: true));
        // The reverse of a silent claim: the display runs 50 ahead while the value and the
        // inventory stay untouched.
        Assert.Equal((gold, gold + 50), (Purse.Value, Purse.DisplayValue));
        Assert.Empty(Cards.GetInventory());

        Host.Expect("unable to claim entire reward when claimAllCondition was set to true");
        // Experience has no fake form, so a claim that demands all parts fails, and both lists are
        // null rather than empty.
        Assert.False(Claimer.TryFakeClaimSilently(new ExperiencePointsRewardInstance(7), claimAllCondition: true, out var currencies, out var items));
        Assert.Equal((null, null), (currencies, items));
    }

    [Fact]
    public void A_second_hero_says_that_he_came_in_pieces()
    {
        // The order counts: the first Wilda is kept as a card, and the second, finding her owned,
        // turns into one fragment.
        var (first, second) = (CardReward("Wilda", "Rare"), CardReward("Wilda", "Rare"));
        Claimer.TryClaim(new MultiRewardInstance([first, second]));
        Assert.Equal((0, 1), (first.ReceivedFragments, second.ReceivedFragments));
    }

    /// <summary>
    /// Gold is left alone at every depth. Depth 1 reaches the cards of the outer reward but not
    /// those of the nested one, and depth 0 reaches neither.
    /// </summary>
    [Theory]
    [InlineData(3, int.MaxValue, "50 Gold, CardBowman, CardBowman, CardBowman, [CardSpearman, CardSpearman, CardSpearman]")]
    [InlineData(3, 1, "50 Gold, CardBowman, CardBowman, CardBowman, [CardSpearman]")]
    [InlineData(3, 0, "50 Gold, CardBowman, [CardSpearman]")]
    [InlineData(1, int.MaxValue, "50 Gold, CardBowman, [CardSpearman]")]
    public void Cards_are_multiplied_where_they_stand(int factor, int depth, string expected)
    {
        var reward = new MultiRewardInstance([new CurrencyIntRewardInstance(Gold, 50), CardReward("Bowman"), new MultiRewardInstance([CardReward("Spearman")])]);
        // The reward is changed in place and returned, with the copies beside their card and not
        // at the end.
        Assert.Same(reward, reward.MultiplyItems(factor, depth));
        Assert.Equal(expected, Say(reward.Rewards));
        // A single card can't hold copies, so it comes back wrapped in a reward of several. Here
        // depth 0 is enough, since the card itself is the start.
        Assert.Equal("CardBowman, CardBowman", Say(((MultiRewardInstance)CardReward("Bowman").MultiplyItems(2, 0)).Rewards));
    }

    [Theory]
    [InlineData("ChestRare", 150, 300, 2, 3, 12, 20)]
    [InlineData("ChestLegendary", 500, 900, 4, 4, 40, 60)]
    [InlineData("ChestUltimate", 1500, 1500, 8, 4, 100, 100)]
    public void A_chest_holds_gold_cards_and_material(string name, int leastGold, int mostGold, int cards, int highestRank, int leastMaterial, int mostMaterial)
    {
        var chest = Assets.Load<ChestDefinition>(name)!;
        for (var i = 0; i < Draws; i++)
        {
            var reward = Assert.IsType<ChestRewardInstance>(new ChestRewardDefinition(chest).CreateReward());
            Assert.Same(chest, reward.ChestDefinition);
            var things = reward.FlattenRewardInstanceToList();
            var amounts = things.OfType<CurrencyIntRewardInstance>().ToList();
            // Single also demands that there is exactly one entry of gold and, below, exactly one
            // of another currency.
            Assert.InRange(amounts.Single(amount => amount.CurrencyDefinition == Gold).Value, leastGold, mostGold);
            Assert.InRange(amounts.Single(amount => amount.CurrencyDefinition != Gold).Value, leastMaterial, mostMaterial);
            // Heroes are extras and are left out of the count of cards and of the check of their
            // rank.
            var drawn = things.OfType<ItemRewardInstance>().Select(card => card.Item!).Where(card => card.Definition!.Type != Cards.HeroTypeDefinition).ToList();
            Assert.Equal(cards, drawn.Count);
            Assert.All(drawn, card => Assert.InRange(card.Rarity!.CompareValue, 1, highestRank));
            // What remains after gold, material and cards are the extras. ChestUltimate must hold
            // exactly one, while this check sets no number for the other chests.
            Assert.Equal(name == "ChestUltimate" ? 1 : things.Count - 2 - cards, things.Count - 2 - cards);
        }
    }

    [Fact]
    public void Rewards_that_wait_are_saved_with_their_cards_and_chests()
    {
        var reward = new ChestRewardInstance(Assets.Load<ChestDefinition>("ChestRare"), [CardReward("Bowman", "Rare"), new CurrencyIntRewardInstance(Gold, 3)]);
        // The list is typed by the interface, so the saved text must carry the concrete types, or
        // the casts below would fail.
        var read = (ChestRewardInstance)JsonNetDataStorageUtils.Deserialize<List<IRewardInstance>>(JsonNetDataStorageUtils.Serialize(new List<IRewardInstance> { reward }))![0];
        Assert.Equal(("ChestRare", "CardBowman, 3 Gold"), (read.ChestDefinition!.AssetName, Say(read.Rewards)));
        Assert.Equal((Rarity("Rare"), 24), (((ItemRewardInstance)read.Rewards[0]).Item!.Rarity, ((ItemRewardInstance)read.Rewards[0]).Item!.MaxLevel));
    }

    [Fact]
    public void A_purchase_is_granted_whole_and_told_once_it_is_paid_out()
    {
        List<string> told = [];
        VevIvaz.EventAggregator.Register<Analytics.EventPurchaseCompleted>(purchase => told.Add($"{purchase.PurchaseName} {purchase.Type}"));
        var resolver = DataAsset.Make<GlobalRewardResolver>("Test");
        var gold = Purse.Value;
        Assert.True(resolver.ApplyReward(Offer(new CurrencyIntRewardDefinition(Gold, 50)), new PurchasedProduct("pack")));
        Assert.Equal(gold + 50, Purse.Value);

        Host.Expect("Unable to claim all rewards");
        // An offer without a reward is refused, and no completed purchase may be told for it. The
        // list therefore still holds the first one alone.
        Assert.False(resolver.ApplyReward(Offer(null), new PurchasedProduct("nothing")));
        Assert.Equal(["pack IAP"], told);

        // This resolver accepts the unit but refuses gold, and the flag in the save data is
        // checked after the accepted one.
        var promised = DataAsset.Make<PreregisterUnitUnlockRewardResolver>("Promised");
        Host.Expect("Unable to Apply reward for 'gold' - not fully claimable");
        Assert.False(promised.ApplyReward(Offer(new CurrencyIntRewardDefinition(Gold, 50)), new PurchasedProduct("gold")));
        Assert.True(promised.ApplyReward(Offer(new ItemRewardDefinition { OverrideItem = true, Item = Definition("Axeman") }), new PurchasedProduct("axeman")));
        Assert.True(SaveData.ApplicationData.PreregRewardReceived);
        Assert.Equal("CardAxeman", Assert.Single(Cards.GetInventory()).Definition!.AssetName);
    }

    private static VirtualCurrencyOfferDefinition Offer(IRewardDefinition? reward) => new("offer", null, reward);
    private static ItemRewardInstance CardReward(string name, string rarity = "Common") => new(Card(name, rarity));

    /// <summary>
    /// Sorted and without repeats, so the result doesn't depend on the order of the draws. An empty
    /// reward would fail at the cast.
    /// </summary>
    private static IEnumerable<string> DrawnBy(ItemRewardDefinition definition) =>
        Enumerable.Range(0, Draws * 3).Select(_ => ((ItemRewardInstance)definition.CreateReward()).Item!.Definition!.AssetName).Distinct().Order();

    /// <summary>
    /// Nested rewards are written in brackets by calling itself. An unknown kind becomes a question
    /// mark, so it appears in the compared text instead of stopping the test.
    /// </summary>
    private static string Say(IEnumerable<IRewardInstance> rewards) => string.Join(", ", rewards.Select(reward => reward switch
    {
        ItemRewardInstance card => card.Item!.Definition!.AssetName,
        CurrencyIntRewardInstance amount => $"{amount.Value} {amount.CurrencyDefinition!.UniqueID}",
        IMultiRewardInstance multi => $"[{Say(multi.Rewards)}]",
        _ => "?",
    }));
}
