namespace Tavu.Utils;

/// <summary>A source of random numbers. Every random decision of the game draws from one.</summary>
public interface IRandom
{
    /// <summary>A fraction from 0, normally below 1; the engine's source may also give 1.</summary>
    float Next();
    bool NextBool();
    int NextInt();
    int NextInt(int max);
    int NextInt(int min, int max);
    float NextFloat();
    float NextFloat(float max);
    float NextFloat(float min, float max);
}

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

/// <summary>Draws from the engine's shared generator, on the main thread only.</summary>
public sealed class EngineRandom : IRandom
{
    public float Next() => GlobalRandom.Range(0f, 1f);
    public bool NextBool() => GlobalRandom.Range(0, 2) == 1;
    public int NextInt() => GlobalRandom.Range(0, int.MaxValue);
    public int NextInt(int max) => GlobalRandom.Range(0, max);
    public int NextInt(int min, int max) => GlobalRandom.Range(min, max);
    public float NextFloat() => Next();
    public float NextFloat(float max) => GlobalRandom.Range(0f, max - float.Epsilon);
    public float NextFloat(float min, float max) => GlobalRandom.Range(min, max - float.Epsilon);
}
