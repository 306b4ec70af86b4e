using Tavu.NoiseGen;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Adds up the layers of a kind of land. The first one may also serve as mask of others, even while it is switched off itself.</summary>
public sealed class TerrainNoiseGenerator(TerrainSettings terrainSettings, int customSeed)
{
    private readonly INoiseFilter?[] _noiseFilters = [.. terrainSettings.NoiseLayers.Select(layer => layer.GetNoiseFilter(customSeed))];

    public TerrainNoiseGenerator(TerrainSettings terrainSettings) : this(terrainSettings, terrainSettings.Seed) { }

    public float CalculateHeight(Vector3 point) => Sum(point);
    public Vector3 CalculatePoint(Vector3 point) => point * (1 + CalculateHeight(point));
    public float MaxPossibleValue() => Sum(null);

    /// <summary>The height at a point, or without one the greatest there can be.</summary>
    private float Sum(Vector3? point)
    {
        var first = 0f;
        var height = 0f;
        for (var i = 0; i < _noiseFilters.Length; i++)
        {
            var layer = terrainSettings.NoiseLayers[i];
            if (i > 0 && !layer.Enabled)
                continue;
            var value = (point is { } place ? _noiseFilters[i]?.Evaluate(place) : _noiseFilters[i]?.MaxPossibleValue()) ?? 0;
            if (i == 0)
                first = value;
            if (layer.Enabled)
                height += i > 0 && layer.UseFirstLayerAsMask ? first * value : value;
        }
        return height;
    }
}
