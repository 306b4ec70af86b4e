/*
 * Checks the priority queue and the search classes built on APathfinding, using graph edges that a
 * swordsman gives for a small drawn map.
 */
using Xunit;

namespace Larkmere.Tests.Units;

public sealed class GraphSearchTests : PathFixture
{
    [Fact]
    public void Items_of_equal_priority_leave_the_queue_in_a_known_order()
    {
        var queue = new HeapPriorityQueue<string>();
        foreach (var item in new[] { "A", "B", "C" })
            queue.Enqueue(item, 1);
        // Taking A moves the last item, C, to the top of the heap, where B with equal priority
        // doesn't displace it. Searches that meet ties depend on such an order.
        Assert.Equal(["A", "C", "B"], Enumerable.Range(0, 3).Select(_ => queue.Dequeue()));

        var rng = new RandomXS(3);
        // 500 draws from 100 values must repeat some, so equal priorities are covered as well.
        var numbers = Enumerable.Range(0, 500).Select(_ => rng.NextInt(0, 100)).ToArray();
        foreach (var number in numbers)
            queue.Enqueue(number.ToString(), number);
        Assert.Equal(numbers.Order(), Enumerable.Range(0, 500).Select(_ => int.Parse(queue.Dequeue())));
        Assert.Throws<ArgumentOutOfRangeException>(queue.Dequeue);
    }

    /// <summary>Straight on lie hills, around them a plain.</summary>
    [Theory]
    [InlineData(typeof(BreadthFirstSearch), 4, 7)]
    [InlineData(typeof(GreedyBestFirstSearch), 4, 7)]
    [InlineData(typeof(DijkstraPathfinding), 5, 5)]
    [InlineData(typeof(AStarPathfinding), 5, 5)]
    [InlineData(typeof(HexPathfinding), 5, 5)]
    public void Each_search_finds_its_own_way(Type kind, int steps, int price)
    {
        Draw("^..^^^", "^.h^^^", "^.h^^^", "^.h^^^", "^..^^^");
        var edges = Put("Swordsman", 2, 0).GetGraphEdges(World.Cells, cachedNeighbors: false)!;
        var search = (APathfinding)Activator.CreateInstance(kind)!;
        var path = search.FindPath<ABaseCell>(edges, CellAt(World, 2, 0), CellAt(World, 2, 4));
        // Straight on is 4 steps over three hills, 3 * 2 + 1 = 7; around them it is 5 plain steps
        // for 5. The path leaves out the start and begins with the destination.
        Assert.Equal((steps, price, CellAt(World, 2, 4)), (path.Count, path.Sum(cell => cell.MovementCost), path[0]));
        // A mountain that can't be reached and a goal equal to the start both give an empty path,
        // not null.
        Assert.Empty(search.FindPath<ABaseCell>(edges, CellAt(World, 2, 0), CellAt(World, 5, 4)));
        Assert.Empty(search.FindPath<ABaseCell>(edges, CellAt(World, 2, 0), CellAt(World, 2, 0)));
    }

    [Fact]
    public void One_search_can_find_the_ways_to_all_cells()
    {
        Draw("^..^^^", "^.h^^^", "^.h^^^", "^.h^^^", "^..^^^");
        var edges = Put("Swordsman", 2, 0).GetGraphEdges(World.Cells, cachedNeighbors: true)!;
        var paths = new DijkstraPathfinding().FindAllPaths(edges, CellAt(World, 2, 0));
        // The start is listed with an empty path, while cells out of reach have no entry.
        Assert.Equal((0, 5), (paths[CellAt(World, 2, 0)].Count, paths[CellAt(World, 2, 4)].Count));
        Assert.DoesNotContain(CellAt(World, 5, 4), paths.Keys);
    }
}
