using System;
using System.Collections.Generic;

namespace Engine.Rendering;

/// <summary>Packs the pixels of drawings: equal ones in a row are written once with their number, since most of a page is empty or plain.</summary>
internal static class PixelRuns
{
    /// <summary>Fewer equal pixels are not worth a run of their own.</summary>
    private const int ShortestRun = 4;

    /// <summary>In turn: how many pixels follow as they are, these, how often the next one is repeated, and that one.</summary>
    public static uint[] Pack(ReadOnlySpan<uint> pixels)
    {
        var packed = new List<uint>();
        for (var plain = 0; plain < pixels.Length;)
        {
            int start = plain, length = 0;
            while (start < pixels.Length && (length = RunAt(pixels[start..])) < ShortestRun)
                start += length;
            packed.Add((uint)(start - plain));
            packed.AddRange(pixels[plain..start]);
            if (start == pixels.Length)
                break;
            packed.Add((uint)length);
            packed.Add(pixels[start]);
            plain = start + length;
        }
        return [.. packed];
    }

    /// <param name="pixels">All 0: so what is empty need not be written.</param>
    public static void Unpack(ReadOnlySpan<uint> packed, Span<uint> pixels)
    {
        while (!packed.IsEmpty)
        {
            var plain = packed.Slice(1, (int)packed[0]);
            plain.CopyTo(pixels);
            pixels = pixels[plain.Length..];
            packed = packed[(1 + plain.Length)..];
            if (packed.IsEmpty)
                break;
            var length = (int)packed[0];
            if (packed[1] != 0)
                pixels[..length].Fill(packed[1]);
            pixels = pixels[length..];
            packed = packed[2..];
        }
    }

    private static int RunAt(ReadOnlySpan<uint> pixels)
    {
        var end = pixels.IndexOfAnyExcept(pixels[0]);
        return end < 0 ? pixels.Length : end;
    }
}
