using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>
/// The computer player. In its turn it commands its units one by one, with the cities that it wants most in mind, and then spends
/// its coins. Its parts are authored: they make one player careful and another bold.
/// </summary>
public class StrategyPlayerBrain : PlayerBrain
{
    private const int CityLevelValue = 10;
    private const int DefenderValue = 3;
    private const int DefenderDistance = 4;

    /// <summary>Only in the first turn, before all others.</summary>
    [Authored] private FirstTurnStrategyBrain? _FirstTurnSubBrain;
    /// <summary>Before the units are commanded.</summary>
    [Authored] private ASubBrain?[] _PriorityBrains = [];
    /// <summary>Commands the units.</summary>
    [Authored] private StrategyUnitMasterBrain? _UnitMasterBrain;
    /// <summary>Spends the coins.</summary>
    [Authored] private StrategyCityTaskExecutionSubBrain? _CitySubBrain;
    /// <summary>At the end of the turn.</summary>
    [Authored] private ASubBrain?[] _FinalBrains = [];

    public override void Initialize(PlayerBrainParams? brainParams)
    {
        _FirstTurnSubBrain = Own(_FirstTurnSubBrain, brainParams);
        _UnitMasterBrain = Own(_UnitMasterBrain, brainParams);
        _CitySubBrain = Own(_CitySubBrain, brainParams);
        _PriorityBrains = Own(_PriorityBrains, brainParams);
        _FinalBrains = Own(_FinalBrains, brainParams);
        base.Initialize(brainParams);
    }

    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        base.Play(gameStateController, playerNumber, rng);
        StartPlaying();
    }

    /// <summary>Of an enemy city: large ones are wanted most, well guarded ones less.</summary>
    public virtual int GetCityValue(BaseCity city, IGameWorld gameWorld, int playerNumber) =>
        city.PopulationProgress + CityLevelValue * city.Level - DefenderValue * UnitAISharedMethods.CountPlayerUnitsInRadius(
            (AHexagonCell)city.BaseCell, DefenderDistance, city.GetOwnerPlayer()?.PlayerNumber ?? -1, gameWorld, playerNumber);

    /// <summary>Adds all enemy cities that the player knows to the given list, or to a new one if there are any.</summary>
    public PriorityList<CityPriority>? GetCityPriorities(AGameStateController gameStateController, int playerNumber, PriorityList<CityPriority>? destList)
    {
        var world = gameStateController.World;
        if (world is not IGameWorldWithCities { Cities: var cities })
            return destList;
        var player = world.GetPlayerByItsNumber(playerNumber)!;
        foreach (var city in cities)
            if (city.BaseCell.IsRevealedForPlayer(playerNumber) && player.GetRelationTo(city) == EntityRelation.Enemy)
                (destList ??= []).Add(new(city, GetCityValue(city, world, playerNumber)));
        return destList;
    }

    protected virtual void StartPlaying()
    {
        GameStateController!.GameState = new AITurnState(GameStateController);
        StartTurn(PlayTurn(GameStateController, PlayerNumber, Rng!));
    }

    private IEnumerator PlayTurn(AGameStateController controller, int playerNumber, IRandom rng)
    {
        yield return AwaitMap();
        Log($"▼▼▼ Starting StrategyAI Brain '{AssetName}' for player {playerNumber}");
        if (controller.World.TurnNumber == 1 && _FirstTurnSubBrain != null)
        {
            Log(" This is first turn - running 'FirstTurnSubBrain'");
            yield return Nested(_FirstTurnSubBrain.PlayCoroutine(_UnitMasterBrain, controller, playerNumber, rng));
        }
        yield return PlaySubBrains(_PriorityBrains, "Priority", "Starting Priority brain", controller, playerNumber, rng);

        Log("Starting global priority task search");
        var enemyCities = GetCityPriorities(controller, playerNumber, null);
        if (enemyCities != null)
            Log($"┊Found {enemyCities.Count} enemy cities for targeting");
        Log("Global priority task search finished");

        if (_UnitMasterBrain != null)
            yield return CommandUnits(_UnitMasterBrain, enemyCities, controller, playerNumber, rng);
        else
            LogWarning(" ! UnitMasterBrain is null");
        if (_CitySubBrain != null)
        {
            Log("Starting city task brain");
            yield return Nested(_CitySubBrain.PlayCoroutine(controller, playerNumber, rng));
            Log("City task brain finished");
        }
        else
        {
            LogWarning(" ! CitySubBrain is null");
        }
        yield return PlaySubBrains(_FinalBrains, "Final", "Starting final brain", controller, playerNumber, rng);
        Log($"▲▲▲ Ending StrategyAI Brain for player {playerNumber}");
        EndTurn();
    }

    /// <summary>All have the same cities in mind. One that has fallen meanwhile is forgotten.</summary>
    private IEnumerator CommandUnits(StrategyUnitMasterBrain master, PriorityList<CityPriority>? enemyCities, AGameStateController controller, int playerNumber, IRandom rng)
    {
        using var units = TempList<ABaseUnit>.GetList();
        controller.World.GetOwnedUnits(playerNumber, units);
        Log($"Starting main unit command loop for {units.Count} units");
        foreach (var unit in units)
        {
            if (!unit.Exists())
                continue;
            yield return Nested(master.CommandUnit(unit, controller, playerNumber, rng, enemyCities));
            enemyCities?.RemoveAll(target => !target.City.Exists());
            yield return BrainRoutine.Rest;
        }
        Log("Unit command loop finished");
    }

    private IEnumerator PlaySubBrains(ASubBrain?[] subBrains, string kind, string announcement, AGameStateController controller, int playerNumber, IRandom rng)
    {
        for (var i = 0; i < subBrains.Length; i++)
        {
            if (subBrains[i] is not { } subBrain)
            {
                LogWarning($"{kind} brain at index {i} is null");
                continue;
            }
            Log(announcement);
            yield return Nested(subBrain.PlayCoroutine(controller, playerNumber, rng));
            Log($"{kind} brain finished");
            yield return BrainRoutine.Rest;
        }
    }

    /// <summary>What it writes into the log is indented.</summary>
    private static IEnumerator Nested(IEnumerator routine)
    {
        AIDebug.PushOffset();
        yield return routine;
        AIDebug.PopOffset();
    }

    private void LogWarning(string text) => AIDebug.LogWarning(BrainLogHeader + text);
}
