/*
 * Turns entries authored by hand into a hex map. StageNode calls Generate when its data is out of
 * date; Generate takes size and grid type from the position generator, fills a map with the
 * entries that ManualEntries lets through, and hands it to UpdateOutputData, where each concrete
 * node shapes it into its own output. Without a position generator there is no new result.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A map that is made by hand instead of from noise.</summary>
public abstract class AManualMapSettingsNode<TValue, TData> : StageNode<TData> where TValue : class where TData : class
{
    /// <summary>Gives the size of the map.</summary>
    [Input] public APositionGenerator? PositionGenerator;
    /// <summary>Column, row and what is there. All other cells stay empty.</summary>
    [Authored] public List<MapEntry<TValue>> ValuesRaw = [];

    [Output] public TData? MapDataPort => Result;

    protected override TData? Generate() =>
        TryRead(nameof(PositionGenerator), out APositionGenerator? positions)
            ? UpdateOutputData(CreateValueMap(positions.Settings.Size, positions.Settings.HexGridType))
            : null;

    /// <summary>
    /// Receives a map with null in each cell without an entry, so an implementation must cope with
    /// gaps.
    /// </summary>
    protected abstract TData UpdateOutputData(HexValueMap<TValue?> values);

    private HexValueMap<TValue?> CreateValueMap(Size size, HexGridType hexGridType)
    {
        var map = new HexValueMap<TValue?>(size, hexGridType);
        // Fitting yields from the last entry to the first and drops repeats, so the later of two
        // entries wins: with A and then B on cell (2, 3), B is set and A is logged.
        foreach (var entry in ManualEntries.Fitting(ValuesRaw, size, entry => new Position2D(entry.X, entry.Y), "Objects", "entry"))
            map.SetValueAt(entry.X, entry.Y, entry.Value);
        return map;
    }
}

public sealed class TerrainManualSettingsNode : AManualMapSettingsNode<AMapObjectPreset, TerrainMapData>
{
    /// <summary>Hand-made land is flat.</summary>
    protected override TerrainMapData UpdateOutputData(HexValueMap<AMapObjectPreset?> values) =>
        new(new HexValueMap<float>(values.Size, values.HexGridType), values);

    protected override TextureColorData OnRequestTextureColorData(TerrainMapData result) => TextureColorData.OfPresets(result.TerrainMap);
}

public sealed class MapObjectsManualSettingsNode : AManualMapSettingsNode<List<AMapObjectPreset>, ObjectMap>
{
    protected override ObjectMap UpdateOutputData(HexValueMap<List<AMapObjectPreset>?> values) => new(values.Size, values.HexGridType, values.Values);
    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.OfFirstObjects(result);
}
