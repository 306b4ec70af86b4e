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
