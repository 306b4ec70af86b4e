namespace Map.AI;

/// <summary>A cell where a unit could go. Higher is better.</summary>
public readonly record struct EvaluatedDestination(ABaseCell? DestinationCell, float Value);

/// <summary>
/// Chooses among cells that were found in the graph of a unit's ways. Of equal ones the first found wins; if none is worth more than
/// 0, it is the first of all.
/// </summary>
public static class Destinations
{
    /// <summary>Takes it out of the list.</summary>
    public static bool TryPopBestDestination(IList<EvaluatedDestination>? destinations, out EvaluatedDestination bestDestination)
    {
        bestDestination = default;
        if (destinations is not { Count: > 0 })
            return false;
        var (best, bestValue) = (0, 0f);
        for (var i = 0; i < destinations.Count; i++)
            if (destinations[i].Value > bestValue)
                (best, bestValue) = (i, destinations[i].Value);
        bestDestination = destinations[best];
        destinations.RemoveAt(best);
        return true;
    }

    /// <summary>Finds the best to which the unit can set out now, with the part of the way that it can walk this turn. Empties the list as it goes.</summary>
    public static bool TryPickPotentialPath(Dictionary<ABaseCell, CellMovementCostWithTransform> moveCostGraph, IList<EvaluatedDestination> destinations,
        out CellPathWithTransformation cellPath)
    {
        while (TryPopBestDestination(destinations, out var destination))
            if (TryGetUsablePath(moveCostGraph, destination.DestinationCell!, out cellPath))
                return true;
        cellPath = default;
        return false;
    }

    /// <summary>A random cell where the unit can go. Empties the list of those where it can't.</summary>
    public static bool TryPickRandomPath(Dictionary<ABaseCell, CellMovementCostWithTransform> moveCostGraph, IList<ABaseCell> cells, IRandom random,
        out CellPathWithTransformation cellPath)
    {
        while (cells.Count > 0)
        {
            var index = random.NextInt(cells.Count);
            if (moveCostGraph[cells[index]].CanMoveTo && TryGetUsablePath(moveCostGraph, cells[index], out cellPath))
                return true;
            cells.RemoveAt(index);
        }
        cellPath = default;
        return false;
    }

    /// <summary>The part that the unit can walk this turn, if it is more than nothing.</summary>
    public static bool TryGetUsablePath(Dictionary<ABaseCell, CellMovementCostWithTransform> moveCostGraph, ABaseCell cell, out CellPathWithTransformation cellPath)
    {
        if (!HexPathfinding.TryGetPathFromMovementCostGraph(moveCostGraph, cell, out cellPath))
            return false;
        cellPath = cellPath.ClampToCurrentlyUsablePath();
        return cellPath.IsValidAndMovableTo();
    }

    /// <summary>The cell itself, or the free one beside it that is reached first if somebody is in the way. Null when there is none.</summary>
    /// <param name="entersIt">Otherwise it is always one beside it.</param>
    public static ABaseCell? GetNearestWayTo(Dictionary<ABaseCell, CellMovementCostWithTransform> moveCostGraph, ABaseCell cell, bool entersIt)
    {
        if (entersIt && moveCostGraph.ContainsKey(cell))
            return cell;
        ABaseCell? nearest = null;
        CellMovementCostWithTransform best = default;
        foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
            if (neighbour is not null && moveCostGraph.TryGetValue(neighbour, out var way) && way.CanMoveTo
                && (nearest is null || way.TurnCountSoFar < best.TurnCountSoFar || way.TurnCountSoFar == best.TurnCountSoFar && way.CostSoFar < best.CostSoFar))
                (nearest, best) = (neighbour, way);
        return nearest;
    }

    /// <summary>To the reachable cell that is nearest to the goal, as the crow flies. False when that is where the unit stands.</summary>
    public static bool TryComeNearer(Dictionary<ABaseCell, CellMovementCostWithTransform> moveCostGraph, ABaseCell from, ABaseCell goal, out CellPathWithTransformation cellPath)
    {
        var (nearest, distance) = (from, from.GetCellDistance(goal));
        foreach (var (cell, way) in moveCostGraph)
            if (way.CanMoveTo && cell.GetCellDistance(goal) is var left && left < distance)
                (nearest, distance) = (cell, left);
        return TryGetUsablePath(moveCostGraph, nearest, out cellPath);
    }

    public static int GetUnexploredNeighborCellsCount(ABaseCell cell, int playerNum)
    {
        var count = 0;
        foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
            if (neighbour is not null && !neighbour.IsRevealedForPlayer(playerNum))
                count++;
        return count;
    }
}
