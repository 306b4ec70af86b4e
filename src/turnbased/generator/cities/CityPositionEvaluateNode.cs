using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Values every cell as a place for the cities of each player. Who starts a match sets the players' cities here.</summary>
public sealed class CityPositionEvaluateNode : ThreadedJobTriggerNode<CityValueMap[]>
{
    [Input] public TerrainMapData? SourceTerrainMap;
    [Input] public ObjectMap? SourceMapObjectsData;

    [Authored] public PlayerCityDefinition[] PlayerCityDefinitions = [];
    /// <summary>Gives the best cell of each player the value 1.</summary>
    [Authored] public bool Normalize = true;

    [Output] public CityValueMap[]? CityValueMaps => Result;

    protected override NodeThreadJob<CityValueMap[]>? GetNewNodeThreadJob() =>
        TryRead(nameof(SourceTerrainMap), out TerrainMapData? terrain) && TryRead(nameof(SourceMapObjectsData), out ObjectMap? objects)
            ? new CityPositionEvaluateTreadJob(terrain.TerrainMap, objects, PlayerCityDefinitions, Normalize)
            : null;

    protected override TextureColorData? OnRequestTextureColorData(CityValueMap[] result) =>
        result.Length == 0 ? null : TextureColorData.OfHeights(result[0].ValueMap);
}
