/*
 * Carries a single unit through its turn. It captures a city if it can and is then done; otherwise
 * it attacks from where it stands and looks for somewhere to go. Each Try method gathers cells
 * from one shared movement graph and lets Destinations pick a path, and the first to succeed
 * decides the walk. A second attack follows only if the walk was meant for one.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>What its units do.</summary>
public partial class AdvancedAIBrain
{
    /// <summary>Keeps the worth of places above 0, where the best one always wins.</summary>
    private const int AnyPlaceValue = 1000;

    /// <summary>Follows the first wish that can be fulfilled.</summary>
    protected virtual IEnumerator CommandUnit(ABaseUnit unit, IGameWorld gameWorld)
    {
        AIDebug.Log($"--- CommandUnit {this}");
        if (GameStateController!.CanCaptureCity(unit))
        {
            GameStateController.MapEventAggregator!.Trigger(new CaptureCityByUnitPAEvent(unit));
            yield return AwaitMap();
            yield break;
        }
        using var followed = new VariableUnit<ABaseUnit>(unit);
        yield return TryAttack(followed, gameWorld);
        // The attack may have cost the unit its life or moved it, so the cell is read only now and
        // the graph below starts from it.
        if (followed.IsDestroyed() || followed.Unit!.ContainerLocation is not ABaseCell cell)
            yield break;
        var graph = HexPathfinding.CreateMovementCostGraphUntilDistance(cell, followed.Unit, gameWorld, _UnitDecisionRadius, useVisibilityCheck: true);
        var isAttackPlanned = false;
        // The order is the order of wishes: city, fight, unexplored land, anywhere. Evaluation
        // stops at the first success, so path belongs to that wish, and isAttackPlanned is true
        // only if the fight was chosen.
        if (!TryGoToCity(followed.Unit, graph, out var path) && !(isAttackPlanned = TryGoToFight(followed.Unit, graph, gameWorld, out path))
            && !TryExplore(graph, out path) && !TryWander(graph, out path))
            yield break;
        yield return UnitAISharedMethods.Walk(GameStateController, followed.Unit, path, followed.Unit.GetOwnerPlayer()!);
        if (!isAttackPlanned)
            yield break;
        Log("Attacking");
        yield return TryAttack(followed, gameWorld);
    }

    /// <summary>
    /// Does nothing once the followed unit is gone. It passes no list of preferred targets.
    /// </summary>
    private IEnumerator TryAttack(VariableUnit<ABaseUnit> followed, IGameWorld world)
    {
        if (followed.Unit is { } unit)
            yield return UnitAISharedMethods.TryAttack(unit, GameStateController!, PlayerNumber, Rng!, null, replaceDefeatedUnit: true, BrainLogHeader);
    }

    private bool TryGoToCity(ABaseUnit unit, Dictionary<ABaseCell, CellMovementCostWithTransform> graph, out CellPathWithTransformation path)
    {
        Log("Finding capturable cities...");
        var player = unit.GetOwnerPlayer();
        using var destinations = TempList<EvaluatedDestination>.GetList();
        // Takes in cities without an owner as well as those of others, but not cells already
        // taken. They share the value 0, so the level of a city plays no part here.
        foreach (var cell in graph.Keys)
            if (!cell.IsTaken && cell.TryGetMapEntityOnCell(out BaseCity? city) && city.GetOwnerPlayer() != player)
                destinations.Add(new(cell, 0));
        Log($"... Found {destinations.Count} capturable cities");
        if (!Destinations.TryPickPotentialPath(graph, destinations, out path))
            return false;
        Log("Going towards capturable city");
        return true;
    }

    private bool TryGoToFight(ABaseUnit unit, Dictionary<ABaseCell, CellMovementCostWithTransform> graph, IGameWorld world, out CellPathWithTransformation path)
    {
        Log("Finding spots to attack...");
        using var enemies = TempList<ABaseUnit>.GetList();
        world.GetEnemyUnits(PlayerNumber, enemies, onlyVisibleEnemies: true);
        using var destinations = TempList<EvaluatedDestination>.GetList();
        // A cell is added once for each enemy that can be struck from it, so one that reaches two
        // enemies is listed twice.
        foreach (var cell in graph.Keys)
            foreach (var enemy in enemies)
                if (unit.CanAttackUnitFromCell(enemy, cell, onlyIfEnemy: true))
                    destinations.Add(new(cell, 0));
        Log($"... Found {destinations.Count} spots to attack");
        if (!Destinations.TryPickPotentialPath(graph, destinations, out path))
            return false;
        Log($"Going towards spot to attack {path.DestinationCell!.OffsetCoord}");
        return true;
    }

    private bool TryExplore(Dictionary<ABaseCell, CellMovementCostWithTransform> graph, out CellPathWithTransformation path)
    {
        Log("Finding unexplored spots...");
        using var destinations = TempList<EvaluatedDestination>.GetList();
        foreach (var (cell, way) in graph)
        {
            if (Destinations.GetUnexploredNeighborCellsCount(cell, PlayerNumber) is not (> 0 and var unexplored))
                continue;
            // More unexplored neighbours raise the value and a longer way lowers it. With 5
            // neighbours and a cost of 2.7 it is 1000 + 5 - 2 = 1003, as the cast drops the
            // fraction. The large base keeps far cells from falling to 0 or below.
            destinations.Add(new(cell, AnyPlaceValue + unexplored - (int)way.CostSoFar));
            Log($"Spot {cell.OffsetCoord}");
        }
        Log($"... Found {destinations.Count} unexplored spots");
        if (!Destinations.TryPickPotentialPath(graph, destinations, out path))
            return false;
        Log($"Going towards unexplored spot {path.DestinationCell!.OffsetCoord}");
        return true;
    }

    /// <summary>
    /// The last resort: any cell of the graph will do, with no regard to its worth.
    /// </summary>
    private bool TryWander(Dictionary<ABaseCell, CellMovementCostWithTransform> graph, out CellPathWithTransformation path)
    {
        using var cells = TempList<ABaseCell>.GetList();
        cells.AddRange(graph.Keys);
        if (!Destinations.TryPickRandomPath(graph, cells, Rng!, out path))
            return false;
        Log("Going towards random spot");
        return true;
    }
}
