/*
 * Gives the game two ways to a result: it can ask through the Get methods, which return stamps
 * along with the value, or listen to a signal. When an input changes, the shared base takes over
 * its data stamp and, if the data is valid, calls OnReady, where the subclass dispatches its
 * signal. The position node has no signal and can only be asked.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

/// <summary>Where the graph ends: hands a result to the game, and tells when there is a new one.</summary>
public abstract class ExportTriggerNode<TInput> : TriggerNode where TInput : class
{
    /// <summary>
    /// Nothing is computed at the end of the graph, so an update only reports whether the data is
    /// valid.
    /// </summary>
    public override bool UpdateData(string outputPort) => IsDataValid();

    protected override void OnInputDataChange(string sourcePort)
    {
        // The input's stamp becomes the node's own, so listeners receive the stamp that belongs to
        // the value.
        DataStamp = TryGetValidInputValue<TInput?>(sourcePort, out var value, null).Data;
        if (IsDataValid())
            OnReady(value, DataStamp);
    }

    /// <summary>
    /// The value may be null; overrides then dispatch null instead of staying silent, so listeners
    /// must be ready for it.
    /// </summary>
    protected abstract void OnReady(TInput? value, int dataStamp);
}

public sealed class BiomeExportNode : ExportTriggerNode<BiomeMapData>
{
    [Input] public BiomeMapData? BiomeMapData;

    public Signal<HexValueMap<BiomeTilePreset?>?, int> OnMapReady { get; } = new();

    /// <summary>
    /// Takes the map out of its container. Missing data gives a null map, but the stamps are
    /// returned either way.
    /// </summary>
    public Stamps GetBiomeMap(out HexValueMap<BiomeTilePreset?>? biomeMap)
    {
        var stamps = TryGetValidInputValue(nameof(BiomeMapData), out var data, BiomeMapData);
        biomeMap = data?.BiomeMap;
        return stamps;
    }

    protected override void OnReady(BiomeMapData? value, int dataStamp) => OnMapReady.Dispatch(value?.BiomeMap, dataStamp);
}

public sealed class CitiesExportNode : ExportTriggerNode<List<MapGeneratedCity>>
{
    [Input] public List<MapGeneratedCity>? Cities;

    public Signal<List<MapGeneratedCity>?, int> OnCitiesReady { get; } = new();

    public Stamps GetCities(out List<MapGeneratedCity>? cities) => TryGetValidInputValue(nameof(Cities), out cities, Cities);
    /// <summary>
    /// The list is passed on without a copy, so listeners share one list and see each other's
    /// changes.
    /// </summary>
    protected override void OnReady(List<MapGeneratedCity>? value, int dataStamp) => OnCitiesReady.Dispatch(value, dataStamp);
}

public sealed class ObjectMapExportNode : ExportTriggerNode<ObjectMap>
{
    /// <summary>Names the map in the result.</summary>
    [Authored] public string ObjectMapID = "";
    [Input] public ObjectMap? ObjectMap;

    public Signal<string, ObjectMap?, int> OnMapReady { get; } = new();

    public Stamps GetObjectMap(out ObjectMap? objectMap) => TryGetValidInputValue(nameof(ObjectMap), out objectMap, ObjectMap);
    /// <summary>
    /// The ID goes along so that one listener can tell several object maps apart.
    /// </summary>
    protected override void OnReady(ObjectMap? value, int dataStamp) => OnMapReady.Dispatch(ObjectMapID, value, dataStamp);
}

public sealed class TerrainExportNode : ExportTriggerNode<TerrainMapData>
{
    [Input] public TerrainMapData? TerrainMapData;

    public Signal<HexValueMap<AMapObjectPreset?>?, int> OnMapReady { get; } = new();

    /// <summary>
    /// Hands out the tiles alone; the heights in TerrainMapData are not passed on.
    /// </summary>
    public Stamps GetTerrainMap(out HexValueMap<AMapObjectPreset?>? terrainMap)
    {
        var stamps = TryGetValidInputValue(nameof(TerrainMapData), out var data, TerrainMapData);
        terrainMap = data?.TerrainMap;
        return stamps;
    }

    protected override void OnReady(TerrainMapData? value, int dataStamp) => OnMapReady.Dispatch(value?.TerrainMap, dataStamp);
}

/// <summary>
/// Derives from TriggerNode directly, so a changed input leads to no OnReady; whoever needs the
/// positions has to ask.
/// </summary>
public sealed class TilePositionExportNode : TriggerNode
{
    [Input] public APositionGenerator? PositionGenerator;

    public override bool UpdateData(string outputPort) => IsDataValid();
    public Stamps GetPositionGenerator(out APositionGenerator? positions) => TryGetValidInputValue(nameof(PositionGenerator), out positions, PositionGenerator);
}

public sealed class UnitsExportNode : ExportTriggerNode<List<MapGeneratedUnit>>
{
    [Input] public List<MapGeneratedUnit>? Units;

    public Signal<List<MapGeneratedUnit>?, int> OnUnitsReady { get; } = new();

    public Stamps GetUnits(out List<MapGeneratedUnit>? units) => TryGetValidInputValue(nameof(Units), out units, Units);
    protected override void OnReady(List<MapGeneratedUnit>? value, int dataStamp) => OnUnitsReady.Dispatch(value, dataStamp);
}
