/*
 * Offers an authored list of presets and can collect them by kind.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A list of presets for other steps.</summary>
public sealed class MapObjectsNode : InputTriggerNode, IMapObjectRegister
{
    [Authored, Output] public List<AMapObjectPreset?> MapObjectPresets = [];

    /// <summary>
    /// Add is true only for new presets, so duplicates count once; OfType skips nulls.
    /// </summary>
    public int GetMapObjectPresets<T>(ISet<T> presets) where T : AMapObjectPreset =>
        MapObjectPresets.OfType<T>().Count(presets.Add);
}
