/*
 * Checks the random sources and the global one that RandomHelper holds in a static property. A
 * test can set its own seeded source, and passing null or restarting the game brings back an
 * EngineRandom. A source can also be saved in the middle of its sequence and continued later.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class GlobalSourceTests : HostFixture
{
    [Fact]
    public void A_seed_of_zero_is_replaced_with_an_error()
    {
        // The constructor logs the error, so it must be announced beforehand.
        Host.Expect("[RandomXS] Seed must be non-zero, applying default seed");
        var rng = new RandomXS(0);
        Assert.Equal(RandomXS.DefaultSeed, rng.CurrentState);
        Assert.Single(Host.Log);
    }

    [Fact]
    public void A_seeded_global_source_makes_every_decision_repeatable()
    {
        var engine = RandomHelper.GlobalRng;
        Assert.Same(engine, RandomHelper.GlobalRng);

        RandomHelper.SetGlobalRng(new RandomXS(21));
        Assert.Equal([0, 5, 1, 4, 3, 2], RandomHelper.RandomIndexEnumerate(6));

        // Null drops the current source, and the next read gives a new EngineRandom, not the one
        // from the start.
        RandomHelper.SetGlobalRng(null);
        Assert.IsType<EngineRandom>(RandomHelper.GlobalRng);
        Assert.NotSame(engine, RandomHelper.GlobalRng);
    }

    [Fact]
    public void Another_start_of_the_game_begins_with_the_engines_source()
    {
        RandomHelper.SetGlobalRng(new RandomXS(5));
        Restart();
        Assert.IsType<EngineRandom>(RandomHelper.GlobalRng);
    }

    private sealed class Match
    {
        public IRandom Rng { get; set; } = new RandomXS(99);
    }

    [Fact]
    public void A_saved_match_goes_on_with_the_same_numbers()
    {
        var match = new Match();
        // One draw moves the state away from the seed, so a copy that only started again from 99
        // would fail.
        match.Rng.NextInt();
        var saved = JsonNetDataStorageUtils.Serialize(match);
        // The property is typed as an interface, so the saved text must name the class to create
        // when loading.
        Assert.Contains("\"$type\":\"RandomXS\"", saved);
        var loaded = JsonNetDataStorageUtils.Deserialize<Match>(saved)!;
        Assert.Equal(match.Rng.NextInt(), loaded.Rng.NextInt());
    }

    [Fact]
    public void Every_source_keeps_to_its_ranges()
    {
        foreach (var rng in new IRandom[] { new RandomXS(77), new SystemRandom(77), new EngineRandom() })
            for (var i = 0; i < 2000; i++)
            {
                Assert.InRange(rng.Next(), 0, 1);
                // Whole numbers exclude their upper bound, while InRange includes both ends, hence
                // the minus one.
                Assert.InRange(rng.NextInt(), 0, int.MaxValue - 1);
                Assert.InRange(rng.NextInt(3), 0, 2);
                Assert.InRange(rng.NextInt(-5, 5), -5, 4);
                Assert.InRange(rng.NextFloat(0.5f), 0, 0.5f);
                Assert.InRange(rng.NextFloat(-2, 3), -2, 3);
            }
    }
}
