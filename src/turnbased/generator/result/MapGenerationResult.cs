using Tavu.TurnBasedGame.Flow;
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
}
