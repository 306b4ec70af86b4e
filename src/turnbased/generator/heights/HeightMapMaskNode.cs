/*
 * Rescales heights cell by cell, by the terrain preset that lies in the same cell. The node
 * gathers the two maps and the authored masks into a job, and the job's Compute passes them to
 * HeightMaps.Mask. The outcome comes back as Result, which feeds both the output and the preview.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Changes heights by the terrain on which they stand, so that forests keep off the water.</summary>
public sealed class HeightMapMaskNode : ThreadedJobTriggerNode<HexValueMap<float>>
{
    [Input] public HexValueMap<float>? HeightMap;
    [Input] public TerrainMapData? MaskingTerrainMapData;

    /// <summary>Stretches the result to 0 up to 1.</summary>
    [Authored] public bool Normalize = true;
    /// <summary>For terrain that is not listed.</summary>
    [Authored] public MaskDefinition DefaultMask;
    /// <summary>
    /// Searched from the top for each cell: the first entry with the cell's preset wins, so a later
    /// one for the same preset has no effect.
    /// </summary>
    [Authored] public List<MapObjectPresetMask> MapObjPresetMasks = [];

    [Output] public HexValueMap<float>? ResultHeightMap => Result;

    protected override NodeThreadJob<HexValueMap<float>>? GetNewNodeThreadJob() =>
        TryRead(nameof(HeightMap), out HexValueMap<float>? heights) && TryRead(nameof(MaskingTerrainMapData), out TerrainMapData? terrain)
            ? new MaskHeightMapThreadJob(heights, terrain.TerrainMap, MapObjPresetMasks, DefaultMask, Normalize)
            : null;

    protected override TextureColorData OnRequestTextureColorData(HexValueMap<float> result) => TextureColorData.OfHeights(result);
}

/// <summary>
/// Heights and presets are paired by array index, so both maps must share size and layout.
/// </summary>
internal sealed class MaskHeightMapThreadJob(HexValueMap<float> source, HexValueMap<AMapObjectPreset?> presets, List<MapObjectPresetMask> masks,
    MaskDefinition defaultMask, bool normalize) : NodeThreadJob<HexValueMap<float>>
{
    protected override HexValueMap<float> Compute() => HeightMaps.Mask(source, presets, masks, defaultMask, normalize);
}
