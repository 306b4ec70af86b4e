namespace Tavu.TurnBasedGame.Units;

/// <summary>How a cell is reached in the cheapest way known.</summary>
/// <param name="FromCell">The cell before it; none for the origin.</param>
/// <param name="CostSoFar">Of the whole way, over all turns.</param>
/// <param name="TurnCountSoFar">0 is the present turn.</param>
/// <param name="CanMoveTo">The way may end here.</param>
/// <param name="Movable">The form in which the unit arrives.</param>
public readonly record struct CellMovementCostWithTransform(ABaseCell? FromCell, Fixed64 CostSoFar, int TurnCountSoFar, bool CanMoveTo, ICellMovable Movable);

/// <summary>
/// Finds the ways of units over the map, over several turns and changes of form. This side spreads out from a cell and notes for
/// every cell that it reaches how it got there. The graph of these notes lists the cells in the order in which they were found;
/// that order decides between equal ways, and so does the order of neighbours and of the queue. The other sides read ways from
/// such a graph, and search in a single form.
/// </summary>
public sealed partial class HexPathfinding : AStarPathfinding
{
    private static readonly TempPool<HeapPriorityQueue<Fixed64, ABaseCell>> Frontiers = new(() => new(64), queue => queue.Clear());

    /// <param name="maxTurns">1 stays within the present turn.</param>
    /// <param name="useVisibilityCheck">Keeps to cells that the unit's player has seen.</param>
    /// <param name="destMovementCostGraph">Filled if given; it must not know the origin yet.</param>
    public static Dictionary<ABaseCell, CellMovementCostWithTransform> CreateMovementCostGraphUntilDistance(ABaseCell originNode, ICellMovable movedObject,
        IGameWorld gameWorld, int maxTurns, bool useVisibilityCheck, Dictionary<ABaseCell, CellMovementCostWithTransform>? destMovementCostGraph = null) =>
        CreateMovementCostGraphUntilDistanceWithHeuristic(originNode, movedObject, gameWorld, maxTurns, useVisibilityCheck, null, destMovementCostGraph);

    /// <param name="heuristic">Of a cell and the one before it: what is added to its place in the queue.</param>
    public static Dictionary<ABaseCell, CellMovementCostWithTransform> CreateMovementCostGraphUntilDistanceWithHeuristic(ABaseCell originNode,
        ICellMovable movedObject, IGameWorld gameWorld, int maxTurns, bool useVisibilityCheck, Func<ABaseCell, ABaseCell, int>? heuristic,
        Dictionary<ABaseCell, CellMovementCostWithTransform>? destMovementCostGraph = null)
    {
        var graph = destMovementCostGraph ?? new(32);
        graph.Add(originNode, new(null, Fixed64.Zero, 0, false, movedObject));
        using var modifiers = TempList<ICellMovableModifier>.GetList();
        var frontier = Frontiers.Get();
        frontier.Enqueue(originNode, Fixed64.Zero);
        while (frontier.Count > 0)
        {
            var from = frontier.Dequeue();
            var reached = graph[from];
            var turn = reached.Movable.MovementActionPoints > 0 ? reached.TurnCountSoFar : reached.TurnCountSoFar + 1;
            if (turn >= maxTurns || from.GetCachedNeighbours() is not { } neighbours)
                continue;
            for (var i = 0; i < neighbours.Count; i++)
            {
                if (neighbours[i] is not { } cell || useVisibilityCheck && !reached.Movable.IsCellVisible(cell))
                    continue;
                var isKnown = graph.TryGetValue(cell, out var known);
                if (isKnown && !IsBetter(turn, reached.CostSoFar, known))
                    continue; // No step makes a way cheaper. Most cells end here, before anybody builds a boat for them.
                ListModifiers(cell, modifiers);
                if (!TryStep(reached, from, cell, gameWorld, modifiers, out var movable, out var cost))
                    continue;
                var arrival = turn;
                if (cost > movable.MovementPoints)
                {
                    // The unit would have to wait for its next turn where it stands.
                    if (!movable.IsCellMovableTo(from))
                        continue;
                    arrival++;
                }
                if (arrival >= maxTurns || isKnown && !IsBetter(arrival, cost, known))
                    continue;
                graph[cell] = new(from, cost, arrival, isKnown ? known.CanMoveTo : IsUnitMovableToCell(cell, movable, modifiers), movable);
                frontier.Enqueue(cell, heuristic == null ? cost : cost + new Fixed64(heuristic(cell, from)));
            }
        }
        Frontiers.Return(frontier);
        return graph;
    }

    public static int HexHeuristic(ABaseCell originCell, ABaseCell destinationCell) => originCell.GetCellDistance(destinationCell);

    /// <summary>Fewer turns always count more than a lower price.</summary>
    private static bool IsBetter(int turns, Fixed64 cost, in CellMovementCostWithTransform known) =>
        turns < known.TurnCountSoFar || turns == known.TurnCountSoFar && cost < known.CostSoFar;

    /// <summary>In the form in which the unit has come so far, or else in another one.</summary>
    private static bool TryStep(in CellMovementCostWithTransform reached, ABaseCell from, ABaseCell cell, IGameWorld gameWorld,
        List<ICellMovableModifier> modifiers, out ICellMovable movable, out Fixed64 cost)
    {
        movable = reached.Movable;
        if (IsCellAccessibleForUnit(cell, movable, modifiers) && IsCellTraversableByUnit(cell, from, movable, modifiers))
        {
            cost = reached.CostSoFar + movable.GetMovementCost(from, cell, reached.CostSoFar);
            return true;
        }
        cost = reached.CostSoFar;
        if (movable is not ICellTransformedMovable changing || !changing.TryGetTransformation(cell, from, gameWorld, out var form, out var stepCost)
            || !IsCellAccessibleForUnit(cell, form, modifiers))
            return false;
        movable = form;
        cost += stepCost;
        return true;
    }
}
