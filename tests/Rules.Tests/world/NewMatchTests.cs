/*
 * Turns a map made by hand into the records of a match and checks owners, land, boats and the type
 * of each record. The constructor prepares 9 by 7 cells of plain meadow with nature and two
 * peoples. A test adds its cities, units or things and only then calls Make, which lets the
 * factory write the records into a new match. Some tests go on to load a world from it, to see
 * that the records become the right living entities.
 */
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Xunit;

namespace Larkmere.Tests.World;

/// <summary>A map made by hand becomes the records of a match.</summary>
public class NewMatchTests : WorldFixture
{
    private static readonly Size _size = new(9, 7);
    private readonly MapGenerationResult _map;

    public NewMatchTests() => _map = new()
    {
        MapVersion = new Version(1, 0, 0, 0),
        TerrainObjectMap = Filled<AMapObjectPreset?>("TerrainPlain"),
        BiomeObjectMap = Filled<BiomeTilePreset?>("BiomeMeadow"),
        PlayersColorScheme = Assets.Load<PlayersColorScheme>("ColoursMain"),
        Players = [Player(0, "PeopleNature"), Player(1, "PeopleVale"), Player(2, "PeopleFen")],
    };

    /// <summary>
    /// The same loaded preset is repeated for the whole map. The cast goes through object because
    /// C# allows no direct one from the preset to T, and it throws if the asset is of another kind.
    /// </summary>
    private static HexValueMap<T> Filled<T>(string asset) where T : class? =>
        new(_size, HexGridType.even_q, [.. Enumerable.Repeat((T)(object)Assets.Load<AMapObjectPreset>(asset)!, _size.Length)]);

    private static MapGeneratedPlayer Player(int number, string people) =>
        new(number, number, Assets.Load<PlayerBrain>("BrainBasic")!, Assets.Load<PlayerPreset>(people)!);

    private static MapGeneratedCity City(string name, int x, int y, int player) => new(Assets.Load<CityPreset>(name)!, new Position2D(x, y), player, 0, [], default);

    /// <summary>
    /// The object map is added with the first thing, so tests that put nothing down leave the list
    /// empty.
    /// </summary>
    private void Put(string thing, int x, int y)
    {
        if (_map.ObjectMaps.Count == 0)
            _map.ObjectMaps.Add(new NamedObjectMap(_size, HexGridType.even_q));
        _map.ObjectMaps[0].SetValueAt(x, y, [Assets.Load<AMapObjectPreset>(thing)!]);
    }

    /// <summary>
    /// Reads _map as it stands, so changes made later do not reach the match. The caller owns the
    /// result and has to dispose it.
    /// </summary>
    private SinglePlayerMapData Make()
    {
        var settings = Assets.Load<MapSettingsPreset>("MapSettingsMain")!;
        var match = new SinglePlayerMapData("match", settings.Settings.MapObjectDictionary!.FillPresetsToDictionary());
        new SinglePlayerMapDataFactory([.. _map.Players.Select(player => new PlayerDefinition { mapGenPlayer = player })])
            .CreateMapPersistentData(settings, _map, match.Data, match.Data, match.RevealedAreaDS!.Data);
        return match;
    }

    /// <summary>
    /// Finds a record by its type among those of the cell. Where there is none the result is null
    /// in spite of the signature.
    /// </summary>
    private static T RecordAt<T>(SinglePlayerMapData match, int x, int y) where T : class => match.Data.GetTileData(x, y, _size)!.GetMapEntityOfType<T>()!;

    [Fact]
    public void Units_belong_to_the_first_city_of_their_player_or_to_the_player()
    {
        _map.Cities = [City("CityVale", 2, 2, 1), City("CityVale", 6, 2, 1)];
        // The Swordsman stands on the second city of player 1, yet must belong to the first one.
        // Player 2 has no city, so the Axeman belongs to the player directly.
        _map.Units = [new(GeneratedMatch.Unit("Swordsman"), new(6, 2), 1, 0), new(GeneratedMatch.Unit("Axeman"), new(4, 5), 2, 0)];
        using var match = Make();
        var capital = RecordAt<CityPersistentData>(match, 2, 2);
        Assert.Equal(capital.EntityID, ((HexPlayerPersistentData)match.Data.Players[1]).CapitalCityEID);
        Assert.Contains(RecordAt<HexUnitPersistentData>(match, 6, 2).EntityID, capital.OwnedEntities!);
        Assert.Equal([RecordAt<HexUnitPersistentData>(match, 4, 5).EntityID], match.Data.Players[2].OwnedEntities!);
    }

    [Fact]
    public void Cities_that_meet_share_no_land()
    {
        _map.Cities = [City("CityVale", 3, 3, 1), City("CityFen", 5, 3, 2)];
        using var match = Make();
        // A cell without any land record gives null and counts as 0.
        Assert.All(match.Data.CellDataList, cell => Assert.InRange(cell.GetMapEntitiesOfType<OwnedLandPersistentData>()?.Count ?? 0, 0, 1));
        // The cities are two columns apart, so their surroundings overlap. The first in the list
        // keeps its full seven cells, and the second has to do with fewer.
        Assert.Equal(7, RecordAt<CityPersistentData>(match, 3, 3).OwnedEntities!.Count);
        Assert.InRange(RecordAt<CityPersistentData>(match, 5, 3).OwnedEntities!.Count, 4, 6);
    }

    [Fact]
    public void A_unit_that_begins_at_sea_sits_in_a_boat_as_tough_as_itself()
    {
        _map.Cities = [City("CityVale", 2, 2, 1)];
        _map.Units = [new(GeneratedMatch.Unit("ShipRaft"), GeneratedMatch.Unit("Bowman"), new(7, 5), 1, 0)];
        using var match = Make();
        var ship = RecordAt<ShipUnitPersistentData>(match, 7, 5);
        // The crew is not on the cell but inside the ship, as its first entity.
        var crew = (HexUnitPersistentData)ship.MapEntityDataContainer[0];
        Assert.Equal(crew.LeveledStats.MaxHitPoints, ship.LeveledStats.MaxHitPoints);
        // Both begin with full hit points, measured by the maximum of the crew.
        Assert.Equal((crew.HitPoints, ship.HitPoints), (crew.LeveledStats.MaxHitPoints, crew.LeveledStats.MaxHitPoints));

        var world = GeneratedMatch.Load(match);
        var unit = world.GetEntity<BaseHexUnit>(crew.EntityID)!;
        // In the loaded world the unit stands in the ship's container, the same object and not
        // merely an equal one.
        Assert.Same(world.GetEntity<ShipHexUnit>(ship.EntityID)!.TransportContainer, unit.ContainerLocation);
        Assert.Equal(1, unit.GetOwnerPlayer()!.PlayerNumber);
    }

    /// <summary>
    /// Each row names a thing, the type of its record and the type of the living entity. The types
    /// must match exactly, so a derived class would fail. ObjectEmpty leaves neither.
    /// </summary>
    [Theory]
    [InlineData("UnitWolf", typeof(HexUnitPersistentData), typeof(HexLandUnit))]
    [InlineData("ObjectBerries", typeof(MapObjectPersistentData), typeof(MapObject))]
    [InlineData("HiddenOre", typeof(HiddenResourcePersistentData), typeof(HiddenMapResource))]
    [InlineData("ObjectForest", typeof(ForestPersistentData), typeof(Forest))]
    [InlineData("ObjectFord", typeof(MovementModifierMOData), typeof(MovementModifierMO))]
    [InlineData("PlaceShrine", typeof(InteractableWRewardMOPersistantData), typeof(InteractableWRewardMO))]
    [InlineData("PlaceTrader", typeof(InteractableWOffersMOPersistantData), typeof(InteractableWOffersMO))]
    [InlineData("BuildingMine", typeof(BuildableCityDevelopmentPersistenData), typeof(BuildableCityDevelopmentMO))]
    [InlineData("BuildingPort", typeof(PortPersistentData), typeof(Port))]
    [InlineData("BuildingFarm", typeof(GenericAggregatedMOPersistentData), typeof(GenericAggregatedMO))]
    [InlineData("BuildingWindmill", typeof(GenericAggregationBMOPersistentData), typeof(GenericAggregationBMO))]
    [InlineData("ObjectEmpty", null, null)]
    public void Everything_on_the_map_is_saved_and_lives(string thing, Type? record, Type? entity)
    {
        Put(thing, 4, 3);
        using (var match = Make())
        {
            Assert.Equal(record, match.Data.GetTileData(4, 3, _size)!.GetMapEntityOfType<IMapEntityData>()?.GetType());
            match.Save();
        }
        using var again = new SinglePlayerMapData("match");
        var world = GeneratedMatch.Load(again);
        Assert.True(world.TryGetCell(new Position2D(4, 3), out HexCell? cell));
        Assert.Equal(entity, cell.GetMapEntityOnCell<IMapEntity>()?.GetType());
        // The whole map is opened first, so that fog cannot be the reason why something is
        // invisible.
        world.SetObserver(-1);
        Host.Step();
        // The ford and the hidden ore exist but are not seen. A cell without a visual entity
        // counts as not visible, which covers the empty one too.
        Assert.Equal(entity != null && entity != typeof(MovementModifierMO) && entity != typeof(HiddenMapResource),
            cell.GetMapEntityOnCell<IVisualMapEntity>()?.IsGraphicVisible() ?? false);
    }
}
