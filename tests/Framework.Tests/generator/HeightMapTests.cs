/*
 * Checks the way from noise to a finished map layer: making heights, changing them by masks or
 * folding, counting them in a histogram and turning them into presets by limits. Land gives two
 * noise layers, the second masked by the first, and Positions gives the places at which they are
 * sampled. Heights builds maps of a single row, so that results can be worked out by hand. NaN
 * stands for a cell without height and has to pass through the steps without being counted or
 * changed.
 */
using Tavu.NoiseGen;
using Tavu.TurnBasedGame.Map.NodeGenerator;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;
using Xunit;

namespace Larkmere.Tests.Generator;

public class HeightMapTests
{
    private static readonly BiomeTilePreset A = DataAsset.Make<BiomeTilePreset>("A");
    private static readonly BiomeTilePreset B = DataAsset.Make<BiomeTilePreset>("B");
    private static readonly BiomeTilePreset C = DataAsset.Make<BiomeTilePreset>("C");

    private static TerrainSettings Land()
    {
        var land = DataAsset.Make<TerrainSettings>("Land");
        land.NoiseLayers.Add(new NoiseLayer { NoiseSettings = new SimpleNoiseSettings { NumLayers = 2, BaseRoughness = 0.3f } });
        land.NoiseLayers.Add(new NoiseLayer { NoiseSettings = new SimpleNoiseSettings { BaseRoughness = 1.1f, Strength = 0.5f }, UseFirstLayerAsMask = true });
        return land;
    }

    private static HexGridPositionGenerator Positions(MapTypeSettings settings)
    {
        var positions = new HexGridPositionGenerator(settings, Vector2.One, Vector2.Zero);
        positions.SetScalingModeToCustomOuterRadius(1);
        return positions;
    }

    /// <summary>
    /// Pins the heights of one seed to four decimals, so any change to the noise, the sampling
    /// positions or the scaling shows here. Normalizing puts the lowest of the twelve cells at 0
    /// and the highest at 1.
    /// </summary>
    [Fact]
    public void A_seed_always_gives_the_same_land()
    {
        var map = HeightMaps.Generate(Land(), Positions(new MapTypeSettings(new Size(4, 3), HexGridType.even_q)), 99, normalize: true, invert: false);
        double[] expected = [0.37319, 0.16356, 0.29829, 0.69411, 0.70764, 0.18253, 0.0492, 0.0, 0.5322, 0.93959, 0.11912, 1.0];
        for (var i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], map.Values[i], 4);
    }

    /// <summary>
    /// Without normalizing, turning over means highest minus height. The top becomes 0, and the
    /// former lowest place gets the whole span between both ends.
    /// </summary>
    [Fact]
    public void Turned_over_the_highest_place_becomes_the_lowest()
    {
        var positions = Positions(new MapTypeSettings(new Size(4, 3), HexGridType.even_q));
        var raw = HeightMaps.Generate(Land(), positions, 5, normalize: false, invert: false).Values;
        var turned = HeightMaps.Generate(Land(), positions, 5, normalize: false, invert: true).Values;
        Assert.Equal(0, turned[Array.IndexOf(raw, raw.Max())]);
        Assert.Equal(raw.Max() - raw.Min(), turned.Max());
    }

    /// <summary>
    /// Radius 2 covers 1 + 6 + 12 = 19 of the 5 * 5 = 25 stored cells, and the other 6 are NaN.
    /// They must be filtered out before Min, which would otherwise return NaN.
    /// </summary>
    [Fact]
    public void Around_a_hexagon_there_is_no_height()
    {
        var map = HeightMaps.Generate(Land(), Positions(new MapTypeSettings(2, HexGridType.even_q)), 5, normalize: true, invert: false);
        Assert.Equal(19, map.Values.Count(height => height is >= 0 and <= 1));
        Assert.Equal(6, map.Values.Count(float.IsNaN));
        Assert.Equal(0, map.Values.Where(height => !float.IsNaN(height)).Min());
        Assert.Equal(19, Histogram.Create(map.Values, 5, false).NumOfEntries);
    }

    /// <summary>
    /// All heights are equal here, so scaling by the span between lowest and highest would divide
    /// zero by zero. The result has to be 0 instead of NaN.
    /// </summary>
    [Fact]
    public void Land_without_layers_is_flat()
    {
        var flat = DataAsset.Make<TerrainSettings>("Flat");
        var map = HeightMaps.Generate(flat, Positions(new MapTypeSettings(new Size(3, 3), HexGridType.even_q)), 5, normalize: true, invert: false);
        Assert.All(map.Values, height => Assert.Equal(0, height));
    }

    /// <summary>
    /// The heights with one layer off at a time must add up to the height with both on. That works
    /// only if the second layer is still weakened by the first while the first adds nothing itself.
    /// </summary>
    [Fact]
    public void A_layer_that_is_off_still_masks_others()
    {
        var land = Land();
        var both = land.GetGenerator(3).CalculateHeight(Vector3.One);
        land.NoiseLayers[0].Enabled = false;
        var masked = land.GetGenerator(3).CalculateHeight(Vector3.One);
        land.NoiseLayers[0].Enabled = true;
        land.NoiseLayers[1].Enabled = false;
        Assert.Equal(both, masked + land.GetGenerator(3).CalculateHeight(Vector3.One), 5);
        Assert.True(masked > 0);
        Assert.Equal(1.5f, land.GetGenerator(3).MaxPossibleValue());
    }

    private static HexValueMap<float> Heights(params float[] heights) => new(new Size(heights.Length, 1), HexGridType.even_q, heights);

    [Fact]
    public void Heights_change_by_what_stands_on_them()
    {
        var presets = new HexValueMap<AMapObjectPreset?>(new Size(4, 1), HexGridType.even_q, [A, B, A, null]);
        // Of two masks for the same preset the first counts: A gives 0 + 1 = 1 and 0.4 + 1 = 1.4,
        // never 99. B has no mask and falls back to the constant 0.5.
        MapObjectPresetMask[] masks = [new(A, MaskEffect.Addition, 1), new(A, MaskEffect.Constant, 99)];
        var source = Heights(0, 0.2f, 0.4f, float.NaN);
        Assert.Equal([1, 0.5f, 1.4f, float.NaN], HeightMaps.Mask(source, presets, masks, new MaskDefinition(MaskEffect.Constant, 0.5f), false).Values);
        // Now the heights 1, 0.6 and 1.4 are normalized as well: (1 - 0.6) / 0.8 = 0.5, then 0 and
        // 1. The last assertion makes sure that the source keeps its own values.
        Assert.Equal([0.5f, 0, 1], HeightMaps.Mask(source, presets, masks, new MaskDefinition(MaskEffect.Constant, 0.6f), true).Values.Take(3).Select(h => MathF.Round(h, 4)));
        Assert.Equal(0.2f, source.Values[1]);
    }

    /// <summary>
    /// Each height becomes its distance from the level: 0 and 1 both lie 0.5 away from 0.5, and the
    /// level itself becomes 0.
    /// </summary>
    [Fact]
    public void Folding_makes_a_level_the_lowest() =>
        Assert.Equal([0.5f, 0.25f, 0, 0.5f], HeightMaps.Shift(Heights(0, 0.25f, 0.5f, 1), 0.5f).Values);

    /// <summary>
    /// Four bands of 0.25 each: a value on a border belongs to the upper band, except 1, which
    /// stays in the last. Value is the middle of a band, 0.125 for the first.
    /// </summary>
    [Fact]
    public void A_histogram_counts_in_bands()
    {
        float[] values = [0, 0.25f, 0.5f, 1];
        Assert.Equal([1, 1, 1, 1], Histogram.Create(values, 4, false).Data.Select(band => band.Count));
        var withoutZero = Histogram.Create(values, 4, true);
        Assert.Equal([0, 1, 1, 1], withoutZero.Data.Select(band => band.Count));
        Assert.Equal(0.125f, withoutZero.Data[0].Value);
        // One of the three counted values, about 0.33, lies below 0.5 and two lie below 0.75, so a
        // share of 0.4 is answered with the band edge 0.5.
        Assert.Equal(0.5f, withoutZero.GetApproximateDistribution(0.4f));
        Assert.Equal(1, withoutZero.GetApproximateDistribution(1));
    }

    /// <summary>
    /// Weights of 1, 2 and 1 split 3600 cells into 900, 1800 and 900. The limits come from a
    /// histogram of 100 bands and only come close, hence the 50 cells of tolerance on either side.
    /// </summary>
    [Fact]
    public void Presets_get_their_share_of_the_map()
    {
        var map = HeightMaps.Generate(Land(), Positions(new MapTypeSettings(new Size(60, 60), HexGridType.even_q)), 8, normalize: true, invert: false);
        var limits = HeightLimits.FromWeights(map, [new(A, 1), new(B, 2), new(C, 1)], 100, ignoreZeroValues: false);
        Assert.Equal(1, limits[2].Limit);
        var biomes = HeightLimits.ToBiomes(map, limits).BiomeMap.Values;
        Assert.InRange(biomes.Count(biome => biome == A), 850, 950);
        Assert.InRange(biomes.Count(biome => biome == B), 1750, 1850);
    }

    /// <summary>
    /// A preset whose limit equals the one before it has an empty band. With weights 1, 1 and 0 the
    /// second already ends at 1, and the same must come out when there are no weights at all.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, 1)]
    [InlineData(0, 0, 0, 1)]
    public void A_preset_without_weight_gets_nothing(float a, float b, float c, float secondLimit)
    {
        var limits = HeightLimits.FromWeights(Heights(0.1f, 0.4f, 0.6f, 1), [new(A, a), new(B, b), new(C, c)], 10, false);
        Assert.Equal([secondLimit, 1], limits.Skip(1).Select(limit => limit.Limit));
    }

    /// <summary>
    /// A height must be below the limit, so exactly 0.3 already belongs to B. Neither 1 nor NaN is
    /// below any limit, and both get the last preset.
    /// </summary>
    [Theory]
    [InlineData(0.2f, "A")]
    [InlineData(0.3f, "B")]
    [InlineData(0.95f, "C")]
    [InlineData(1, "C")]
    [InlineData(float.NaN, "C")]
    public void The_first_limit_above_a_height_decides(float height, string expected)
    {
        MapObjectPresetLimit[] limits = [new(A, 0.3f), new(B, 0.7f), new(C, 1)];
        Assert.Equal(expected, HeightLimits.PresetAt(height, limits)!.AssetName);
    }

    [Fact]
    public void Bands_without_a_preset_leave_their_cells_empty()
    {
        var heights = Heights(0.2f, 0.8f);
        var objects = HeightLimits.ToObjects(heights, [new(null, 0.5f), new(A, 1)]);
        Assert.Null(objects.Values[0]);
        Assert.Equal([A], objects.Values[1]!);
        // The height map is passed on as the same object, not as a copy.
        Assert.Same(heights, HeightLimits.ToTerrain(heights, [new(A, 1)]).HeightMap);
    }
}
