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

    /// <summary>Whether it may be there at all.</summary>
    public static bool IsCellAccessibleForUnit(ABaseCell cell, ICellMovable movingObject, List<ICellMovableModifier> cellMovableModifiers) =>
        Ask(cellMovableModifiers, movingObject, cell, static (modifier, movable, _) => modifier.IsCellAccessible(movable)) ?? movingObject.IsCellAccessible(cell);

    /// <summary>Whether its way may lead over the cell.</summary>
    public static bool IsCellTraversableByUnit(ABaseCell cell, ABaseCell fromCell, ICellMovable movingObject, List<ICellMovableModifier> cellMovableModifiers) =>
        Ask(cellMovableModifiers, movingObject, fromCell, static (modifier, movable, from) => modifier.IsCellTraversable(movable, from))
        ?? movingObject.IsCellTraversable(cell, fromCell);

    /// <summary>Whether it may end its way there.</summary>
    public static bool IsUnitMovableToCell(ABaseCell cell, ICellMovable movingObject, List<ICellMovableModifier> cellMovableModifiers) =>
        Ask(cellMovableModifiers, movingObject, cell, static (modifier, movable, _) => modifier.IsCellMovableTo(movable)) ?? movingObject.IsCellMovableTo(cell);

    public static bool IsUnitMovableToCell(ABaseCell cell, ICellMovable movingObject)
    {
        using var modifiers = TempList<ICellMovableModifier>.GetList();
        ListModifiers(cell, modifiers);
        return IsUnitMovableToCell(cell, movingObject, modifiers);
    }

    /// <summary>The legs get no prices. False when a cell can be crossed in no form; the way then ends before it.</summary>
    public static bool TryToConvertPathToPathWithTransformation(CellPath simplePath, ICellMovable movedObject, IGameWorld gameWorld,
        out CellPathWithTransformation pathWithTransformation)
    {
        List<PartialPath> legs = [];
        pathWithTransformation = new(movedObject, legs, true);
        using var modifiers = TempList<ICellMovableModifier>.GetList();
        var movable = movedObject;
        var from = simplePath.OriginCell;
        for (var i = (simplePath.Path?.Count ?? 0) - 1; i >= 0; i--)
        {
            var cell = simplePath.Path![i];
            ListModifiers(cell, modifiers);
            if (IsCellAccessibleForUnit(cell, movable, modifiers) && IsCellTraversableByUnit(cell, from, movable, modifiers))
            {
                if (legs.Count == 0)
                    legs.Add(new PartialPath(new CellPath(from, [], Fixed64.Zero), [], 0, movable));
                else
                    legs[^1].MovementCosts!.Add(Fixed64.Zero);
                legs[^1].CellPath.Path!.Insert(0, cell);
            }
            else if ((movedObject as ICellTransformedMovable)?.TryGetTransformation(cell, from, gameWorld, out var form, out _) == true
                && IsCellAccessibleForUnit(cell, form, modifiers))
            {
                legs.Add(new PartialPath(new CellPath(cell, [], Fixed64.Zero), [], 0, form, new UnitTransformation(from, Fixed64.Zero)));
                movable = form;
            }
            else
            {
                return false;
            }
            from = cell;
        }
        return true;
    }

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

    private static void ListModifiers(ABaseCell cell, List<ICellMovableModifier> modifiers)
    {
        modifiers.Clear();
        cell.MapEntityContainer?.GetMapEntities(modifiers);
    }

    /// <summary>
    /// What stands on a cell may open it to somebody who could not go there, or close it. One no counts more than any yes. Null when
    /// it is left to the one who moves.
    /// </summary>
    private static bool? Ask(List<ICellMovableModifier> modifiers, ICellMovable movable, ABaseCell cell, Func<ICellMovableModifier, ICellMovable, ABaseCell, MoveEffect> question)
    {
        bool? answer = null;
        foreach (var modifier in modifiers)
        {
            switch (question(modifier, movable, cell))
            {
                case MoveEffect.Unchanged:
                    break;
                case MoveEffect.Allowed:
                    answer = true;
                    break;
                case MoveEffect.Forbidden:
                    return false;
                case var effect:
                    throw new ArgumentOutOfRangeException(nameof(modifiers), effect, $"{modifier} answers neither yes nor no");
            }
        }
        return answer;
    }
}
