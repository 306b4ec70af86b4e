using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>Where all random numbers of a map come from.</summary>
public sealed class SeedNode : InputTriggerNode
{
    /// <summary>Seeds are set by this name; each map brings the one named "global".</summary>
    [Authored] public string SeedID = NodeMapGenerator.GlobalSeedID;
    [Authored, Output] public int Seed;
}
