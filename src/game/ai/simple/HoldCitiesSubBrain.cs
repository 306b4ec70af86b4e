/*
 * Goes through the player's cities one by one, first fighting an enemy unit inside and then, if
 * the cell is free and in danger, filling it. ThrowOut asks TryFindPlaceToStrike from where each
 * unit can hit, then walks and attacks; Guard picks one unit that reaches the city this turn. Both
 * use one unit list, read once at the start, so they check again that each unit still exists.
 */
using Map.Rules;
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Throws out whoever stands in a city to take it, and sends a soldier into one that stands open while enemies are near.</summary>
public sealed class HoldCitiesSubBrain : ASubBrain
{
    /// <summary>How near an enemy is a danger, in cells.</summary>
    [Authored] private int DistanceFromCity = 3;
    /// <summary>Whom they attack first.</summary>
    [Authored] private PriorityEntry[] UnitPriorityEntries = [];

    /// <summary>
    /// Shared by both searches and filled for one unit at a time, so OneTurnPaths has to be read
    /// before the next UpdateCache.
    /// </summary>
    private readonly AttackLogicCachedPaths _paths = new(maxTurns: 1, useVisibilityCheck: true);

    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        var player = gameStateController.World.GetPlayerByItsNumber(playerNumber)!;
        using var cities = TempList<BaseCity>.GetList();
        player.GetOwnedEntitiesOfType(cities);
        using var units = TempList<ABaseUnit>.GetList();
        gameStateController.World.GetOwnedUnits(playerNumber, units);
        // Archers strike first, so that one of the others can step into the city.
        units.Sort((first, second) => second.BaseData.AttackRange.CompareTo(first.BaseData.AttackRange));
        foreach (var city in cities)
        {
            if (city.BaseCell.GetMapEntityOnCell<ABaseUnit>() is { } guest && guest.GetRelationTo(player) == EntityRelation.Enemy)
                yield return ThrowOut(guest, units, player, gameStateController, rng);
            // Not an alternative to the step above: once ThrowOut has emptied the city, it can be
            // guarded in the same turn. If the guest has held out, the cell is still taken and
            // nobody is sent.
            if (!city.BaseCell.IsTaken && UnitAISharedMethods.CheckIfCityIsInDanger(gameStateController, city, DistanceFromCity, BrainLogHeader))
                yield return Guard(city, units, player, gameStateController);
        }
    }

    private IEnumerator ThrowOut(ABaseUnit guest, List<ABaseUnit> units, IPlayer player, AGameStateController controller, IRandom random)
    {
        foreach (var unit in units)
        {
            if (!guest.Exists())
                yield break;
            if (!unit.Exists() || !unit.CanAttack || !TryFindPlaceToStrike(unit, guest, controller, out var path))
                continue;
            Log($"{unit.PresetName} strikes {guest.PresetName}, who stands in a city");
            // After the walk the striker is read from here and not from unit; if there is none,
            // the attack is left out.
            using var followed = new VariableUnit<ABaseUnit>(unit);
            if (path.IsValidPath())
                yield return UnitAISharedMethods.Walk(controller, unit, path, player);
            if (followed.Unit is { } striker)
                yield return UnitAISharedMethods.TryAttack(striker, controller, player.PlayerNumber, random, UnitPriorityEntries, replaceDefeatedUnit: true, BrainLogHeader);
        }
    }

    /// <summary>Where it stands, if it can.</summary>
    private bool TryFindPlaceToStrike(ABaseUnit unit, ABaseUnit guest, AGameStateController controller, out CellPathWithTransformation path)
    {
        // When the result is true, an invalid path means that the unit strikes from where it
        // stands, and ThrowOut leaves out the walk.
        path = default;
        if (unit.ContainerLocation is not ABaseCell here)
            return false;
        if (CanStrike(unit, here, guest))
            return true;
        if (!unit.BaseData.CanAttackAfterMoving || !CanLeave(unit, controller))
            return false;
        _paths.UpdateCache(here, unit, controller.World);
        // Takes the first fitting way in the order of the dictionary, not the shortest. If none
        // fits, the default comes back, which is no valid path, so the result is false.
        path = _paths.OneTurnPaths.Values.FirstOrDefault(way => way.GetMovableAtDestination() is ABaseUnit && CanStrike(unit, way.DestinationCell!, guest));
        return path.IsValidPath();
    }

    private static bool CanStrike(ABaseUnit unit, ABaseCell from, ABaseUnit guest)
    {
        // Without an AHexCombatSystem the answer is no for any unit, so nobody is thrown out.
        if (!unit.CanAttackUnitFromCell(guest, from, onlyIfEnemy: true) || GlobalData.Get<GameMode>().CombatSystem is not AHexCombatSystem combat)
            return false;
        // The attack is worked out as if the unit already stood on the given cell, so a place can
        // be judged before anyone walks there.
        var attacker = new CombatParticipant(unit.BaseData, unit.GetOwnerPlayer(), from as AHexagonCell, unit.EntityID);
        return !UnitAISharedMethods.IsAnswerDeadly(combat.GetAttackData(attacker, guest, isRetaliate: false), unit, combat);
    }

    /// <summary>The healthiest who is there in this turn.</summary>
    private IEnumerator Guard(BaseCity city, List<ABaseUnit> units, IPlayer player, AGameStateController controller)
    {
        var (guard, way) = ((ABaseUnit?)null, default(CellPathWithTransformation));
        foreach (var unit in units)
        {
            // With no guard yet, the comparison with null is false and the unit passes. Later ones
            // need more hit points: of 10, 10 and 12, all able to come, the first is taken and
            // then the third. At a tie the longer attack range wins, as the list is sorted by it.
            if (!unit.Exists() || unit.BaseData.HitPoints <= guard?.BaseData.HitPoints || !CanLeave(unit, controller))
                continue;
            _paths.UpdateCache((ABaseCell)unit.ContainerLocation!, unit, controller.World);
            if (_paths.OneTurnPaths.TryGetValue(city.BaseCell, out var path) && path.IsValidAndMovableTo())
                (guard, way) = (unit, path);
        }
        if (guard == null)
            yield break;
        Log($"{guard.PresetName} guards the city at {city.BaseCell.OffsetCoord}");
        yield return UnitAISharedMethods.Walk(controller, guard, way, player);
    }

    /// <summary>Not whoever is about to take or to find something, or holds another city.</summary>
    private static bool CanLeave(ABaseUnit unit, AGameStateController controller) =>
        unit.MovementPoints > Fixed64.Zero && unit.ContainerLocation is ABaseCell cell && !cell.ContainsMapEntity<BaseCity>() && !controller.CanDiscoverMapObject(unit);
}
