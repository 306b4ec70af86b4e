using Larkmere.Tests.Map;
using Questboard.Events;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>Berries, deer and a forest lie on the same cell. Player 1 has a city nearby.</summary>
public class GatheringTests : CityFixture
{
    private readonly TestCity _city;
    private readonly TestCell _cell;
    private readonly IMapObject _berries, _deer, _forest;
    private readonly List<AddPopulationToCityEvent> _growth;
    private readonly List<AddCurrencyToPlayerEvent> _coins;

    public GatheringTests()
    {
        _city = NewCity(4, 1, Player);
        _cell = CellAt(World, 4, 3);
        _cell.RemoveEntitiesFromGameWorld();
        (_deer, _berries) = (Put("AnimalDeer"), Put("ObjectBerries"));
        _forest = World.CreateNewBuildableMapObject(Assets.Load<ForestPreset>("ObjectForest")!, _cell, World, null, Direction.N, null);
        (_growth, _coins) = (Watch<AddPopulationToCityEvent>(), Watch<AddCurrencyToPlayerEvent>());
    }

    [Theory]
    [InlineData("TechGatherBerries", 1)]
    [InlineData("TechHuntDeer", 1)]
    public void A_city_grows_by_what_its_land_gives(string name, int growth)
    {
        var technology = Technology(name);
        Assert.False(CanUse(technology));
        World.AddLand(_city, _cell);
        Assert.True(CanUse(technology));
        Assert.False(technology.IsValidFor(World, _cell, 2));

        Use(technology);

        Assert.Equal((_city, growth), (Assert.Single(_growth).TargetCity, _growth[0].Amount));
        Assert.False(CanUse(technology));
        Assert.Empty(_coins);
    }

    [Fact]
    public void Hunters_of_a_city_are_talked_about()
    {
        List<EventQuestboardAnimalKilled> killed = [];
        VevIvaz.EventAggregator.Register<EventQuestboardAnimalKilled>(killed.Add);
        Use(Technology("TechHuntDeer"));
        Assert.Empty(killed);

        Put("AnimalDeer");
        World.AddLand(_city, _cell);
        Use(Technology("TechHuntDeer"));
        Assert.Single(killed);
    }

    [Theory]
    [InlineData("TechPickBerries", 6)]
    [InlineData("TechStalkDeer", 8)]
    public void A_unit_earns_what_it_finds_where_it_stands(string name, int coins)
    {
        var technology = Technology(name);
        Assert.False(CanUse(technology));
        var unit = Forager(actions: 2);
        Assert.True(CanUse(technology));

        Use(technology);

        Assert.Equal((1, coins), (Assert.Single(_coins).ToPlayerNumber, _coins[0].CurrencyAmountsInt.Single().Value));
        Assert.Equal((1, 1), (unit.ActionPoints, unit.BaseData.MovementActionPoints));
        Put(name == "TechPickBerries" ? "ObjectBerries" : "AnimalDeer");
        Use(technology);
        Assert.Equal((0, 0, Fixed64.Zero), (unit.ActionPoints, unit.BaseData.MovementActionPoints, unit.MovementPoints));
    }

    [Fact]
    public void Only_a_unit_that_lives_off_the_land_and_can_still_act_gathers_and_never_on_the_land_of_others()
    {
        var (pick, stalk) = (Technology("TechPickBerries"), Technology("TechStalkDeer"));
        var unit = Forager(actions: 1);
        Assert.False(pick.IsValidFor(World, _cell, 2));

        unit.BaseData.MovementActionPoints = 0;
        Assert.Equal((true, false), (CanUse(pick), CanUse(stalk)));
        unit.TestData.CanGatherResourcesOutsideOfCity = false;
        Assert.False(CanUse(pick));
        unit.TestData.CanGatherResourcesOutsideOfCity = true;
        unit.BaseData.MovementPoints = Fixed64.Zero;
        Assert.False(CanUse(pick));
        unit.BaseData.MovementPoints = Fixed64.One;
        unit.BaseData.ActionPoints = 0;
        Assert.False(CanUse(pick));
        unit.BaseData.ActionPoints = 1;

        Assert.True(CanUse(pick));
        World.AddLand(NewCity(0, 4, World.Players[2]), _cell);
        Assert.False(CanUse(pick));
    }

    [Fact]
    public void What_is_cleared_away_is_the_first_thing_that_fits_and_nothing_may_forbid_it()
    {
        var technology = DataAsset.Make<RemoveMapObjectsTechnologyPreset>("Clear");
        technology.RemovableObjects = [_forest.PersistentData.MapObjectPreset!, _berries.PersistentData.MapObjectPreset!];
        Assert.Same(_berries, technology.GetMapObjectToRemove(_cell));

        technology.ForbiddingObjects = [_deer.PersistentData.MapObjectPreset!];
        Assert.False(CanUse(technology));
        Use(Technology("TechHuntDeer"));
        Assert.True(CanUse(technology));

        Use(technology);
        Use(technology);
        Assert.False(CanUse(technology));
        Use(technology);
    }

    private static ARemoveMapObjectTechnologyPreset Technology(string name) => Assets.Load<ARemoveMapObjectTechnologyPreset>(name)!;
    private bool CanUse(ARemoveMapObjectTechnologyPreset technology) => technology.IsValidFor(World, _cell, 1);

    private void Use(ARemoveMapObjectTechnologyPreset technology)
    {
        technology.ApplyTechnology(World, _cell);
        Host.Step(2);
    }

    private MapObject Put(string name)
    {
        var thing = new MapObject();
        thing.Initialize(_cell, new MapObjectPersistentData { Preset = Assets.Load<MapObjectPreset>(name) }, null);
        return World.Place(thing, _cell);
    }

    private TestUnit Forager(int actions)
    {
        var unit = (TestUnit)World.CreateNewUnit(Match.UnitPreset, _cell, Player, Direction.N);
        (unit.BaseData.ActionPoints, unit.BaseData.MovementActionPoints, unit.BaseData.MovementPoints) = (actions, 1, Fixed64.One);
        unit.TestData.CanGatherResourcesOutsideOfCity = true;
        return unit;
    }
}
