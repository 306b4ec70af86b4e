/*
 * Samples layered noise once for each grid cell to build a height map. The node collects the
 * inputs and options into a job, whose Compute runs HeightMaps.Generate. Result then serves the
 * output and the preview.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Makes the heights from which everything else follows.</summary>
public sealed class HeightMapNode : ThreadedJobTriggerNode<HexValueMap<float>>
{
    [Input] public TerrainSettings? TerrainSettings;
    /// <summary>
    /// Decides more than the sample points: the size and grid type of the new map come from its
    /// Settings.
    /// </summary>
    [Input] public APositionGenerator? PositionGenerator;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    /// <summary>Stretches the heights to 0 up to 1.</summary>
    [Authored] public bool NormalizeMap = true;
    /// <summary>Turns mountains into valleys.</summary>
    [Authored] public bool InvertMap;

    [Output] public HexValueMap<float>? HeightMap => Result;

    protected override NodeThreadJob<HexValueMap<float>>? GetNewNodeThreadJob() =>
        TryRead(nameof(PositionGenerator), out APositionGenerator? positions) && TryRead(nameof(TerrainSettings), out TerrainSettings? terrain)
            ? new HeightMapThreadJob(terrain, positions, ReadOr(nameof(Seed), Seed), NormalizeMap, InvertMap)
            : null;

    protected override TextureColorData OnRequestTextureColorData(HexValueMap<float> result) => TextureColorData.OfHeights(result);
}

/// <summary>
/// Inversion comes after normalizing and then mirrors around 1, so 0.25 becomes 0.75. Without
/// normalizing it mirrors around the greatest height: in a map from 2 to 6, 2 becomes 4 and 6
/// becomes 0.
/// </summary>
internal sealed class HeightMapThreadJob(TerrainSettings terrain, APositionGenerator positions, int seed, bool normalize, bool invert) : NodeThreadJob<HexValueMap<float>>
{
    protected override HexValueMap<float> Compute() => HeightMaps.Generate(terrain, positions, seed, normalize, invert);
}
