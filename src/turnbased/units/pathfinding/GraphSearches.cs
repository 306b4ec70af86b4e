/*
 * Four searches share one scheme: a frontier hands out the next node, cameFrom keeps for each node
 * found the one before it, and GetPathTo walks that record back from the destination. They differ
 * in the order of the frontier and in whether a node may be found again. The breadth-first and
 * greedy searches keep the first predecessor, while Dijkstra and A* replace it when a cheaper way
 * turns up. All working data is local to a call, so nothing is carried over to the next one.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>Finds the way with the fewest steps, whatever they cost.</summary>
public sealed class BreadthFirstSearch : APathfinding
{
    public override List<T> FindPath<T>(Dictionary<T, Dictionary<T, int>> edges, T originNode, T destinationNode)
    {
        // The origin is its own predecessor, so a step that leads back to it fails in TryAdd and
        // does not queue it again.
        Dictionary<T, T> cameFrom = new() { [originNode] = originNode };
        var frontier = new Queue<T>([originNode]);
        // The queue gives nodes out by number of steps. If A leads to B and then C, and both lead
        // to D, B is drawn first and claims D; TryAdd fails for C, and the result is D, B.
        while (frontier.TryDequeue(out var current) && !current.Equals(destinationNode))
            foreach (var next in StepsFrom(edges, current).Keys)
                if (cameFrom.TryAdd(next, current))
                    frontier.Enqueue(next);
        return GetPathTo(destinationNode, originNode, cameFrom);
    }
}

/// <summary>Always goes on from the node nearest to the destination: quick, but the way may be long.</summary>
public sealed class GreedyBestFirstSearch : APathfinding
{
    public override List<T> FindPath<T>(Dictionary<T, Dictionary<T, int>> edges, T originNode, T destinationNode)
    {
        Dictionary<T, T> cameFrom = new() { [originNode] = originNode };
        var frontier = new HeapPriorityQueue<T>();
        frontier.Enqueue(originNode, 0);
        // Count is tested first because Dequeue fails on an empty heap. Only the keys of the steps
        // are read, so prices play no part.
        while (frontier.Count > 0 && frontier.Dequeue() is var current && !current.Equals(destinationNode))
            foreach (var next in StepsFrom(edges, current).Keys)
                if (cameFrom.TryAdd(next, current))
                    frontier.Enqueue(next, Heuristic(destinationNode, next));
        return GetPathTo(destinationNode, originNode, cameFrom);
    }

    public int Heuristic<T>(T a, T b) where T : IGraphNode => a.GetCellDistance(b);
}

/// <summary>Finds the cheapest way, nearest nodes first.</summary>
public sealed class DijkstraPathfinding : APathfinding
{
    public override List<T> FindPath<T>(Dictionary<T, Dictionary<T, int>> edges, T originNode, T destinationNode) =>
        GetPathTo(destinationNode, originNode, Search(edges, originNode, current => current.Equals(destinationNode)));

    /// <summary>To every cell that can be reached, the origin included.</summary>
    public Dictionary<ABaseCell, List<ABaseCell>> FindAllPaths(Dictionary<ABaseCell, Dictionary<ABaseCell, int>> edges, ABaseCell originNode)
    {
        // The predicate never stops the search, so it runs until the frontier is empty. The origin
        // gets an empty list.
        var cameFrom = Search(edges, originNode, _ => false);
        return cameFrom.Keys.ToDictionary(cell => cell, cell => GetPathTo(cell, originNode, cameFrom));
    }

    private Dictionary<T, T> Search<T>(Dictionary<T, Dictionary<T, int>> edges, T originNode, Predicate<T> isLast) where T : IGraphNode
    {
        Dictionary<T, T> cameFrom = new() { [originNode] = originNode };
        // Sums are floats like the priorities of the queue; whole numbers stay exact in them up to
        // 16,777,216.
        Dictionary<T, float> costs = new() { [originNode] = 0 };
        var frontier = new HeapPriorityQueue<T>();
        frontier.Enqueue(originNode, 0);
        while (frontier.Count > 0)
        {
            var current = frontier.Dequeue();
            foreach (var (next, step) in StepsFrom(edges, current))
            {
                var cost = costs[current] + step;
                // Only a cheaper way replaces a known one, which also ends loops of free steps. If
                // a node known at 5 is found again at 4, it is queued a second time; the old entry
                // is drawn later, reads 4 from costs and improves nothing.
                if (costs.TryGetValue(next, out var known) && cost >= known)
                    continue;
                costs[next] = cost;
                cameFrom[next] = current;
                frontier.Enqueue(next, cost);
            }
            // Tested when a node is drawn, not when it is found: until then a cheaper way to it
            // may still turn up, provided no step has a negative price.
            if (isLast(current))
                break;
        }
        return cameFrom;
    }
}

/// <summary>Finds the cheapest way and looks towards the destination first.</summary>
public class AStarPathfinding : APathfinding
{
    public override List<T> FindPath<T>(Dictionary<T, Dictionary<T, int>> edges, T originNode, T destinationNode)
    {
        Dictionary<T, T> cameFrom = new() { [originNode] = originNode };
        Dictionary<T, int> costs = new() { [originNode] = 0 };
        var frontier = new HeapPriorityQueue<T>();
        frontier.Enqueue(originNode, 0);
        while (frontier.Count > 0 && frontier.Dequeue() is var current && !current.Equals(destinationNode))
        {
            foreach (var (next, step) in StepsFrom(edges, current))
            {
                var cost = costs[current] + step;
                if (costs.TryGetValue(next, out var known) && cost >= known)
                    continue;
                costs[next] = cost;
                cameFrom[next] = current;
                // The estimate goes into the priority only. In costs it would be counted again
                // with each further step.
                frontier.Enqueue(next, cost + Heuristic(destinationNode, next));
            }
        }
        return GetPathTo(destinationNode, originNode, cameFrom);
    }

    /// <summary>
    /// The way found is sure to be the cheapest only while this estimate is not above the real
    /// cost. At a distance of 3 that holds if each step costs at least 1 and goes one cell.
    /// </summary>
    public int Heuristic<T>(T a, T b) where T : IGraphNode => a.GetCellDistance(b);
}
