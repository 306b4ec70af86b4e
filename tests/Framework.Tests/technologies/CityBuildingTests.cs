/*
 * Places buildings on a small piece of prepared land and checks city growth and saving. The
 * constructor clears the cells, gives land to two cities and then starts watching for growth. Both
 * overloads of Build end in the world's own creation method, with the owner taken from the land,
 * so the cell decides whose building it becomes.
 */
using Larkmere.Tests.Map;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>Player 1 has a city with land on a cell and all around it; its southern neighbour belongs to player 2.</summary>
public sealed class CityBuildingTests : CityFixture
{
    private readonly TestCity _city;
    private readonly TestCell _cell, _north, _south;
    private readonly GenericAggregationBMOPreset _windmill;
    private readonly List<AddPopulationToCityEvent> _growth;

    public CityBuildingTests()
    {
        _cell = CellAt(World, 4, 3);
        (_north, _south) = ((TestCell)_cell.Neighbors!.N!, (TestCell)_cell.Neighbors.S!);
        // Clears the middle cell together with its neighbours, so that nothing already on the map
        // is counted or in the way.
        foreach (var cell in _cell.Neighbors.OfType<TestCell>().Append(_cell))
            cell.RemoveEntitiesFromGameWorld();
        _city = NewCity(0, 0, Player);
        World.AddLand(_city, _cell);
        World.AddLand(_city, _north);
        World.AddLand(NewCity(0, 4, World.Players[2]), _south);
        _windmill = Assets.Load<GenericAggregationBMOPreset>("BuildingWindmill")!;
        // Watched only from here on, so growth during the preparation is not recorded.
        _growth = Watch<AddPopulationToCityEvent>();
    }

    [Theory]
    [InlineData(true, "1 1 1 2")]
    [InlineData(false, "1 1 2")]
    public void A_windmill_feeds_its_city_by_each_farm_beside_it_that_is_not_an_enemy_s(bool countsWhatWasThere, string expected)
    {
        // A copy of the windmill's rules, so that switching AggregateOnBuild does not touch the
        // loaded asset.
        var mill = DataAsset.Make<GenericAggregationBMOPreset>("Mill");
        (mill.CityDevelopment, mill.AggregatedObjects, mill.AggregateOnBuild) = (_windmill.CityDevelopment, _windmill.AggregatedObjects, countsWhatWasThere);
        Build("BuildingFarm", _south);
        Build("BuildingFarm", _north);
        // Both farms stand before the mill, and their own growth is dropped here. The two expected
        // strings differ by a single 1: the northern farm, which counts on building only if
        // AggregateOnBuild is set. The enemy's southern farm adds nothing.
        _growth.Clear();
        // The total is 3 in both cases, so this question does not depend on AggregateOnBuild.
        Assert.Equal(3, mill.GetTotalCityDevelopment(World, _cell)!.Value);

        Build(mill, _cell);
        Build("BuildingFarm", _north);

        Assert.Equal(expected, string.Join(' ', _growth.Select(growth => growth.Amount)));
        Assert.All(_growth, growth => Assert.Same(_city, growth.TargetCity));
    }

    [Fact]
    public void Every_building_of_a_city_is_saved_and_stands_again_after_loading()
    {
        string[] names = ["BuildingCamp", "BuildingWindmill", "BuildingMine", "BuildingPort"];
        // The ids are kept because they are the only link to the buildings after loading.
        var ids = names.Select(name => ((IUniqueEntity)Build(name, _cell)).EntityID).ToList();
        World.SaveWorld();
        // The old world goes before the new one is loaded, so what is found below can only come
        // from the save.
        EngineObject.DestroyNow(World.SceneObject);

        var match = Match.Open("match");
        match.Load();
        var world = Load(match);

        Assert.Equal(names, ids.Select(id => world.GetEntity<AUniqueBuildableMapObject>(id)!.BuildablePreset.AssetName));
        Assert.All(ids, id => Assert.Equal(1, world.GetEntity<IOwnedEntity>(id).GetOwnerPlayer()!.PlayerNumber));
        Assert.True(CellAt(world, 4, 3).ContainsMapEntity<IWaterwayBuilding>());
    }

    private IBuildableMapObject Build(string name, TestCell cell) => Build(Assets.Load<ABuildablePreset>(name)!, cell);

    /// <summary>
    /// The cell needs owned land; without it there is no owner to read and the call throws.
    /// </summary>
    private IBuildableMapObject Build(ABuildablePreset preset, TestCell cell) =>
        World.CreateNewBuildableMapObject(preset, cell, World, cell.GetMapEntityOnCell<OwnedLand>()!.Owner, Direction.N, null);
}
