/*
 * Empties map cells at and around generated cities, working on a copy so that the incoming map
 * keeps its cells. The base node reads the ports and decides whether to filter, wait or keep the
 * former result. The two sealed nodes name their map port, make the copy in FilterMap and pass it
 * to Clear, which applies the authored switches.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Clears the cells of cities and their surroundings for what comes later.</summary>
public abstract class CityFilterNode<TMap> : StageNode<TMap> where TMap : class
{
    [Input] public List<MapGeneratedCity>? GeneratedCities;

    /// <summary>Clears all within the radius; without it, what the other two choose.</summary>
    [Authored] public bool ClearInRadius;
    [Authored] public int Radius = 1;
    [Authored] public bool ClearCityTiles;
    [Authored] public bool ClearCityOwnedLand;

    /// <summary>
    /// Without a map there is no result. With a map but no cities it gives null while input is
    /// still awaited, and otherwise lets the last Result stand.
    /// </summary>
    protected TMap? Generate(string mapPort) =>
        !TryRead(mapPort, out TMap? map) ? null
        : TryRead(nameof(GeneratedCities), out List<MapGeneratedCity>? cities) ? FilterMap(map, cities)
        : AwaitsInput() ? null
        : Result;

    public abstract TMap FilterMap(TMap source, List<MapGeneratedCity> cities);

    protected void Clear<T>(HexValueMap<T?> map, List<MapGeneratedCity> cities)
    {
        foreach (var city in cities)
        {
            // The radius goes first: continue skips the two switches below, so they count only
            // while ClearInRadius is off. With all three off the copy stays unchanged.
            if (ClearInRadius)
            {
                map.SetOnSpiral(city.OffsetPosition.ToCubeCoord(map.HexGridType), Radius, default);
                continue;
            }
            if (ClearCityTiles)
                map.SetValueAt(city.OffsetPosition, default);
            if (ClearCityOwnedLand)
                foreach (var land in city.CityLand)
                    map.SetValueAt(land, default);
        }
    }
}

public sealed class CityFilterForTerrainMapNode : CityFilterNode<TerrainMapData>
{
    [Input] public TerrainMapData? TerrainMapData;
    [Output] public TerrainMapData? FilteredTerrainMapData => Result;

    public override TerrainMapData FilterMap(TerrainMapData source, List<MapGeneratedCity> cities)
    {
        var terrain = source.TerrainMap.GetCopy();
        Clear(terrain, cities);
        // The height map is handed on, not copied, so source and result share it; changing it in
        // place would alter both.
        return new TerrainMapData(source.HeightMap, terrain);
    }

    protected override TerrainMapData? Generate() => Generate(nameof(TerrainMapData));
    protected override TextureColorData OnRequestTextureColorData(TerrainMapData result) => TextureColorData.OfPresets(result.TerrainMap);
}

public sealed class CityFilterForObjectMapNode : CityFilterNode<ObjectMap>
{
    [Input] public ObjectMap? MapObjectData;
    [Output] public ObjectMap? FilteredMapObjectData => Result;

    public override ObjectMap FilterMap(ObjectMap source, List<MapGeneratedCity> cities)
    {
        var objects = source.GetCopy();
        // A cleared cell gets null in place of its list; the list itself is not emptied.
        Clear(objects, cities);
        return objects;
    }

    protected override ObjectMap? Generate() => Generate(nameof(MapObjectData));
    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.OfFirstObjects(result);
}
