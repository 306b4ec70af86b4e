/*
 * Checks when roads and ports join two cities, and when the events about it are raised. The
 * constructor leaves the cells with x 1 to 3 between the cities free, and the tests fill them. The
 * moment of an event depends on whose turn it is, so the calls to StartTurn belong to what is
 * tested.
 */
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>Row 2 of the map lies from x 0 to 5, with a city at each end.</summary>
public class RoadTests : RoadFixture
{
    private readonly TestCity _west, _east;

    public RoadTests() => (_west, _east) = (NewCity(0, 2, Player), NewCity(4, 2, Player));

    [Fact]
    public void A_road_that_closes_the_gap_joins_cities_and_each_is_told_once()
    {
        var (joined, joinedToCapital) = (Watch<CityConnectedToOtherCitiesEvent>(), Watch<CapitalCityConnectedToCityEvent>());
        _west.SetAsCapital();
        // The turn of the owner must be running when the gap closes, or the events would wait for
        // its next start.
        Controller.StartTurn(1);
        Road(1, 2);
        Road(3, 2);
        Assert.Empty(joined);

        var gap = Road(2, 2);

        // The capital itself is not announced as joined; the other city is.
        Assert.Equal([new(_east)], joined);
        Assert.Equal([new(_west, _east)], joinedToCapital);
        gap.RemoveFromGameWorld();
        Assert.False(AreJoined(_west, _east));
        Road(2, 2);
        Controller.StartTurn(1);
        // Joining again raises nothing new, because the id of the city stays in the player's
        // ConnectedCities after the road is broken.
        Assert.Equal((1, 1), (joined.Count, joinedToCapital.Count));
        Assert.Equal([_east.EntityID], RecordOf(Player).ConnectedCities!);
    }

    [Fact]
    public void What_was_joined_before_is_told_at_the_start_of_its_player_s_turn()
    {
        var joined = Watch<CityConnectedToOtherCitiesEvent>();
        Controller.StartTurn(2);
        // The third road closes the gap during the turn of player 2, so player 1 hears of it when
        // turn 1 starts. Without a capital, both cities are told.
        for (var x = 1; x < 4; x++)
            Road(x, 2);
        Assert.Empty(joined);

        Controller.StartTurn(1);

        Assert.Equal([_west.EntityID, _east.EntityID], joined.Select(told => told.City.EntityID).Order());
    }

    [Fact]
    public void A_road_to_a_friend_joins_a_single_city_but_not_to_the_capital()
    {
        var (joined, joinedToCapital) = (Watch<CityConnectedToOtherCitiesEvent>(), Watch<CapitalCityConnectedToCityEvent>());
        // An equal team number makes the two players friends, so the road through to the other's
        // city counts.
        World.Players[2].Data.TeamNumber = Player.TeamNumber;
        World.Players[2].RegisterOwnedEntity(_east, includingPersistentLayer: true, silently: false);
        _east.SetAsCapital();
        for (var x = 1; x < 4; x++)
            Road(x, 2);

        Controller.StartTurn(1);
        Controller.StartTurn(2);

        Assert.Equal([new(_west)], joined);
        // The capital belongs to the friend, and that does not count as a link to one's own
        // capital.
        Assert.Empty(joinedToCapital);
    }

    [Fact]
    public void Ports_join_the_shores_of_one_water()
    {
        for (var x = 1; x < 4; x++)
            Water(x, 2);
        Assert.False(AreJoined(_west, _east));

        // One port opens the water from the western shore alone; the way to the east needs a
        // second one at x 3.
        Port(1, 2);
        Assert.False(AreJoined(_west, _east));
        var port = Port(3, 2);
        Assert.True(AreJoined(_west, _east));

        port.RemoveFromGameWorld();
        Assert.False(AreJoined(_west, _east));
    }

    [Fact]
    public void A_road_makes_the_steps_onto_it_cheaper()
    {
        var road = Road(2, 2);

        var modifier = Assert.Single(road.GetModifiers(new TempPriorityListOfModifiers()));
        Assert.Equal(Fixed64.One, modifier.ApplyModification((Fixed64)2));
        // Without a modifier the road yields an empty sequence, even when it is handed no list to
        // fill.
        RoadPreset.MovementCostModifier = null;
        Assert.Empty(road.GetModifiers(null));
    }

    private sealed class TempPriorityListOfModifiers : Tavu.DataStructures.PriorityCollections.PriorityList<IFixed64Modifier>;
}
