/*
 * Builds a small match by hand in place of the map generator. City, Unit, Thing and Terrain write
 * into one MapGenerationResult and return the same object, so calls can be chained. Make comes
 * last: it adds the game mode and has the factory turn the result into the data of a match.
 */
using Larkmere.Tests.Flow;
using Larkmere.Tests.World;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Larkmere.Tests.Rules;

/// <summary>A meadow on which a test puts what it needs, and which then becomes a match: nature, the human before the screen and a rival, who just wait.</summary>
public sealed class PlainMap
{
    /// <summary>
    /// Shared by the terrain, biome and object maps, which have to agree in size. It is static
    /// because the initialiser of _map can't use instance members.
    /// </summary>
    private static readonly Size _size = new(13, 9);

    private readonly MapGenerationResult _map = new()
    {
        MapVersion = new Version(1, 0, 0, 0),
        TerrainObjectMap = Filled<AMapObjectPreset?>("TerrainPlain"),
        BiomeObjectMap = Filled<BiomeTilePreset?>("BiomeMeadow"),
        PlayersColorScheme = Assets.Load<PlayersColorScheme>("ColoursMain"),
        PlayerNamesPool = Assets.Load<PlayerNamesPool>("NamesMain"),
        TeamRelationsManager = new TeamRelationsManager { DefaultRelation = EntityRelation.Enemy },
        Players = [Player(0, "PeopleNature"), Player(1, "PeopleVale"), Player(2, "PeopleFen")],
        ObjectMaps = [new NamedObjectMap(_size, HexGridType.even_q)],
    };

    /// <summary>
    /// Player 0 gets a village, player 1 a city of the Vale, and any other number one of the Fen.
    /// Cities are appended, so a second call for the same place adds a second entry.
    /// </summary>
    public PlainMap City(int x, int y, int player)
    {
        _map.Cities.Add(new MapGeneratedCity(Assets.Load<CityPreset>(player switch { 0 => "CityVillage", 1 => "CityVale", _ => "CityFen" })!, new Position2D(x, y), player, 0, [], default));
        return this;
    }

    public PlainMap Unit(string kind, int x, int y, int player)
    {
        _map.Units.Add(new(GeneratedMatch.Unit(kind), new(x, y), player, 0));
        return this;
    }

    /// <summary>
    /// Sets the value of the cell to a new list that holds this thing alone, instead of adding to
    /// what the cell had.
    /// </summary>
    public PlainMap Thing(string thing, int x, int y)
    {
        _map.ObjectMaps[0].SetValueAt(x, y, [Assets.Load<AMapObjectPreset>(thing)!]);
        return this;
    }

    public PlainMap Terrain(string terrain, int x, int y)
    {
        _map.TerrainObjectMap!.SetValueAt(x, y, Assets.Load<AMapObjectPreset>(terrain));
        return this;
    }

    /// <summary>
    /// The coins go to all three players as a starting bonus, nature and the rival included.
    /// </summary>
    public SinglePlayerMapData Make(string saveName, int coins)
    {
        var settings = Assets.Load<MapSettingsPreset>("MapSettingsMain")!;
        _map.GameMode = Assets.Load<GameMode>("ModeClassic");
        // Created before the factory runs, because the factory writes into the data objects of
        // this match.
        var match = new SinglePlayerMapData(saveName, settings.Settings.MapObjectDictionary!.FillPresetsToDictionary());
        new SinglePlayerMapDataFactory([.. _map.Players.Select(player => new PlayerDefinition { mapGenPlayer = player, startingCoinsBonus = coins })])
            .CreateMapPersistentData(settings, _map, match.Data, match.Data, match.RevealedAreaDS!.Data);
        return match;
    }

    /// <summary>
    /// Puts the same loaded asset into every cell. The detour through object lets the compiler
    /// accept a cast to T; an asset that is no T fails when the map is created.
    /// </summary>
    private static HexValueMap<T> Filled<T>(string asset) where T : class? =>
        new(_size, HexGridType.even_q, [.. Enumerable.Repeat((T)(object)Assets.Load<AMapObjectPreset>(asset)!, _size.Length)]);

    /// <summary>
    /// Gives each player a brain made on the spot, with its asset name, such as Brain2, as its save
    /// ID. Only number 1 is local, which makes that player the human.
    /// </summary>
    private static MapGeneratedPlayer Player(int number, string people)
    {
        var brain = DataAsset.Make<TestBrain>("Brain" + number);
        brain.SaveID = brain.AssetName;
        brain.IsLocal = number == 1;
        return new(number, number, brain, Assets.Load<PlayerPreset>(people)!);
    }
}
