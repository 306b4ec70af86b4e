/*
 * Hands an authored terrain settings asset to other nodes, without computing anything itself.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>The noise that shapes heights.</summary>
public sealed class NoiseSettingsNode : InputTriggerNode
{
    [Authored, Output] public TerrainSettings? Settings;
}
