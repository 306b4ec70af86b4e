using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>Divides a map among presets by height, the lowest cells to the first.</summary>
public static class HeightLimits
{
    /// <summary>Limits that give each preset about its share of the cells.</summary>
    /// <param name="samples">Bands in which the heights are counted: the more, the closer the shares.</param>
    /// <param name="ignoreZeroValues">Leaves cells of height 0 out of the shares.</param>
    public static MapObjectPresetLimit[] FromWeights(HexValueMap<float> heightMap, IReadOnlyList<MapObjectPresetWeight> weights, int samples, bool ignoreZeroValues)
    {
        var total = 0f;
        foreach (var weight in weights)
            total += weight.Weight;

        var levels = new float[weights.Count];
        var sum = 0f;
        for (var i = 0; i < levels.Length; i++)
        {
            sum += weights[i].Weight;
            levels[i] = total > 0 ? sum / total : 1;
        }

        var heights = Histogram.Create(heightMap.Values, samples, ignoreZeroValues).GetApproximateDistribution(levels) ?? [];
        return [.. heights.Select((height, i) => new MapObjectPresetLimit(weights[i].MapObjectPreset, height))];
    }

    /// <summary>The first preset whose limit lies above the height, or the last of all.</summary>
    public static AMapObjectPreset? PresetAt(float height, MapObjectPresetLimit[] limits)
    {
        foreach (var limit in limits)
            if (limit.Limit > height)
                return limit.MapObjectPreset;
        return limits[^1].MapObjectPreset;
    }

    public static TerrainMapData ToTerrain(HexValueMap<float> heightMap, MapObjectPresetLimit[] limits) =>
        new(heightMap, Convert(heightMap, height => PresetAt(height, limits)));

    public static BiomeMapData ToBiomes(HexValueMap<float> heightMap, MapObjectPresetLimit[] limits) =>
        new(Convert(heightMap, height => (BiomeTilePreset?)PresetAt(height, limits)));

    /// <summary>Bands without a preset stay empty, and so do cells that do not belong to the map.</summary>
    public static ObjectMap ToObjects(HexValueMap<float> heightMap, MapObjectPresetLimit[] limits) =>
        new(heightMap.Size, heightMap.HexGridType, Array.ConvertAll(heightMap.Values, height =>
            !float.IsNaN(height) && PresetAt(height, limits) is { } preset ? new List<AMapObjectPreset>(2) { preset } : null));

    private static HexValueMap<T> Convert<T>(HexValueMap<float> heightMap, Converter<float, T> convert) =>
        new(heightMap.Size, heightMap.HexGridType, Array.ConvertAll(heightMap.Values, convert));
}
