/*
 * Tests a city through its life: growth, income, training of units, siege, conquest, selection of
 * its land and its end. The fixture's constructor registers the event and sequencer services and
 * builds the world first; then this class founds a city of player 1 on cell (2, 2) and counts its
 * data changes. The tests act on that city and read the results from its properties, from events
 * caught with Watch, and from the saved records. Technologies offered for training are made by
 * Offer.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Map;

public class CityTests : CityFixture
{
    private readonly TestCity _city;
    /// <summary>
    /// Counts the OnDataChanged events of the city, to tell calls that notify from those that
    /// don't.
    /// </summary>
    private int _changes;

    public CityTests()
    {
        _city = NewCity(2, 2, Player);
        _city.OnDataChanged += _ => _changes++;
    }

    /// <summary>
    /// The columns are level, people needed, unit cap and income. The needed people still grow
    /// after level 3, while cap and income stay at 4.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 2, 2)]
    [InlineData(1, 3, 3, 3)]
    [InlineData(3, 5, 4, 4)]
    [InlineData(7, 6, 4, 4)]
    public void A_larger_city_needs_more_people_and_gives_more(int level, int population, int unitCap, int income)
    {
        _city.SetLevel(level, notify: false);

        Assert.Equal(population, _city.GetTotalPopulationNeededToLevelUp());
        Assert.Equal((unitCap, income), (_city.GetUnitCap(), _city.GetIncomePerTurn()));
        _city.SetBonusUnitCap(2, notify: false);
        _city.SetBonusIncome(3, notify: false);
        _city.SetAsCapital();
        // The bonuses add 2 and 3, and being the capital adds another 1 and 10. At level 0 the
        // pair (2, 2) therefore becomes (5, 15).
        Assert.Equal((unitCap + 3, income + 13), (_city.GetUnitCap(), _city.GetIncomePerTurn()));
    }

    /// <summary>
    /// At level 0 a city needs 2 people. With 1 there and 3 added, progress runs on to 4 but the
    /// total stops at 2. A total that already stands at 4 is kept, not cut back.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 1, 0)]
    [InlineData(1, 1, 2, 2, 1)]
    [InlineData(1, 3, 4, 2, 1)]
    [InlineData(4, 1, 5, 4, 1)]
    public void A_city_that_has_gathered_enough_people_asks_for_its_next_level(int before, int added, int progress, int total, int levelUps)
    {
        var levelledUp = Watch<CityLevelledUpEvent>();
        _city.SetPopulationProgress(before, notify: false);
        _city.SetTotalPopulation(before, notify: false);

        _city.AddPopulation(added);

        Assert.Equal((0, progress, total), (_city.Level, _city.PopulationProgress, _city.TotalPopulation));
        // One call raises one data change, even when nobody is added, and at most one level-up
        // event however far the need is exceeded.
        Assert.Equal((levelUps, 1), (levelledUp.Count, _changes));
        // AddPopulation leaves the level at 0 and only announces the level-up; setting the level
        // is a separate step, which empties the progress and raises the need to 3.
        _city.SetLevel(1, notify: true);
        Assert.Equal((0, 3, 2), (_city.PopulationProgress, _city.GetPopulationNeededToLevelUp(), _changes));
    }

    [Fact]
    public void Cities_pay_their_player_from_the_second_turn_on()
    {
        var income = Watch<AddCurrencyToPlayerEvent>();
        var free = NewCity(4, 2, null);
        World.CurrentPlayerNumber = 1;

        World.TurnNumber = 1;
        World.OnTurnStarted();
        // The first turn pays nothing, although the city has an owner whose turn it is.
        Assert.Empty(income);

        World.TurnNumber = 2;
        World.OnTurnStarted();
        // Called directly, because a city without an owner belongs to nobody's turn. It must add
        // no second payment.
        free.OnStartMyTurn(World);
        var paid = Assert.Single(income);
        Assert.Equal((1, _city), (paid.ToPlayerNumber, paid.SourceEntity));
        Assert.Equal((Match.Settings.Settings.MainCurrency, 2), (paid.CurrencyAmountsInt.Single().CurrencyDefinition, paid.CurrencyAmountsInt[0].Value));
    }

    [Fact]
    public void A_city_trains_what_it_has_room_for_and_is_large_enough_for()
    {
        // The city is at level 0, so the unit that needs level 1 is refused, and so is the
        // technology without a preset.
        List<AvailableTechnology> offers = [Offer(0), Offer(1), new(new Technology(), null, null, true, true)];
        Assert.Equal([true, false, false], _city.GetSpawnableUnits(offers).Select(unit => unit.Spawnable));

        var guard = World.CreateNewUnit(Match.UnitPreset, CellAt(World, 2, 2), _city, Direction.N);
        // The guard stands on the city's own cell. That blocks training there, but not on a free
        // cell.
        Assert.False(_city.CanSpawnUnit());
        Assert.True(_city.CanSpawnUnitOnFreeCell());
        // An extra entry beside the three offers gives four results, of which just the first can
        // be trained.
        var units = _city.GetSpawnableUnits(offers, [new(offers[0], true)]);
        Assert.Equal([true, false, false, false], units.Select(unit => unit.Spawnable));

        guard.TransferToContainerLocation(CellAt(World, 3, 2));
        Assert.True(_city.CanSpawnUnit(offers[0]));
        // The passenger of a unit is not the city's own.
        World.CreateNewUnit(Match.UnitPreset, CellAt(World, 4, 2), guard, Direction.N);
        // The cap at level 0 is 2 and the guard uses one place, so one remains.
        Assert.Equal(1, _city.RemainingUnitCap());
        // This unit takes the last place. The cell of the city is free by now, so the refusal that
        // follows comes from the cap.
        World.CreateNewUnit(Match.UnitPreset, CellAt(World, 5, 2), _city, Direction.N);
        Assert.False(_city.CanSpawnUnit(offers[0]));
        // A technology whose preset doesn't build units is a mistake of the caller and throws,
        // unlike an offer that merely can't be afforded by level or room.
        Assert.Throws<InvalidCastException>(() => _city.CanSpawnSpecificUnit(new AvailableTechnology(new Technology { Preset = DataAsset.Make<OtherTechnology>("Other") }, null, null, true, true)));
    }

    [Fact]
    public void A_siege_is_announced_when_that_is_wanted()
    {
        // A silent call stores the turn but reaches neither the list of sieges nor the change
        // count.
        _city.SetSiegeTurn(5, notify: false);
        Assert.Equal((5, 0), (_city.SiegeTurn, _changes));

        _city.SetSiegeTurn(6, notify: true);
        // A turn of -1 means that there is no siege, and is announced as false.
        _city.SetSiegeTurn(-1, notify: true);

        Assert.Equal([true, false], _city.Sieges);
        Assert.Equal(2, _changes);
    }

    [Fact]
    public void Whoever_takes_a_city_makes_it_one_of_his_people()
    {
        var marshland = DataAsset.Make<CityPreset>("CityMarsh");
        var winner = World.Players[2];
        // The winner gets a people with a city preset of its own, so that the change of preset can
        // be seen.
        winner.Data.PlayerPreset = DataAsset.Make<PlayerPreset>("PeopleMarsh");
        winner.Data.PlayerPreset.CityPreset = marshland;
        _city.SetAsCapital();

        winner.RegisterOwnedEntity(_city, includingPersistentLayer: true, silently: false);

        Assert.Same(marshland, _city.CityPreset);
        // The rank of capital is lost with the conquest; it was set above so that there is
        // something to lose.
        Assert.False(_city.IsCapital);
        Assert.True(winner.Data.IsRegisteredAsOwnedObject(_city));
        Assert.Contains("state", ((TestCityGraphic)_city.Graphic!).Calls);
        winner.UnregisterOwnedEntity(_city, includingPersistentLayer: true, silently: false);
        // Losing its owner doesn't give the city its former look back: it keeps the preset of the
        // last conqueror.
        Assert.Same(marshland, _city.CityPreset);
        Assert.False(_city.HasPlayerOwner);
    }

    [Fact]
    public void The_land_of_a_city_is_selected_as_one()
    {
        List<bool> selections = [];
        _city.OnCityLandSelectionChanged += (_, selected) => selections.Add(selected);
        TestCell[] cells = [CellAt(World, 2, 2), CellAt(World, 2, 3)];
        // ToList runs the query at once; without it the land would not yet exist when the city is
        // selected.
        var land = cells.Select(cell => World.AddLand(_city, cell)).ToList();

        _city.OnCityLandSelected(unit: true);
        Assert.True(_city.IsCityLandSelected);
        _city.OnCityLandDeselected();

        Assert.Equal([true, false], selections);
        Assert.Equal(["selected True True", "selected False False"], ((TestCityGraphic)_city.Graphic!).Calls.Where(call => call.StartsWith("selected", StringComparison.Ordinal)));
        Assert.Equal(cells, _city.GetCityLandCells<TestCell>());
        Assert.Same(_city, land[0].CastOwnerToCity<TestCity>());
        // The city itself belongs to a player, so asking for its owner as a city fails without an
        // exception.
        Assert.False(_city.TryCastOwnerToCity(out TestCity? _));
    }

    [Fact]
    public void A_razed_city_leaves_the_saved_match_and_one_whose_scene_ends_stays_in_it()
    {
        // Two cities of one player end in different ways, so that what is left of their records
        // can be compared.
        var other = NewCity(4, 2, Player);
        var (cell, otherCell) = (CellAt(World, 2, 2), CellAt(World, 4, 2));
        var land = World.AddLand(_city, cell);
        World.AddLand(other, otherCell);
        var (id, record, otherRecord) = (_city.EntityID, _city.PersistentData, other.PersistentData);
        List<string> ends = [];
        _city.OnMapEntityRemoveFromMap += _ => ends.Add("removed");
        _city.OnMapEntityDestroy += _ => ends.Add("destroyed");

        _city.RemoveFromGameWorld();
        Host.Step();
        // Ends just the scene object, as when a scene is unloaded, without taking the city out of
        // the match.
        Component.DestroyNow(other.SceneObject);

        Assert.Equal(["removed", "destroyed"], ends);
        Assert.Null(land.Owner);
        Assert.False(cell.ContainsMapEntity<OwnedLand>());
        Assert.Equal(0, cell.Data.Count);
        Assert.Null(record.OwnedEntities);
        Assert.Null(World.GetEntity(id));
        // The live city is gone from its cell, yet its record, its land and its id in the player's
        // list remain.
        Assert.Equal([otherRecord], otherCell.Data.GetMapEntitiesOfType<CityPersistentData>()!);
        Assert.Single(otherRecord.OwnedEntities!);
        Assert.Equal([UnitOf(World, 1).EntityID, otherRecord.EntityID], Player.OwnedEntityIDs!);
        Assert.Null(otherCell.GetMapEntityOnCell<BaseCity>());
    }

    /// <summary>
    /// Makes a technology that unlocks a unit for which a city must have at least the given level.
    /// </summary>
    private static AvailableTechnology Offer(int cityLevel)
    {
        var technology = DataAsset.Make<TrainingTechnology>("Training");
        technology.Unit = DataAsset.Make<BaseUnitPreset>("Trainee");
        technology.Unit.BuildingLevelRequirement = cityLevel;
        return new AvailableTechnology(new Technology { Preset = technology }, null, null, true, true);
    }

    private sealed class TrainingTechnology : ABuildUnitTechnologyPreset
    {
        public BaseUnitPreset? Unit { get; set; }
        public override BaseUnitPreset? UnlockedUnitPreset => Unit;
    }

    /// <summary>
    /// Derives from TechnologyPreset directly, so it can't be cast to a preset that builds units.
    /// </summary>
    private sealed class OtherTechnology : TechnologyPreset;
}
