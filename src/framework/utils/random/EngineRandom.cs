/*
 * Maps each IRandom draw to a Range call on GlobalRandom and holds no state itself, so all
 * instances draw from one sequence.
 */
namespace Tavu.Utils;

/// <summary>Draws from the engine's shared generator, on the main thread only.</summary>
public sealed class EngineRandom : IRandom
{
    public float Next() => GlobalRandom.Range(0f, 1f);
    /// <summary>
    /// The integer range leaves out its upper end, so this draws 0 or 1.
    /// </summary>
    public bool NextBool() => GlobalRandom.Range(0, 2) == 1;
    public int NextInt() => GlobalRandom.Range(0, int.MaxValue);
    public int NextInt(int max) => GlobalRandom.Range(0, max);
    public int NextInt(int min, int max) => GlobalRandom.Range(min, max);
    public float NextFloat() => Next();
    public float NextFloat(float max) => GlobalRandom.Range(0f, max - float.Epsilon);
    public float NextFloat(float min, float max) => GlobalRandom.Range(min, max - float.Epsilon);
}
