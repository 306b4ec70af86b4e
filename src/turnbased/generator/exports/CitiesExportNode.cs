/*
 * Passes the generated cities out of the graph, on request or by signal once the input's data
 * stamp equals the node's stamp.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

public sealed class CitiesExportNode : ExportTriggerNode<List<MapGeneratedCity>>
{
    [Input] public List<MapGeneratedCity>? Cities;

    public Signal<List<MapGeneratedCity>?, int> OnCitiesReady { get; } = new();

    /// <summary>
    /// The list may be null or out of date, so check the stamps before use.
    /// </summary>
    public Stamps GetCities(out List<MapGeneratedCity>? cities) => TryGetValidInputValue(nameof(Cities), out cities, Cities);
    protected override void OnReady(List<MapGeneratedCity>? value, int dataStamp) => OnCitiesReady.Dispatch(value, dataStamp);
}
