/*
 * Draws numbers by stepping a 32-bit state: each draw goes through NextState, which returns the
 * old state and moves on, and shapes those bits into a float, a bool, a double or a whole number.
 * Users of one instance share its sequence, so adding, dropping or reordering draws changes the
 * later results. The state must not be 0, which InitState and the constructors see to.
 */
using Newtonsoft.Json;

namespace Tavu.Utils;

/// <summary>
/// A xorshift generator whose whole state is one word: maps, matches and worlds are replayed from its seed,
/// on any thread and any machine.
/// </summary>
[JsonTypeName("RandomXS")]
[JsonObject(MemberSerialization.OptIn)]
public sealed class RandomXS : IRandom
{
    public static readonly uint DefaultSeed = 0x6E624EB7;

    [JsonProperty("State")] private uint _state;

    public RandomXS() => _state = DefaultSeed;

    [JsonConstructor]
    public RandomXS(uint state) => InitState(state);

    /// <summary>
    /// A seed of 0 silently becomes the default, where the other constructor would log an error.
    /// </summary>
    public static RandomXS GetNewWithZeroCheck(int seed) => seed == 0 ? new RandomXS() : new RandomXS((uint)seed);
    public static RandomXS GetNewWithDefaultSeed() => new();

    public uint CurrentState => _state;

    public void InitState(uint seed)
    {
        _state = seed;
        // From 0 the shifts and xors in NextState would yield 0 forever.
        if (seed != 0)
            return;
        Debug.LogError("[RandomXS] Seed must be non-zero, applying default seed");
        _state = DefaultSeed;
    }

    /// <summary>
    /// 23 random bits become the mantissa of a float from 1 up to but below 2, and taking 1 off
    /// leaves a fraction below 1. State 0x80000000 gives 1.5 and so 0.5.
    /// </summary>
    public float Next() => BitConverter.UInt32BitsToSingle((NextState() >> 9) | 0x3F800000) - 1f;
    public float NextFloat() => Next();
    public float NextFloat(float max) => Next() * max;
    public float NextFloat(float min, float max) => min + (max - min) * Next();

    public bool NextBool() => (NextState() & 1) == 1;

    public int NextInt() => (int)Scale(NextState(), int.MaxValue);

    public int NextInt(int max)
    {
        if (max < 0)
            throw new ArgumentException("max must be positive");
        return (int)Scale(NextState(), (uint)max);
    }

    public int NextInt(int min, int max)
    {
        if (max < min)
            throw new ArgumentException("min must be less than or equal to max");
        // An int plus a uint is computed as long, so a negative min works: -5 to 5 with state
        // 0x80000000 gives -5 + 5 = 0.
        return (int)(min + Scale(NextState(), (uint)(max - min)));
    }

    /// <summary>
    /// The state runs from 1 to the largest uint, so taking 1 off makes 0 reachable.
    /// </summary>
    public uint NextUInt() => NextState() - 1;
    public uint NextUInt(uint max) => Scale(NextState(), max);

    public uint NextUInt(uint min, uint max)
    {
        if (max < min)
            throw new ArgumentException("min must be less than or equal to max");
        return min + Scale(NextState(), max - min);
    }

    /// <summary>A fraction with 52 random bits, made from two steps.</summary>
    public double NextDouble()
    {
        var first = NextState();
        var second = NextState();
        // The first step fills the upper 20 fraction bits; its other 12 are mixed into the second.
        var high = 0x3FF00000 | (first >> 12);
        var low = second ^ (first << 20);
        return BitConverter.UInt64BitsToDouble(((ulong)high << 32) | low) - 1.0;
    }

    public double NextDouble(double max) => NextDouble() * max;
    public double NextDouble(double min, double max) => min + (max - min) * NextDouble();

    /// <summary>
    /// Maps 32 bits to a number below span by multiplying in 64 bits and keeping the upper half:
    /// 0x80000000 with span 6 gives 3. A span of 0 gives 0.
    /// </summary>
    private static uint Scale(uint bits, uint span) => (uint)(((ulong)bits * span) >> 32);

    private uint NextState()
    {
        var old = _state;
        var next = old;
        next ^= next << 13;
        next ^= next >> 17;
        next ^= next << 5;
        _state = next;
        return old;
    }
}
