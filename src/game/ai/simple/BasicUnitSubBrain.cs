/*
 * Leads one unit through its turn: level up, use the cell it stands on, attack, then walk and
 * perhaps attack again. Taking a city or discovering something ends the turn at once, and so does
 * standing guard in an endangered city. TryChooseWay looks for a goal in a fixed order, and a
 * random cell is tried only if it finds none. A followed handle carries the unit through attacks
 * and walks, since either may destroy it or put another in its place.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

using Ways = Dictionary<ABaseCell, CellMovementCostWithTransform>;

/// <summary>
/// Commands the units of a simple computer player by a fixed list of wishes. It attacks from where the unit stands before it thinks
/// of going anywhere.
/// </summary>
public class BasicUnitSubBrain : AUnitSubBrain
{
    /// <summary>
    /// How far around an owned city enemies are looked for.
    /// </summary>
    private const int EndangeredDistance = 3;
    /// <summary>
    /// Lifts places that can be reached with this turn's movement above those that need longer.
    /// </summary>
    private const int ThisTurnValue = 10;

    /// <summary>Stays in a city of its own while enemies are near.</summary>
    [Authored] private bool _DoNotLeaveCitiesInDanger = true;
    /// <summary>It takes the place of whom it defeats.</summary>
    [Authored] public bool ReplaceDefeatedUnit = true;
    /// <summary>Whom it attacks first.</summary>
    [Authored] private PriorityEntry[] _UnitPriorityEntries = [];

    public override IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, int unitDecisionRadius, IRandom customRandom)
    {
        if (!unit.Exists())
        {
            LogWarning("Unit is null");
            yield break;
        }
        if (unit.ContainerLocation is not ABaseCell cell)
        {
            Log($"-- Unit {unit.PresetName} is not on cell --");
            yield break;
        }
        Log($"-- Commanding {unit.PresetName} at {cell.OffsetCoord} --");
        // Comes first, and the map is awaited, so that what follows already counts with the bonus.
        if (unit.IsReadyToLevelUp())
        {
            UnitAISharedMethods.LevelUp(unit, customRandom, $"{BrainLogHeader}|- Can level up - leveling up ", $"{BrainLogHeader}- Unit can get bonus from lvlup - applying bonus ");
            yield return AwaitMap(gameStateController);
        }
        // Using the cell is the unit's whole turn: no attack or walk follows.
        if (TryUseCell(unit, cell, gameStateController))
        {
            yield return AwaitMap(gameStateController);
            yield break;
        }
        using var followed = new VariableUnit<ABaseUnit>(unit);
        yield return Attack(followed, gameStateController, playerNumber, customRandom);
        // Must come before followed.Unit is read, as there is no unit to go on with after a lost
        // fight.
        if (followed.IsDestroyed())
        {
            Log("|- Unit is destroyed - ending CommandUnit routine");
            yield break;
        }
        // From here on the code works with whatever the handle now holds, which need not be the
        // unit it was given.
        unit = followed.Unit!;
        // The place is read anew, because a victor may have moved into the cell of whom it
        // defeated. Guarding is judged for that cell and not for the one where the command began.
        if (unit.ContainerLocation is not ABaseCell place || IsGuarding(place, gameStateController, playerNumber))
            yield break;

        // Built after the attack, so that costs start from the present place and use the movement
        // that is left.
        var graph = HexPathfinding.CreateMovementCostGraphUntilDistance(place, unit, gameStateController.World, unitDecisionRadius, useVisibilityCheck: true);
        if (!TryChooseWay(unit, graph, gameStateController.World, playerNumber, out var path, out var isAttackPlanned))
        {
            using var cells = TempList<ABaseCell>.GetList();
            cells.AddRange(graph.Keys);
            if (!Destinations.TryPickRandomPath(graph, cells, customRandom, out path))
                yield break;
            Log("└ Going towards random spot");
            // Kept before the walk, after which the unit may no longer be there to ask.
            var name = unit.PresetName;
            yield return UnitAISharedMethods.Walk(gameStateController, unit, path, unit.GetOwnerPlayer()!);
            Log($"└ -- Finished commanding {name} --");
            yield break;
        }
        yield return UnitAISharedMethods.Walk(gameStateController, unit, path, unit.GetOwnerPlayer()!);
        // The first attack was made from the old place. This one is for enemies that have come
        // within reach by walking.
        if (isAttackPlanned)
            yield return Attack(followed, gameStateController, playerNumber, customRandom);
    }

    /// <summary>Takes the city or discovers the place on which the unit stands.</summary>
    private bool TryUseCell(ABaseUnit unit, ABaseCell cell, AGameStateController gameStateController)
    {
        var events = gameStateController.MapEventAggregator!;
        // Capturing goes before discovering, and only one of the two is done in a call.
        if (gameStateController.CanCaptureCity(unit))
        {
            Log("|- Can capture city - capturing");
            events.Trigger(new CaptureCityByUnitPAEvent(unit));
            return true;
        }
        // Both must hold: the rules allow the discovery, and the cell really has such an object to
        // name in the event.
        if (!gameStateController.CanDiscoverMapObject(unit) || !cell.TryGetMapEntityOnCell(out InteractableWRewardMO? found))
            return false;
        Log("|- Can discover interaction MO - discovering");
        events.Trigger(new InteractableMODiscoveredPAEvent(found, unit));
        return true;
    }

    /// <summary>
    /// Used both before and after the walk. If the handle has lost its unit it ends quietly, so the
    /// second call needs no check of its own.
    /// </summary>
    private IEnumerator Attack(VariableUnit<ABaseUnit> followed, AGameStateController gameStateController, int playerNumber, IRandom random)
    {
        if (followed.Unit is not { } unit)
            yield break;
        yield return UnitAISharedMethods.TryAttack(unit, gameStateController, playerNumber, random, _UnitPriorityEntries, ReplaceDefeatedUnit, BrainLogHeader);
        ReportUnfinishedMap(gameStateController, "TryAttack routine");
    }

    /// <summary>
    /// True only in a city of its own player, with the setting on and enemies near. The cheap tests
    /// come first, so the search for danger runs only for such a city.
    /// </summary>
    private bool IsGuarding(ABaseCell cell, AGameStateController gameStateController, int playerNumber)
    {
        if (!_DoNotLeaveCitiesInDanger || !cell.TryGetMapEntityOnCell(out BaseCity? city) || city.GetOwnerPlayer()?.PlayerNumber != playerNumber)
            return false;
        var isInDanger = UnitAISharedMethods.CheckIfCityIsInDanger(gameStateController, city, EndangeredDistance, null);
        Log($"|- Standing on an owned city that {(isInDanger ? "is" : "is NOT")} in danger");
        if (isInDanger)
            Log("|- Staying in the city");
        return isInDanger;
    }

    /// <summary>To a city, to where it can attack, to a place, to the edge of what its player knows.</summary>
    private bool TryChooseWay(ABaseUnit unit, Ways ways, IGameWorld world, int playerNumber, out CellPathWithTransformation path, out bool isAttackPlanned)
    {
        using var destinations = TempList<EvaluatedDestination>.GetList();
        // Set for the first two goals, cities and spots to attack from, so that the unit also
        // tries to strike after walking towards a city. It is cleared before the peaceful goals
        // and is false as well when no way is found.
        isAttackPlanned = true;
        AddCapturableCities(unit, ways, destinations);
        if (Destinations.TryPickPotentialPath(ways, destinations, out path))
        {
            Log("|- Going towards capturable city");
            return true;
        }
        AddSpotsToAttackFrom(unit, ways, world, playerNumber, destinations);
        if (Destinations.TryPickPotentialPath(ways, destinations, out path))
        {
            Log($"|- Going towards spot to attack {path.DestinationCell!.OffsetCoord}");
            return true;
        }
        isAttackPlanned = false;
        AddPlaces(unit, ways, destinations);
        if (Destinations.TryPickPotentialPath(ways, destinations, out path))
        {
            Log("|- Going towards discoverable object");
            return true;
        }
        AddUnexploredSpots(ways, world, playerNumber, destinations);
        if (!Destinations.TryPickPotentialPath(ways, destinations, out path))
            return false;
        Log($"|- Going towards unexplored spot {path.DestinationCell!.OffsetCoord}");
        return true;
    }

    /// <summary>
    /// Only cities of enemies count, on cells not yet taken. The level is the value, so a city of
    /// level 3 outweighs one of level 1, however far each is.
    /// </summary>
    private void AddCapturableCities(ABaseUnit unit, Ways ways, List<EvaluatedDestination> destinations)
    {
        Log("|- Finding capturable cities..");
        var player = unit.GetOwnerPlayer()!;
        foreach (var cell in ways.Keys)
            if (!cell.IsTaken && cell.TryGetMapEntityOnCell(out BaseCity? city) && city.GetRelationTo(player) == EntityRelation.Enemy)
                destinations.Add(new(cell, city.Level));
        Log($"|- ..Found {destinations.Count} capturable cities");
    }

    /// <summary>
    /// Looks only at enemies that the player can see. A cell is added for each enemy it reaches,
    /// with the same value each time.
    /// </summary>
    private void AddSpotsToAttackFrom(ABaseUnit unit, Ways ways, IGameWorld world, int playerNumber, List<EvaluatedDestination> destinations)
    {
        Log("|- Finding spots to attack from..");
        using var enemies = TempList<ABaseUnit>.GetList();
        world.GetEnemyUnits(playerNumber, enemies, onlyVisibleEnemies: true);
        foreach (var (cell, way) in ways)
            foreach (var enemy in enemies)
                if (unit.CanAttackUnitFromCell(enemy, cell, onlyIfEnemy: true))
                    destinations.Add(new(cell, ValueOf(way, unit)));
        Log($"|- ..Found {destinations.Count} spots to attack from");
    }

    private void AddPlaces(ABaseUnit unit, Ways ways, List<EvaluatedDestination> destinations)
    {
        Log("|- Finding discoverable objects..");
        // A taken cell is left out, since the unit could not stop there to discover anything.
        foreach (var (cell, way) in ways)
            if (!cell.IsTaken && cell.ContainsMapEntity<InteractableWRewardMO>())
                destinations.Add(new(cell, ValueOf(way, unit)));
        Log($"|-  ..Found {destinations.Count} discoverable objects");
    }

    private void AddUnexploredSpots(Ways ways, IGameWorld world, int playerNumber, List<EvaluatedDestination> destinations)
    {
        Log("|- Finding unexplored spots..");
        // Without a game mode, hidden cells count as forbidden.
        var goesIntoTheDark = world.MapData.GameMode.OrNull()?.AllowMovementToHiddenCells ?? false;
        foreach (var (cell, way) in ways)
        {
            // Drops a hidden cell where the mode forbids entering it, and any cell with no
            // unexplored neighbour. Past this test unexplored is at least 1.
            if (!goesIntoTheDark && !cell.IsRevealedForPlayer(playerNumber)
                || Destinations.GetUnexploredNeighborCellsCount(cell, playerNumber) is not (> 0 and var unexplored))
                continue;
            // Each unexplored neighbour is worth one point and each full point of cost takes one
            // away. With 4 neighbours and a cost of 2.5 the value is 4 - 2 = 2; with 1 neighbour
            // and a cost of 3 it is -2, so values here can fall below 0.
            destinations.Add(new(cell, unexplored - (int)way.CostSoFar));
            Log($"|- Found spot {cell.OffsetCoord} with {unexplored} unexplored cells");
        }
        Log($"|-  ..Found {destinations.Count} unexplored spots");
    }

    /// <summary>
    /// An exact match still counts as this turn. With 2 movement points, a cost of 2 gives 10 and a
    /// cost of 3 gives 0. Nothing finer is told apart, so two cells within reach are worth the
    /// same.
    /// </summary>
    private static int ValueOf(CellMovementCostWithTransform way, ABaseUnit unit) => unit.MovementPoints >= way.CostSoFar ? ThisTurnValue : 0;
}
