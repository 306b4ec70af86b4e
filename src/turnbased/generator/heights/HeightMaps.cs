using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>
/// Makes and reshapes height maps. Cells that do not belong to the map, such as the corners around a hexagon, hold
/// "not a number" and stay out of everything that is measured.
/// </summary>
public static class HeightMaps
{
    /// <param name="normalize">Stretches the heights to 0 up to 1.</param>
    /// <param name="invert">Turns mountains into valleys.</param>
    public static HexValueMap<float> Generate(TerrainSettings terrain, APositionGenerator positions, int seed, bool normalize, bool invert)
    {
        var settings = positions.Settings;
        var map = new HexValueMap<float>(settings.Size, settings.HexGridType);
        Array.Fill(map.Values, float.NaN);

        var noise = terrain.GetGenerator(seed);
        var cells = settings.GetGridPositionGenerator();
        while (cells.MoveNext())
        {
            var cell = cells.Current;
            map.SetValueAt_noCheck(cell.x, cell.y, noise.CalculateHeight(positions.GetPosition2D(cell)));
        }

        if (normalize)
            Normalize(map.Values);
        if (invert)
            Invert(map.Values, normalize ? 1 : Range(map.Values).Max);
        return map;
    }

    /// <summary>Changes each height by the first mask of the cell's preset, or by the default one.</summary>
    public static HexValueMap<float> Mask(HexValueMap<float> source, HexValueMap<AMapObjectPreset?> presets, IReadOnlyList<MapObjectPresetMask> masks,
        MaskDefinition defaultMask, bool normalize)
    {
        var result = source.GetCopy();
        var heights = result.Values;
        for (var i = 0; i < heights.Length; i++)
            if (!float.IsNaN(heights[i]))
                heights[i] = ApplyMask(heights[i], presets.Values[i], masks, defaultMask);
        if (normalize)
            Normalize(heights);
        return result;
    }

    /// <summary>Folds the heights at a level, given as a share of their range: what lies there becomes lowest.</summary>
    public static HexValueMap<float> Shift(HexValueMap<float> source, float shift)
    {
        var result = source.GetCopy();
        var (min, max) = Range(source.Values);
        var level = (Math.Max(0, max) - Math.Min(0, min)) * shift;
        for (var i = 0; i < result.Values.Length; i++)
            result.Values[i] = Math.Abs(result.Values[i] - level);
        return result;
    }

    private static float ApplyMask(float height, AMapObjectPreset? preset, IReadOnlyList<MapObjectPresetMask> masks, MaskDefinition defaultMask)
    {
        for (var i = 0; i < masks.Count; i++)
            if (masks[i].MapObjectPreset == preset)
                return masks[i].ApplyMaskEffect(height);
        return defaultMask.ApplyMaskEffect(height);
    }

    /// <summary>A flat map becomes 0 everywhere.</summary>
    private static void Normalize(float[] heights)
    {
        var (min, max) = Range(heights);
        var range = max - min;
        for (var i = 0; i < heights.Length; i++)
            heights[i] = range == 0 ? heights[i] - min : (heights[i] - min) / range;
    }

    private static void Invert(float[] heights, float pivot)
    {
        for (var i = 0; i < heights.Length; i++)
            heights[i] = pivot - heights[i];
    }

    private static (float Min, float Max) Range(float[] heights)
    {
        var (min, max) = (float.MaxValue, float.MinValue);
        foreach (var height in heights)
        {
            // Not true for what is no number.
            if (height < min)
                min = height;
            if (height > max)
                max = height;
        }
        return (min, max);
    }
}
