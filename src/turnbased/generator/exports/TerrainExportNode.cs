/*
 * Ends the graph for terrain, taking the terrain map out of the incoming data both for callers
 * that ask and for listeners.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

public sealed class TerrainExportNode : ExportTriggerNode<TerrainMapData>
{
    [Input] public TerrainMapData? TerrainMapData;

    public Signal<HexValueMap<AMapObjectPreset?>?, int> OnMapReady { get; } = new();

    public Stamps GetTerrainMap(out HexValueMap<AMapObjectPreset?>? terrainMap)
    {
        // Stamps of (5, 4) would mean that the map still belongs to change 4 while change 5 has
        // reached the source.
        var stamps = TryGetValidInputValue(nameof(TerrainMapData), out var data, TerrainMapData);
        terrainMap = data?.TerrainMap;
        return stamps;
    }

    protected override void OnReady(TerrainMapData? value, int dataStamp) => OnMapReady.Dispatch(value?.TerrainMap, dataStamp);
}
