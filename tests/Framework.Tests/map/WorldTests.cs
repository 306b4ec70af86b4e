/*
 * Exercises the world of a match: finding cells, telling units of a turn, and units that are
 * removed, replaced or destroyed while the telling goes on. A test makes its world with NewWorld,
 * picks units with UnitOf and then drives OnTurnStarted or OnTurnEnded. The test units write what
 * they hear into the static list TestUnit.Calls, so comparing that list checks the order as well
 * as the calls. The hooks AtStartOfMyTurn and AtStartOfTurn let a unit change the world in the
 * middle of such a round.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class WorldTests : MapFixture
{
    /// <summary>Path searches and rivals ask these millions of times in a match.</summary>
    [Fact]
    public void Looking_around_costs_no_memory()
    {
        var world = NewWorld();
        var (player, unit, enemy) = (world.Players[1], UnitOf(world, 1), UnitOf(world, 2));
        ABaseCell cell = CellAt(world, 2, 2), other = CellAt(world, 2, 3);
        List<ABaseUnit> owned = new(8);
        List<IOwnedEntity> entities = new(8);
        string[] tags = ["_Trees", "_Road"];
        ((TestMapData)world.MapData).TeamRelationsManager.SetRelation(1, 2, EntityRelation.Enemy);
        // One run ahead of the measured one takes one-time costs, such as static initialisation,
        // out of the measurement.
        Look();

        Assert.Equal(0, Allocations.Of(Look));
        // Queries that find nothing would cost nothing either, so this proves that both lists were
        // really filled.
        Assert.Equal((unit, 2), (owned[0], entities.Count));

        // Clear keeps the capacity of 8, so refilling the lists with the two entities needs no new
        // memory. Without it they would grow with each run and the count of 2 would be wrong.
        void Look()
        {
            owned.Clear();
            entities.Clear();
            foreach (var neighbour in cell.GetCachedNeighbours()!)
                neighbour?.GetMapEntityOnCell<OwnedLand>();
            world.TryGetCell(other.OffsetCoord, out ABaseCell? _);
            unit.GetRelationTo(enemy);
            player.GetOwnedEntitiesOfType(owned);
            player.GetOwnedEntitiesOfTypeAsEntities<IOwnedEntity>(entities);
            player.GetFirstOwnedEntityOfType<BaseCity>();
            player.TryGetMovableTransformation(unit, other, cell, world, out _, out _);
            player.TryGetTransformationMovementCost(unit, other, cell, world, out _);
            player.HasTransformationAllowingMovementToCell(Match.UnitPreset, other);
            BaseMapObjectTags.Intersects(tags, tags);
        }
    }

    [Fact]
    public void Every_cell_of_the_largest_map_has_a_hash_of_its_own()
    {
        // The index runs row by row: 201 becomes column 1, row 1. That makes 40,000 different
        // places.
        var places = Enumerable.Range(0, 200 * 200).Select(i => new Position2D(i % 200, i / 200)).ToList();

        Assert.Equal(places.Count, places.Select(place => place.GetHashCode()).Distinct().Count());
        Assert.Equal(places.Count, places.Select(place => place.ToCubeCoord(HexGridType.even_q).GetHashCode()).Distinct().Count());
    }

    [Fact]
    public void The_current_player_s_units_hear_of_a_turn_first_then_everybody()
    {
        var world = NewWorld();
        var carrier = UnitOf(world, 1);
        // The carrier is handed in where other tests hand in a player, so the carried unit belongs
        // to player 1 only by way of its carrier. It must still hear of that player's turn.
        var carried = (TestUnit)world.CreateNewUnit(Match.UnitPreset, CellAt(world, 5, 4), carrier, Direction.N);
        int[] ids = [UnitOf(world, 0).EntityID, carrier.EntityID, UnitOf(world, 2).EntityID, carried.EntityID];
        world.CurrentPlayerNumber = 1;

        world.OnTurnStarted();
        Assert.Equal([$"my start {carrier.EntityID}", $"my start {carried.EntityID}", .. ids.Select(id => $"start {id}")], TestUnit.Calls);

        // The list still holds the calls of the turn's start, which would spoil the comparison
        // below.
        TestUnit.Calls.Clear();
        world.OnTurnEnded();
        Assert.Equal([$"my end {carrier.EntityID}", $"my end {carried.EntityID}", .. ids.Select(id => $"end {id}")], TestUnit.Calls);
    }

    [Fact]
    public void Who_dies_at_the_start_of_a_turn_is_called_no_more_and_nobody_is_passed_over()
    {
        var world = NewWorld();
        var player = world.Players[1];
        var killer = UnitOf(world, 1);
        var victim = world.CreateNewUnit(Match.UnitPreset, CellAt(world, 5, 4), player, Direction.N);
        var survivor = world.CreateNewUnit(Match.UnitPreset, CellAt(world, 4, 4), player, Direction.N);
        // The removal runs inside the killer's own callback, while the round is under way. The
        // survivor was created after the victim, so a loop that loses its place when the victim
        // drops out would skip exactly this unit.
        killer.AtStartOfMyTurn = victim.RemoveFromGameWorld;
        var victimID = victim.EntityID;
        world.CurrentPlayerNumber = 1;

        world.OnTurnStarted();

        Assert.Equal([$"my start {killer.EntityID}", $"my start {survivor.EntityID}"], TestUnit.Calls.Take(2));
        Assert.DoesNotContain($"start {victimID}", TestUnit.Calls);
        Assert.Contains($"start {survivor.EntityID}", TestUnit.Calls);
        Assert.Null(world.GetEntity(victimID));
        Assert.False(player.Data.IsRegisteredAsOwnedObject(victimID));
    }

    [Fact]
    public void Everybody_s_listeners_may_come_and_go_while_they_are_called()
    {
        var world = NewWorld();
        var (first, second, third) = (UnitOf(world, 0), UnitOf(world, 1), UnitOf(world, 2));
        int[] ids = [first.EntityID, second.EntityID, third.EntityID];
        // In one callback the list loses the unit being called and one still waiting, and gains a
        // new one. The second must then stay silent, while the newcomer is still called in the
        // same round.
        first.AtStartOfTurn = () =>
        {
            first.RemoveFromGameWorld();
            second.RemoveFromGameWorld();
            world.CreateNewUnit(Match.UnitPreset, CellAt(world, 5, 4), world.Players[0], Direction.N);
        };

        world.OnTurnStarted();

        // UnitOf is asked after the round, when the first unit is gone, and so yields the
        // newcomer. Lines of the form "my start" begin differently and are filtered out.
        Assert.Equal([$"start {ids[0]}", $"start {ids[2]}", $"start {UnitOf(world, 0).EntityID}"], TestUnit.Calls.Where(call => call.StartsWith("start", StringComparison.Ordinal)));
    }

    [Fact]
    public void Who_ends_with_this_frame_is_gone_already()
    {
        var world = NewWorld();
        var (killer, victim, passenger) = (UnitOf(world, 1), UnitOf(world, 2), (TestUnit)world.CreateNewUnit(Match.UnitPreset, CellAt(world, 5, 4), UnitOf(world, 1), Direction.N));
        var (victimID, passengerID) = (victim.EntityID, passenger.EntityID);
        // Destroy leaves the objects in place until the frame ends, and no step is taken here. The
        // world must treat them as gone all the same.
        killer.AtStartOfMyTurn = () =>
        {
            EngineObject.Destroy(victim.SceneObject);
            EngineObject.Destroy(passenger.SceneObject);
        };
        world.CurrentPlayerNumber = 1;

        world.OnTurnStarted();

        Assert.Null(world.GetEntity(victimID));
        // The blank before the number keeps an id such as 2 from matching a call for 12.
        Assert.DoesNotContain(TestUnit.Calls, call => call.EndsWith($" {victimID}", StringComparison.Ordinal) || call.EndsWith($" {passengerID}", StringComparison.Ordinal));
    }

    [Fact]
    public void Who_takes_the_place_of_an_entity_is_found_when_the_old_one_has_ended()
    {
        var world = NewWorld();
        var old = UnitOf(world, 1);
        var next = new SceneObject("Unit").Add<TestUnit>();
        // Both units now share one data object and with it the id. When the old one ends it must
        // not take away the entry that has passed to the new one.
        next.Data = old.Data;
        world.OnMapEntityAddedToMap(next);

        old.Destroy();

        Assert.Same(next, world.GetEntity(next.EntityID));
    }

    [Fact]
    public void Cells_are_found_by_their_place()
    {
        var world = NewWorld();

        Assert.Equal(new Position2D(5, 4), CellAt(world, 5, 4).OffsetCoord);
        // The last cell is (5, 4), so these places lie one step beyond each of the four edges.
        foreach (var outside in new Position2D[] { new(6, 0), new(0, 5), new(-1, 0), new(0, -1) })
            Assert.False(world.TryGetCell(outside, out ABaseCell? _));
        // The place exists but its cell is no Square: the answer is true and the cell null.
        // Callers asking for a special type have to check both.
        Assert.True(world.TryGetCell(new Position2D(1, 0), out Square? square));
        Assert.Null(square);
        world.UnloadWorld();
        Assert.False(world.TryGetCell(new Position2D(0, 0), out TestCell? _));
    }

    [Fact]
    public void A_turn_limit_that_is_set_counts()
    {
        var match = Match.Create("match", 2, 1, 1);
        Assert.Equal((false, 30), (match.MaxTurnsLimitEnabled, match.MaxTurnsLimit));

        // Setting the number also switches the limit on, and both values end up in the map of the
        // match.
        match.MaxTurnsLimit = 12;

        Assert.Equal((true, 12), (match.Map.MaxTurnsLimitEnabled, match.Map.MaxTurnsLimit));
    }
}
