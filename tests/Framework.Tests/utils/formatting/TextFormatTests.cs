/*
 * Pins the exact results of the text helpers for numbers, random identifiers, Roman numerals,
 * colours, readable names and packed text. The tests call static helpers and extension methods
 * directly and share no fields, so their order does not matter. Roman numerals and packed text are
 * also turned back, to show that nothing is lost.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class TextFormatTests
{
    /// <summary>
    /// The decimals argument is a minimum, not a limit: 1234.5 with 2 is padded to 1,234.50, while
    /// 1234.125 with 2 keeps its third digit. Very large and very small values must not turn into
    /// exponent notation.
    /// </summary>
    [Theory]
    [InlineData(999, 0, "999")]
    [InlineData(1000, 0, "1,000")]
    [InlineData(-123, 0, "-123")]
    [InlineData(-1234567, 0, "-1,234,567")]
    [InlineData(1234.5, 0, "1,234.5")]
    [InlineData(1234.5, 2, "1,234.50")]
    [InlineData(1234.125, 2, "1,234.125")]
    [InlineData(12, 2, "12.00")]
    [InlineData(1234567890123, 0, "1,234,567,890,123")]
    [InlineData(3e18, 0, "3,000,000,000,000,000,000")]
    [InlineData(0.00002, 0, "0.00002")]
    public void Amounts_have_a_comma_between_thousands(double amount, int decimals, string expected) =>
        Assert.Equal(expected, FormatHelper.FormatLargeNumber(amount, decimals));

    [Fact]
    public void Whole_and_short_numbers_are_written_exactly()
    {
        // A double cannot hold these 19 digits, so this fails if a long is converted to double on
        // the way.
        Assert.Equal("9,223,372,036,854,775,807", FormatHelper.FormatLargeNumber(long.MaxValue));
        Assert.Equal("16,777,216", FormatHelper.FormatLargeNumber(16777216f));
        // Widened to double, 12.1f is about 12.1000004; those extra digits must not show.
        Assert.Equal("12.1", FormatHelper.FormatLargeNumber(12.1f));
    }

    [Fact]
    public void Names_made_at_random_have_letters_and_digits_only()
    {
        for (var i = 0; i < 200; i++)
            Assert.Matches("^[A-Za-z0-9]{22}$", StringHelper.GetGloballyUniqueID(22));
        Assert.Equal("", StringHelper.GetGloballyUniqueID(0));
        Assert.Contains("Max Guid length is 22! Entered: 23", Assert.Throws<ArgumentOutOfRangeException>(() => StringHelper.GetGloballyUniqueID(23)).Message);
    }

    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(4000, "MMMM")]
    [InlineData(14, "XIV")]
    [InlineData(0, "")]
    public void Roman_numerals_go_both_ways(int number, string roman)
    {
        Assert.Equal(roman, RomanNumberConverter.ToRoman(number));
        Assert.Equal(number, RomanNumberConverter.FromRoman(roman));
    }

    [Fact]
    public void Colours_are_read_with_and_without_alpha()
    {
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), ColorHelper.ConvertStringToColor("#FF000080"));
        Assert.Equal(new Color(0, 1, 0), ColorHelper.ConvertStringToColor("00ff00"));
        Assert.Throws<FormatException>(() => ColorHelper.ConvertStringToColor("#red456"));
        Assert.Throws<ArgumentOutOfRangeException>(() => ColorHelper.ConvertStringToColor("#FFF"));
    }

    [Theory]
    [InlineData("maxHit_points", "Max Hit Points")]
    [InlineData("HP", "H P")]
    [InlineData("city", "City")]
    public void Names_of_the_code_become_readable(string name, string expected) => Assert.Equal(expected, name.Nicify());

    [Fact]
    public void Packed_text_comes_back()
    {
        // The text has 3,500 characters. Base64 alone would lengthen it, so a result below 200
        // proves compression, and the ß proves that non-ASCII letters survive.
        var text = string.Concat(System.Linq.Enumerable.Repeat("Straße ", 500));
        var packed = text.CompressToBase64();
        Assert.True(packed.Length < 200);
        Assert.Equal(text, packed.DecompressFromBase64());
    }
}
