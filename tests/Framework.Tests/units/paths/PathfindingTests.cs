/*
 * Checks HexPathfinding over drawn maps: which cells a unit reaches in how many turns, and how its
 * way is split into legs. Spread builds the cost graph around a unit, WayTo asks for one path, and
 * Show turns a leg into text for comparison. A leg belongs to one turn and one way of moving, so a
 * new turn, boarding or landing starts another. Draw clears the map of entities, so units are put
 * there after it. Two tests use random maps with fixed seeds and check general rules instead of
 * single ways.
 */
using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Units;

public sealed class PathfindingTests : PathFixture
{
    /// <summary>
    /// Leaves a single passable column, (2, 0) to (2, 4), so there is just one way to go.
    /// </summary>
    private static readonly string[] Valley = ["^^.^^^", "^^.^^^", "^^.^^^", "^^.^^^", "^^.^^^"];

    [Fact]
    public void Beyond_its_points_a_unit_needs_another_turn_for_each_step()
    {
        Draw(Valley);
        var unit = Put("Swordsman", 2, 0);
        // Two movement points cover the start and two steps.
        Assert.Equal([0, 0, 0], Spread(unit, 1).Values.Select(entry => entry.TurnCountSoFar));
        // Later turns bring one step each, not two: (2, 3) falls in turn 1 and (2, 4) in turn 2.
        Assert.Equal([0, 0, 0, 1, 2], Spread(unit, 3).Values.Select(entry => entry.TurnCountSoFar));

        // Movement points are left, but without a movement action only the start remains.
        unit.HexData.MovementActionPoints = 0;
        Assert.Single(Spread(unit, 1));
    }

    /// <summary>
    /// A friend at (2, 2) can be entered in the search but not passed within the two points, while
    /// an enemy at (2, 1) keeps his own cell out of the graph.
    /// </summary>
    [Theory]
    [InlineData(1, "(2, 0) (2, 1) (2, 2)")]
    [InlineData(2, "(2, 0)")]
    public void Friends_let_a_unit_pass_but_not_rest_and_enemies_do_neither(int player, string reached)
    {
        Draw(Valley);
        Put("Axeman", 2, player == 1 ? 2 : 1, player);
        var graph = Spread(Put("Swordsman", 2, 0), 3);
        Assert.Equal(reached, string.Join(' ', graph.Keys.Select(cell => cell.OffsetCoord)));
        // The last entry is the friend's cell in one case and the unit's own start in the other;
        // it can stay on neither as a destination.
        Assert.False(graph.Last().Value.CanMoveTo);
    }

    [Fact]
    public void A_way_over_several_turns_has_a_leg_for_each()
    {
        Draw(Valley);
        var path = WayTo(Put("Swordsman", 2, 0), 2, 4);
        Assert.Equal(["(2, 0) (2, 1) (2, 2) in turn 0", "(2, 2) (2, 3) in turn 1", "(2, 3) (2, 4) in turn 2"], path.PartialPaths!.Select(Show));
        // The turn count is the number of the last leg, counted from 0, so three legs give 2.
        Assert.Equal((2, true, (Fixed64)2), (path.GetTurnCountAtDestination(), path.IsValidAndMovableTo(), path.PartialPaths![0].CellPath.MovementCost));
    }

    /// <summary>On any land, compared with a search that simply tries until nothing gets cheaper.</summary>
    [Fact]
    public void Within_a_turn_every_cell_is_reached_in_the_cheapest_way()
    {
        var rng = new RandomXS(7);
        for (var round = 0; round < 40; round++)
        {
            // Half of the letters are plains, a third hills and a sixth mountains, on average.
            Draw([.. Enumerable.Range(0, 5).Select(_ => string.Concat(Enumerable.Range(0, 6).Select(_ => "...hh^"[rng.NextInt(0, 6)])))]);
            var unit = Put("Scout", 3, 2);
            // A friend beside the start makes the search deal with a cell that can be passed but
            // not rested on.
            Put("Axeman", 3, 3);

            // The yardstick: go over all known cells again and again, keep each cheaper total
            // within the unit's points, and stop after a round without change.
            var costs = new Dictionary<ABaseCell, Fixed64> { [CellAt(World, 3, 2)] = Fixed64.Zero };
            for (var isChanged = true; isChanged;)
            {
                isChanged = false;
                // Loops over a snapshot, because the body writes to costs.
                foreach (var (from, cost) in costs.ToArray())
                    foreach (var to in ((TestCell)from).Neighbors!.OfType<ABaseCell>().Where(cell => unit.IsCellAccessible(cell) && unit.IsCellTraversable(cell, from)))
                        if (cost + unit.GetMovementCost(from, to, cost) is var total && total <= unit.MovementPoints && total < costs.GetValueOrDefault(to, Fixed64.MaxValue))
                            (costs[to], isChanged) = (total, true);
            }

            var graph = Spread(unit, 1);
            // Both sides are sorted by the same key, since the two searches find cells in
            // different orders.
            Assert.Equal(costs.OrderBy(entry => entry.Key.GetHashCode()), graph.Select(entry => KeyValuePair.Create(entry.Key, entry.Value.CostSoFar)).OrderBy(entry => entry.Key.GetHashCode()));
            // The graph covers one turn, so each path must be a single leg, and its cost must
            // match the yardstick.
            foreach (var (cell, path) in HexPathfinding.EnumerateTransformablePaths(graph, onlyMovableTo: true))
                Assert.Equal(costs[cell], path.PartialPaths!.Single().CellPath.MovementCost);
            // The cached paths and the quick question whether there is any way must agree with the
            // graph.
            Assert.Equal(graph.Values.Count(entry => entry.CanMoveTo), unit.CreateCachedPaths(Fixed64.One, useVisibilityCheck: false)!.Count);
            Assert.Equal(unit.IsAnyPathAvailable(useVisibilityCheck: false), graph.Values.Any(entry => entry.CanMoveTo));
        }
    }

    /// <summary>Over any land and water, with and without free boarding.</summary>
    [Fact]
    public void Every_way_is_unbroken_and_keeps_its_feet_dry()
    {
        var rng = new RandomXS(11);
        var boats = 0;
        for (var round = 0; round < 60; round++)
        {
            Draw([.. Enumerable.Range(0, 5).Select(_ => string.Concat(Enumerable.Range(0, 6).Select(_ => "..h^~~~"[rng.NextInt(0, 7)])))]);
            // The draw may have put water or a mountain here, and the unit has to start on land.
            CellAt(World, 3, 2).Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainPlain");
            Put("Axeman", 3, 3).TransferToContainerLocation(CellAt(World, 2, 2));
            // The remainders by 3 and by 2 combine, so both kinds of unit travel with and without
            // free boarding.
            var unit = Put(round % 3 == 0 ? "Swordsman" : "Scout", 3, 2);
            if (round % 2 == 0)
                unit.ApplyStatusEffect(new FreeEmbarkDisembarkEffect());
            foreach (var (destination, path) in HexPathfinding.EnumerateTransformablePaths(Spread(unit, 4), onlyMovableTo: true))
            {
                // Follows the traveller from leg to leg, so each leg has to start where the one
                // before ended.
                var cell = CellAt(World, 3, 2);
                var turn = 0;
                foreach (var leg in path.PartialPaths!)
                {
                    Assert.Equal(cell, leg.GetOriginCell());
                    Assert.True(leg.TurnNumber >= turn);
                    turn = leg.TurnNumber;
                    // Paths are stored from the destination back, hence the reversal. A leg that
                    // only boards or lands may have no path.
                    var steps = (leg.CellPath.Path ?? []).AsEnumerable().Reverse();
                    // After a change the leg's CellPath starts on the cell just entered, so that
                    // cell counts as a step of its own. In "(2, 1) changes to (2, 2)" the step
                    // goes to (2, 2).
                    foreach (var next in leg.UnitTransformation.IsValid() ? steps.Prepend(leg.CellPath.OriginCell) : steps)
                    {
                        Assert.Contains(next, cell.Neighbors!);
                        // Holds in both directions: a ship never steps on land, and a unit on foot
                        // never steps in water.
                        Assert.Equal(leg.Movable is TransformedMovableShip, next.Data.TerrainTilePreset!.TerrainTags == TerrainTag.Water);
                        cell = (TestCell)next;
                    }
                }
                Assert.Equal(destination, cell);
                boats += path.GetMovableAtDestination() is TransformedMovableShip ? 1 : 0;
            }
        }
        // Makes sure that enough ways really end aboard; without boats the checks on water would
        // prove little.
        Assert.InRange(boats, 50, 1500);
    }

    [Fact]
    public void Nobody_plans_ways_over_land_that_he_has_not_seen()
    {
        Draw(Valley);
        var unit = Put("Swordsman", 2, 0);
        Assert.False(unit.IsAnyPathAvailable(useVisibilityCheck: true));
        CellAt(World, 2, 1).SetRevealedForPlayer(1, true);
        // Only the revealed cell is offered. (2, 2) is within the scope of two points but still
        // unseen.
        Assert.Equal(CellAt(World, 2, 1), Assert.Single(unit.CreateCachedPaths(Fixed64.One, useVisibilityCheck: true)!.Keys));
        unit.HexData.MovementPoints = Fixed64.Zero;
        Assert.False(unit.IsAnyPathAvailable(useVisibilityCheck: true));
    }

    [Fact]
    public void A_unit_boards_where_the_land_ends_and_sails_on_if_boarding_is_free()
    {
        Draw("^^~^^^", "^^~^^^", "^^~^^^", "^^.^^^", "^^.^^^");
        var unit = Put("Scout", 2, 0);
        // Ordinary boarding uses up the rest of the turn, so sailing on waits for turn 1 although
        // a scout has 4 points.
        Assert.Equal(["(2, 0) (2, 1) in turn 0", "(2, 1) changes to (2, 2) in turn 0", "(2, 2) (2, 3) in turn 1"], WayTo(unit, 2, 3).PartialPaths!.Select(Show));

        unit.ApplyStatusEffect(new FreeEmbarkDisembarkEffect());
        var path = WayTo(unit, 2, 4);
        // With free boarding, the change and the sailing fit into one leg of the same turn.
        Assert.Equal(["(2, 0) (2, 1) in turn 0", "(2, 1) changes to (2, 2) (2, 3) (2, 4) in turn 0"], path.PartialPaths!.Select(Show));
        // TargetMovable remains the unit that set out, even though it arrives as a ship.
        Assert.Equal(unit, path.TargetMovable);
        Assert.IsType<TransformedMovableShip>(path.GetMovableAtDestination());
    }

    [Fact]
    public void A_way_may_begin_with_boarding_and_end_on_another_shore()
    {
        Draw("^^^^^^", "^^^^^^", "^^.^^^", "^^~^^^", "^^.^^^");
        var unit = Put("Scout", 2, 0);
        unit.ApplyStatusEffect(new FreeEmbarkDisembarkEffect());
        var path = WayTo(unit, 2, 2);
        Assert.Equal(["(2, 0) changes to (2, 1) in turn 0", "(2, 1) changes to (2, 2) in turn 0"], path.PartialPaths!.Select(Show));
        // The first leg's CellPath already starts on the water at (2, 1), but GetOriginCell gives
        // the shore where the unit stands.
        Assert.Equal((CellAt(World, 2, 0), CellAt(World, 2, 2)), (path.PartialPaths![0].GetOriginCell(), path.DestinationCell));
    }

    [Theory]
    [InlineData(new[] { MoveEffect.Allowed }, true)]
    [InlineData(new[] { MoveEffect.Unchanged }, false)]
    [InlineData(new[] { MoveEffect.Allowed, MoveEffect.Forbidden }, false)]
    [InlineData(new[] { MoveEffect.Forbidden, MoveEffect.Allowed }, false)]
    public void Things_on_a_cell_open_it_or_close_it(MoveEffect[] effects, bool isOpen)
    {
        // Only the start is plain; (2, 1) is a mountain. Allowed opens it, Unchanged leaves it
        // shut, and Forbidden wins in either order.
        Draw("^^^^^^", "^^^^^^", "^^^^^^", "^^^^^^", "^^.^^^");
        var pass = CellAt(World, 2, 1);
        foreach (var effect in effects)
        {
            var preset = DataAsset.Make<MovementModifierObjectPreset>("Pass");
            preset.Effect = effect;
            var modifier = new MovementModifierMO();
            modifier.Initialize(pass, new MovementModifierMOData { Preset = preset }, null);
            pass.MapEntityContainer!.Add(modifier);
        }
        Assert.Equal(isOpen, Spread(Put("Swordsman", 2, 0), 1).ContainsKey(pass));
    }

    [Fact]
    public void A_plain_list_of_cells_learns_where_its_unit_boards()
    {
        Draw("^^^^^^", "^^~^^^", "^^~^^^", "^^.^^^", "^^.^^^");
        var unit = Put("Scout", 2, 0);
        // Rows are listed from the destination back, as a CellPath holds them, so Plain(3, 2, 1)
        // travels over rows 1, 2 and 3.
        CellPath Plain(params int[] rows) => new(CellAt(World, 2, 0), [.. rows.Select(row => CellAt(World, 2, row))], Fixed64.Zero);

        Assert.True(HexPathfinding.TryToConvertPathToPathWithTransformation(Plain(3, 2, 1), unit, World, out var path));
        // Both legs are in turn 0, although a search without free boarding puts the sailing in the
        // next turn.
        Assert.Equal(["(2, 0) (2, 1) in turn 0", "(2, 1) changes to (2, 2) (2, 3) in turn 0"], path.PartialPaths!.Select(Show));
        // (2, 4) is a mountain, and one cell that can't be entered makes the whole conversion
        // fail.
        Assert.False(HexPathfinding.TryToConvertPathToPathWithTransformation(Plain(4, 3, 2, 1), unit, World, out path));
    }

    [Fact]
    public void The_turn_s_ways_may_include_staying()
    {
        Draw(Valley);
        var graph = Spread(Put("Swordsman", 2, 0), 3);
        int Count(int turns, bool onlyMovableTo, bool includeOrigin) =>
            HexPathfinding.FindPathsUntilTurnNumberFromMovementCosts(graph, turns, onlyMovableTo, includeOrigin).Count;
        // The first two counts differ only by the start: two cells lie within this turn's points,
        // and staying makes three.
        Assert.Equal((3, 2, 4), (Count(1, true, true), Count(1, true, false), Count(2, false, false)));
        // Staying is found in the graph but isn't a valid path. It has one leg, and the
        // destination falls back to the cell where the unit stands.
        Assert.True(HexPathfinding.TryGetPathFromMovementCostGraph(graph, CellAt(World, 2, 0), out var stay));
        Assert.Equal((false, 1, CellAt(World, 2, 0)), (stay.IsValidPath(), stay.PartialPaths!.Count, stay.GetDestinationCellOrOrigin()));
    }
}
