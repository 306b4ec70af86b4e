/*
 * Checks a fixed-point number whose raw value counts steps of 1/4294967296, so -1.5 is stored as
 * -6442450944. The arithmetic tests expect exact results, including those that are held at the
 * ends of the range. Roots, powers and angles are compared with the double functions of Math
 * through Near, within a tolerance. Number reads the values of the test data, where "max" and
 * "min" name the two ends.
 */
using System.Globalization;
using Newtonsoft.Json;
using Xunit;

namespace Larkmere.Tests.Core;

public class Fixed64Tests
{
    /// <summary>
    /// The smallest positive value, used to go just beyond a limit.
    /// </summary>
    private static readonly Fixed64 Step = Fixed64.FromRaw(1);

    /// <summary>
    /// -3 * 1073741824 is -3221225472, below the range, and becomes min instead of wrapping round.
    /// A remainder takes the sign of the dividend: -7.5 % 2 is -1.5.
    /// </summary>
    [Theory]
    [InlineData("1.5", "+", "2.25", "3.75")]
    [InlineData("max", "+", "1", "max")]
    [InlineData("min", "+", "min", "min")]
    [InlineData("min", "-", "1", "min")]
    [InlineData("max", "-", "min", "max")]
    [InlineData("1.5", "*", "1.5", "2.25")]
    [InlineData("-1.5", "*", "1.5", "-2.25")]
    [InlineData("max", "*", "2", "max")]
    [InlineData("min", "*", "2", "min")]
    [InlineData("min", "*", "min", "max")]
    [InlineData("-3", "*", "1073741824", "min")]
    [InlineData("3", "/", "2", "1.5")]
    [InlineData("0", "/", "-7", "0")]
    [InlineData("max", "/", "0.5", "max")]
    [InlineData("min", "/", "0.5", "min")]
    [InlineData("min", "/", "1", "min")]
    [InlineData("-7.5", "%", "2", "-1.5")]
    public void Results_outside_the_range_stay_at_its_end(string x, string sign, string y, string expected)
    {
        var (a, b) = (Number(x), Number(y));
        var result = sign switch { "+" => a + b, "-" => a - b, "*" => a * b, "/" => a / b, _ => a % b };

        Assert.Equal(Number(expected), result);
    }

    [Fact]
    public void Division_rounds_to_the_nearest_step()
    {
        // 4294967296 / 3 is 1431655765.33 and rounds down, while twice that is 2863311530.67 and
        // rounds up, which cutting off would miss.
        Assert.Equal(1431655765, (Fixed64.One / new Fixed64(3)).RawValue);
        Assert.Equal(2863311531, (new Fixed64(2) / new Fixed64(3)).RawValue);
        Assert.Equal(-1431655765, (-Fixed64.One / new Fixed64(3)).RawValue);
        // One divided by the smallest step is 4294967296, too large for the range, so it ends at
        // MaxValue.
        Assert.Equal(Fixed64.MaxValue, Fixed64.One / Step);
        Assert.Equal(4294967, Fixed64.FromThousands(1).RawValue);
        Assert.Throws<DivideByZeroException>(() => Fixed64.One / Fixed64.Zero);
    }

    [Theory]
    [InlineData("2.5", 2, 2, 3)]
    [InlineData("3.5", 4, 3, 4)]
    [InlineData("-2.5", -2, -3, -2)]
    [InlineData("-0.25", 0, -1, 0)]
    [InlineData("7", 7, 7, 7)]
    public void Halves_round_to_the_even_number(string text, int rounded, int floor, int ceiling)
    {
        var x = Number(text);

        Assert.Equal((new Fixed64(rounded), new Fixed64(floor), new Fixed64(ceiling)), (Fixed64.Round(x), Fixed64.Floor(x), Fixed64.Ceiling(x)));
        // The cast goes down and not towards zero: -2.5 becomes -3, where a cast from double would
        // give -2.
        Assert.Equal(floor, (long)x);
    }

    [Fact]
    public void The_ends_of_the_range_have_a_magnitude()
    {
        // The range reaches one step further down than up, so the exact opposite of MinValue does
        // not fit and MaxValue takes its place.
        Assert.Equal(Fixed64.MaxValue, -Fixed64.MinValue);
        Assert.Equal(Fixed64.MaxValue, Fixed64.Abs(Fixed64.MinValue));
        Assert.Equal(Fixed64.MaxValue, Fixed64.Ceiling(Fixed64.MaxValue));
        // On plain long values, the smallest one % -1 may throw an overflow; here the result is
        // zero.
        Assert.Equal(Fixed64.Zero, Fixed64.MinValue % -Step);
    }

    /// <summary>
    /// These inputs are exact in binary, so the conversion to Fixed64 adds no error of its own.
    /// </summary>
    [Theory]
    [InlineData(0.25)]
    [InlineData(1.0)]
    [InlineData(2.0)]
    [InlineData(9.75)]
    [InlineData(1234567.5)]
    public void Roots_powers_and_angles_follow_the_real_ones(double x)
    {
        var value = (Fixed64)x;

        Near(Math.Sqrt(x), Fixed64.Sqrt(value), 1e-9);
        Near(Math.Log2(x), Fixed64.Log2(value), 1e-8);
        Near(Math.Log(x), Fixed64.Ln(value), 1e-8);
        Near(Math.Atan(x), Fixed64.Atan(value), 1e-7);
        Near(Math.Atan2(-x, -2), Fixed64.Atan2(-value, new Fixed64(-2)), 0.006);
        // With x above zero, 1 / (1 + x) lies between 0 and 1, where the arc cosine is defined.
        Near(Math.Acos(1 / (1 + x)), Fixed64.Acos(Fixed64.One / (Fixed64.One + value)), 1e-6);
        // The exponent is capped at 20, which gives about 3325; 1.5 to the power of 1234567.5
        // would leave the range.
        Near(Math.Pow(1.5, Math.Min(x, 20)), Fixed64.Pow((Fixed64)1.5, Fixed64.Min(value, new Fixed64(20))), 1e-4);
    }

    /// <summary>
    /// The roots, logarithm and arc cosine are asked at the nearest value outside their domain, one
    /// step below 0, at 0 and one step above 1.
    /// </summary>
    [Fact]
    public void What_has_no_result_throws()
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => Fixed64.Sqrt(-Step));
        Assert.Throws<ArgumentOutOfRangeException>(() => Fixed64.Log2(Fixed64.Zero));
        Assert.Throws<ArgumentOutOfRangeException>(() => Fixed64.Acos(Fixed64.One + Step));
        Assert.Throws<DivideByZeroException>(() => Fixed64.Pow(Fixed64.Zero, -Fixed64.One));
    }

    [Fact]
    public void A_saved_number_comes_back_exactly()
    {
        // The raw value is written as a quoted string, so no digits are lost. A bare JSON number
        // is refused below.
        Assert.Equal("\"-6442450944\"", JsonConvert.SerializeObject(Number("-1.5")));
        foreach (var value in new[] { Fixed64.MinValue, -Step, Fixed64.Zero, Fixed64.Pi, Fixed64.MaxValue })
            Assert.Equal(value, JsonConvert.DeserializeObject<Fixed64>(JsonConvert.SerializeObject(value)));
        Assert.ThrowsAny<Exception>(() => JsonConvert.DeserializeObject<Fixed64>("4294967296"));
    }

    /// <summary>
    /// The third case has eleven decimals and shows ten; trailing zeros are dropped, as in -1.50.
    /// </summary>
    [Theory]
    [InlineData("2", "2")]
    [InlineData("-1.50", "-1.5")]
    [InlineData("0.33333333333", "0.3333333333")]
    public void Numbers_show_at_most_ten_digits(string text, string shown) => Assert.Equal(shown, Number(text).ToString());

    private static Fixed64 Number(string text) => text switch
    {
        "max" => Fixed64.MaxValue,
        "min" => Fixed64.MinValue,
        _ => Fixed64.Parse(text, CultureInfo.InvariantCulture),
    };

    /// <summary>
    /// The tolerance is absolute for expected values up to 1 and relative beyond: for a root near
    /// 1111 and 1e-9 it allows about 0.0000011.
    /// </summary>
    private static void Near(double expected, Fixed64 actual, double tolerance) =>
        Assert.InRange((double)actual - expected, -tolerance * Math.Max(1, Math.Abs(expected)), tolerance * Math.Max(1, Math.Abs(expected)));
}
