/*
 * Checks the helpers that turn a random source into shares, sorted numbers, normal values and
 * directions. Where exact results are expected, a RandomXS with a fixed seed is passed in, so a
 * change in the number or order of draws shows up. The statistical tests set GlobalRandom.Seed
 * first, so their bounds cannot fail by chance.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class RandomNumberTests
{
    [Fact]
    public void An_amount_is_split_into_shares_that_add_up_to_it()
    {
        Assert.Equal([0, 1, 88, 11], RandomHelper.RandomValueDistribution(100, 4, new RandomXS(99)));
        Assert.Equal([10], RandomHelper.RandomValueDistribution(10, 1, new RandomXS()));
        // Here three shares are rounded up to 2 each, although there are only 5 in all.
        Assert.Equal([0, 0, 2, 2, 1, 0], RandomHelper.RandomValueDistribution(5, 6, new RandomXS(351)));
    }

    /// <summary>
    /// The upper bound is excluded: five numbers from 10 to 15 leave no choice but 10 to 14. A
    /// length of 0 gives an empty array.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 4, new[] { 0, 1, 2 })]
    [InlineData(3, 0, 100, new[] { 0, 7, 80 })]
    [InlineData(5, 10, 15, new[] { 10, 11, 12, 13, 14 })]
    [InlineData(0, 0, 4, new int[0])]
    public void Different_numbers_come_sorted(int length, int min, int max, int[] expected) =>
        Assert.Equal(expected, RandomHelper.RandomSortedUniqueRangedArray(length, min, max, new RandomXS(5)));

    [Fact]
    public void Normal_values_follow_from_the_seed_alone()
    {
        var rng = new RandomXS(3000000);
        foreach (var expected in new[] { -3.0773770, -1.0398559, 2.7277324, -0.7086385 })
            Assert.Equal(expected, rng.NextGaussian(), 6);
        // A draw of 0 has no logarithm.
        Assert.True(float.IsFinite(new RandomXS(3).NextGaussian()));
    }

    [Fact]
    public void Logarithm_and_sine_are_as_good_as_the_platforms_own()
    {
        for (var i = 1; i < 2000; i++)
        {
            // The values run from 0.00037 to about 1478, on both sides of 1. The tolerance grows
            // with the logarithm but never falls below 1e-14, because the logarithm itself is 0 at
            // 1.
            var x = i * i * 0.00037;
            Assert.Equal(Math.Log(x), StableMath.Log(x), 1e-14 * (1 + Math.Abs(Math.Log(x))));
            var angle = i / 2000.0 * 2 * Math.PI;
            Assert.Equal(Math.Sin(angle), StableMath.Sin(angle), 1e-15);
        }
    }

    [Fact]
    public void A_higher_confidence_keeps_values_closer_to_the_middle()
    {
        GlobalRandom.Seed = 4;
        var wide = Spread(RandomFromDistribution.ConfidenceLevel_e._60);
        var narrow = Spread(RandomFromDistribution.ConfidenceLevel_e._999);
        // A range of 10 holds 99.9 per cent: its deviation is 5 / 3.29.
        Assert.InRange(narrow, 1.45, 1.59);
        Assert.True(wide > 1.5 * narrow);
        // With equal bounds the only possible result is the bound itself.
        Assert.Equal(10, RandomFromDistribution.RandomRangeNormalDistribution(10, 10, RandomFromDistribution.ConfidenceLevel_e._95));
    }

    private static double Spread(RandomFromDistribution.ConfidenceLevel_e level)
    {
        var values = Enumerable.Range(0, 4000).Select(_ => (double)RandomFromDistribution.RandomRangeNormalDistribution(10, 0, level)).ToList();
        Assert.All(values, value => Assert.InRange(value, 0, 10));
        // The deviation is measured from 5, the known middle of the range, so values drifting to
        // one side would raise it too.
        return Math.Sqrt(values.Average(value => (value - 5) * (value - 5)));
    }

    [Fact]
    public void Random_directions_have_length_one_and_no_favourite_side()
    {
        GlobalRandom.Seed = 4;
        var sum = Vector3.Zero;
        for (var i = 0; i < 4000; i++)
        {
            RandomHelper.NextSphericalRandom(out var direction);
            Assert.Equal(1, direction.Length(), 5);
            sum += direction;
        }
        // The mean of 4000 independent unit vectors is typically about 1 / sqrt(4000) = 0.016
        // long, so 0.03 leaves room for chance but not for a clear bias.
        Assert.True(sum.Length() / 4000 < 0.03);
    }
}
