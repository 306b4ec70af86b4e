using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>
/// Decides what one unit does in its turn. It goes through a list of wishes and follows the first that can be fulfilled: take the city
/// or discover the place where it stands, attack, guard a city in danger, go to a city, to a place, to the city that its player
/// wants most, to unknown land, anywhere.
/// </summary>
public partial class StrategyUnitSubBrain : ABaseSubBrain
{
    /// <summary>Stays in a city of its own while enemies are near.</summary>
    [Authored] private bool _DoNotLeaveCitiesInDanger = true;
    /// <summary>How near, in cells.</summary>
    [Authored] private int _CityEndangeredDistance = 3;
    [Authored] private bool _TryToAvoidGrouping = true;
    /// <summary>It prefers enemy cities to unknown land.</summary>
    [Authored] private bool _MarchesOnCities = true;
    /// <summary>How many turns it looks ahead for something to do.</summary>
    [Authored] private int _UnitDecisionRadius = 4;
    /// <summary>How many turns it looks ahead for unknown land.</summary>
    [Authored] private int _UnitExplorationRadius = 10;
    /// <summary>Raises its rank.</summary>
    [Authored] private AUnitLevelUpSubBrain? _LevelUpSubBrain;
    /// <summary>Leads it into its attacks.</summary>
    [Authored] private AStrategyAttackLogic? _AttackLogic;

    private StrategyAttackOptions AttackOptions => new() { _CityEndangeredDistance = _CityEndangeredDistance, _TryToAvoidGrouping = _TryToAvoidGrouping };

    public override void Initialize(PlayerBrainParams? brainParams)
    {
        _LevelUpSubBrain = Own(_LevelUpSubBrain, brainParams);
        _AttackLogic = Own(_AttackLogic, brainParams);
        base.Initialize(brainParams);
    }

    /// <param name="targetCityPriorities">The enemy cities that the player knows, the best last.</param>
    public IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, IRandom customRandom,
        PriorityList<CityPriority>? targetCityPriorities)
    {
        if (!unit.Exists())
        {
            LogWarning("Unit is null");
            yield break;
        }
        var name = unit.PresetName;
        if (unit.ContainerLocation is not ABaseCell cell)
        {
            Log($"-- Unit {name} is not on cell --");
            yield break;
        }
        Log($"┌ -- Commanding {name} at {cell.OffsetCoord} --");
        if (_LevelUpSubBrain != null)
            yield return _LevelUpSubBrain.TryLevelUp(unit, gameStateController, customRandom);
        else
            LogWarning("├ ! LevelUpSubBrain is null");

        if (TryUseCell(unit, cell, gameStateController))
        {
            yield return AwaitMap(gameStateController);
            LogFinished(name);
            yield break;
        }
        using var followed = new VariableUnit<ABaseUnit>(unit);
        var command = new Command(followed, gameStateController, playerNumber, customRandom, unit.GetOwnerPlayer()!, new(_UnitDecisionRadius, useVisibilityCheck: true), name);
        command.Paths.UpdateCache(cell, unit, gameStateController.World);
        yield return Attack(command);
        if (followed.IsDestroyed())
        {
            Log($"-- Unit is destroyed - Finished commanding {name} --");
            yield break;
        }
        if (followed.Unit!.MovementPoints <= Fixed64.Zero)
        {
            Log("└ Unit cannot move anymore");
            LogFinished(name);
            yield break;
        }
        if (IsGuarding(cell, command))
        {
            Log($"-- Staying in the city - Finished commanding {name} --");
            yield break;
        }
        yield return BrainRoutine.Rest;
        yield return Travel(command, targetCityPriorities);
    }

    /// <summary>Goes there and attacks what it finds.</summary>
    public IEnumerator MoveToCellAndTryAttack(VariableUnit<ABaseUnit> variableUnit, UnitCompoundMovePAEvent compoundMovePAEvent, AGameStateController gameStateController,
        AttackLogicCachedPaths cachedPaths, int playerNumber, IRandom customRandom)
    {
        gameStateController.MapEventAggregator!.Trigger(compoundMovePAEvent);
        yield return AwaitMap(gameStateController);
        if (!variableUnit.IsDestroyed())
        {
            if (variableUnit.HasMoved && variableUnit.Unit!.ContainerLocation is ABaseCell cell)
            {
                cachedPaths.UpdateCache(cell, variableUnit.Unit, gameStateController.World);
                variableUnit.HasMoved = false;
            }
            yield return Attack(new(variableUnit, gameStateController, playerNumber, customRandom, compoundMovePAEvent.SourcePlayer, cachedPaths, null));
        }
        if (variableUnit.IsDestroyed())
            Log($"-- Unit is destroyed - Finished commanding {variableUnit.OriginalUnitName} --");
    }

    /// <summary>Takes the city or discovers the place on which the unit stands.</summary>
    private bool TryUseCell(ABaseUnit unit, ABaseCell cell, AGameStateController gameStateController)
    {
        var events = gameStateController.MapEventAggregator!;
        if (gameStateController.CanCaptureCity(unit))
        {
            Log("├ Can capture city - capturing");
            events.Trigger(new CaptureCityByUnitPAEvent(unit));
            return true;
        }
        if (!gameStateController.CanDiscoverMapObject(unit) || !cell.TryGetMapEntityOnCell(out InteractableWRewardMO? place))
            return false;
        Log("├ Can discover interaction MO - discovering");
        events.Trigger(new InteractableMODiscoveredPAEvent(place, unit));
        return true;
    }

    private IEnumerator Attack(Command command)
    {
        if (_AttackLogic == null)
        {
            LogWarning("├ ! AttackLogic is null");
            yield break;
        }
        AIDebug.PushOffset();
        yield return _AttackLogic.CommandUnit(command.Unit, command.Controller, command.PlayerNumber, AttackOptions, command.Random, command.Paths);
        AIDebug.PopOffset();
        ReportUnfinishedMap(command.Controller, "TryAttack routine");
    }

    /// <param name="cell">Where the unit stood when its turn came.</param>
    private bool IsGuarding(ABaseCell cell, Command command)
    {
        if (!_DoNotLeaveCitiesInDanger || !cell.TryGetMapEntityOnCell(out BaseCity? city) || city.GetOwnerPlayer()?.PlayerNumber != command.PlayerNumber)
            return false;
        var isInDanger = UnitAISharedMethods.CheckIfCityIsInDanger(command.Controller, city, _CityEndangeredDistance, null);
        Log($"├ Standing on an owned city that {(isInDanger ? "is" : "is NOT")} in danger");
        return isInDanger;
    }

    private void LogFinished(string? name) => Log($"└ -- Finished commanding {name} --");

    /// <summary>All that is known while one unit is commanded.</summary>
    private sealed record Command(VariableUnit<ABaseUnit> Followed, AGameStateController Controller, int PlayerNumber, IRandom Random, IPlayer Player,
        AttackLogicCachedPaths Paths, string? Name)
    {
        /// <summary>In its present form.</summary>
        public ABaseUnit Unit => Followed.Unit!;
        public IGameWorld World => Controller.World;

        /// <summary>Scouts and siege engines take no city and find nothing in a cellar.</summary>
        public bool IsSoldier => Unit is HumanoidHexUnit or not HexLandUnit;
    }
}
