using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>What a brain asks of the attacks of its unit.</summary>
public readonly record struct StrategyAttackOptions
{
    /// <summary>How near an enemy endangers a city.</summary>
    public int _CityEndangeredDistance { get; init; }
    public bool _TryBackStabIfPossible { get; init; }
    public bool _TryToAvoidGrouping { get; init; }

    /// <summary>It attacks only from where it stands.</summary>
    public bool _DoNotMove { get; init; }
}

/// <summary>Leads a unit into its attacks.</summary>
public abstract class AStrategyAttackLogic : ABaseSubBrain
{
    /// <summary>Lets the unit attack as often as it can.</summary>
    public abstract IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, StrategyAttackOptions options,
        IRandom customRandom, AttackLogicCachedPaths cachedPaths);
}

/// <summary>
/// Looks at all cells that the unit can reach this turn, lets the game's own scoring say which enemy to attack from which cell, and
/// begins anew after every attack.
/// </summary>
/// <typeparam name="T">Collects the ways among which is chosen.</typeparam>
public abstract class AStrategyAttackLogic<T> : AStrategyAttackLogic where T : HexPathfinding.IPathCollectionFactory
{
    /// <summary>Enemies that the player does not see are left alone.</summary>
    [Authored] private bool _UseVisibilityCheck = true;

    private bool _attacked;
    private bool _attackResultSet;

    /// <summary>Every attempt says at its end whether the unit has attacked.</summary>
    public bool Attacked
    {
        get => _attacked;
        protected set => (_attacked, _attackResultSet) = (value, true);
    }

    public override IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, StrategyAttackOptions options,
        IRandom customRandom, AttackLogicCachedPaths cachedPaths)
    {
        if (!unit.Exists())
        {
            LogError("Unit is null");
            yield break;
        }
        if (!unit.CanAttack)
        {
            Log($"Unit {unit.PresetName} cannot attack");
            yield break;
        }
        Log($"┌ Planning attack for {unit.PresetName}{(unit.ContainerLocation is ABaseCell start ? $" at {start.OffsetCoord}" : "")}");
        using var followed = new VariableUnit<ABaseUnit>(unit);
        while (true)
        {
            _attackResultSet = false;
            yield return TryAttack(followed.Unit!, gameStateController, playerNumber, options, customRandom, cachedPaths.OneTurnPaths);
            if (!_attackResultSet)
                throw new InvalidOperationException($"[{GetType().Name}] 'Attacked' property was not set before exiting 'TryAttack' method!");
            if (!Attacked || followed.IsDestroyed() || !followed.CanAttack())
                break;
            if (followed.Unit!.ContainerLocation is ABaseCell cell)
            {
                cachedPaths.UpdateCache(cell, followed.Unit, gameStateController.World);
                followed.HasMoved = false;
            }
            yield return BrainRoutine.Rest;
        }
        Log("└ Planning finished");
    }

    public virtual IEnumerator TryAttack(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, StrategyAttackOptions options,
        IRandom customRandom, Dictionary<ABaseCell, CellPathWithTransformation> moveCostDictionary)
    {
        if (unit.ContainerLocation is not ABaseCell || !unit.CanAttack)
        {
            Log(unit.ContainerLocation is ABaseCell ? "├ Cannot attack. Stopping" : "├ Unit is not on cell. Stopping");
            Attacked = false;
            yield break;
        }
        InitDecisionState(customRandom);
        var paths = GetPathCollectionFactory();
        paths.Clear();
        if (options._DoNotMove)
            Log("├ Movement turned off from options. Will try to attack on spot.");
        else if (!CanAttackAfterMovement(unit, gameStateController))
            Log("├ Cannot attack after movement. Will try to attack on spot.");
        else
            foreach (var (cell, path) in moveCostDictionary)
                paths.AddPath(cell, path);

        using (var enemies = TempList<ABaseUnit>.GetList())
        {
            gameStateController.World.GetEnemyUnits(unit.GetOwnerPlayer()!.PlayerNumber, enemies, _UseVisibilityCheck);
            Log($"├┬▾ Starting to process attack options for {paths.Count} locations..");
            yield return ProcessAttackOptions(unit, gameStateController, paths, enemies, options, customRandom);
        }
        Log($"├┴▴ Attack options processed. Found {GetAttackOptionCount()} attack options (click for details){paths.PrintAttackInfo()}");
        if (GetAttackOptionCount() < 1)
        {
            Attacked = false;
            yield break;
        }
        Log("├┬▾ Starting decision execution");
        yield return ExecuteDecision(unit, gameStateController, paths, options, customRandom);
        Log("├┴▴ Decision executed");
    }

    /// <summary>Finds out whom the unit could attack from where, and how good that would be. It may always attack from where it stands.</summary>
    protected abstract IEnumerator ProcessAttackOptions(ABaseUnit unit, AGameStateController gameStateController, T pathCollectionFactory,
        IReadOnlyList<ABaseUnit> enemyUnits, StrategyAttackOptions options, IRandom customRandom);

    /// <summary>Chooses, goes there, attacks, and says whether it has.</summary>
    protected abstract IEnumerator ExecuteDecision(ABaseUnit unit, AGameStateController gameStateController, T pathCollectionFactory, StrategyAttackOptions options,
        IRandom customRandom);

    protected abstract bool CanAttackAfterMovement(ABaseUnit unit, AGameStateController gameStateController);

    /// <summary>Cleared and filled anew for every attempt.</summary>
    protected abstract T GetPathCollectionFactory();

    /// <summary>Called before every attempt.</summary>
    protected virtual void InitDecisionState(IRandom customRandom) { }

    protected abstract int GetAttackOptionCount();

    /// <summary>These two fill the list and answer how many there are.</summary>
    public static int GetEnemyUnitsInRangeFromCell(ABaseUnit unit, ABaseCell fromCell, IReadOnlyList<ABaseUnit> enemyUnits, List<ABaseUnit> unitsInRange)
    {
        unitsInRange.Clear();
        foreach (var enemy in enemyUnits)
            if (unit.CanAttackUnitFromCell(enemy, fromCell, onlyIfEnemy: true))
                unitsInRange.Add(enemy);
        return unitsInRange.Count;
    }

    /// <summary>For the form in which a unit would arrive there.</summary>
    public static int GetEnemyUnitsInRangeFromCell(ICellMovable? cellMovable, ABaseCell fromCell, IReadOnlyList<ABaseUnit> enemyUnits, List<ABaseUnit> unitsInRange)
    {
        unitsInRange.Clear();
        if (cellMovable is not ICellCombatant combatant || cellMovable is ITransformableUnit { BaseData.ActionPoints: < 1 })
            return 0;
        foreach (var enemy in enemyUnits)
            if (combatant.CanAttackUnitFromCell(enemy, fromCell, onlyIfEnemy: true))
                unitsInRange.Add(enemy);
        return unitsInRange.Count;
    }
}
