/*
 * Picks a destination for a unit by trying one aim after another until a path is found. Travel
 * starts with the paths already searched for the command, where soldiers look for enemy cities and
 * then for objects to discover. If that fails, TryFindWayToTarget searches the whole map for a way
 * to a wanted city, and TryFindAnyWay falls back on unexplored edges, a place near an enemy city
 * or a random spot. The last one refills command.Paths with another range, so it has to come after
 * the steps that use the first search.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Where the unit goes when there is nothing to do for it where it stands.</summary>
public partial class StrategyUnitSubBrain
{
    /// <summary>
    /// Lifts an object within reach this turn above those farther off, which get 0 whether they are
    /// two turns away or five.
    /// </summary>
    private const int ThisTurnValue = 10;

    private IEnumerator Travel(Command command, PriorityList<CityPriority>? targetCityPriorities)
    {
        using var destinations = TempList<EvaluatedDestination>.GetList();
        // Other units look for neither cities nor objects here, so their list stays empty and they
        // go on to the later aims.
        if (command.IsSoldier)
            FindCities(command, destinations);
        var isTowardsCity = Destinations.TryPickPotentialPath(command.Paths.MoveCostGraph, destinations, out var path);
        if (!isTowardsCity && command.IsSoldier)
            FindPlaces(command, destinations);
        if (isTowardsCity || Destinations.TryPickPotentialPath(command.Paths.MoveCostGraph, destinations, out path))
        {
            Log(isTowardsCity ? "├ Going towards capturable city" : "├ Going towards discoverable object");
            var move = new UnitCompoundMovePAEvent(command.Unit, path, command.Player, DirectMoveByPlayer: true, Rotate: true);
            // On these ways an attack may follow the move; the later aims only call Walk.
            yield return MoveToCellAndTryAttack(command.Followed, move, command.Controller, command.Paths, command.PlayerNumber, command.Random);
            yield break;
        }
        yield return BrainRoutine.Rest;
        var isFound = _MarchesOnCities && TryFindWayToTarget(command, targetCityPriorities, out path);
        if (!isFound && command.Unit.ContainerLocation is ABaseCell cell)
        {
            yield return BrainRoutine.Rest;
            isFound = TryFindAnyWay(command, cell, destinations, targetCityPriorities, out path);
        }
        if (isFound)
            yield return UnitAISharedMethods.Walk(command.Controller, command.Unit, path, command.Player);
        LogFinished(command.Name);
    }

    private void FindCities(Command command, List<EvaluatedDestination> destinations)
    {
        Log("├┬▾ Finding capturable cities..");
        // The level alone is the value: a city of level 3 counts 3, however far along the searched
        // paths it lies.
        foreach (var cell in command.Paths.MoveCostGraph.Keys)
            if (!cell.IsTaken && cell.TryGetMapEntityOnCell(out BaseCity? city) && command.Player.GetRelationTo(city) == EntityRelation.Enemy)
                destinations.Add(new(cell, city.Level));
        Log($"├┴▴ Found {destinations.Count} capturable cities");
    }

    private void FindPlaces(Command command, List<EvaluatedDestination> destinations)
    {
        Log("├┬▾ Finding discoverable objects..");
        foreach (var (cell, way) in command.Paths.MoveCostGraph)
            if (!cell.IsTaken && cell.ContainsMapEntity<InteractableWRewardMO>())
                destinations.Add(new(cell, way.TurnCountSoFar == 0 ? ThisTurnValue : 0));
        Log($"├┴▴ Found {destinations.Count} discoverable objects without unit standing on them");
    }

    /// <summary>The best city to which there is a way, however long. The way to a guarded one ends before its walls.</summary>
    private bool TryFindWayToTarget(Command command, PriorityList<CityPriority>? targets, out CellPathWithTransformation path)
    {
        path = default;
        Log("├┬ Checking target enemy city priority..");
        if (targets is not { Count: > 0 })
        {
            Log("├┴ Cannot see any enemy city");
            return false;
        }
        // All ways over the whole map, known or not: one search serves all cities.
        var graph = HexPathfinding.CreateMovementCostGraphUntilDistanceWithHeuristic((ABaseCell)command.Unit.ContainerLocation!, command.Unit, command.World,
            int.MaxValue, useVisibilityCheck: false, HexPathfinding.HexHeuristic);
        // The list is sorted upwards, so the best city is at the end. Cities without a way are
        // passed over, but the first one with a way decides: if no usable path leads towards it,
        // the search ends and less wanted cities are not tried.
        for (var i = targets.Count - 1; i >= 0; i--)
        {
            if (!targets[i].City.Exists() || Destinations.GetNearestWayTo(graph, targets[i].City.BaseCell, command.IsSoldier) is not { } goal)
                continue;
            var place = targets[i].City.BaseCell.OffsetCoord;
            Log($"┊├ Path to city at {place} with priority {targets[i].Priority} found");
            if (Destinations.TryGetUsablePath(graph, goal, out path))
            {
                Log($"├┴ Going to cell {path.DestinationCell!.OffsetCoord}");
                return true;
            }
            Log($"├┴ Cannot move towards cell {place}");
            return false;
        }
        return false;
    }

    /// <summary>To the edge of what its player knows, or else somewhere. Who knows an enemy waits for him as near as he can.</summary>
    private bool TryFindAnyWay(Command command, ABaseCell cell, List<EvaluatedDestination> destinations, PriorityList<CityPriority>? targets,
        out CellPathWithTransformation path)
    {
        Log("├┬▾ Finding unexplored spots..");
        // The list may still hold cities and objects from Travel, which would compete with the
        // spots.
        destinations.Clear();
        // Has to be set before UpdateCache, as it bounds the search that fills MoveCostGraph.
        command.Paths.MaxTurns = _UnitExplorationRadius;
        command.Paths.UpdateCache(cell, command.Unit, command.World);
        var graph = command.Paths.MoveCostGraph;
        var goesIntoTheDark = command.World.MapData.GameMode.OrNull()?.AllowMovementToHiddenCells ?? false;
        foreach (var (spot, way) in graph)
        {
            // A spot needs at least one unexplored neighbour. Hidden cells count only if the game
            // mode lets units move into them; without a game mode they do not.
            if (spot.IsTaken || !goesIntoTheDark && !spot.IsRevealedForPlayer(command.PlayerNumber)
                || Destinations.GetUnexploredNeighborCellsCount(spot, command.PlayerNumber) is not (> 0 and var unexplored))
                continue;
            // Each turn of travel weighs as much as one unexplored cell: 4 cells at 1 turn give 3
            // and beat 5 cells at 3 turns, which give 2.
            destinations.Add(new(spot, unexplored - way.TurnCountSoFar));
            Log($"┆├ Found free spot {spot.OffsetCoord} with {unexplored} unexplored cells");
        }
        Log($"├┴▴ Found {destinations.Count} unexplored spots");
        if (Destinations.TryPickPotentialPath(graph, destinations, out path))
        {
            Log($"└ Going towards unexplored spots to cell {path.DestinationCell!.OffsetCoord}");
            return true;
        }
        // Matches a list with at least one city and takes the last, the most wanted. If the unit
        // cannot come nearer, the result is false and it stays, instead of wandering off at
        // random.
        if (targets is [.., var wanted])
        {
            Log($"└ Waiting near the city at {wanted.City.BaseCell.OffsetCoord}");
            return Destinations.TryComeNearer(graph, cell, wanted.City.BaseCell, out path);
        }
        using var cells = TempList<ABaseCell>.GetList();
        cells.AddRange(graph.Keys);
        // Reached only when there is no enemy city in the list. On false Travel moves nothing and
        // just logs the end.
        if (!Destinations.TryPickRandomPath(graph, cells, command.Random, out path))
            return false;
        Log("└ Going towards random spot");
        return true;
    }
}
