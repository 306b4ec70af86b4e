/*
 * Ends the graph for biomes: the game pulls the biome map together with its stamps, or hears of a
 * new one by signal.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

public sealed class BiomeExportNode : ExportTriggerNode<BiomeMapData>
{
    [Input] public BiomeMapData? BiomeMapData;

    public Signal<HexValueMap<BiomeTilePreset?>?, int> OnMapReady { get; } = new();

    /// <summary>
    /// With no source linked, the stamps are (0, -1), thus invalid, and the map comes from the
    /// node's own field.
    /// </summary>
    public Stamps GetBiomeMap(out HexValueMap<BiomeTilePreset?>? biomeMap)
    {
        var stamps = TryGetValidInputValue(nameof(BiomeMapData), out var data, BiomeMapData);
        biomeMap = data?.BiomeMap;
        return stamps;
    }

    protected override void OnReady(BiomeMapData? value, int dataStamp) => OnMapReady.Dispatch(value?.BiomeMap, dataStamp);
}
