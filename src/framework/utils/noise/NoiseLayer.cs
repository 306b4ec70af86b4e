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
