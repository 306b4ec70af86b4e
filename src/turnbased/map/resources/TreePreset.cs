using Tavu.DataStructures.MinMax;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The trees of a forest.</summary>
public class TreePreset : DataAsset
{
    [Authored] private SceneObject[] _Prefabs = [];
    /// <summary>Each tree's width is scaled by something between the two.</summary>
    [Authored] private MinMaxPair _RandomWidthLimits = new(0.8f, 1.5f);
    [Authored] private MinMaxPair _RandomHeightLimits = new(0.7f, 1.8f);

    public MinMaxPair RandomWidthLimits => _RandomWidthLimits;
    public MinMaxPair RandomHeightLimits => _RandomHeightLimits;

    public SceneObject? GetPrefab() => GetPrefab(null);

    /// <summary>The first model without a random source.</summary>
    public SceneObject? GetPrefab(IRandom? random) =>
        _Prefabs.Length == 0 ? null : _Prefabs[random == null || _Prefabs.Length == 1 ? 0 : random.NextInt(0, _Prefabs.Length)];
}

/// <summary>Trees that grow in one biome only.</summary>
public sealed class BiomeTreePreset : TreePreset
{
    [Authored] private BiomeTilePreset? _BiomeTilePreset;

    public BiomeTilePreset? BiomeTilePreset => _BiomeTilePreset;
}
