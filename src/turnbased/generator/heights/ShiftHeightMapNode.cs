using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Folds the land at a level, so that valleys run where it crosses that level.</summary>
public sealed class ShiftHeightMapNode : StageNode<HexValueMap<float>>
{
    [Input] public HexValueMap<float>? HeightMapA;
    /// <summary>The level, as a share of the range of heights.</summary>
    [Authored] public float Shift;

    [Output] public HexValueMap<float>? OutputHeightMap => Result;

    protected override HexValueMap<float>? Generate() =>
        TryRead(nameof(HeightMapA), out HexValueMap<float>? heights) ? HeightMaps.Shift(heights, Shift) : null;

    protected override TextureColorData OnRequestTextureColorData(HexValueMap<float> result) => TextureColorData.OfHeights(result);
}
