using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Finds the heights that give each preset its share of the map.</summary>
public sealed class HistogramLimitsRedistributionNode : ThreadedJobTriggerNode<MapObjectPresetLimit[]>
{
    [Input] public HexValueMap<float>? HeightMap;
    [Input] public List<MapObjectPresetWeight>? MapObjectPresetWeights;

    /// <summary>Bands in which heights are counted: the more, the closer the shares.</summary>
    [Authored] public int HistogramSamples = 30;
    /// <summary>Cells of height 0 take no part in the shares.</summary>
    [Authored] public bool IgnoreMapZeroValues;

    [Output] public MapObjectPresetLimit[]? MapObjPresetLimits => Result;

    protected override NodeThreadJob<MapObjectPresetLimit[]>? GetNewNodeThreadJob() =>
        TryRead(nameof(HeightMap), out HexValueMap<float>? heights) && TryRead(nameof(MapObjectPresetWeights), out List<MapObjectPresetWeight>? weights) && weights.Count > 0
            ? new HistogramRedistributionThreadJob(heights, [.. weights], HistogramSamples, IgnoreMapZeroValues)
            : null;
}

internal sealed class HistogramRedistributionThreadJob(HexValueMap<float> source, MapObjectPresetWeight[] weights, int samples,
    bool ignoreZeroValues) : NodeThreadJob<MapObjectPresetLimit[]>
{
    protected override MapObjectPresetLimit[] Compute() => HeightLimits.FromWeights(source, weights, samples, ignoreZeroValues);
}
