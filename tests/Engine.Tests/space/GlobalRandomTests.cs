/*
 * Checks that GlobalRandom repeats its numbers for a seed and spreads whole numbers evenly over a
 * half-open range. The seed is shared static state, so it is set before the draws that depend on
 * it.
 */
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests.Space;

public class GlobalRandomTests
{
    [Fact]
    public void The_same_seed_gives_the_same_numbers()
    {
        Assert.Equal(Draw(7), Draw(7));
        Assert.NotEqual(Draw(7), Draw(8));
    }

    [Fact]
    public void Whole_numbers_leave_out_the_upper_end_and_come_equally_often()
    {
        GlobalRandom.Seed = 1;
        var counts = new int[6];
        // Range gives −2 to 3, and adding 2 turns that into indexes 0 to 5; a returned 4 would run
        // off the array. Each value is due about 10000 times.
        for (var i = 0; i < 60000; i++)
            counts[GlobalRandom.Range(-2, 4) + 2]++;

        Assert.All(counts, c => Assert.InRange(c, 9500, 10500));
        Assert.Equal(5, GlobalRandom.Range(5, 5));
        Assert.Equal(int.MinValue, GlobalRandom.Range(int.MinValue, int.MinValue + 1));
    }

    private static List<int> Draw(int seed)
    {
        GlobalRandom.Seed = seed;
        return [.. Enumerable.Range(0, 20).Select(_ => GlobalRandom.Range(0, 1000000))];
    }
}
