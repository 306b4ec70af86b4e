/*
 * Delivers the generated units to the game, by signal when the input becomes valid or on request
 * with stamps.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

public sealed class UnitsExportNode : ExportTriggerNode<List<MapGeneratedUnit>>
{
    [Input] public List<MapGeneratedUnit>? Units;

    public Signal<List<MapGeneratedUnit>?, int> OnUnitsReady { get; } = new();

    public Stamps GetUnits(out List<MapGeneratedUnit>? units) => TryGetValidInputValue(nameof(Units), out units, Units);
    /// <summary>
    /// Listeners must accept null, which arrives when an up-to-date source holds no such list.
    /// </summary>
    protected override void OnReady(List<MapGeneratedUnit>? value, int dataStamp) => OnUnitsReady.Dispatch(value, dataStamp);
}
