namespace Tavu.TurnBasedGame.Units;

/// <summary>Searches a way through a graph in which each node lists its neighbours with what the step to them costs.</summary>
public abstract class APathfinding
{
    /// <summary>From the destination back to the first step, without the origin; empty when there is no way.</summary>
    public abstract List<T> FindPath<T>(Dictionary<T, Dictionary<T, int>> edges, T originNode, T destinationNode) where T : IGraphNode;

    /// <summary>In the order in which they were added.</summary>
    public List<T> GetNeigbours<T>(Dictionary<T, Dictionary<T, int>> edges, T node) where T : IGraphNode =>
        [.. StepsFrom(edges, node).Keys];

    /// <summary>Neighbours with the price of a step there.</summary>
    protected static Dictionary<T, int> StepsFrom<T>(Dictionary<T, Dictionary<T, int>> edges, T node) where T : IGraphNode =>
        edges.TryGetValue(node, out var steps) ? steps : [];

    /// <param name="cameFrom">For each node that was found the one before it.</param>
    protected static List<T> GetPathTo<T>(T destinationNode, T originNode, Dictionary<T, T> cameFrom) where T : IGraphNode
    {
        List<T> path = [];
        for (var node = destinationNode; !node.Equals(originNode); node = cameFrom[node])
        {
            if (!cameFrom.ContainsKey(node))
                return [];
            path.Add(node);
        }
        return path;
    }
}
