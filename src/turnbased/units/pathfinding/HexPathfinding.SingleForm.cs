/*
 * Spreads out from a cell over all that one unit can reach in its present form within a limit of
 * cost. The private Search does the work and records for each cell the one before it, the cost so
 * far and whether the unit may stop there. FindAllPathsUntilDistance walks these records back into
 * lists of cells, while IsAnyPathAvailable needs only a yes or no and lets Search break off early.
 * The frontier is borrowed from Frontiers and handed back at the end of Search.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>Simpler searches within the present turn, without any change of form.</summary>
public sealed partial class HexPathfinding
{
    /// <summary>
    /// FromCell is null for the origin alone, which is how a walk back knows where to end.
    /// </summary>
    private readonly record struct CellMovementCost(ABaseCell? FromCell, Fixed64 CostSoFar, bool CanMoveTo);

    /// <param name="maxDistance">What a way may cost.</param>
    /// <param name="addPathCallback">Called for each cell where the unit may stop.</param>
    public static void FindAllPathsUntilDistance(ABaseCell originNode, ICellMovable movedObject, Fixed64 maxDistance, bool useVisibilityCheck,
        Action<ABaseCell, CellPath> addPathCallback)
    {
        var costs = Search(originNode, movedObject, maxDistance, useVisibilityCheck, untilMovableTo: false, out _);
        foreach (var (cell, entry) in costs)
        {
            // Cells that can be crossed but not stopped on are in the record because ways to
            // others lead over them. The origin is left out here too, as its default entry has
            // CanMoveTo false.
            if (!entry.CanMoveTo)
                continue;
            List<ABaseCell> path = [];
            // Runs from the destination to the first step, without the origin: a way from O over A
            // to B gives B, A.
            for (var step = cell; costs[step].FromCell is { } from; step = from)
                path.Add(step);
            addPathCallback(cell, new CellPath(originNode, path, entry.CostSoFar));
        }
    }

    /// <summary>Adds to the given paths, which must not lead to any of the same cells, or to new ones.</summary>
    public static Dictionary<ABaseCell, CellPath> FindAllPathsCachedUntilDistance(ABaseCell originNode, ICellMovable movedObject, Fixed64 maxDistance,
        bool useVisibilityCheck, Dictionary<ABaseCell, CellPath>? dest = null)
    {
        dest ??= [];
        FindAllPathsUntilDistance(originNode, movedObject, maxDistance, useVisibilityCheck, dest.Add);
        return dest;
    }

    /// <summary>Whether it can get anywhere with the points that it has left.</summary>
    public bool IsAnyPathAvailable(ABaseCell originNode, ICellMovable movingObject, bool useVisibilityCheck)
    {
        // A free step would pass a limit of zero in Search, so a unit without points is turned
        // away before it.
        if (movingObject.MovementPoints <= Fixed64.Zero)
            return false;
        Search(originNode, movingObject, movingObject.MovementPoints, useVisibilityCheck, untilMovableTo: true, out var isAnyFound);
        return isAnyFound;
    }

    /// <param name="untilMovableTo">Stops at the first cell where the unit may stay.</param>
    private static Dictionary<ABaseCell, CellMovementCost> Search(ABaseCell originNode, ICellMovable movedObject, Fixed64 maxDistance, bool useVisibilityCheck,
        bool untilMovableTo, out bool isAnyFound)
    {
        isAnyFound = false;
        Dictionary<ABaseCell, CellMovementCost> costs = new(20) { [originNode] = default };
        using var modifiers = TempList<ICellMovableModifier>.GetList();
        var frontier = Frontiers.Get();
        frontier.Enqueue(originNode, Fixed64.Zero);
        // The early stop is tested between cells, so the neighbours of the current cell are still
        // finished.
        while (frontier.Count > 0 && !(isAnyFound && untilMovableTo))
        {
            var from = frontier.Dequeue();
            var costSoFar = costs[from].CostSoFar;
            var neighbours = from.GetCachedNeighbours();
            // With no neighbour list the comparison with null is false, and the loop does not run.
            for (var i = 0; i < neighbours?.Count; i++)
            {
                if (neighbours[i] is not { } cell || useVisibilityCheck && !movedObject.IsCellVisible(cell))
                    continue;
                // Has to come before the three rule checks below, which read this shared list; it
                // still holds the entities of the previous neighbour.
                ListModifiers(cell, modifiers);
                if (!IsCellAccessibleForUnit(cell, movedObject, modifiers) || !IsCellTraversableByUnit(cell, from, movedObject, modifiers))
                    continue;
                var cost = costSoFar + movedObject.GetMovementCost(from, cell, costSoFar);
                var isKnown = costs.TryGetValue(cell, out var known);
                // The limit itself is allowed: with a limit of 3 and 2 spent, a step of 1 is taken
                // and one of 1.5 is not. Among equally dear ways the first one found stays.
                if (cost > maxDistance || isKnown && cost >= known.CostSoFar)
                    continue;
                // Whether the unit may stop does not depend on where it comes from, so a cheaper
                // way to a known cell reuses the answer.
                var canMoveTo = isKnown ? known.CanMoveTo : IsUnitMovableToCell(cell, movedObject, modifiers);
                isAnyFound |= canMoveTo;
                costs[cell] = new(from, cost, canMoveTo);
                frontier.Enqueue(cell, cost);
            }
        }
        Frontiers.Return(frontier);
        return costs;
    }
}
