/*
 * Covers the numeric helpers of MathHelper: rounding, percentages, digit counts, limits, angles, a
 * line against a plane, and list filtering. The rows are mostly edge cases, such as ties, negative
 * values, reversed bounds and results a floating-point error could tip over. The helpers are
 * static and the class has no fields, so each test stands alone.
 */
using Xunit;
using static Tavu.Utils.Helpers.MathHelper;

namespace Larkmere.Tests.Utils;

public class MathHelperTests
{
    /// <summary>
    /// Ties go to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. The long fraction is the
    /// largest double below 0.5; adding 0.5 and flooring would wrongly make it 1.
    /// </summary>
    [Theory]
    [InlineData(2.5, RoundingMode.Nearest, 2)]
    [InlineData(3.5, RoundingMode.Nearest, 4)]
    [InlineData(-2.5, RoundingMode.Nearest, -2)]
    [InlineData(-2.6, RoundingMode.Nearest, -3)]
    [InlineData(0.49999999999999994, RoundingMode.Nearest, 0)]
    [InlineData(-0.5, RoundingMode.Floor, -1)]
    [InlineData(2.1, RoundingMode.Ceil, 3)]
    public void Rounding_follows_its_mode(double value, RoundingMode mode, int expected)
    {
        Assert.Equal(expected, Round(value, mode));
        Assert.Equal(expected, RoundToInt(value, mode));
        // As a float the long fraction becomes exactly 0.5, and the tie to even still gives 0.
        Assert.Equal(expected, Round((float)value, mode));
        Assert.Equal(expected, RoundToInt((float)value, mode));
    }

    [Fact]
    public void Unknown_modes_and_numbers_beyond_the_range_are_refused()
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => Round(1.0, (RoundingMode)7));
        Assert.Throws<ArgumentOutOfRangeException>(() => RoundToInt(1f, (RoundingMode)7));
        // 3e9 is above int.MaxValue, about 2.147e9, and must throw instead of wrapping round.
        Assert.Throws<OverflowException>(() => RoundToInt(3e9));
        Assert.Throws<ArgumentOutOfRangeException>(() => RoundToNearest(12, 5));
    }

    /// <summary>
    /// A fraction rounds up: 7 percent of 10 is 0.7, so 10.7 becomes 11. But 2.7f is slightly more
    /// than 2.7, and that tiny excess must not lift 1027 to 1028.
    /// </summary>
    [Theory]
    [InlineData(100, 7, 107)]
    [InlineData(100, -7, 93)]
    [InlineData(1000, 2.7f, 1027)]
    [InlineData(10, 7, 11)]
    public void Percents_round_up_only_what_is_not_whole(int value, float percent, int expected) => Assert.Equal(expected, AddPercent(value, percent));

    [Theory]
    [InlineData(14, 10, 10)]
    [InlineData(15, 10, 20)]
    [InlineData(149, 100, 100)]
    [InlineData(150, 100, 200)]
    public void Prices_round_to_full_tens(int value, int nearest, int expected) => Assert.Equal(expected, RoundToNearest(value, nearest));

    /// <summary>
    /// 125000 with two digits is 12.5 ten-thousands and goes up to 13, where a tie to even would
    /// give 12. Asking for more digits than stand before the point does not keep decimals: 7.5 with
    /// 3 gives 8.
    /// </summary>
    [Theory]
    [InlineData(123456, 2, 120000)]
    [InlineData(125000, 2, 130000)]
    [InlineData(1000, 1, 1000)]
    [InlineData(-1749, 2, -1700)]
    [InlineData(7.5, 3, 8)]
    [InlineData(12.4, 3, 12)]
    public void Only_the_leading_digits_stay(double value, int digits, double expected) => Assert.Equal(expected, RoundToXLeadingDigits(value, digits));

    /// <summary>
    /// The results match floor(log10(|value|)) + 1: for 0.05 the logarithm is about -1.3, its floor
    /// -2, and the count -1.
    /// </summary>
    [Theory]
    [InlineData(0.05, -1)]
    [InlineData(0.5, 0)]
    [InlineData(9.99, 1)]
    [InlineData(1000, 4)]
    [InlineData(-1e15, 16)]
    public void Digits_are_counted_before_the_point(double value, int expected) => Assert.Equal(expected, CountDigits(value));

    /// <summary>
    /// With min 10 and max 0 the value 5 is first cut to 0, then raised to 10; the other order
    /// would return 0.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 10, 5)]
    [InlineData(5, 10, 0, 10)]
    [InlineData(5, 1, 3, 3)]
    public void The_minimum_wins_over_a_smaller_maximum(int value, int min, int max, int expected)
    {
        Assert.Equal(expected, Limit(value, min, max));
        Assert.Equal(expected, Limit((float)value, min, max));
        Assert.Equal(expected, Limit((double)value, min, max));
    }

    /// <summary>
    /// A range from 300 to 60 passes through 0. The angle 100 is 40 from 60 but 160 from 300, so it
    /// goes to 60; 200 is nearer to 300 and goes there.
    /// </summary>
    [Theory]
    [InlineData(100, 300, 60, 60, true)]
    [InlineData(200, 300, 60, 300, true)]
    [InlineData(350, 300, 60, 350, false)]
    [InlineData(30, 300, 60, 30, false)]
    [InlineData(100, 20, 60, 60, true)]
    [InlineData(100, 80, 80, 80, true)]
    public void Angles_keep_to_a_range_that_may_run_through_north(float angle, float min, float max, float limited, bool outside)
    {
        Assert.Equal(limited, LimitAngle(angle, min, max));
        Assert.Equal(outside, IsOutsideAngle(angle, min, max));
    }

    [Fact]
    public void A_line_meets_a_plane_once_or_never()
    {
        Assert.True(LinePlaneIntersection(out var point, new Vector3(1, 5, 2), -Vector3.UnitY, Vector3.UnitY, new Vector3(0, 1, 0)));
        Assert.Equal(new Vector3(1, 1, 2), point);
        // This line runs along X, parallel to the plane, so there is no single meeting point.
        Assert.False(LinePlaneIntersection(out point, Vector3.One, Vector3.UnitX, Vector3.UnitY, Vector3.Zero));
    }

    [Fact]
    public void Filtering_a_list_keeps_what_passes()
    {
        List<int> numbers = [1, 2, 3, 4, 5];
        BatchListFilter(numbers, n => n % 2 == 0);
        // The list is changed in place, and sorting before the comparison leaves the order of the
        // remaining items open.
        Assert.Equal([2, 4], numbers.Order());
    }
}
