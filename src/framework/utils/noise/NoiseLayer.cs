namespace Tavu.NoiseGen;

/// <summary>One layer of a layered noise, as designers stack them.</summary>
public sealed class NoiseLayer
{
    [Authored] public bool Enabled = true;
    /// <summary>The layer shows only where the first one is high.</summary>
    [Authored] public bool UseFirstLayerAsMask;
    [Authored] public ABaseNoiseSettings? NoiseSettings;

    public INoiseFilter? GetNoiseFilter() => NoiseFilterFactory.CreateNoiseFilter(NoiseSettings.OrNull());
    public INoiseFilter? GetNoiseFilter(int seed) => NoiseFilterFactory.CreateNoiseFilter(NoiseSettings.OrNull(), seed);
}

public interface INoiseFilter
{
    float Evaluate(Vector3 point);
    float MaxPossibleValue();
}

public static class NoiseFilterFactory
{
    public static INoiseFilter? CreateNoiseFilter(ABaseNoiseSettings? settings) =>
        settings == null ? null : CreateNoiseFilter(settings, settings.Seed);

    public static INoiseFilter? CreateNoiseFilter(ABaseNoiseSettings? settings, int seed) => settings switch
    {
        SimpleNoiseSettings simple => new SimpleNoiseFilter(simple, seed),
        RigidNoiseSettings rigid => new RigidNoiseFilter(rigid, seed),
        _ => null,
    };
}
