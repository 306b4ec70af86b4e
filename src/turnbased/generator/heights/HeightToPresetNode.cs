/*
 * Turns a height map and a list of limits into terrain, biomes or objects. The base class reads
 * both inputs in Generate and hands them to Convert, which each subclass directs to its own
 * HeightLimits method. Result then feeds the subclass's output and preview.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Gives each cell a preset by its height.</summary>
public abstract class HeightToPresetNode<TResult> : StageNode<TResult> where TResult : class
{
    [Input] public HexValueMap<float>? HeightMap;
    /// <summary>
    /// Needs at least one entry, in ascending order, because the first limit above a height wins.
    /// With limits 0.3, 0.7 and 1, a height of 0.3 gets the second preset, and 1 falls through to
    /// the last.
    /// </summary>
    [Input] public MapObjectPresetLimit[]? MapObjPresetLimits;

    protected override TResult? Generate() =>
        TryRead(nameof(HeightMap), out HexValueMap<float>? heights) && TryRead(nameof(MapObjPresetLimits), out MapObjectPresetLimit[]? limits)
            ? Convert(heights, limits)
            : null;

    protected abstract TResult Convert(HexValueMap<float> heights, MapObjectPresetLimit[] limits);
}

public sealed class HeightToTerrainMapNode : HeightToPresetNode<TerrainMapData>
{
    [Output] public TerrainMapData? TerrainMapData => Result;

    protected override TerrainMapData Convert(HexValueMap<float> heights, MapObjectPresetLimit[] limits) => HeightLimits.ToTerrain(heights, limits);
    protected override TextureColorData OnRequestTextureColorData(TerrainMapData result) => TextureColorData.OfPresets(result.TerrainMap);
}

public sealed class HeightToBiomeMapNode : HeightToPresetNode<BiomeMapData>
{
    [Output] public BiomeMapData? BiomeMapData => Result;

    /// <summary>
    /// Each preset picked is cast to BiomeTilePreset, so limits that hold another kind of preset
    /// make this throw.
    /// </summary>
    protected override BiomeMapData Convert(HexValueMap<float> heights, MapObjectPresetLimit[] limits) => HeightLimits.ToBiomes(heights, limits);
    protected override TextureColorData OnRequestTextureColorData(BiomeMapData result) => TextureColorData.OfPresets(result.BiomeMap);
}

public sealed class HeightToObjectPresetMapNode : HeightToPresetNode<ObjectMap>
{
    [Output] public ObjectMap? MapObjectsData => Result;

    /// <summary>
    /// Each filled cell gets a list of its own, so adding to one leaves the others alone.
    /// </summary>
    protected override ObjectMap Convert(HexValueMap<float> heights, MapObjectPresetLimit[] limits) => HeightLimits.ToObjects(heights, limits);
    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.OfFirstObjects(result);
}
