/*
 * Packs rows of pixels, written as letters, and expects the same after unpacking; the rows cover
 * no pixels, a single one, long runs, and runs next to changing pixels.
 */
using System.Linq;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public class PixelRunsTests
{
    [Theory]
    [InlineData("")]
    [InlineData("a")]
    [InlineData("abcabcaab")]
    [InlineData("aaaaaaaa")]
    [InlineData("abaaaaaaaabbbbbbba")]
    [InlineData("aaaabcbbbb")]
    public void Packed_pixels_come_back_as_they_were(string row)
    {
        var pixels = row.Select(letter => (uint)letter).ToArray();
        var unpacked = new uint[pixels.Length];
        PixelRuns.Unpack(PixelRuns.Pack(pixels), unpacked);
        Assert.Equal(pixels, unpacked);
    }
}
