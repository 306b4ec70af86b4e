/*
 * Sorts the open cells into connected regions and fills each one except the largest with the
 * replacement terrain. Closed cells stay as they are, and the tiles are changed on a copy of the
 * map.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Fills pockets that nobody could reach, so that all open cells hang together by land and water.</summary>
public sealed class FindAndFixInaccessibleRegionsNode : StageNode<TerrainMapData>
{
    [Input] public TerrainMapData? TerrainMap;
    /// <summary>Fills the pockets.</summary>
    [Authored] public AMapObjectPreset? TerrainReplacement;
    /// <summary>Terrain that closes pockets in.</summary>
    [Authored] public TerrainTag ClosedTerrain = TerrainTag.Impassable;

    [Output] public TerrainMapData? ResultTerrainMap => Result;

    /// <summary>
    /// Unreadable terrain gives null while input is still awaited; otherwise the former result is
    /// kept.
    /// </summary>
    protected override TerrainMapData? Generate() =>
        TryRead(nameof(TerrainMap), out TerrainMapData? terrain) ? UpdateTerrainData(terrain)
        : AwaitsInput() ? null
        : Result;

    protected override TextureColorData OnRequestTextureColorData(TerrainMapData result) => TextureColorData.OfPresets(result.TerrainMap);

    public TerrainMapData UpdateTerrainData(TerrainMapData terrainMap)
    {
        var map = terrainMap.TerrainMap.GetCopy();
        var regions = new MapRegions(map.Size, map.HexGridType, i => IsAccessible(map.Values[i]));
        for (var i = 0; i < map.Values.Length; i++)
            if (regions.RegionOf(i) != MapRegions.Closed && regions.RegionOf(i) != regions.Largest)
                map.Values[i] = TerrainReplacement;
        // The heights are handed on unchanged, also for filled cells.
        return new TerrainMapData(terrainMap.HeightMap, map);
    }

    /// <summary>
    /// An empty cell, or a tile that is no TerrainTilePreset, counts as closed; one matching tag is
    /// enough to close a cell.
    /// </summary>
    private bool IsAccessible(AMapObjectPreset? tile) =>
        tile is TerrainTilePreset terrain && (terrain.TerrainTags & ClosedTerrain) == 0;
}
