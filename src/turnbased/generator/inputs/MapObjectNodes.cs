using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A list of presets for other steps.</summary>
public sealed class MapObjectsNode : InputTriggerNode, IMapObjectRegister
{
    [Authored, Output] public List<AMapObjectPreset?> MapObjectPresets = [];

    public int GetMapObjectPresets<T>(ISet<T> presets) where T : AMapObjectPreset =>
        MapObjectPresets.OfType<T>().Count(presets.Add);
}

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
        MapObjectWeights = [];
        foreach (var preset in GetInput(nameof(MapObjectPresets), MapObjectPresets) ?? [])
        {
            if (preset == null)
                continue;
            var known = old.FindIndex(entry => entry.MapObjectPreset == preset);
            MapObjectWeights.Add(known >= 0 ? old[known] : new MapObjectPresetWeight(preset, DefaultWeight));
            if (known >= 0)
                old.RemoveAt(known);
        }
    }
}

/// <summary>A step that brings things onto the map.</summary>
public interface IMapObjectRegister
{
    /// <summary>Adds them, or those of one kind, and tells how many are new.</summary>
    int GetMapObjectPresets<T>(ISet<T> presets) where T : AMapObjectPreset;
}
