/*
 * Gives out the position generator only on request: it has no signal, so callers must ask for it
 * and check the stamps that come back.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

public sealed class TilePositionExportNode : TriggerNode
{
    [Input] public APositionGenerator? PositionGenerator;

    public override bool UpdateData(string outputPort) => IsDataValid();
    public Stamps GetPositionGenerator(out APositionGenerator? positions) => TryGetValidInputValue(nameof(PositionGenerator), out positions, PositionGenerator);
}
