using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A finished map on its way to a match. The generator fills in the land, whoever asked for it the players and the rules.</summary>
public sealed class MapGenerationResult
{
    public Version MapVersion;
    public HexValueMap<AMapObjectPreset?>? TerrainObjectMap;
    public HexValueMap<BiomeTilePreset?>? BiomeObjectMap;
    public List<NamedObjectMap> ObjectMaps = [];
    public List<MapGeneratedCity> Cities = [];
    public List<MapGeneratedUnit> Units = [];
    public TeamRelationsManager? TeamRelationsManager;

    public GameMode? GameMode;
    public List<MapGeneratedPlayer> Players = [];
    public PlayersColorScheme? PlayersColorScheme;
    public PlayerNamesPool? PlayerNamesPool;

    /// <summary>Takes away who lives there and what can be found; woods stay.</summary>
    public void LeaveOnlyLand()
    {
        Cities.Clear();
        Units.Clear();
        foreach (var objects in ObjectMaps)
            foreach (var cell in objects.Values)
                cell?.RemoveAll(thing => thing is not ForestPreset);
    }
}
