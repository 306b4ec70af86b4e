/*
 * Picks an attack for one unit by scoring each enemy it could strike from each cell it could
 * reach, then walks there and strikes. InitDecisionState must come first, since it resets the
 * count and decides whether friends matter. ProcessAttackOptions then fills the decisions and
 * notes whether the unit guards a city, and ExecuteDecision reads both. The factory, the count and
 * the two flags are fields shared by these steps, so one instance can serve only one decision at a
 * time.
 */
using Map.Rules;

namespace Map.AI;

/// <summary>Likes blows that kill and waste little, and places away from friends; fears to be struck back. How often it errs depends on the player.</summary>
public class StrategyAttackLogic : AStrategyAttackLogic<CellDecisionListFactory>
{
    /// <summary>Points for a blow that kills.</summary>
    [Authored] private float _KillingBlowScore = 5;
    /// <summary>For one that is answered.</summary>
    [Authored] private float _EnemyWillCounterScore = -5;
    /// <summary>For damage of which nothing is wasted.</summary>
    [Authored] private float _DamageInflictedScore = 10;
    /// <summary>For a place beside a friend.</summary>
    [Authored] private float _NearbyFriendlyUnitScore = -1;
    /// <summary>Whoever holds a city, or is about to take one, strikes only from there and stays after a victory. Otherwise it soon stands open.</summary>
    [Authored] private bool _GuardsStaySafe = true;
    /// <summary>Among which share of all attacks, the best first, it takes any.</summary>
    [Authored] private float _AttackStupidity;
    /// <summary>How often it forgets about friends nearby.</summary>
    [Authored] private float _GroupingStupidity;

    private bool _checkNearby, _isGuard;
    private int _attackDecisionCount;
    private CellDecisionListFactory? _cellDecisionListFactory;

    public override void Initialize(Tavu.TurnBasedGame.AI.PlayerBrainParams? brainParams)
    {
        // One value from the player replaces both authored ones. Without parameters the authored
        // ones stay.
        if (brainParams != null)
            _AttackStupidity = _GroupingStupidity = brainParams.Stupidity;
        base.Initialize(brainParams);
    }

    /// <param name="combatSystem">Foretells what an attack does.</param>
    public virtual CellDecisionData ProcessCellState(ABaseUnit unit, CellDecisionData cellDecisionData, IReadOnlyList<ABaseUnit> unitsInRange, AHexCombatSystem combatSystem)
    {
        if (cellDecisionData.PathToCell.GetDestinationCellOrOrigin() is not AHexagonCell cell)
            return cellDecisionData;
        // Counted once for the cell, however many friends stand around it. It changes the worth of
        // the place and so weighs on each attack from there.
        if (_checkNearby && HasFriendBeside(unit, cell))
            cellDecisionData = cellDecisionData with { PositionPriority = cellDecisionData.PositionPriority + _NearbyFriendlyUnitScore };
        var movable = cellDecisionData.PathToCell.GetMovableAtDestination();
        // Asks the form the unit would have at the end of the path. Without action points there it
        // could not strike, so the cell gets no targets.
        if (movable is ABaseUnit { ActionPoints: <= 0 })
            return cellDecisionData;
        foreach (var target in unitsInRange)
        {
            CombatParticipant attacker;
            // A unit in its usual form fights with its own data and relies on unitsInRange for
            // reach. A transformed one fights with the data of its form, under the identity of the
            // original unit, and only if that form can attack the target from this cell.
            if (movable is not ITransformableUnit form)
                attacker = new(unit.BaseData, unit.GetOwnerPlayer(), cell, unit.EntityID);
            else if (movable is ICellCombatant combatant && combatant.CanAttackUnitFromCell(target, cell, onlyIfEnemy: true))
                attacker = new(form.BaseData, form.OwnerPlayer, cell, form.OriginalUnit.EntityID);
            else
                continue;
            var attack = combatSystem.GetAttackData(attacker, target, isRetaliate: false);
            // Such an attack is dropped and not just marked down, so even a player who errs often
            // cannot choose it.
            if (UnitAISharedMethods.IsAnswerDeadly(attack, unit, combatSystem))
                continue;
            // The record is a value, so the result must be assigned back for the next target to be
            // added to it.
            cellDecisionData = cellDecisionData.AddAttackTarget(attack, GetPriorityForAttack(attack));
            _attackDecisionCount++;
        }
        return cellDecisionData;
    }

    /// <summary>
    /// Adds the outcome of the blow to the share of damage that is used. With the default scores,
    /// 20 damage against 10 hit points uses half: 5 points, and 5 more if it kills, gives 10. If 4
    /// damage meets 10 hit points, the share is capped at 1: 10 points, less 5 if the enemy strikes
    /// back, gives 5. A killing blow takes no penalty for an answer.
    /// </summary>
    public virtual float GetPriorityForAttack(BaseAttackData attackData)
    {
        var share = Math.Min((float)attackData.MainAttackResult!.Target!.BaseData.HitPoints / attackData.TotalDamage, 1);
        return (attackData.KillingBlow ? _KillingBlowScore : attackData.TargetUnitWillCounter ? _EnemyWillCounterScore : 0) + share * _DamageInflictedScore;
    }

    protected override void InitDecisionState(IRandom customRandom)
    {
        // Drawn once for the whole decision, so that cells are judged alike. At 0.3 a draw of 0.25
        // forgets friends and one of 0.6 minds them. At 0 or less nothing is drawn.
        _checkNearby = _GroupingStupidity <= 0 || customRandom.NextFloat() > _GroupingStupidity;
        _attackDecisionCount = 0;
    }

    protected override bool CanAttackAfterMovement(ABaseUnit unit, AGameStateController gameStateController) => unit.BaseData.CanAttackAfterMoving;
    /// <summary>
    /// Made on first use and then kept. GetAttackOptionCount reads the same instance, so both speak
    /// of the same list.
    /// </summary>
    protected override CellDecisionListFactory GetPathCollectionFactory() => _cellDecisionListFactory ??= new();
    protected override int GetAttackOptionCount() => _cellDecisionListFactory?.GetAttackOptions() ?? 0;

    protected override IEnumerator ProcessAttackOptions(ABaseUnit unit, AGameStateController gameStateController, CellDecisionListFactory pathCollectionFactory,
        IReadOnlyList<ABaseUnit> enemyUnits, StrategyAttackOptions options, IRandom customRandom)
    {
        // Attacks can be foretold only by a hexagonal combat system. Without one no cell is
        // scored.
        if (!GlobalData.TryGet(out GameMode? mode) || mode.CombatSystem is not AHexCombatSystem combatSystem)
            yield break;
        // The unit must stand on a cell here, not inside something else.
        var ownCell = (ABaseCell)unit.ContainerLocation!;
        // True for its own city and for one it could take. False where there is no city, since the
        // relation is then null, and in the city of a friend.
        _isGuard = _GuardsStaySafe && ownCell.GetMapEntityOnCell<BaseCity>()?.GetRelationTo(unit) is not (null or EntityRelation.Friendly);
        // Valid paths are those that lead away, so only the decision to stay survives.
        if (_isGuard)
            pathCollectionFactory.CellDecisionList?.RemoveAll(decision => decision.PathToCell.IsValidPath());
        // Staying must be among the choices exactly when no decision without a valid path is there
        // yet. The test also covers a list that is still null, and AddPath then creates it, which
        // is why it can be used without a check below.
        if (pathCollectionFactory.CellDecisionList?.Exists(decision => !decision.PathToCell.IsValidPath()) != true)
            pathCollectionFactory.AddPath(ownCell, new(unit, [PartialPath.GetImmovable(ownCell)], CanMoveTo: false));
        var decisions = pathCollectionFactory.CellDecisionList!;
        using var inRange = TempList<ABaseUnit>.GetList();
        // Goes by index because each scored decision is a new record that has to be written back.
        for (var i = 0; i < decisions.Count; i++)
        {
            var path = decisions[i].PathToCell;
            // Reach is measured for the form that arrives at the end of the path. If the path
            // yields none, it is measured for the unit as it is, from its own cell.
            var found = path.TryGetMovableAtDestination(out var movable)
                ? GetEnemyUnitsInRangeFromCell(movable, path.GetDestinationCellOrOrigin()!, enemyUnits, inRange)
                : GetEnemyUnitsInRangeFromCell(unit, ownCell, enemyUnits, inRange);
            if (found > 0)
                decisions[i] = ProcessCellState(unit, decisions[i], inRange, combatSystem);
        }
    }

    protected override IEnumerator ExecuteDecision(ABaseUnit unit, AGameStateController gameStateController, CellDecisionListFactory pathCollectionFactory,
        StrategyAttackOptions options, IRandom customRandom)
    {
        // Reset before anything can end the routine, so that each early exit counts as no attack.
        Attacked = false;
        if (!TryChoose(pathCollectionFactory, customRandom, out var choice))
        {
            Log("├Attack not found");
            yield break;
        }
        var player = unit.GetOwnerPlayer()!;
        // The code below goes on with followed.Unit and not with unit, since the walk may destroy
        // the unit or change what stands for it.
        using var followed = new VariableUnit<ABaseUnit>(unit);
        if (!choice.PathToCell.IsValidPath())
        {
            Log($"├Will not move to attack, staying at: {choice.PathToCell.OriginCell!.OffsetCoord}");
        }
        else
        {
            Log($"├Going towards spot to attack {choice.PathToCell.DestinationCell!.OffsetCoord}");
            if (!choice.PathToCell.BasicValidation(unit))
            {
                LogError("├Path did not pass basic validation - INTERRUPTING ATTACK");
                yield break;
            }
            yield return UnitAISharedMethods.Walk(gameStateController, unit, choice.PathToCell, player);
            if (followed.IsDestroyed())
            {
                Log("├Unit is destroyed - ending TryAttack routine");
                yield break;
            }
        }
        // Asked again after the walk, because the choice was made from foretold positions and the
        // map may have changed on the way.
        if (!followed.CanAttack() || !followed.Unit!.CanAttackUnit(choice.Target, onlyIfEnemy: true))
            yield break;
        Log(UnitAISharedMethods.DescribeAttack(followed.Unit, choice.Target));
        // Read before the blow, to be compared once the map has settled. Going from 1 to 0 means
        // that it struck, and so does the loss of the attacker itself.
        var points = followed.Unit.ActionPoints;
        // A guard must not step into the place of the defeated, or the city would be left empty.
        gameStateController.MapEventAggregator!.Trigger(new UnitAttackPAEvent(followed.Unit, choice.Target, player, ReplaceDefeatedUnit: !_isGuard));
        yield return AwaitMap(gameStateController);
        // What the rules refuse costs nothing, and would be tried for ever.
        Attacked = followed.Unit is not { } attacker || attacker.ActionPoints < points;
    }

    /// <summary>The best, or one of the best.</summary>
    private bool TryChoose(CellDecisionListFactory pathCollectionFactory, IRandom random, out AttackWithPathPriority choice)
    {
        // Holds one entry for each pair of cell and target, so the same enemy can appear several
        // times with different places.
        var candidates = new PriorityList<AttackWithPathPriority>(_attackDecisionCount);
        foreach (var decision in pathCollectionFactory.CellDecisionList ?? [])
            foreach (var target in decision.AttackTargets ?? [])
                candidates.Add(new(decision.PathToCell, target, decision.PositionPriority + target.Priority));
        choice = default;
        if (candidates.Count == 0)
            return false;
        // The share becomes a number of steps back from the end of the list, where the best
        // stands. With 8 candidates, 0.25 gives 2, and a draw of 1 takes index 6 instead of 7. At
        // 0.1 the product 0.8 is floored to 0 and the best is taken. The cap of 7 keeps the index
        // from falling below 0.
        var range = Math.Min((int)MathF.Floor(_AttackStupidity * candidates.Count), candidates.Count - 1);
        choice = candidates[candidates.Count - 1 - random.NextInt(0, range)];
        return true;
    }

    /// <summary>
    /// The unit itself is left out, since the cell it stands on now may neighbour the one it thinks
    /// of. Missing neighbours and cells without units are passed over.
    /// </summary>
    private static bool HasFriendBeside(ABaseUnit unit, AHexagonCell cell)
    {
        foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
            foreach (var other in neighbour?.Units ?? [])
                if (other != unit && other.GetRelationTo(unit) is EntityRelation.Owned or EntityRelation.Friendly)
                    return true;
        return false;
    }
}
