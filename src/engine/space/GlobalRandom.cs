using System;
using System.Numerics;

namespace Engine;

/// <summary>The one shared source of random numbers; the host seeds it, so that runs can be repeated.</summary>
public static class GlobalRandom
{
    private static int _seed;
    private static ulong _state;

    /// <summary>Setting it starts the row of numbers that belongs to the seed.</summary>
    public static int Seed
    {
        get => _seed;
        set
        {
            _seed = value;
            _state = (uint)value;
        }
    }

    /// <summary>0 to 1, both included.</summary>
    public static float Value => (Next() >> 8) / (float)0xFFFFFF;

    public static Vector3 OnUnitSphere
    {
        get
        {
            var height = Range(-1f, 1f);
            var (sin, cos) = MathF.SinCos(Range(0f, MathF.Tau));
            var radius = MathF.Sqrt(1 - height * height);
            return new Vector3(radius * cos, height, radius * sin);
        }
    }

    public static float Range(float min, float maxIncluded) => Maths.Lerp(min, maxIncluded, Value);

    /// <summary>With an upper end at or below the lower one: from <paramref name="min"/> down, again without the other end.</summary>
    public static int Range(int min, int maxExcluded)
    {
        var span = (long)maxExcluded - min;
        var step = (long)(((ulong)Next() * (ulong)Math.Abs(span)) >> 32);
        return (int)(span < 0 ? min - step : min + step);
    }

    /// <summary>A counter in big odd steps whose bits are then mixed well: short, fast and without visible patterns.</summary>
    private static uint Next()
    {
        _state += 0x9E3779B97F4A7C15;
        var bits = _state;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return (uint)(bits >> 32);
    }
}
