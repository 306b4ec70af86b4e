/*
 * Sums octaves of noise into soft heights. MaxPossibleValue repeats the amplitude steps of
 * Evaluate without sampling, so a change to one belongs in both.
 */
namespace Tavu.NoiseGen;

public sealed class SimpleNoiseFilter(SimpleNoiseSettings settings, int seed) : INoiseFilter
{
    private readonly Noise _noise = new(seed);

    public SimpleNoiseFilter(SimpleNoiseSettings settings) : this(settings, settings.Seed) { }

    public float Evaluate(Vector3 point)
    {
        var value = 0f;
        var frequency = settings.BaseRoughness;
        var amplitude = 1f;
        for (var octave = 0; octave < settings.NumLayers; octave++)
        {
            // Shifts noise from about -1 to 1 into about 0 to 1, so octaves only rarely subtract.
            value += (_noise.Evaluate(point * frequency + settings.Center) + 1) * 0.5f * amplitude;
            frequency *= settings.Roughness;
            amplitude *= settings.Persistence;
        }
        return settings.Finish(value);
    }

    /// <summary>
    /// Three octaves at persistence 0.5 sum to 1.75 before Finish.
    /// </summary>
    public float MaxPossibleValue()
    {
        var value = 0f;
        var amplitude = 1f;
        for (var octave = 0; octave < settings.NumLayers; octave++)
        {
            value += amplitude;
            amplitude *= settings.Persistence;
        }
        return settings.Finish(value);
    }
}
