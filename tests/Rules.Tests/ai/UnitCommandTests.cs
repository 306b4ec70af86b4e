/*
 * Gives single units of player 1 their turn and checks where they go and what they take. Command
 * runs a unit sub-brain, MeleeCommand unless told otherwise, with the city priorities that
 * BrainKeen works out for the present state of the map. Each call is one turn of the unit, and
 * EndRound must come before the next so that it can act again. Tests of exploring first hide the
 * far side of the map from player 1.
 */
using Larkmere.Tests.Rules;
using Map.AI;
using Xunit;

namespace Larkmere.Tests.AI;

/// <summary>What a unit of a computer player does in its turn.</summary>
public class UnitCommandTests : ThinkingFixture
{
    /// <summary>
    /// Built anew on each read. Column 2 holds the city of player 1 and column 11 that of player 2,
    /// so marching on the enemy means a growing x.
    /// </summary>
    private static PlainMap Realm => new PlainMap().City(2, 4, 1).City(11, 4, 2);

    /// <summary>With all enemy cities that it knows in mind, as in a real turn.</summary>
    private void Command(BaseHexUnit unit, string how = "MeleeCommand", float stupidity = 0) =>
        Think(Part<StrategyUnitSubBrain>(how, stupidity).CommandUnit(unit, Rules, 1, Chance, Assets.Load<StrategyPlayerBrain>("BrainKeen")!.GetCityPriorities(Rules, 1, null)));

    private static Position2D PlaceOf(BaseHexUnit unit) => ((HexCell)unit.ContainerLocation!).OffsetCoord;

    [Fact]
    public void It_goes_for_the_village_in_its_reach_and_takes_it_when_it_can()
    {
        Play(Realm.City(5, 4, 0).Unit("Swordsman", 4, 4, 1));
        EndRound();
        var unit = UnitAt(4, 4);
        Command(unit);
        Assert.Equal(new Position2D(5, 4), PlaceOf(unit));
        // Arriving is not taking: the village still belongs to player 0 after the first turn and
        // changes hands only when the unit begins its next one there.
        Assert.Equal(0, CityAt(5, 4).GetOwnerPlayer()!.PlayerNumber);
        EndRound();
        Command(unit);
        Assert.Same(Human, CityAt(5, 4).GetOwnerPlayer());
    }

    [Fact]
    public void It_discovers_the_place_on_which_its_turn_begins()
    {
        Play(Realm.Thing("PlaceCellar", 4, 5).Unit("Swordsman", 4, 4, 1));
        EndRound();
        var unit = UnitAt(4, 4);
        Command(unit);
        Assert.Equal(new Position2D(4, 5), PlaceOf(unit));
        EndRound();
        Command(unit);
        // The first turn only brings the unit onto the cellar; the second uses it up, and the
        // object is gone from the cell.
        Assert.False(At(4, 5).ContainsMapEntity<InteractableWRewardMO>());
    }

    [Theory]
    [InlineData("MeleeCommand", true)]
    [InlineData("RangedCommand", false)]
    public void It_guards_its_city_while_enemies_are_near(string how, bool stays)
    {
        Play(Realm.Unit("Swordsman", 2, 4, 1).Unit("Axeman", 5, 5, 2));
        EndRound();
        var unit = UnitAt(2, 4);
        // Without action points the unit cannot settle the matter by striking the axeman.
        // RangedCommand is still expected to leave the city, so moving does not depend on them.
        unit.BaseData.ActionPoints = 0;
        Command(unit, how);
        Assert.Equal(stays, PlaceOf(unit) == new Position2D(2, 4));
    }

    [Fact]
    public void With_nothing_else_to_do_it_marches_on_the_city_that_is_wanted_most()
    {
        Play(Realm.City(11, 1, 2).Unit("Swordsman", 3, 1, 1));
        EndRound();
        var (unit, wanted) = (UnitAt(3, 1), CityAt(11, 4));
        // Both enemy cities are equally far to the east, but this one gains two levels and so
        // should outweigh the one in the unit's own row.
        wanted.SetLevel(2, notify: true);
        var before = unit.ContainerLocation.CastToBaseCell()!.GetCellDistance(wanted.BaseCell);
        Command(unit);
        Assert.True(unit.ContainerLocation.CastToBaseCell()!.GetCellDistance(wanted.BaseCell) < before);
    }

    [Fact]
    public void A_guard_at_the_gate_does_not_keep_it_from_marching_on_a_city()
    {
        Play(Realm.Unit("Swordsman", 3, 4, 1).Unit("Shieldbearer", 11, 4, 2));
        EndRound();
        var unit = UnitAt(3, 4);
        Command(unit);
        // The way from column 3 to column 11 is eight cells; six left means that the unit went its
        // full two cells despite the shieldbearer in the city.
        Assert.Equal(6, unit.ContainerLocation.CastToBaseCell()!.GetCellDistance(At(11, 4)));
    }

    [Fact]
    public void Cut_off_from_the_enemy_it_waits_for_him_at_the_shore()
    {
        var map = Realm.Unit("Swordsman", 3, 4, 1);
        // Deep water fills column 7 from top to bottom, so no way by land leads to the enemy.
        for (var y = 0; y < 9; y++)
            map = map.Terrain("TerrainDeep", 7, y);
        Play(map);
        EndRound();
        var unit = UnitAt(3, 4);
        for (var turn = 0; turn < 4; turn++)
        {
            Command(unit);
            EndRound();
        }
        // Column 6 is the last land before the water. Four turns are more than the three columns
        // need, so the unit must also stay there once it has arrived.
        Assert.Equal(6, PlaceOf(unit).x);
    }

    /// <summary>They could take nothing there, and would go to and fro for ever.</summary>
    [Theory]
    [InlineData("Scout")]
    [InlineData("Catapult")]
    public void Who_is_no_soldier_passes_villages_and_cellars_by(string kind)
    {
        Play(Realm.City(5, 2, 0).City(5, 6, 0).Thing("PlaceCellar", 4, 5).Unit(kind, 4, 4, 1));
        EndRound();
        // Player 1 sees only columns 0 to 6, so the enemy city at column 11 is unknown and the
        // unit has unseen land to look for.
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(1, cell.OffsetCoord.x <= 6);
        var unit = UnitAt(4, 4);
        List<Position2D> way = [PlaceOf(unit)];
        for (var turn = 0; turn < 4; turn++)
        {
            Think(Part<StrategyUnitMasterBrain>("CommandAll").CommandUnit(unit, Rules, 1, Chance, Assets.Load<StrategyPlayerBrain>("BrainKeen")!.GetCityPriorities(Rules, 1, null)));
            way.Add(PlaceOf(unit));
            EndRound();
        }
        // No cell may appear twice on the way. That rules out going to and fro, and also standing
        // still for a turn.
        Assert.Equal(way.Distinct(), way);
        Assert.DoesNotContain(way, place => place == new Position2D(5, 2) || place == new Position2D(5, 6) || place == new Position2D(4, 5));
    }

    [Fact]
    public void It_explores_while_it_knows_no_enemy()
    {
        Play(Realm.Unit("Swordsman", 3, 4, 1));
        EndRound();
        // The enemy city lies beyond the revealed columns, so there is nothing to march on, and
        // the unit goes two columns towards the unseen land.
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(1, cell.OffsetCoord.x <= 6);
        var unit = UnitAt(3, 4);
        Command(unit);
        Assert.Equal(5, PlaceOf(unit).x);
    }
}
