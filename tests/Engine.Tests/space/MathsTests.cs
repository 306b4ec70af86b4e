/*
 * Checks the number, rotation and noise helpers in Maths against worked values. Rotations are
 * tested by turning unit vectors and looking at where they land, because two different quaternions
 * can stand for the same turn. Vector results go through Same, which allows a small distance for
 * rounding.
 */
using System;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Space;

public class MathsTests
{
    /// <summary>
    /// Large finite numbers stop at the nearer end of int, while both infinities give int.MinValue
    /// and NaN gives 0.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    [InlineData(-1.5f, -2)]
    [InlineData(1e20f, int.MaxValue)]
    [InlineData(-1e20f, int.MinValue)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    [InlineData(float.NegativeInfinity, int.MinValue)]
    [InlineData(float.NaN, 0)]
    public void Rounding_takes_halves_to_the_even_number_and_stops_at_the_ends(float value, int expected) =>
        Assert.Equal(expected, Maths.Round(value));

    /// <summary>
    /// The tolerance scales with the operands: a gap of 0.5 is near at a million, yet 1e-10 is not
    /// near to zero.
    /// </summary>
    [Theory]
    [InlineData(1f, 1.0000005f, true)]
    [InlineData(1f, 1.00001f, false)]
    [InlineData(1e6f, 1e6f + 0.5f, true)]
    [InlineData(0f, 1e-10f, false)]
    [InlineData(0f, 0f, true)]
    public void Nearness_grows_with_the_numbers(float a, float b, bool near) => Assert.Equal(near, Maths.Near(a, b));

    [Fact]
    public void Positive_turns_lead_north_to_east_forward_to_down_and_right_to_up()
    {
        Same(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, 90, 0)));
        Same(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Maths.Euler(90, 0, 0)));
        Same(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Maths.Euler(0, 0, 90)));
        // The right-hand turn acts first. Its roll takes X to Y, and both yaws then leave Y alone;
        // yawing before the roll would miss Y.
        Same(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Maths.Euler(0, 30, 0) * Maths.Euler(0, -30, 90)));
    }

    /// <summary>
    /// At a pitch of 90 or 270 degrees, yaw and roll turn about the same line, so these cases use a
    /// roll of 0 to have one expected answer.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 200, 300)]
    [InlineData(0, 359, 0)]
    [InlineData(90, 40, 0)]
    [InlineData(270, 40, 0)]
    public void Degrees_come_back_from_a_turn(float x, float y, float z)
    {
        var angles = Maths.ToEuler(Maths.Euler(x, y, z));
        Assert.True(Vector3.Distance(new Vector3(x, y, z), angles) < 0.05f, angles.ToString());
    }

    /// <summary>
    /// Straight up and straight down are included because such a direction gives no heading of its
    /// own.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0.3f, -2, 5)]
    [InlineData(0, 1, 0)]
    [InlineData(0, -1, 0)]
    [InlineData(0, 0, -1)]
    public void Looking_somewhere_turns_north_there_and_keeps_the_right_side_level(float x, float y, float z)
    {
        var turn = Maths.LookRotation(new Vector3(x, y, z));
        Same(Vector3.Normalize(new Vector3(x, y, z)), Vector3.Transform(Vector3.UnitZ, turn));
        Assert.Equal(0, Vector3.Transform(Vector3.UnitX, turn).Y, 4);
    }

    [Fact]
    public void Moving_towards_a_point_never_passes_it()
    {
        Assert.Equal(3, Maths.MoveTowards(2, 3, 5));
        Assert.Equal(-1, Maths.MoveTowards(1, -3, 2));
        Same(new Vector3(0, 2, 0), Maths.MoveTowards(Vector3.Zero, new Vector3(0, 9, 0), 2));
        Same(new Vector3(0, 9, 0), Maths.MoveTowards(Vector3.Zero, new Vector3(0, 9, 0), 10));
    }

    [Fact]
    public void Noise_is_smooth_fills_its_range_and_does_not_follow_the_grid()
    {
        // Each bound starts at the opposite end, so the samples have to pull it to its place.
        var (low, high) = (1f, 0f);
        for (var i = 0; i < 20000; i++)
        {
            // The uneven steps take x from −300 to about 440 and land at varying spots within the
            // grid cells, negative ones included.
            var (x, y) = (i * 0.037f - 300, i * 0.0113f);
            var value = Maths.Perlin(x, y);
            (low, high) = (Math.Min(low, value), Math.Max(high, value));
            // A move of 0.001 may change the value by 0.003 at most, so a jump at a cell border
            // would fail.
            Assert.InRange(Math.Abs(value - Maths.Perlin(x + 0.001f, y)), 0, 0.003f);
        }
        Assert.InRange(low, 0, 0.2f);
        Assert.InRange(high, 0.8f, 1);
    }

    private static void Same(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, got {actual}");
}
