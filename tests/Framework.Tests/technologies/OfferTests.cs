using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

public class OfferTests : ResearchFixture
{
    /// <summary>"u5" can be used for 5 coins, "r5" researched for 5; what stands in brackets can not be paid.</summary>
    [Theory]
    [InlineData("u8 u0 u5 u3", "u0 u3 u5 u8")]
    [InlineData("u r4 u9 (r2) r3", "u u9 r3 r4 (r2)")]
    [InlineData("u5 r1 r2", "u5 r1 r2")]
    [InlineData("r9 u5 u", "u u5 r9")]
    [InlineData("u8 u5 (u3)", "u5 u8 (u3)")]
    [InlineData("(u3) u8 u5", "(u3) u5 u8")]
    public void What_is_free_comes_first_then_what_costs_little_then_what_must_be_researched(string inserted, string expected)
    {
        List<AvailableTechnology> offers = [];
        Dictionary<Technology, string> names = [];
        foreach (var text in inserted.Split(' '))
        {
            var technology = new Technology();
            names.Add(technology, text);
            var canPay = text[0] != '(';
            var amount = text.Trim('(', ')') is { Length: > 1 } price ? Coins(int.Parse(price[1..])) : null;
            offers.InsertNewValidTech(text.Contains('u') ? new(technology, amount, canPay) : new(technology, null, amount, true, canPay));
        }
        Assert.Equal(expected, string.Join(' ', offers.Select(offer => names[offer.Technology])));
    }

    [Fact]
    public void Two_free_offers_come_newest_first_and_equal_prices_in_their_order()
    {
        Technology[] technologies = [new(), new(), new(), new()];
        List<AvailableTechnology> offers = [];
        foreach (var (technology, price) in technologies.Zip([0, 0, 4, 4]))
            offers.InsertNewValidTech(new(technology, Coins(price), true));
        Assert.Equal([technologies[1], technologies[0], technologies[2], technologies[3]], offers.Select(offer => offer.Technology));
    }

    [Theory]
    [InlineData(ResearchScope.All, "Scouting Hunting Riding Trade Banners")]
    [InlineData(ResearchScope.OnlyUnlocked, "Scouting Hunting")]
    [InlineData(ResearchScope.OnlyAvailable, "Scouting Hunting Riding Trade")]
    [InlineData(ResearchScope.AvailableAndShowWhenNotAvailable, "Scouting Hunting Riding Trade")]
    public void A_cell_offers_what_the_scope_covers_and_always_what_is_known_from_the_start(ResearchScope scope, string expected)
    {
        this["Hunting"].Unlock();
        Assert.Equal(expected, Offers(scope));
    }

    [Fact]
    public void A_last_resort_is_offered_only_where_nothing_else_can_be_done()
    {
        this["Banners"].ShowIfNotAvailable = this["Banners"].ShowOnlyIfNoActionOnCellAvailable = true;
        SetValid("Banners");
        Assert.Equal("Banners", Offers(ResearchScope.AvailableAndShowWhenNotAvailable));

        SetValid("Banners", "Hunting");
        Assert.Equal("Hunting", Offers(ResearchScope.AvailableAndShowWhenNotAvailable));

        this["Banners"].ShowOnlyIfNoActionOnCellAvailable = false;
        Assert.Equal("Hunting Banners", Offers(ResearchScope.AvailableAndShowWhenNotAvailable));
    }

    [Fact]
    public void An_offer_tells_both_prices_and_whether_the_treasury_covers_them()
    {
        ((TestTechnology)this["Hunting"].Technologies[0].Preset!).Price = [Coins(21)];
        var offer = Tree.GetSortedValidCellTechnologies(World, CellAt(World, 0, 0), 1, ResearchScope.OnlyAvailable).Last();

        Assert.Equal((21, 10, false, true), (((CurrencyAmountInt)offer.PurchaseCost!).Value, ((CurrencyAmountInt)offer.ResearchCost!).Value, offer.CanAffordPurchase, offer.CanAffordResearch));
        this["Hunting"].Unlock();
        Tree.GetResearchCostForTechnology(offer.Technology, Player.Wallet, Player, out var cost, out var canAfford);
        Assert.Equal((null, false), (cost, canAfford));
    }

    [Fact]
    public void Known_and_researchable_technologies_can_be_told_apart()
    {
        this["Hunting"].Unlock();
        List<AvailableTechnology> known = [], researchable = [];
        Tree.SplitTechnologiesOfPresetType<TestTechnology>(Player, known, researchable);
        Assert.Equal(["Scouting Hunting", "Riding Trade"], new[] { known, researchable }.Select(Text));

        Host.Expect("SplitTechnologiesOfPresetType() availableTechnologies list is null!");
        Tree.SplitTechnologiesOfPresetType<TestTechnology>(Player, known, null);
    }

    private void SetValid(params string[] names)
    {
        foreach (var technology in Tree.EnumerateTechnologies(false, false))
            ((TestTechnology)technology.Preset!).IsValid = names.Contains(technology.Preset.AssetName[6..]);
    }

    private string Offers(ResearchScope scope) => Text(Tree.GetSortedValidCellTechnologies(World, CellAt(World, 0, 0), 1, scope));
    private static string Text(List<AvailableTechnology> offers) => string.Join(' ', offers.Select(offer => offer.Technology.Preset!.AssetName[6..]));
}
