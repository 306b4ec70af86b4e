/*
 * Plans and trains new units for the player's endangered cities in two passes. PlayCoroutine first
 * lets PlanDefence put tasks into one list; nothing yields in this pass, so the whole plan rests
 * on one state of the map. Then it executes the tasks from the front of the list. An open city
 * just trains a unit, while a guarded one goes through ReplaceWithNewUnit, which first tries to
 * move the guard out.
 */
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Research;

namespace Map.AI;

using UnitTask = AIMapEntityTask<BaseCity, ABuildUnitTechnologyPreset>;

/// <summary>Trains defenders in cities that are in danger. Whoever stands there goes out to make room.</summary>
public class DefendCitySubBrain : ASubBrain
{
    /// <summary>How near an enemy is a danger, in cells. The one who goes out looks as many turns ahead.</summary>
    [Authored] public int DistanceFromCity = 3;
    /// <summary>How many cities are helped in a turn.</summary>
    [Authored] public int ProcessFirstXTasks = 5;
    /// <summary>The best defenders first.</summary>
    [Authored] public BaseUnitPreset[] PriorityUnits = [];
    /// <summary>The one who goes out takes the place of whom it defeats.</summary>
    [Authored] public bool ReplaceDefeatedUnit = true;
    /// <summary>Whom it attacks first.</summary>
    [Authored] public PriorityEntry[] UnitPriorityEntries = [];

    /// <summary>
    /// A field because the task callback ReplaceWithNewUnit has no parameter for it. It is set only
    /// while PlayCoroutine runs, and PlanDefence relies on it too, so neither may be called outside
    /// of that.
    /// </summary>
    private IRandom? _currentRandom;

    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        _currentRandom = rng;
        // The cities come from the world's current player but the tasks carry playerNumber, so
        // this has to be called in that player's own turn.
        var player = (ATechPlayer)gameStateController.World.CurrentPlayer!;
        using var cities = TempList<BaseCity>.GetList();
        player.GetOwnedEntitiesOfType(cities);
        using var tasks = TempList<UnitTask>.GetList();
        for (var i = 0; i < cities.Count; i++)
        {
            var isInDanger = UnitAISharedMethods.CheckIfCityIsInDanger(gameStateController, cities[i], DistanceFromCity, BrainLogHeader);
            Log($"City at {cities[i].BaseCell.OffsetCoord} is {(isInDanger ? "" : "NOT")} inDanger");
            if (isInDanger)
                PlanDefence(cities[i], player, playerNumber, isItsTurn: (gameStateController.World.TurnNumber + i) % 2 != 0, tasks);
        }
        Log("ProcessCityTasks started:");
        // A skipped task uses up a place too: with 7 tasks, a limit of 5 and 2 skipped among the
        // first 5, 3 are executed and the last 2 are not looked at.
        for (var i = 0; i < Math.Min(tasks.Count, ProcessFirstXTasks); i++)
        {
            // Each price was checked against the wallet at planning, one by one, so tasks executed
            // before this one may have spent the coins.
            if (!tasks[i].IsValid(gameStateController))
            {
                Log("Does not have enough currency - skipping task");
                continue;
            }
            Log("Executing task..");
            yield return tasks[i].Execute(gameStateController);
            yield return AwaitMap(gameStateController);
        }
        Log("ProcessCityTasks ended");
        _currentRandom = null;
    }

    /// <summary>
    /// An offer counts if it unlocks a unit, the city can spawn that unit and the player can pay
    /// for it. On false both out values are null.
    /// </summary>
    public bool TryGetAffordableUnitToSpawnInCity([NotNullWhen(true)] out ABuildUnitTechnologyPreset? technology, out CurrencyAmountInt[]? price,
        ATechPlayer player, BaseCity city, IRandom random)
    {
        using var offers = TempList<AvailableTechnology>.GetList();
        player.ResearchTree.GetBuildUnitAvailableTechnologies(player.Wallet, player, offers);
        using var candidates = TempList<ABuildUnitTechnologyPreset>.GetList();
        for (var i = offers.Count - 1; i >= 0; i--)
            if (offers[i].Technology.Preset is ABuildUnitTechnologyPreset { UnlockedUnitPreset: { } unit } preset && city.CanSpawnSpecificUnit(unit)
                && player.HasEnoughCurrencyForTechUse(preset))
                candidates.Add(preset);
        (technology, price) = (null, null);
        if (candidates.Count == 0)
        {
            Log("- City cannot spawn any unit");
            return false;
        }
        // The order of PriorityUnits decides, not that of the candidates: if its first unit cannot
        // be trained but the second and third can, the second is taken. The random source is used
        // only if none of them is a candidate.
        technology = PriorityUnits.Select(unit => candidates.Find(candidate => candidate.UnlockedUnitPreset == unit)).FirstOrDefault(found => found != null)
            ?? RandomHelper.RandomItem(candidates, random)!;
        price = player.GetTechnologyUseCost(technology);
        return true;
    }

    private void PlanDefence(BaseCity city, ATechPlayer player, int playerNumber, bool isItsTurn, List<UnitTask> tasks)
    {
        var guard = city.BaseCell.GetMapEntityOnCell<ABaseUnit>();
        if (!city.CanSpawnUnitOnFreeCell())
        {
            Log("City cannot spawn new unit");
            return;
        }
        // A city is served every other turn, by its place in the list of owned cities: in turn 4
        // those at 1 and 3, in turn 5 those at 0 and 2. The rhythm holds while the list keeps its
        // order.
        if (!isItsTurn)
            return;
        if (guard != null)
        {
            if (guard.GetRelationTo(player) != EntityRelation.Owned)
                return;
            if (TryGetAffordableUnitToSpawnInCity(out var reserve, out var price, player, city, _currentRandom!))
            {
                Log($"City is defended and can spawn new unit '{reserve.UnlockedUnitPreset!.GetType().Name}' - creating task to move out and create new unit");
                AITask.AddTaskToOrderedList(tasks, new UnitTask(price, city, reserve, AITask.LowImportance, false, playerNumber, TrainUnitTasks.CanCurrentPlayerPay, ReplaceWithNewUnit));
            }
            else
            {
                Log("City is defended and cannot spawn new unit");
            }
        }
        else if (TryGetAffordableUnitToSpawnInCity(out var defender, out var price, player, city, _currentRandom!))
        {
            Log($"City is NOT defended and can spawn new unit '{defender.GetType().Name}' - creating priority task create new unit");
            AITask.AddTaskToOrderedList(tasks, new UnitTask(price, city, defender, AITask.HighImportance, false, playerNumber,
                TrainUnitTasks.CanCurrentPlayerPay, TrainUnitTasks.TrainUnit));
        }
        else
        {
            Log("City is NOT defended and cannot spawn new unit :-(");
        }
    }

    private IEnumerator ReplaceWithNewUnit(UnitTask task, AGameStateController gameStateController)
    {
        // The move is given the city, not the unit that was seen at planning. Training follows
        // only if the city still exists afterwards and can spawn.
        yield return UnitAISharedMethods.MoveUnitAndTryToAttack(gameStateController, task.MapEntity1, DistanceFromCity, (int)task.Params!, _currentRandom!,
            UnitPriorityEntries, ReplaceDefeatedUnit, BrainLogHeader);
        ReportUnfinishedMap(gameStateController, "prioritySubBrain PlayCoroutine");
        // The guard may have found no way out.
        if (!task.MapEntity1.Exists() || !task.MapEntity1.CanSpawnUnit())
            yield break;
        yield return TrainUnitTasks.TrainUnit(task, gameStateController);
        ReportUnfinishedMap(gameStateController, "prioritySubBrain PlayCoroutine");
    }
}
