using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>Shape and size of the map; each new map brings its own.</summary>
public sealed class MapSettingsNode : InputTriggerNode
{
    [Authored, Output] public MapTypeSettings MapTypeSettings;
    /// <summary>From one level of the land to the next, in units of the world.</summary>
    [Authored] public float TerrainHeightOffset;
}
