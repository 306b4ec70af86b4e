/*
 * Checks the random draw of priced deals, the order in which weight modifiers apply, and that a
 * trader's deals survive being written as JSON and read back. The assets are loaded again at each
 * use, and the second test relies on changes made through one load being seen by the next.
 */
using Larkmere.Tests.Levels;
using Shop;
using Tavu.Offers;
using Utils.Modifiers;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>What the shop and the traders draw from their packs.</summary>
public sealed class DealTests : LevelFixture
{
    private static CurrencyDealsOfferGenerator Daily => Assets.Load<CurrencyDealsOfferGenerator>("DealsDaily")!;
    private static CurrencyDefinitionInt Gold => Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;
    private static CurrencyDefinitionInt Gems => Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!;

    [Fact]
    public void Every_deal_comes_up_and_costs_gold_before_gems()
    {
        var prices = new SortedDictionary<string, string>();
        // The draw is random, so 400 tries make it very likely that each of the eight deals turns
        // up. Repeats overwrite their own entry, and the sorted keys give a fixed order to
        // compare.
        for (var i = 0; i < 400; i++)
            if (Daily.GetRandomCurrencyOffer(Gems, Gold) is { } deal)
                prices[deal.OfferID] = $"{((CurrencyAmountInt)deal.GetPrice()).Value} {deal.GetPrice().CurrencyDefinition!.UniqueID}";
        Assert.Equal(["DealCard 300 Gold", "DealCardRare 60 PremCurr", "DealKeyRare 900 Gold", "DealMaterial20 200 Gold", "DealMaterial60 500 Gold", "DealTickets3 15 PremCurr",
            "DealTokens10 250 Gold", "DealTokens40 50 PremCurr"], prices.Select(price => $"{price.Key} {price.Value}"));
    }

    [Fact]
    public void Packs_without_a_priced_deal_are_passed_over()
    {
        Daily.CurrencyPacks.RemoveAt(1);
        Daily.CurrencyPacks[0].CurrencyDealDefinitions.Clear();
        // The packs now hold no deal with a price. The draw therefore returns null, while a search
        // by ID still finds the unpriced deal.
        Daily.CurrencyPacks.Add(new CurrencyDealsPack("Unpriced") { CurrencyDealDefinitions = { new CurrencyDealDefinition("Nothing") } });
        Host.Expect("No currency deal available");
        Assert.Null(Daily.GetRandomCurrencyOffer(Gems, Gold));
        Assert.NotNull(Daily.GetOffer("Nothing"));
        Assert.Null(Daily.GetOffer("DealCard"));
    }

    [Theory]
    [InlineData(true, 9)]
    [InlineData(false, 5)]
    public void Weights_are_changed_step_by_step(bool addsFirst, float expected)
    {
        List<AFloatValueModifier> modifiers = [new FloatAddModifier(2), new FloatMultiplyModifier(3)];
        if (!addsFirst)
            modifiers.Reverse();
        // Adding first gives (1 + 2) * 3 = 9, multiplying first gives 1 * 3 + 2 = 5.
        Assert.Equal(expected, modifiers.Modify(1));
    }

    [Fact]
    public void A_trader_keeps_his_deals_in_the_saved_match()
    {
        var preset = Assets.Load<InteractableWOffersMOPreset>("PlaceTrader")!;
        IOfferDefinition[] deals = [.. Daily.Packs.SelectMany(pack => pack.Offers), .. preset.AdItemGenerator!.Packs.SelectMany(pack => pack.Offers)];
        ((CurrencyDealDefinition)deals[0]).SetCoinPrice(Gold);

        // ToList gives the writer the same list of interfaces that the reader asks for, so the
        // text itself has to tell which class each deal is.
        var read = JsonNetDataStorageUtils.Deserialize<List<IOfferDefinition>>(JsonNetDataStorageUtils.Serialize(deals.ToList()))!;

        Assert.Equal(deals.Select(deal => deal.OfferID), read.Select(deal => deal.OfferID));
        Assert.Equal(300, ((CurrencyAmountInt)((IVirtualCurrencyOfferInstance)read[0].CreateOfferInstance()).GetPrice()).Value);
        // A deal that came back without its content would make a null or empty reward. The ID
        // names the culprit when this fails.
        Assert.All(read, deal => Assert.False(deal.CreateOfferInstance().RewardInstance is null or Tavu.Rewards.EmptyRewardInstance, deal.OfferID));
    }
}
