using System;

namespace Engine;

public static partial class Maths
{
    private static readonly byte[] _permutation = Shuffled256();

    /// <summary>Smooth noise between 0 and 1, one half at whole coordinates; it repeats every 256 units.</summary>
    public static float Perlin(float x, float y)
    {
        var (left, bottom) = (MathF.Floor(x), MathF.Floor(y));
        var (cellX, cellY) = ((int)left & 255, (int)bottom & 255);
        var (dx, dy) = (x - left, y - bottom);
        var (blendX, blendY) = (Smooth(dx), Smooth(dy));
        var low = LerpFree(Slope(cellX, cellY, dx, dy), Slope(cellX + 1, cellY, dx - 1, dy), blendX);
        var high = LerpFree(Slope(cellX, cellY + 1, dx, dy - 1), Slope(cellX + 1, cellY + 1, dx - 1, dy - 1), blendX);
        return Math.Clamp(0.5f + LerpFree(low, high, blendY) * MathF.Sqrt(0.5f), 0, 1);
    }

    private static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>Height of the slope that belongs to a grid point, at a distance from it. It rises in one of eight directions.</summary>
    private static float Slope(int cellX, int cellY, float dx, float dy)
    {
        const float diagonal = 0.70710678f;
        return (_permutation[(_permutation[cellX & 255] + cellY) & 255] & 7) switch
        {
            0 => dx,
            1 => -dx,
            2 => dy,
            3 => -dy,
            4 => (dx + dy) * diagonal,
            5 => (dx - dy) * diagonal,
            6 => (dy - dx) * diagonal,
            _ => -(dx + dy) * diagonal,
        };
    }

    /// <summary>0 to 255 in an order that is always the same.</summary>
    private static byte[] Shuffled256()
    {
        var numbers = new byte[256];
        for (var i = 0; i < numbers.Length; i++)
            numbers[i] = (byte)i;
        var state = 20260u;
        for (var i = numbers.Length - 1; i > 0; i--)
        {
            state = state * 1664525 + 1013904223;
            var other = (int)((ulong)state * (ulong)(i + 1) >> 32);
            (numbers[i], numbers[other]) = (numbers[other], numbers[i]);
        }
        return numbers;
    }
}
