using Tavu.NoiseGen;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The layers of noise that shape a kind of land.</summary>
public sealed class TerrainSettings : DataAsset
{
    /// <summary>Used when the map brings no seed of its own.</summary>
    [Authored] public int Seed = 1234;
    [Authored] public List<NoiseLayer> NoiseLayers = [];

    public TerrainNoiseGenerator GetGenerator() => GetGenerator(Seed);
    public TerrainNoiseGenerator GetGenerator(int customSeed) => new(this, customSeed);
}
