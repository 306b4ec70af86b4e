/*
 * Sums octaves of noise folded into ridges, each weighted by the ridge before it. Evaluate and
 * MaxPossibleValue step through amplitudes alike and both end in settings.Finish, so change them
 * together.
 */
namespace Tavu.NoiseGen;

public sealed class RigidNoiseFilter(RigidNoiseSettings settings, int seed) : INoiseFilter
{
    private readonly Noise _noise = new(seed);

    public RigidNoiseFilter(RigidNoiseSettings settings) : this(settings, settings.Seed) { }

    public float Evaluate(Vector3 point)
    {
        var value = 0f;
        var frequency = settings.BaseRoughness;
        var amplitude = 1f;
        var weight = 1f;
        for (var octave = 0; octave < settings.NumLayers; octave++)
        {
            // The fold peaks at 1 where the noise crosses 0; noise of -0.5 gives 0.5, squared
            // 0.25.
            var ridge = 1 - Math.Abs(_noise.Evaluate(point * frequency + settings.Center));
            ridge = ridge * ridge * weight;
            weight = Math.Clamp(ridge * settings.WeightMultiplier, 0, 1);
            value += ridge * amplitude;
            frequency *= settings.Roughness;
            amplitude *= settings.Persistence;
        }
        return settings.Finish(value);
    }

    /// <summary>
    /// Takes each ridge at 1: two octaves with multiplier 0.8 and persistence 0.5 sum to 1 + 0.8 *
    /// 0.5 = 1.4.
    /// </summary>
    public float MaxPossibleValue()
    {
        var value = 0f;
        var amplitude = 1f;
        var weight = 1f;
        for (var octave = 0; octave < settings.NumLayers; octave++)
        {
            value += weight * amplitude;
            weight = Math.Clamp(weight * settings.WeightMultiplier, 0, 1);
            amplitude *= settings.Persistence;
        }
        return settings.Finish(value);
    }
}
