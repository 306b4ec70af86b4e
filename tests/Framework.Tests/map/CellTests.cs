/*
 * Tests the cells of the hex map: their links to neighbours, distance and direction, units moving
 * between them, revealing, taps, search marks and equality. Each test builds its own world with
 * NewWorld and picks cells by offset coordinates with CellAt. Tests that listen for map events
 * register the aggregator as a service before they build the world, and add their listeners
 * afterwards, so that what happens while the map is built is not counted.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class CellTests : MapFixture
{
    [Theory]
    [InlineData(HexGridType.even_q)]
    [InlineData(HexGridType.odd_q)]
    public void Neighbours_are_linked_both_ways_and_one_step_apart(HexGridType gridType)
    {
        var world = NewWorld(gridType);

        foreach (var cell in world.Cells)
        {
            Assert.True(cell.Neighbors!.SequenceEqual(cell.FindNeighbours(world.Cells)));
            // Walks the enum by its numbers, so the directions from N to NW must stay consecutive.
            for (var direction = Direction.N; direction <= Direction.NW; direction++)
            {
                // A place beyond the edge of the map is null in the neighbour list and has nothing
                // to compare.
                if (cell.Neighbors![direction] is not TestCell neighbour)
                    continue;
                Assert.Same(cell, neighbour.Neighbors![direction.Opposite()]);
                Assert.Equal(1, cell.GetCellDistance(neighbour));
                Assert.Equal(direction, cell.GetNeighborDirection(neighbour));
                Assert.Equal(direction, cell.GetDirectionBetween(neighbour));
            }
        }
        // Cell (1, 1) lies inside the map and has no gap, while the corner cell (0, 0) has none to
        // the south or south-west. This holds for both grid types.
        Assert.DoesNotContain(null, CellAt(world, 1, 1).Neighbors!);
        Assert.True(CellAt(world, 0, 0).Neighbors is { S: null, SW: null, N: not null });
        Assert.Equal(Direction.Undefined, CellAt(world, 0, 0).GetNeighborDirection(CellAt(world, 5, 4)));
    }

    [Fact]
    public void The_way_to_a_far_cell_has_a_direction_or_the_closest_one()
    {
        var world = NewWorld();
        var origin = CellAt(world, 2, 2);
        // Lays the cells out 4.5 apart by column and 5.2 by row, with even columns half a row
        // further on. Cell (2, 2) comes to (9, 13), (4, 3) to (18, 18.2) and (4, 2) to (18, 13).
        foreach (var cell in world.Cells)
            cell.Transform.LocalPosition = new Vector3(cell.OffsetCoord.x * 4.5f, 0, (cell.OffsetCoord.y + (cell.OffsetCoord.x % 2 == 0 ? 0.5f : 0)) * 5.2f);

        Assert.Equal(Direction.NE, origin.GetDirectionBetween(CellAt(world, 4, 3)));
        // From (9, 13) to (18, 13) is due east, halfway between NE and SE, so no direction fits
        // exactly. The closest-direction method settles the tie as NE.
        Assert.Equal(Direction.Undefined, origin.GetDirectionBetween(CellAt(world, 4, 2)));
        Assert.Equal(Direction.NE, origin.GetClosestDirectionBetween(CellAt(world, 4, 2)));
        // No cell at all counts as infinitely far, so a search for the nearest one never picks it.
        Assert.Equal(int.MaxValue, origin.GetCellDistance(null));
    }

    [Fact]
    public void A_unit_takes_its_cell_with_its_tags_and_gives_it_back()
    {
        AGame.RegisterService<IMapEventAggregator>(Events);
        var world = NewWorld();
        var from = (TestCell)UnitOf(world, 1).ContainerLocation!;
        // The neighbour list keeps null for missing neighbours, so the first real one has to be
        // looked for.
        var to = (TestCell)from.Neighbors!.First(cell => cell != null)!;
        List<string> changes = [];
        Events.Register<CellChangeEvent>(change => changes.Add($"{change.Cell.OffsetCoord} {change.Change}"));

        Assert.True(UnitOf(world, 1).TransferToContainerLocation(to));

        Assert.False(from.IsTaken);
        Assert.Empty(from.Units!);
        Assert.DoesNotContain("_Unit", from.AllTags);
        Assert.Equal([UnitOf(world, 1)], to.Units!);
        Assert.Contains("_Unit", to.AllTags);
        Assert.False(to.CanSpawnUnit());
        // The old cell reports its loss before the new one reports its gain, so a listener never
        // hears of the unit on two cells.
        Assert.Equal([$"{from.OffsetCoord} EntityRemove", $"{to.OffsetCoord} EntityAdded"], changes);
        Assert.Null(from.GetMapEntityOnCell<TestUnit>());
        Assert.DoesNotContain(UnitOf(world, 1).Data, from.Data.GetMapEntitiesOfType<IMapEntityData>()!);
        Assert.Contains(UnitOf(world, 1).Data, to.Data.GetMapEntitiesOfType<IMapEntityData>()!);
        // A taken cell refuses a second unit, and the refusal comes back as false instead of an
        // exception.
        Assert.False(UnitOf(world, 2).TransferToContainerLocation(to));
    }

    [Fact]
    public void Enemies_on_a_cell_are_told_from_others()
    {
        var world = NewWorld();
        var cell = (TestCell)UnitOf(world, 1).ContainerLocation!;

        Assert.True(cell.ContainsUnitWithRelation(world.Players[2], [EntityRelation.Neutral, EntityRelation.Enemy]));
        Assert.False(cell.ContainsUnitWithRelation(world.Players[1], [EntityRelation.Enemy]));
        Assert.True(cell.ContainsUnitWithRelation(UnitOf(world, 1), [EntityRelation.Owned]));
    }

    [Fact]
    public void Only_a_real_change_of_what_is_seen_is_told()
    {
        var cell = CellAt(NewWorld(), 0, 0);
        var told = 0;
        cell.OnRevealedChangeEvent += _ => told++;

        // A new cell is already hidden, so this assignment changes nothing. The next call does
        // change the state but is silent, and the one after it repeats the value true.
        cell.IsRevealed = false;
        cell.SetRevealedState(true, notify: false);
        cell.IsRevealed = true;
        Assert.Equal(0, told);

        cell.IsRevealed = false;
        Assert.Equal(1, told);
    }

    [Fact]
    public void Taps_and_selection_reach_the_match()
    {
        AGame.RegisterService<IMapEventAggregator>(Events);
        var cell = CellAt(NewWorld(), 3, 2);
        // Positions and words share one list, so that a single comparison checks the order of the
        // events too.
        List<object> events = [];
        Events.Register<CellClickedEvent>(click => events.Add(click.Position));
        Events.Register<CellSelectedEvent>(_ => events.Add("selected"));
        Events.Register<CellDeselectedEvent>(_ => events.Add("deselected"));

        cell.OnTap(default, new RayHit { Point = Vector3.UnitX });
        cell.CellSelectedHandler();
        Assert.True(cell.IsSelected);
        cell.CellDeselectedHandler();

        Assert.Equal([Vector3.UnitX, "selected", "deselected"], events);
        Assert.False(cell.IsSelected);
    }

    [Fact]
    public void More_searches_than_there_are_numbers_find_no_old_marks()
    {
        var world = NewWorld();
        // Each round starts a new search, expects no cell to be marked, and then marks one. The
        // marks stay behind on the cells, so a version number that comes round again must not
        // bring an old mark back to life.
        for (var search = 1; search <= 600; search++)
        {
            ABaseCell.IncrementCurrentSearchVersions();
            Assert.DoesNotContain(world.Cells, cell => cell.IsSearched);
            world.Cells[search % world.Cells.Count].MarkSearched();
        }
    }

    [Fact]
    public void Cells_of_one_place_are_equal()
    {
        // The two cells come from different worlds, so their equality rests on the place and not
        // on the object.
        var (first, second) = (CellAt(NewWorld(), 2, 4), CellAt(NewWorld(), 2, 4));

        Assert.Equal(first, second);
        Assert.Equal(37 * 2 + 4 + 31487, second.GetHashCode());
        // Once its scene object is destroyed, a cell no longer equals a living one with the same
        // coordinates.
        EngineObject.DestroyNow(first.SceneObject);
        Assert.NotEqual(first, second);
    }
}
