/*
 * Feeds frame lengths in seconds to one SteadyTime and checks its answers.
 */
using System.Linq;
using Xunit;

namespace Engine.Tests;

public class SteadyTimeTests
{
    [Fact]
    public void A_single_long_frame_lets_nothing_jump_and_a_slow_machine_keeps_its_pace()
    {
        var time = new SteadyTime();
        Assert.Equal([0.016, 1 / 30d, 0.016], new[] { 0.016, 0.12, 0.016 }.Select(time.Pass));
        Assert.Equal(0.1, Enumerable.Repeat(0.1, 20).Select(time.Pass).ToArray()[^1]);
        // Even frames of a minute settle at 0.25 seconds.
        Assert.Equal(0.25, Enumerable.Repeat(60.0, 20).Select(time.Pass).ToArray()[^1]);
    }
}
