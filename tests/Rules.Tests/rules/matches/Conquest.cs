/*
 * Plays a whole turn for one player by choosing orders and triggering them like a human would.
 * PlayTurn first goes through the cities, then gives each unit up to four orders. Train, Choose
 * and March only pick an order or return null; Do triggers it and waits until the map has finished
 * playing it, so the next choice sees the new state. PlayTurn yields enumerators, so whoever runs
 * it must run those to their end as well.
 */
using Map.Rules;
using Tavu.TurnBasedGame.Research;

namespace Larkmere.Tests.Rules;

/// <summary>A plain general: trains whom the treasury pays for, beats who stands in the way and takes the nearest city, by player actions alone.</summary>
public sealed class Conquest(ClassicGameStateController rules, HexPlayer player)
{
    private const int FarAway = 40;

    private GameWorld World => rules.GameWorld;

    public IEnumerator PlayTurn()
    {
        foreach (var city in player.GetOwnedEntitiesOfType<HexCity>()!)
            yield return Do(Train(city));
        foreach (var unit in player.GetOwnedEntitiesOfType<HumanoidHexUnit>()!)
            // Each action may end the unit, or open the way for another one.
            for (var i = 0; i < 4 && Choose(unit) is { } action; i++)
                yield return Do(action);
    }

    private IEnumerator Do(IPlayerActionEvent? action)
    {
        if (action == null)
            yield break;
        World.MapEventAggregator.Trigger(action);
        while (World.MapSequencer.IsMapEventPlaying)
            yield return null;
    }

    /// <summary>
    /// Takes the first unlocked and affordable technology whose land unit can capture cities. A
    /// city whose cell is taken trains nobody, as the recruit would have no place.
    /// </summary>
    private IPlayerActionEvent? Train(HexCity city)
    {
        var technology = player.ResearchTree.BuildUnitTechnologies.Select(technology => technology.Preset).OfType<ABuildUnitTechnologyPreset>()
            .Where(preset => player.ResearchTree.IsTechnologyWithPresetUnlocked(preset) && player.HasEnoughCurrencyForTechUse(preset))
            .FirstOrDefault(preset => preset.UnlockedUnitPreset is LandHexUnitPreset { CapableOfCityCapture: true } unit && city.CanSpawnUnit(unit));
        return technology == null || city.BaseCell.IsTaken || !city.CanSpawnUnit() ? null : new UseTechnologyOnCellPAEvent(technology, city.BaseCell, city, player.PlayerNumber);
    }

    /// <summary>
    /// The order of the checks is the strategy: capture, then attack, then march. Null ends the
    /// unit's turn, also when it fell in its last attack.
    /// </summary>
    private IPlayerActionEvent? Choose(HumanoidHexUnit unit)
    {
        if (!unit.Exists() || unit.ContainerLocation is not HexCell cell)
            return null;
        if (unit.CanCaptureCityThisTurn(World.TurnNumber))
            return new CaptureCityByUnitPAEvent(unit);
        if (unit.CanAttack && World.Units.FirstOrDefault(other => unit.CanAttackUnit(other, onlyIfEnemy: true)) is { } enemy)
            return new UnitAttackPAEvent(unit, enemy, player, ReplaceDefeatedUnit: true);
        // A unit inside an enemy city stays there, because leaving would give up the siege that
        // the capture depends on.
        return unit.IsInEnemyCity() || unit.MovementActionPoints == 0 || unit.MovementPoints <= Fixed64.Zero ? null : March(unit, cell);
    }

    private IPlayerActionEvent? March(HumanoidHexUnit unit, HexCell from)
    {
        var graph = HexPathfinding.CreateMovementCostGraphUntilDistance(from, unit, World, FarAway, useVisibilityCheck: false);
        // The neighbours of a city are goals too, so a unit can close in while a defender occupies
        // the city itself.
        var goals = World.Cities.Where(city => city.GetOwnerPlayer() != player).SelectMany(city => (IEnumerable<ABaseCell>)[city.BaseCell, .. city.BaseCell.GetCachedNeighbours()!.OfType<ABaseCell>()]);
        // Cells without a predecessor in the graph are left out, as no step leads to them. Fewest
        // turns win, then a city's own cell, since false sorts before true, and then the lowest
        // cost.
        var goal = goals.Where(cell => !cell.IsTaken && graph.TryGetValue(cell, out var reached) && reached is { CanMoveTo: true, FromCell: not null })
            .MinBy(cell => (graph[cell].TurnCountSoFar, cell.GetMapEntityOnCell<BaseCity>() == null, graph[cell].CostSoFar));
        if (goal == null || !HexPathfinding.TryGetPathFromMovementCostGraph(graph, goal, out var path))
            return null;
        // The goal may be several turns away, so the path is cut to what can be walked now. What
        // is left may be no valid move, hence the check.
        path = path.ClampToCurrentlyUsablePath();
        return path.IsValidAndMovableTo() ? new UnitCompoundMovePAEvent(unit, path, player, DirectMoveByPlayer: true, Rotate: true) : null;
    }
}
