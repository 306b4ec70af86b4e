/*
 * Checks that shrinking averages alpha but not the colour of empty pixels.
 */
using System.Linq;
using Engine.Backend;
using Xunit;

namespace Engine.Tests.Backend;

public class SmallerCopiesTests
{
    /// <summary>A red column beside empty pixels, five wide and three high.</summary>
    [Fact]
    public void Small_copies_keep_their_colour_beside_empty_pixels()
    {
        var picture = Enumerable.Range(0, 15).Select(i => i % 5 == 0 ? new Color32(200, 10, 0) : default).ToArray();
        var pixels = SmallerCopies.AddTo(picture, 5, 3, out var count);
        Assert.Equal(3, count);
        // Sizes run 5x3, 2x1, 1x1. Red fills half of the first block: alpha 128, then 64, still
        // 200 and 10.
        uint half = 0x80000AC8, quarter = 0x40000AC8;
        Assert.Equal([half, 0, quarter], pixels[15..18]);
    }
}
