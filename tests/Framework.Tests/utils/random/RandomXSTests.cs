/*
 * Fixes the number sequence of RandomXS, its limits and its use of state. Results are compared
 * exactly, so a change to the algorithm or to the number of draws per call breaks these tests
 * along with whatever relies on stored seeds.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class RandomXSTests
{
    [Fact]
    public void The_default_seed_gives_the_known_numbers()
    {
        var rng = new RandomXS();
        Assert.Equal([43, 81, 82, 67, 4], Enumerable.Range(0, 5).Select(_ => rng.NextInt(0, 100)));

        // These calls start from the same seed and so share one first number: 1851936438 halved is
        // 925968219, and divided by 2^32 it is about 0.431187.
        Assert.Equal(0.43118751f, new RandomXS().Next());
        Assert.Equal(925968219, new RandomXS().NextInt());
        Assert.Equal(1851936438u, new RandomXS().NextUInt());
        Assert.True(new RandomXS().NextBool());

        rng = new RandomXS();
        Assert.Equal(0.4311868933009919, rng.NextDouble());
        Assert.Equal(0xD467C350u, rng.CurrentState);
    }

    [Fact]
    public void Whole_numbers_can_span_the_entire_range()
    {
        // The width of this range, 4294967295, does not fit into an int, so the offset needs
        // unsigned arithmetic. The first result lies 12344 above int.MinValue.
        var rng = new RandomXS(12345);
        Assert.Equal([-2147471304, 1189442681, -450229842, 669028255],
            Enumerable.Range(0, 4).Select(_ => rng.NextInt(int.MinValue, int.MaxValue)));
    }

    [Fact]
    public void A_rejected_call_draws_nothing_and_an_empty_range_draws_one_number()
    {
        var rng = new RandomXS(5);
        Assert.Throws<ArgumentException>(() => rng.NextInt(-1));
        Assert.Throws<ArgumentException>(() => rng.NextInt(3, 2));
        Assert.Throws<ArgumentException>(() => rng.NextUInt(3, 2));
        Assert.Equal(5u, rng.CurrentState);

        // An empty range has only one possible answer but still costs a draw, so the sequence
        // stays in step whatever the limits are.
        Assert.Equal(0, rng.NextInt(0));
        Assert.Equal(7, rng.NextInt(7, 7));
        var twoDrawsLater = new RandomXS(5);
        twoDrawsLater.NextBool();
        twoDrawsLater.NextFloat(3);
        Assert.Equal(twoDrawsLater.CurrentState, rng.CurrentState);
    }

    [Fact]
    public void Seed_zero_stands_for_the_default_seed() =>
        Assert.Equal(RandomXS.DefaultSeed, RandomXS.GetNewWithZeroCheck(0).CurrentState);
}
