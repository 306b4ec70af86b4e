/*
 * Tests how a way is cut to the part a unit can walk now. Draw lays out a map, Put places a unit,
 * and a path is searched, then clamped or shortened and compared by its cells, turn and cost.
 * Several tests change points or occupancy after the search, because cutting has to go by the
 * state at that moment. Draw takes the highest row first, so the last string is row 0.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>Long ways are cut to what can be walked now.</summary>
public sealed class UsablePathTests : PathFixture
{
    [Fact]
    public void Only_the_legs_of_this_turn_are_left()
    {
        // No way leads through '^', which leaves column 2 as the single corridor.
        Draw("^^.^^^", "^^.^^^", "^^.^^^", "^^.^^^", "^^.^^^");
        var unit = Put("Swordsman", 2, 0);
        Assert.Equal(["(2, 0) (2, 1) (2, 2) in turn 0"], WayTo(unit, 2, 4).ClampToCurrentlyUsablePath().PartialPaths!.Select(Show));

        // Without action points no leg is left: the path is invalid and its turn is -1, but it
        // still knows its origin.
        unit.HexData.MovementActionPoints = 0;
        var later = WayTo(unit, 2, 1).ClampToCurrentlyUsablePath();
        Assert.Equal((false, -1, CellAt(World, 2, 0)), (later.IsValidPath(), later.GetTurnCountAtDestination(), later.OriginCell));
    }

    [Fact]
    public void Where_the_end_is_taken_a_walk_is_given_up_and_a_voyage_shortened()
    {
        Draw("^^~^^^", "^^~^^^", "^^~^^^", "^^.^^^", "^^.^^^");
        var unit = Put("Scout", 2, 0);
        unit.ApplyStatusEffect(new FreeEmbarkDisembarkEffect());
        // Both ways are searched before the other units arrive, so the cut must notice cells taken
        // since then.
        var (walk, voyage) = (WayTo(unit, 2, 1), WayTo(unit, 2, 4));
        Put<ShipHexUnit>("ShipRaft", CellAt(World, 2, 4), World.Players[2]);
        Put("Axeman", 2, 1);

        Assert.False(walk.ClampToCurrentlyUsablePath().IsValidPath());
        // The voyage may pass the Axeman on (2, 1). Just its end moves back, from the taken (2, 4)
        // to (2, 3).
        Assert.Equal(["(2, 0) (2, 1) in turn 0", "(2, 1) changes to (2, 2) (2, 3) in turn 0"], voyage.ClampToCurrentlyUsablePath().PartialPaths!.Select(Show));

        Put<ShipHexUnit>("ShipRaft", CellAt(World, 2, 2), World.Players[2]);
        Put<ShipHexUnit>("ShipRaft", CellAt(World, 2, 3), World.Players[2]);
        // With every later cell taken nothing remains, and the origin is given as destination.
        Assert.Equal(CellAt(World, 2, 0), voyage.ClampToCurrentlyUsablePath().GetDestinationCellOrOrigin());
        Assert.False(voyage.IsValidPath());
    }

    [Fact]
    public void A_plain_way_ends_where_the_points_do_and_the_unit_can_rest()
    {
        Draw("^^.^^^", "^^.^^^", "^^.^^^", "^^.^^^", "^^.^^^");
        var unit = Put("Swordsman", 2, 0);
        var path = unit.FindCellPath(World.Cells, CellAt(World, 2, 4));
        // Path leaves out the origin: four steps at cost 1 make both numbers 4.
        Assert.Equal(((Fixed64)4, 4), (path.MovementCost, path.Path!.Count));
        var usable = unit.GetCurrentlyUsablePathTowards(path, allowMovementToUnexploredCells: true);
        Assert.Equal((CellAt(World, 2, 2), (Fixed64)2), (usable.DestinationCell, usable.MovementCost));

        Put("Axeman", 2, 2);
        // The unit cannot stop on the taken (2, 2), so it falls back one cell.
        Assert.Equal(CellAt(World, 2, 1), unit.GetCurrentlyUsablePathTowards(path, allowMovementToUnexploredCells: true).DestinationCell);
        Assert.Empty(unit.GetCurrentlyUsablePathTowards(path, allowMovementToUnexploredCells: false).Path!);
        Assert.Empty(unit.FindPath(World.Cells, CellAt(World, 0, 0))!);
    }

    [Fact]
    public void A_unit_that_is_sent_into_the_unknown_goes_as_near_as_it_can()
    {
        Draw("......", "......", "......", "......", "......");
        var unit = Put("Swordsman", 0, 0);
        unit.CreateCachedPaths(Fixed64.One, useVisibilityCheck: false);
        Assert.Equal(CellAt(World, 0, 2), unit.FindClosestCashedPath(CellAt(World, 0, 4)).DestinationCell);
        // Ending the turn drops the cached paths, and asking for one then throws.
        unit.OnEndMyTurn(World);
        Assert.Throws<InvalidOperationException>(() => unit.FindClosestCashedPath(CellAt(World, 0, 4)));
    }

    [Theory]
    [InlineData(0, 1, "MovementPoints == 0")]
    [InlineData(2, 0, "MovementActionPoints == 0")]
    [InlineData(2, 1, "Invalid path")]
    public void Nobody_sets_out_without_points_or_a_way(int points, int moves, string problem)
    {
        var unit = Put("Swordsman", 5, 0);
        (unit.HexData.MovementPoints, unit.HexData.MovementActionPoints) = ((Fixed64)points, moves);
        Host.Expect(problem);
        // The path stands still in each row, so the first two rows show that missing points are
        // reported even though the path is invalid too.
        Assert.False(new CellPathWithTransformation(unit, [PartialPath.GetImmovable(CellAt(World, 5, 0))], false).BasicValidation(unit));
    }
}
