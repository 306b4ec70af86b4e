using System;
using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Engine.Backend;

/// <summary>
/// Makes the copies from which a picture is drawn that is shown far smaller than it is. A graphics card can do it, too, but lets
/// empty pixels darken the rims of icons, and takes many times as long where a processor does its work.
/// </summary>
internal static class SmallerCopies
{
    /// <summary>So many pixels are worth a thread of their own.</summary>
    private const int PixelsOfATask = 1 << 14;

    /// <summary>Of the picture and its copies, down to a single pixel.</summary>
    public static int Count(int width, int height) => 1 + BitOperations.Log2((uint)Math.Max(width, height));

    /// <summary>The picture and all copies down to a single pixel, one after another, each half as wide and high. The memory comes from the shared pool.</summary>
    public static uint[] AddTo(ReadOnlySpan<Color32> picture, int width, int height, out int count)
    {
        count = Count(width, height);
        var total = 0;
        for (var (i, w, h) = (0, width, height); i < count; i++, (w, h) = Halve(w, h))
            total += w * h;
        var pixels = ArrayPool<uint>.Shared.Rent(total);
        MemoryMarshal.Cast<Color32, uint>(picture).CopyTo(pixels);
        var start = 0;
        for (var i = 1; i < count; i++)
        {
            var next = start + width * height;
            AddCopy(pixels, start, width, next);
            start = next;
            (width, height) = Halve(width, height);
        }
        return pixels;
    }

    private static void AddCopy(uint[] pixels, int from, int columns, int to)
    {
        var (width, height) = Halve(columns, (to - from) / columns);
        var rows = Math.Max(1, PixelsOfATask / width);
        var parts = (height + rows - 1) / rows;
        if (parts == 1)
            WritePart(0);
        else
            Parallel.For(0, parts, WritePart);

        void WritePart(int part)
        {
            for (var y = part * rows; y < Math.Min(height, (part + 1) * rows); y++)
                HalveRow(pixels.AsSpan(from, to - from), columns, 2 * y, pixels.AsSpan(to + y * width, width));
        }
    }

    private static (int, int) Halve(int width, int height) => (Math.Max(1, width / 2), Math.Max(1, height / 2));

    /// <param name="pixels">Red in the lowest byte, the cover in the highest.</param>
    private static void HalveRow(ReadOnlySpan<uint> pixels, int columns, int y, Span<uint> target)
    {
        var upper = pixels.Slice(y * columns, columns);
        var lower = (y + 1) * columns < pixels.Length ? pixels.Slice((y + 1) * columns, columns) : upper;
        for (var x = 0; x < target.Length; x++)
        {
            var right = Math.Min(2 * x + 1, columns - 1);
            uint a = upper[2 * x], b = upper[right], c = lower[2 * x], d = lower[right];
            target[x] = a == b && a == c && a == d ? a : Mix(a, b, c, d);
        }
    }

    /// <summary>Each colour counts as much as it covers. What covers nothing gives its colour only to what covers nothing either.</summary>
    private static uint Mix(uint a, uint b, uint c, uint d)
    {
        uint coverA = a >> 24, coverB = b >> 24, coverC = c >> 24, coverD = d >> 24;
        var cover = coverA + coverB + coverC + coverD;
        if (cover == 0)
            return Math.Max(Math.Max(a, b), Math.Max(c, d));
        return MixChannel(0) | MixChannel(8) | MixChannel(16) | (cover + 2) / 4 << 24;

        uint MixChannel(int shift) =>
            ((a >> shift & 255) * coverA + (b >> shift & 255) * coverB + (c >> shift & 255) * coverC + (d >> shift & 255) * coverD) / cover << shift;
    }
}
