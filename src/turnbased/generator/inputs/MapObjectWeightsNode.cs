/*
 * Rebuilds a list of weights to match the incoming presets, in their order, whenever the node's
 * data is out of date.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>How much of the map each of the listed presets gets. Weights are kept for as long as their preset is listed.</summary>
public sealed class MapObjectWeightsNode : TriggerNode
{
    private const float DefaultWeight = 0.5f;

    [Input] public List<AMapObjectPreset?>? MapObjectPresets;
    [Authored, Output] public List<MapObjectPresetWeight> MapObjectWeights = [];

    public override bool UpdateData(string outputPort)
    {
        if (!IsDataValid())
            UpdateObjectPresets();
        DataStamp = NodeStamp;
        return true;
    }

    private void UpdateObjectPresets()
    {
        var old = MapObjectWeights;
        // A fresh list is filled while the old one is still searched for known weights.
        MapObjectWeights = [];
        foreach (var preset in GetInput(nameof(MapObjectPresets), MapObjectPresets) ?? [])
        {
            if (preset == null)
                continue;
            var known = old.FindIndex(entry => entry.MapObjectPreset == preset);
            MapObjectWeights.Add(known >= 0 ? old[known] : new MapObjectPresetWeight(preset, DefaultWeight));
            // A used entry is taken out so that a preset listed twice keeps both weights: 0.2 and
            // 0.8 stay so, where otherwise both would become 0.2.
            if (known >= 0)
                old.RemoveAt(known);
        }
    }
}
