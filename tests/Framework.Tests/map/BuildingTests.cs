/*
 * Checks buildings from the moment they rise until they are torn down or loaded from a saved
 * match. The constructor lays out a city with two cells of land and a wild cell beside them, and
 * presets for a port and a mill. Build places a building through the world, and the tests then
 * read the owner, the growth events in _growth, or the finds that a mill has noted. xUnit makes a
 * new instance for each test, so a test may change the presets freely.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class BuildingTests : CityFixture
{
    private readonly TestCity _city;
    private readonly TestCell _land, _otherLand, _wild;
    private readonly TestPortPreset _port = DataAsset.Make<TestPortPreset>("PortTest");
    private readonly TestMillPreset _mill = DataAsset.Make<TestMillPreset>("MillTest");
    private readonly List<AddPopulationToCityEvent> _growth;

    public BuildingTests()
    {
        _city = NewCity(4, 1, Player);
        _land = CellAt(World, 4, 3);
        (_otherLand, _wild) = ((TestCell)_land.Neighbors!.N!, (TestCell)_land.Neighbors.S!);
        World.AddLand(_city, _land);
        World.AddLand(_city, _otherLand);
        _port.CityDevelopment = _mill.CityDevelopment = Growth(2);
        // The port is listed twice on purpose: each port that counts leaves two finds, 3 and 4.
        // The entry for the mill itself must not show up, as no other mill stands near.
        _mill.AggregatedObjects = [Entry(_port, 3), Entry(_port, 4), Entry(_mill, 9)];
        _growth = Watch<AddPopulationToCityEvent>();
    }

    [Fact]
    public void A_building_belongs_to_the_city_of_its_land_and_lets_it_grow_once()
    {
        var port = Build(_port, _land);
        var outside = Build(_port, _wild);

        Assert.Same(_city, port.Owner);
        Assert.True(_city.PersistentData.IsRegisteredAsOwnedObject(port));
        Assert.Null(outside.Owner);
        // Both ports would bring 2, but the one on wild land has no city to grow.
        Assert.Equal([new(_city, 2, port, null)], _growth);
        Assert.True(_land.GetBuildableMOWithPreset(_port));
        Assert.False(_land.GetBuildableMOWithPreset(_mill));
        Assert.False(port.CanBeMovedToContainerLocation(_wild));
    }

    [Fact]
    public void A_building_that_brings_nothing_still_rises_before_the_player_s_eyes()
    {
        _port.CityDevelopment = Growth(0);

        Build(_port, _land);

        Assert.Empty(_growth);
        // The event on the map is played even though no growth is sent.
        Assert.True(Sequencer.IsMapEventPlaying);
    }

    [Fact]
    public void A_mill_counts_what_stands_around_it_but_not_on_the_land_of_others()
    {
        var enemyLand = (TestCell)_land.Neighbors!.NE!;
        World.AddLand(NewCity(0, 4, World.Players[2]), enemyLand);
        Build(_port, _otherLand);
        Build(_port, enemyLand);

        var mill = (TestMill)Build(_mill, _land);
        // One pair of finds stands for the port on the city's own land. The port on the enemy's
        // cell would have added another.
        Assert.Equal(["found 3", "found 4"], mill.Finds);

        var late = Build(_port, _wild);
        Build(_port, enemyLand);
        late.RemoveFromGameWorld();
        // The first two finds were noted when the mill was built, so they are skipped. Land
        // without an owner does count, which is how the port on the wild cell is noticed.
        Assert.Equal(["built 3", "built 4", "built 3", "built 4"], mill.Finds.Skip(2));

        mill.RemoveFromGameWorld();
        Host.Step();
        // With the mill gone, a new port beside its place must not reach it, so the count stays at
        // 2 + 4 = 6. The step before lets the removal take effect.
        Build(_port, _wild);
        Assert.Equal(6, mill.Finds.Count);
    }

    [Fact]
    public void A_building_that_is_torn_down_leaves_the_saved_match_but_not_its_cell()
    {
        var cell = _land;
        var (gone, kept) = (Build(_port, _land), Build(_port, _otherLand));
        // The IDs are read while both buildings still stand, since they are needed after the
        // objects are gone.
        var (goneID, keptID) = (gone.EntityID, kept.EntityID);

        gone.RemoveFromGameWorld();
        // Destroying takes away the object but not its record, whereas removing from the world
        // clears the record and the city's registration as well.
        kept.Destroy();
        Host.Step();

        Assert.True(cell.Exists());
        Assert.Null(cell.Data.GetMapEntityOfType<TestPortData>());
        Assert.NotNull(_otherLand.Data.GetMapEntityOfType<TestPortData>());
        Assert.False(_city.PersistentData.IsRegisteredAsOwnedObject(goneID));
        Assert.True(_city.PersistentData.IsRegisteredAsOwnedObject(keptID));
        // The living entities of the city hold neither port, even though one of them is still
        // registered by its ID.
        Assert.DoesNotContain(_city.OwnedEntities!, entity => entity is TestPort);
    }

    [Fact]
    public void A_city_with_all_that_it_owns_is_found_again_in_the_saved_match()
    {
        var road = DataAsset.Make<RoadPreset>("RoadTest");
        // These presets are made by the test and do not come from the content, so they are entered
        // in the match's list before the save.
        foreach (DataAsset preset in new DataAsset[] { _port, _mill, road })
            Match.Presets.AddEntry(preset);
        _city.SetSiegeTurn(0, notify: false);
        _city.SetAsCapital();
        Build(_port, _land);
        Build(_mill, _otherLand);
        World.CreateNewBuildableMapObject(road, _wild, World, null, Direction.SW, null);
        // Taken before saving, to be compared with what the second match reads back.
        var (map, owned) = (((TestMapData)World.MapData).MapText, _city.OwnedEntities!.Select(entity => (entity.GetType(), entity.EntityID)).ToList());
        World.SaveWorld();
        // Emptied so that the check after loading proves that buildings do not let their city grow
        // a second time.
        _growth.Clear();

        using var again = Match.Open("match");
        again.Load();
        var world = Load(again);

        Assert.Equal(map, again.MapText);
        var city = world.GetEntity<TestCity>(_city.EntityID)!;
        Assert.Equal(owned, city.OwnedEntities!.Select(entity => (entity.GetType(), entity.EntityID)));
        Assert.Equal((0, true), (city.SiegeTurn, city.IsCapital));
        Assert.Equal(Direction.SW, SameCell(world, _wild).GetMapEntityOnCell<Road>()!.Data.Direction);
        Assert.Empty(_growth);
        world.CreateNewBuildableMapObject(_port, SameCell(world, _land), world, null, Direction.N, null);
        // The loaded mill hears of a new port again. It has no finds from loading itself, or they
        // would come first in this list.
        Assert.Equal(["built 3", "built 4"], SameCell(world, _otherLand).GetMapEntityOnCell<TestMill>()!.Finds);
    }

    [Fact]
    public void A_record_of_another_kind_makes_nothing()
    {
        var record = _port.GetPersistentData(World, Direction.N);

        Assert.True(_port.CanInitializeFromData(record));
        Assert.False(_mill.CanInitializeFromData(record));
        // Loading a record that does not fit gives null and does not throw.
        Assert.Null(_mill.LoadMapObject(_land, record));
    }

    [Fact]
    public void Some_objects_look_different_on_every_terrain()
    {
        var (plain, hills) = (Assets.Load<TerrainTilePreset>("TerrainPlain"), Assets.Load<TerrainTilePreset>("TerrainHills"));
        var preset = DataAsset.Make<SinglePrefabTerrainMOPreset>("Well");
        preset.DefaultPrefab = new SceneObject("Plain well");
        // With no prefabs listed for terrains yet, hills get the default one too. Afterwards the
        // plain still falls back on it, as it has no entry.
        Assert.Same(preset.DefaultPrefab, preset.GetPrefab(hills));

        preset.TerrainPrefabs = [new() { TerrainPreset = hills, Prefab = new SceneObject("High well") }];

        var well = (SinglePrefabTerrainMO)World.CreateNewBuildableMapObject(preset, _wild, World, null, Direction.SE, null);
        Assert.Equal("High well", well.GetPrefab(hills)!.Name);
        Assert.Same(preset.DefaultPrefab, well.GetPrefab(plain));
        Assert.Equal(Direction.SE, well.Data.Direction);
    }

    /// <summary>
    /// The cast limits this to unique buildings that face north, so the tests with a road or
    /// another direction call the world directly.
    /// </summary>
    private AUniqueBuildableMapObject Build(ABuildablePreset preset, TestCell cell) =>
        (AUniqueBuildableMapObject)World.CreateNewBuildableMapObject(preset, cell, World, null, Direction.N, null);

    /// <summary>
    /// A loaded world has cells of its own, so a cell is found again by its coordinates and not by
    /// reference.
    /// </summary>
    private static TestCell SameCell(TestWorld world, TestCell cell) => CellAt(world, cell.OffsetCoord.x, cell.OffsetCoord.y);
    private static CurrencyAmountInt Growth(int value) => new((ABaseCurrencyDefinition?)null, value);
    private static AggregatedObjectEntry Entry(AMapObjectPreset preset, int growth) => new() { AggregatedObject = preset, CityDevelopment = Growth(growth) };
}
