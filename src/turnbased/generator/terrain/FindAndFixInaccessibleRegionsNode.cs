using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Fills pockets that nobody could reach, so that all open cells hang together by land and water.</summary>
public sealed class FindAndFixInaccessibleRegionsNode : StageNode<TerrainMapData>
{
    private const int Unknown = 0;
    private const int Closed = -1;

    [Input] public TerrainMapData? TerrainMap;
    /// <summary>Fills the pockets.</summary>
    [Authored] public AMapObjectPreset? TerrainReplacement;
    /// <summary>Terrain that closes pockets in.</summary>
    [Authored] public TerrainTag ClosedTerrain = TerrainTag.Impassable;

    [Output] public TerrainMapData? ResultTerrainMap => Result;

    protected override TerrainMapData? Generate() =>
        TryRead(nameof(TerrainMap), out TerrainMapData? terrain) ? UpdateTerrainData(terrain)
        : AwaitsInput() ? null
        : Result;

    protected override TextureColorData OnRequestTextureColorData(TerrainMapData result) => TextureColorData.OfPresets(result.TerrainMap);

    public TerrainMapData UpdateTerrainData(TerrainMapData terrainMap)
    {
        var map = terrainMap.TerrainMap.GetCopy();
        var labels = FindRegions(map, out var largest);
        for (var i = 0; i < labels.Values.Length; i++)
            if (labels.Values[i] != Closed && labels.Values[i] != largest)
                map.Values[i] = TerrainReplacement;
        return new TerrainMapData(terrainMap.HeightMap, map);
    }

    private bool IsAccessible(AMapObjectPreset? tile) =>
        tile is TerrainTilePreset terrain && (terrain.TerrainTags & ClosedTerrain) == 0;

    /// <summary>Numbers the regions from 1 up in the order of their first cells; of equally large ones the first counts as largest.</summary>
    private HexValueMap<int> FindRegions(HexValueMap<AMapObjectPreset?> map, out int largest)
    {
        var labels = new HexValueMap<int>(map.Size, map.HexGridType);
        for (var i = 0; i < labels.Values.Length; i++)
            labels.Values[i] = IsAccessible(map.Values[i]) ? Unknown : Closed;

        var (regions, largestSize) = (0, 0);
        largest = Closed;
        var cells = new List<Position2D>();
        for (var i = 0; i < labels.Values.Length; i++)
        {
            if (labels.Values[i] != Unknown)
                continue;
            Flood(labels, labels.IndexToPosition(i), ++regions, cells);
            if (cells.Count > largestSize)
                (largest, largestSize) = (regions, cells.Count);
        }
        return labels;
    }

    /// <summary>Labels all that hangs together with a cell.</summary>
    private static void Flood(HexValueMap<int> labels, Position2D start, int label, List<Position2D> cells)
    {
        cells.Clear();
        Take(start);
        for (var i = 0; i < cells.Count; i++)
            foreach (var direction in CubeCoordinates.BaseDirectionVectors)
            {
                var neighbour = (cells[i].ToCubeCoord(labels.HexGridType) + direction).ToOffsetCoord(labels.HexGridType);
                if (labels.TryGetValueAt(neighbour.x, neighbour.y, out var known) && known == Unknown)
                    Take(neighbour);
            }

        void Take(Position2D cell)
        {
            labels.SetValueAt(cell, label);
            cells.Add(cell);
        }
    }
}
