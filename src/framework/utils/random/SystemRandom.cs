namespace Tavu.Utils;

/// <summary>Wraps a generator of the standard library.</summary>
public sealed class SystemRandom(System.Random generator) : IRandom
{
    public readonly System.Random RandomInstance = generator;

    public SystemRandom(int seed) : this(new System.Random(seed)) { }
    public SystemRandom() : this(NewGenerator()) { }

    /// <summary>A generator seeded by the engine's, so that a run with a fixed seed stays repeatable as a whole.</summary>
    internal static System.Random NewGenerator() => new(GlobalRandom.Range(0, int.MaxValue));

    public float Next() => (float)RandomInstance.NextDouble();
    public bool NextBool() => RandomInstance.Next(0, 2) == 1;
    public int NextInt() => RandomInstance.Next();
    public int NextInt(int max) => RandomInstance.Next(max);
    public int NextInt(int min, int max) => RandomInstance.Next(min, max);
    public float NextFloat() => Next();
    public float NextFloat(float max) => (float)(RandomInstance.NextDouble() * max);
    public float NextFloat(float min, float max) => min + (max - min) * Next();
}
