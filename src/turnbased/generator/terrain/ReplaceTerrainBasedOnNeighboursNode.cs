/*
 * Copies the incoming terrain and exchanges one terrain for another where a listed terrain lies
 * beside it. The work is one pass in index order over the copy, and each test reads that same
 * copy, so earlier exchanges count for later cells. Generate gives null when no terrain map can be
 * read.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Exchanges a terrain wherever it lies beside certain others, such as deep water at a coast.</summary>
public sealed class ReplaceTerrainBasedOnNeighboursNode : StageNode<TerrainMapData>
{
    [Input] public TerrainMapData? TerrainMap;

    [Authored] public AMapObjectPreset? TerrainToReplace;
    [Authored] public AMapObjectPreset? TerrainReplacement;
    /// <summary>With the replacement among them, one exchanged cell brings the next with it, row by row.</summary>
    [Authored] public AMapObjectPreset[] NeighbourTerrainReplacementCondition = [];

    [Output] public TerrainMapData? ResultTerrainMap => Result;

    protected override TerrainMapData? Generate() =>
        TryRead(nameof(TerrainMap), out TerrainMapData? terrain) ? UpdateTerrainData(terrain) : null;

    protected override TextureColorData OnRequestTextureColorData(TerrainMapData result) => TextureColorData.OfPresets(result.TerrainMap);

    public TerrainMapData UpdateTerrainData(TerrainMapData terrainMap)
    {
        // The exchanges go into a copy, so the map that came in keeps its terrain.
        var map = terrainMap.TerrainMap.GetCopy();
        var neighbours = new MapEntry<AMapObjectPreset?>[6];
        // Cells already passed are not tested again. With the replacement among the conditions,
        // exchanging cell 4 can bring cell 5 with it, but not cell 3.
        for (var i = 0; i < map.Values.Length; i++)
            if (map.Values[i] == TerrainToReplace && HasConditionBeside(map.IndexToPosition(i)))
                map.Values[i] = TerrainReplacement;
        return new TerrainMapData(terrainMap.HeightMap, map);

        bool HasConditionBeside(Position2D cell)
        {
            foreach (var neighbour in map.GetNearValueEntries(cell, neighbours))
                if (neighbour.IsValid && Array.IndexOf(NeighbourTerrainReplacementCondition, neighbour.Value) >= 0)
                    return true;
            return false;
        }
    }
}
