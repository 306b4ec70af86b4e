/*
 * Checks that hex text becomes a colour and is written back with its alpha, and that float
 * channels are clamped when packed into bytes.
 */
using Xunit;

namespace Engine.Tests.Space;

public class ColorTests
{
    /// <summary>
    /// A null expectation means TryParse must refuse the text; six digits come back with FF as
    /// alpha.
    /// </summary>
    [Theory]
    [InlineData("#FF8000", "#FF8000FF")]
    [InlineData("#ff800040", "#FF800040")]
    [InlineData("FF8000", null)]
    [InlineData("#FF80", null)]
    [InlineData("#GG8000", null)]
    [InlineData("#+F8000", null)]
    [InlineData(null, null)]
    public void Colours_are_read_from_six_or_eight_digits(string? text, string? expected) =>
        Assert.Equal(expected, Color.TryParse(text, out var color) ? color.ToHex(true) : null);

    /// <summary>
    /// 0.5 × 255 is 127.5, which must come out as 128.
    /// </summary>
    [Fact]
    public void Colours_beyond_the_range_are_clamped_in_eight_bits() =>
        Assert.Equal(new Color32(255, 0, 128, 255), (Color32)new Color(1.7f, -2, 0.5f, float.PositiveInfinity));
}
