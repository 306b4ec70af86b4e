using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>Kinds of maps that differ only in how much there is of everything share one graph.</summary>
public sealed partial class NodeMapGenerator
{
    /// <summary>A graph whose steps are copied into this one.</summary>
    [Authored] public TriggerNodeGraph? SharedSteps { get; private set; }
    /// <summary>Weights that this kind of map exchanges in the shared steps.</summary>
    [Authored] public Dictionary<AMapObjectPreset, float> Weights { get; private set; } = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (SharedSteps == null || Nodes.Count > 0)
            return;
        foreach (var node in Copy(SharedSteps).Nodes)
            Add(node);
        foreach (var node in GetNodes<MapObjectWeightsNode>())
            node.MapObjectWeights = [.. node.MapObjectWeights.Select(Exchange)];
    }

    private MapObjectPresetWeight Exchange(MapObjectPresetWeight entry) =>
        entry.MapObjectPreset != null && Weights.TryGetValue(entry.MapObjectPreset, out var weight) ? entry with { Weight = weight } : entry;
}
