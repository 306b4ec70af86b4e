/*
 * Checks how an amount of whole currency is spread over a number of places. The divider under test
 * hands the sharing to _single, so tests set the mode on _single and read the outcome through
 * _divider. An amount that gives every place at least one follows the steepness; a smaller one
 * follows the shortage distribution.
 */
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.RewardDefinitionDivider;
using Xunit;
using Filter = Tavu.Rewards.RewardDefinitionDivider.SingleIntCurrencyDivider.CurrencyFilterMode;

namespace Larkmere.Tests.Rewards;

public class DividerTests : RewardFixture
{
    private readonly SingleIntCurrencyDivider _single = DataAsset.Make<SingleIntCurrencyDivider>("Single");
    private readonly IntCurrencyDivider _divider = DataAsset.Make<IntCurrencyDivider>("Divider");

    public DividerTests() => _divider.SingleIntCurrencyDivider = _single;

    /// <summary>
    /// Steepness 1 is level, above 1 rises and below 1 falls. Every place gets at least one, so 7
    /// over 7 places stays flat even at 5, and of 5 over 4 places only the one left over goes to
    /// the front.
    /// </summary>
    [Theory]
    [InlineData(10, 5, 1, "2 2 2 2 2")]
    [InlineData(10, 4, 3, "1 2 3 4")]
    [InlineData(7, 7, 5, "1 1 1 1 1 1 1")]
    [InlineData(5, 4, 0.1f, "2 1 1 1")]
    [InlineData(9, 1, 2, "9")]
    public void A_large_amount_rises_or_falls_evenly(int amount, int count, float steepness, string expected)
    {
        _single.Steepness = steepness;
        Assert.Equal(expected, string.Join(' ', Divide(amount, count)));
    }

    /// <summary>
    /// There are five places and fewer coins, so a place gets one or none. Equidistant uses both
    /// ends for two coins, but the last place for a single one.
    /// </summary>
    [Theory]
    [InlineData(ShortageDistribution.FillFromLeft, 3, "1 1 1 0 0")]
    [InlineData(ShortageDistribution.FillFromRight, 3, "0 0 1 1 1")]
    [InlineData(ShortageDistribution.Equidistant, 3, "1 0 1 0 1")]
    [InlineData(ShortageDistribution.Equidistant, 2, "1 0 0 0 1")]
    [InlineData(ShortageDistribution.Equidistant, 1, "0 0 0 0 1")]
    public void A_small_amount_goes_to_single_places(ShortageDistribution distribution, int amount, string expected)
    {
        _single.ShortageDistribution = distribution;
        Assert.Equal(expected, string.Join(' ', Divide(amount, 5)));
    }

    [Fact]
    public void Luck_neither_adds_nor_loses_anything()
    {
        // 100 over 9 places tries the abundance mode and 4 over 9 the shortage mode. Even and odd
        // rounds switch between the two random kinds of each.
        for (var i = 0; i < 100; i++)
        {
            _single.AbundanceDistribution = i % 2 == 0 ? AbundanceDistribution.Random : AbundanceDistribution.LinearWithRandom;
            _single.ShortageDistribution = i % 2 == 0 ? ShortageDistribution.Random : ShortageDistribution.FlatRandom;
            Assert.Equal(100, Divide(100, 9).Sum());
            Assert.Equal(4, Divide(4, 9).Sum());
        }
    }

    [Fact]
    public void Only_what_was_placed_counts_as_claimed()
    {
        _single.FilterMode = Filter.Blacklist;
        _single.Currencies = [Wood];
        var (wood, ale) = (WoodReward(6), new CurrencyDoubleRewardInstance(Ale, 3));
        var gold = Joined(GoldReward(10), GoldReward(5));

        // Only the gold is divided: wood is on the blacklist and ale is not a whole-number
        // currency. 15 gold over 3 places is 5 each, joined to whatever already lies there; the
        // null place gets its gold bare.
        var places = _divider.DivideToInstances(Joined(gold, wood, ale), 3, [new Sword(), null, WoodReward(1)])!;

        Assert.Equal("[Sword, 5 gold], 5 gold, [1 wood, 5 gold]", Say(places));
        Assert.True(gold.IsClaimed);
        // What was not placed stays unclaimed, so the caller can still pay it out another way.
        Assert.False(wood.IsClaimed || ale.IsClaimed);
    }

    /// <summary>
    /// A place that holds no whole currency counts as 0, which is how empty places get into the
    /// texts and sums.
    /// </summary>
    private List<int> Divide(int amount, int count) =>
        [.. _divider.DivideToInstances(GoldReward(amount), count, null)!.Select(place => (place as CurrencyIntRewardInstance)?.Value ?? 0)];
}
