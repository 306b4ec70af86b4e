/*
 * Moves computer-controlled units and makes them attack by sending map events, and judges targets
 * and danger for them. TryAttack goes round in a loop: FindEnemiesInRange refills the list,
 * GetEnemyToAttack picks an index in it, an event starts the attack, and AwaitMap holds until the
 * map has played it. MoveUnitAndTryToAttack scores the cells a unit can reach from its city, walks
 * towards the best and hands over to TryAttack. Nothing is kept between calls; a unit that may
 * change or fall during a wait is held by a VariableUnit.
 */
using Map.Rules;
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>A criterion by which a simple computer player chooses whom to attack, and how much it counts.</summary>
public sealed class PriorityEntry
{
    /// <summary>
    /// Has to be assigned in the asset, because GetEnemyToAttack calls it without asking for null.
    /// </summary>
    [Authored] public AEnemyUnitPriority _UnitPriority = null!;
    /// <summary>Its weight.</summary>
    [Authored] public float _PriorityValue;
    /// <summary>An enemy that meets it in full ends the search.</summary>
    [Authored] public bool _IsAbsolutePriority;
}

/// <summary>What several brains do with their units: attack, leave a city, see danger.</summary>
public static class UnitAISharedMethods
{
    /// <summary>
    /// The cost of the way is taken off these values. An attack spot at cost 10 is worth 90 and
    /// beats a plain one at cost 2, worth 48; only a way that costs over 50 more turns this round.
    /// </summary>
    private const int AttackSpotValue = 100;
    private const int PlainSpotValue = 50;

    /// <summary>Attacks from where the unit stands, until it can't any more or the rules refuse it.</summary>
    /// <param name="replaceDefeatedUnit">It takes the place of whom it defeats.</param>
    public static IEnumerator TryAttack(ABaseUnit unit, AGameStateController gameStateController, int ownerPlayerNumber, IRandom customRandom,
        PriorityEntry[]? unitPriorityEntries, bool replaceDefeatedUnit, string? debugPrefix)
    {
        var player = gameStateController.World.GetPlayerByItsNumber(ownerPlayerNumber)!;
        // An attack can move the unit or destroy it, so after a wait the loop asks this holder and
        // not the parameter. Disposing it takes its handlers off the unit.
        using var followed = new VariableUnit<ABaseUnit>(unit);
        using var enemies = TempList<ABaseUnit>.GetList();
        // The search is repeated for each attack, because the last one may have felled an enemy or
        // changed the attacker's cell. It also guarantees that the list is not empty when a target
        // is picked.
        while (followed.CanAttack() && FindEnemiesInRange(followed.Unit!, gameStateController.World, ownerPlayerNumber, enemies))
        {
            var attacker = followed.Unit!;
            // Noted before the attack, to be compared with what is left after it.
            var points = attacker.ActionPoints;
            var target = enemies[GetEnemyToAttack(attacker, enemies, unitPriorityEntries, customRandom, null)];
            AIDebug.Log($"{debugPrefix}{DescribeAttack(attacker, target)}");
            gameStateController.MapEventAggregator!.Trigger(new UnitAttackPAEvent(attacker, target, player, replaceDefeatedUnit));
            yield return AwaitMap(gameStateController);
            // The attacker itself may have fallen; this must be asked before Unit is read below,
            // which would then be null.
            if (followed.IsDestroyed())
            {
                AIDebug.Log($"{debugPrefix}Unit is destroyed - ending TryAttack routine");
                yield break;
            }
            // No points spent means that the attack was refused. Without this exit the same attack
            // could be tried forever: from 2 points to 1 the loop goes on, from 2 to 2 it ends.
            if (followed.Unit!.ActionPoints >= points)
                yield break;
            if (!followed.Unit.IsReadyToLevelUp())
                continue;
            // Done between two attacks, so that the next target is chosen with the new rank.
            LevelUp(followed.Unit, customRandom, $"{debugPrefix}--- Unit can level up - leveling up ", $"{debugPrefix}--- Unit can get bonus from lvlup - applying bonus ");
            yield return AwaitMap(gameStateController);
        }
    }

    /// <summary>Answers its index in the list.</summary>
    public static int GetEnemyToAttack(ABaseUnit attackerUnit, List<ABaseUnit> unitsInRange, PriorityEntry[]? unitPriorityEntries, IRandom customRandom, string? debugPrefix)
    {
        // Only a score above 0 can replace this start. With no entries, or with no enemy scoring
        // above 0, best stays 0 and chance decides at the end. The list must hold at least one
        // unit.
        var (best, chosen, isAbsolute) = (0f, 0, false);
        for (var i = 0; i < unitsInRange.Count && !isAbsolute && unitPriorityEntries is { Length: > 0 }; i++)
        {
            var score = 0f;
            var damage = GlobalData.Get<GameMode>().CombatSystem!.GetTotalDamage(unitsInRange[i], attackerUnit, isRetaliate: false);
            foreach (var entry in unitPriorityEntries)
            {
                var value = entry._UnitPriority.GetPriority(attackerUnit, unitsInRange[i], damage);
                // With weights 2 and 1 and answers 0.5 and 1, the score is 2 × 0.5 + 1 × 1 = 2.
                score += entry._PriorityValue * value;
                // The flag is written anew for each entry, so the break below is needed to keep a
                // true from being overwritten by the next one. It also ends the outer loop.
                isAbsolute = entry._IsAbsolutePriority && value == 1;
                if (isAbsolute)
                    break;
            }
            // Strictly greater, so of equal enemies the first in the list stays chosen.
            if (score > best)
                (best, chosen) = (score, i);
        }
        AIDebug.Log($"{debugPrefix}Attacking unit with {best} priority and absolute priority = {isAbsolute} -- {attackerUnit.PresetName} -> {unitsInRange[chosen].PresetName}");
        return best != 0 ? chosen : customRandom.NextInt(0, unitsInRange.Count);
    }

    /// <summary>Nobody throws himself away. The answer comes from the front: whoever strikes looks at his target.</summary>
    public static bool IsAnswerDeadly(BaseAttackData attack, ABaseUnit unit, AHexCombatSystem combat) =>
        attack is { TargetUnitWillCounter: true, MainAttackResult.Target: { BaseData: IHexUnitData data } target }
        && combat.GetAttackResult(new CombatParticipant(data, target.GetOwnerPlayer(), null, target.EntityID), unit, data.CounterAttackDamage).Damage.Amount >= unit.BaseData.HitPoints;

    /// <summary>Sends the unit in the city out, to where it can attack if there is such a place.</summary>
    public static IEnumerator MoveUnitAndTryToAttack(AGameStateController gameStateController, BaseCity city, int unitDecisionRadius, int playerNumber,
        IRandom customRandom, PriorityEntry[]? unitPriorityEntries, bool replaceDefeatedUnit, string? debugPrefix)
    {
        // An empty city ends the routine before anything is searched or sent.
        if (!city.BaseCell.TryGetMapEntityOnCell(out ABaseUnit? unit))
            yield break;
        var world = gameStateController.World;
        // The graph reaches as many turns ahead as the radius says, so the chosen spot may lie
        // beyond this turn. TryPickPotentialPath cuts the way down to what can be walked now.
        var graph = HexPathfinding.CreateMovementCostGraphUntilDistance(city.BaseCell, unit, world, unitDecisionRadius, useVisibilityCheck: true);
        AIDebug.Log($"{debugPrefix}Finding spots to attack from or at least move to...");
        using var enemies = TempList<ABaseUnit>.GetList();
        world.GetEnemyUnits(playerNumber, enemies, onlyVisibleEnemies: true);
        using var spots = TempList<EvaluatedDestination>.GetList();
        // A cell counts as an attack spot if at least one visible enemy could be struck from it;
        // how many there are makes no difference. The cost loses its fraction in the cast, so 2.5
        // counts as 2.
        foreach (var (cell, way) in graph)
            spots.Add(new(cell, (enemies.Exists(enemy => unit.CanAttackUnitFromCell(enemy, cell, onlyIfEnemy: true)) ? AttackSpotValue : PlainSpotValue) - (int)way.CostSoFar));
        AIDebug.Log($"{debugPrefix}... Found {spots.Count} spots");
        if (!Destinations.TryPickPotentialPath(graph, spots, out var path))
            yield break;
        AIDebug.Log($"{debugPrefix}Going towards spot to attack {path.DestinationCell!.OffsetCoord}");
        // Must exist before the walk begins, or a boarding on the way would go unnoticed and the
        // attack would be ordered from the passenger instead of the boat.
        using var followed = new VariableUnit<ABaseUnit>(unit);
        yield return Walk(gameStateController, unit, path, city.GetOwnerPlayer()!);
        // Nobody is left here if the unit fell on the way.
        if (followed.Unit is { } arrived)
            yield return TryAttack(arrived, gameStateController, playerNumber, customRandom, unitPriorityEntries, replaceDefeatedUnit, debugPrefix);
    }

    /// <summary>Only what its player can see is a danger.</summary>
    public static bool CheckIfCityIsInDanger(AGameStateController gameStateController, BaseCity city, int distanceFromCity, string? debugPrefix)
    {
        // The city must have an owner; callers check that or know it.
        var observer = city.GetOwnerPlayer()!.PlayerNumber;
        foreach (var unit in gameStateController.World.Units)
            if (unit.ContainerLocation is ABaseCell cell && cell.IsRevealedForPlayer(observer) && IsUnitConsideredDangerous(unit, city, distanceFromCity, debugPrefix))
                return true;
        return false;
    }

    /// <summary>
    /// Asks for distance and enmity only, the limit itself included: at distance 3 a unit 3 cells
    /// away is a danger. Whether the player can see the unit is for the caller to check, as
    /// CheckIfCityIsInDanger does.
    /// </summary>
    public static bool IsUnitConsideredDangerous(ABaseUnit unit, BaseCity forCity, int distanceFromCity, string? debugPrefix)
    {
        if (unit.ContainerLocation is not ABaseCell cell || forCity.BaseCell.GetCellDistance(cell) > distanceFromCity || forCity.GetRelationTo(unit) != EntityRelation.Enemy)
            return false;
        AIDebug.Log($"{debugPrefix}Unit {unit.PresetName} on cell {cell.OffsetCoord} is posing danger to city {forCity.BaseCell.OffsetCoord}");
        return true;
    }

    /// <param name="observerNumber">Only those that this player sees are counted; below 0 none is.</param>
    public static int CountPlayerUnitsInRadius(AHexagonCell fromCell, int radius, int playerNumber, IGameWorld world, int observerNumber)
    {
        var count = 0;
        CallForEachPlayerUnitInRadius(fromCell, radius, playerNumber, world, _ => count++, observerNumber);
        return count;
    }

    /// <summary>
    /// Goes through the cells around the centre and calls back for each unit of that player
    /// standing on a revealed one. The callback runs while a cell's units are being enumerated, so
    /// it should not move or remove them.
    /// </summary>
    public static void CallForEachPlayerUnitInRadius(AHexagonCell fromCell, int radius, int playerNumber, IGameWorld world, Action<ABaseUnit> callback, int observerNumber)
    {
        if (observerNumber < 0)
            return;
        foreach (var place in CubeCoordinates.SpiralCubeIterator(fromCell.CubeCoord, radius))
        {
            // Near the edge of the map the spiral also yields coordinates that have no cell.
            if (!world.TryGetCell(place.ToOffsetCoord(fromCell.HexGridType), out var cell) || cell.Units == null || !cell.IsRevealedForPlayer(observerNumber))
                continue;
            foreach (var unit in cell.Units)
                if (unit.GetOwnerPlayer()?.PlayerNumber == playerNumber)
                    callback(unit);
        }
    }

    /// <summary>Raises the unit's rank and chooses a bonus for it, if there are any: nobody asks a computer player.</summary>
    public static void LevelUp(ABaseUnit unit, IRandom random, string levelUpText, string bonusText)
    {
        AIDebug.Log(levelUpText + unit.PresetName);
        // Raised before the bonuses are looked up, since these are chosen by the unit's level.
        MapEvents.Raise(new UnitLevelUpPAEvent(unit));
        if (unit.BaseData.BaseUnitPersistentData.UnitPreset is not IUnitWithLvlUpBonusesPreset preset || !preset.TryGetLvlUpBonuses(unit.BaseData.Level, out var bonuses))
            return;
        AIDebug.Log(bonusText + unit.PresetName);
        RandomHelper.RandomItem(bonuses, random)?.ApplyReward(unit.GetOwnerPlayer()!, unit, unit);
    }

    /// <summary>Sends the unit on its way and waits until the map has shown it.</summary>
    public static IEnumerator Walk(AGameStateController gameStateController, ABaseUnit unit, CellPathWithTransformation path, IPlayer player)
    {
        // Walk is no iterator itself: the event goes out as soon as it is called, and only the
        // waiting is left to whoever runs the result.
        gameStateController.MapEventAggregator!.Trigger(new UnitCompoundMovePAEvent(unit, path, player, DirectMoveByPlayer: true, Rotate: true));
        return AwaitMap(gameStateController);
    }

    public static IEnumerator AwaitMap(AGameStateController gameStateController)
    {
        // Looks again at each step of the routine. Without a sequencer there is nothing to wait
        // for and it ends at once.
        while (gameStateController.MapSequencer is { IsMapEventPlaying: true })
            yield return null;
    }

    /// <summary>
    /// For the log only. The place stays blank if the target is not on a cell.
    /// </summary>
    public static string DescribeAttack(ABaseUnit attacker, ABaseUnit target) =>
        $"Attack - {attacker.PresetName}=>{target.PresetName} at {(target.ContainerLocation is AHexagonCell cell ? $"{cell.OffsetCoord} [{attacker.PrintDirectionsTo(cell)}]" : "")}";

    private static bool FindEnemiesInRange(ABaseUnit unit, IGameWorld world, int playerNumber, List<ABaseUnit> enemies)
    {
        // The list is reused between rounds, so the enemies of the last one must go first, even
        // when the unit turns out to stand on no cell.
        enemies.Clear();
        if (unit.ContainerLocation is not ABaseCell cell)
            return false;
        world.GetEnemyUnits(playerNumber, enemies, onlyVisibleEnemies: true);
        MathHelper.BatchListFilter(enemies, enemy => unit.CanAttackUnitFromCell(enemy, cell, onlyIfEnemy: true));
        return enemies.Count > 0;
    }
}
