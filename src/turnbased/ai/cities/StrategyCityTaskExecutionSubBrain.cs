/*
 * Plays the city part of a turn as a loop of searching and spending. Propose fills three lists:
 * units, growth and researches. ProcessTasks then takes the most important entry of the three
 * again and again, and Process or TryResearch checks whether it can still be done and paid for. A
 * bought research sets _techResearched, which ends the round and makes PlayCoroutine empty the
 * lists and search again. The turn ends with the first round that buys no research.
 */
using System.Text;
using Tavu.Core.Debugging.HtmlBuilder;
using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

using CityTask = IMapEntityPurchaseAITask<BaseCity>;
using UnitTask = AIMapEntityTask<BaseCity, ABuildUnitTechnologyPreset>;

/// <summary>
/// Spends the coins of a turn: trains units, lets cities grow and buys researches, whatever counts most. A new research changes
/// what can be done, so after it everything is weighed anew.
/// </summary>
public class StrategyCityTaskExecutionSubBrain : ASubBrain
{
    /// <summary>After so many decisions it stops, until the next research is bought.</summary>
    [Authored] private int _ProcessFirstXTasks = 100;
    /// <summary>
    /// While this is off, _MaxResearchUnlocks is not looked at and research is held back only by
    /// its price.
    /// </summary>
    [Authored] private bool _LimitResearchUnlocksPerTurn;
    /// <summary>How many researches a turn, if that is limited.</summary>
    [Authored] private int _MaxResearchUnlocks = 1;
    /// <summary>Kept back whatever it buys.</summary>
    [Authored] private CurrencyAmountInt? _MinimumCurrencyLeft;
    /// <summary>Proposes what lets cities grow, and researches.</summary>
    [Authored] private AStrategyCityTaskSubBrain? _TaskSubBrain;
    /// <summary>Proposes units.</summary>
    [Authored] private AStrategyCityUnitTaskSubBrain? _UnitTaskSubBrain;
    /// <summary>Chooses what a city gets that has grown.</summary>
    [Authored] private ACityLevelUpSubBrain? _CityLevelUpSubBrain;

    /// <summary>
    /// Set by TryResearch, and cleared by PlayCoroutine at the start of a turn and before each new
    /// search.
    /// </summary>
    private bool _techResearched;
    /// <summary>
    /// Counts across all searches of a turn, so the limit holds for the whole turn and not for each
    /// round.
    /// </summary>
    private int _numOfTechResearched;

    /// <summary>
    /// Each sub-brain is replaced by what Own returns for these params, and the rest of the class
    /// works with that one.
    /// </summary>
    public override void Initialize(PlayerBrainParams? brainParams)
    {
        _TaskSubBrain = Own(_TaskSubBrain, brainParams);
        _UnitTaskSubBrain = Own(_UnitTaskSubBrain, brainParams);
        _CityLevelUpSubBrain = Own(_CityLevelUpSubBrain, brainParams);
        base.Initialize(brainParams);
    }

    /// <summary>
    /// Expects playerNumber to be the current player, whose cities and wallet are used. The state
    /// of the last turn is reset first, or an old count would use up this turn's research limit.
    /// </summary>
    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        Log("┌ CityTask Brain starting");
        (_techResearched, _numOfTechResearched) = (false, 0);
        using var cities = TempList<BaseCity>.GetList();
        gameStateController.World.CurrentPlayer!.GetOwnedEntitiesOfType(cities);
        if (cities.Count == 0)
        {
            Log("├ Player has no cities");
        }
        else
        {
            Log($"├ Player has {cities.Count} cities");
            using var unitTasks = TempList<UnitTask>.GetList(32);
            using var cityTasks = TempList<CityTask>.GetList(32);
            using var researches = TempList<TechnologyPriority>.GetList(16);
            do
            {
                // The proposers only add. Old tasks would be met a second time, and researches
                // that are still listed would gain weight for cells already counted. The flag must
                // drop here too, or the loop would never end.
                if (_techResearched)
                {
                    Log("◆ Repeating task search because tech was researched..");
                    unitTasks.Clear();
                    cityTasks.Clear();
                    researches.Clear();
                    _techResearched = false;
                }
                Propose(gameStateController, playerNumber, cities, cityTasks, unitTasks, researches, rng);
                yield return BrainRoutine.Rest;
                if (unitTasks.Count + cityTasks.Count + researches.Count > 0)
                    yield return ProcessTasks(gameStateController, playerNumber, cityTasks, unitTasks, researches, rng);
                else
                    Log("├ No tasks generated");
            }
            while (_techResearched);
        }
        Log("└ CityTask Brain finished");
    }

    /// <summary>True when the research that grants it is known afterwards.</summary>
    public virtual bool PurchaseResearchWithTechnology(AGameStateController gameStateController, Technology? technology)
    {
        // A technology that no research grants cannot be bought this way.
        if (technology?.ParentResearch is not { } research)
            return false;
        // Already known counts as success and costs nothing.
        if (research.IsUnlocked)
            return true;
        var player = (ATechPlayer)gameStateController.World.CurrentPlayer!;
        // The reserve is added only in the same currency: a research for 30 with a reserve of 10
        // needs 40 in the wallet.
        if (player.Wallet.HasEnoughCurrency(player.ResearchTree.GetResearchCost(research, player).WithReserve(_MinimumCurrencyLeft)))
            gameStateController.MapEventAggregator!.Trigger(new UnlockResearchPAEvent(player, research.Preset!));
        // Asks the research itself instead of assuming success, so it is false both when the coins
        // were short and when the event did not unlock it.
        return research.IsUnlocked;
    }

    /// <summary>
    /// A missing sub-brain only leaves its lists empty, and the other still proposes. Both draw
    /// from the same rng, so swapping them changes the outcome for a given seed.
    /// </summary>
    private void Propose(AGameStateController gameStateController, int playerNumber, List<BaseCity> cities, List<CityTask> cityTasks, List<UnitTask> unitTasks,
        List<TechnologyPriority> researches, IRandom rng)
    {
        if (_UnitTaskSubBrain != null)
            _UnitTaskSubBrain.GetCityUnitTasks(gameStateController, playerNumber, cities, unitTasks, rng);
        else
            LogWarning(" ! UnitTaskSubBrain is null");
        if (_TaskSubBrain != null)
            _TaskSubBrain.GetCityTasks(gameStateController, playerNumber, cities, cityTasks, researches, rng);
        else
            LogWarning(" ! TaskSubBrain is null");
    }

    private IEnumerator ProcessTasks(AGameStateController gameStateController, int playerNumber, List<CityTask> cityTasks, List<UnitTask> unitTasks,
        List<TechnologyPriority> researches, IRandom rng)
    {
        Log("┌ ProcessCityTasks started");
        // Ascending, so the best research stands last, where it can be read and removed without
        // moving the others. The two task lists run the other way, best first.
        researches.Sort();
        Log($"├ All Tasks: {"(Click for details)".Italic()}\n{List(cityTasks, unitTasks, researches)}");
        var (nextCityTask, nextUnitTask) = (0, 0);
        // The two positions together count the decisions. A pass with no task left, only a
        // research that failed, also moves nextUnitTask on and so counts as one.
        while (nextCityTask + nextUnitTask < _ProcessFirstXTasks
            && (nextCityTask < cityTasks.Count || nextUnitTask < unitTasks.Count || researches.Count > 0))
        {
            var cityTask = cityTasks.ElementAtOrDefault(nextCityTask);
            var unitTask = unitTasks.ElementAtOrDefault(nextUnitTask);
            // A tie goes to the unit: at 12 against 12 the unit is trained. Without a unit task
            // the comparison with null is false, so the city task wins.
            var doesCityGrow = cityTask != null && !(unitTask?.Importance >= cityTask.Importance);
            var task = doesCityGrow ? cityTask : unitTask;
            // TryResearch must stay last in the condition, because it spends coins. A research
            // needs strictly more than the task: 12.5 beats 12, but 12 does not. If it fails, the
            // task gets its turn in this same pass.
            if (researches.Count > 0 && (task == null || researches[^1].Priority > task.Importance) && TryResearch(gameStateController, researches))
                yield break;
            if (task != null)
                yield return Process(gameStateController, task);
            if (!doesCityGrow)
            {
                nextUnitTask++;
                continue;
            }
            // Also reached when the task was skipped, so a bonus that the city already had is
            // still taken.
            if (_CityLevelUpSubBrain != null)
                yield return _CityLevelUpSubBrain.LevelUpCityIfPossible(gameStateController, cityTask!.MapEntity, playerNumber, rng);
            else
                LogWarning(" ! CityLevelUpSubBrain is null");
            nextCityTask++;
        }
        Log("└ ProcessCityTasks ended");
    }

    /// <summary>What could not be bought is not tried again in this search.</summary>
    private bool TryResearch(AGameStateController gameStateController, List<TechnologyPriority> researches)
    {
        // With a limit of 1 the second research of the turn ends up here. Emptying the list keeps
        // the loop from running on for researches alone.
        if (_LimitResearchUnlocksPerTurn && _numOfTechResearched >= _MaxResearchUnlocks)
        {
            Log($"├ Skipping all research options because limit of {_MaxResearchUnlocks} researches per turn achieved");
            researches.Clear();
            return false;
        }
        var technology = researches[^1].AvailableTechnology.Technology;
        if (!PurchaseResearchWithTechnology(gameStateController, technology))
        {
            Log($"├ Unable to unlock Research with technology {technology.Preset!.AssetName}");
            // Makes room for the next best. If it stayed, each later pass would ask for the same
            // research again.
            researches.RemoveAt(researches.Count - 1);
            return false;
        }
        Log($"├ Research with technology {technology.Preset!.AssetName} unlocked");
        _techResearched = true;
        _numOfTechResearched++;
        return true;
    }

    /// <summary>
    /// Validity is checked now and not when the task was proposed, since earlier tasks may have
    /// taken the cell or the coins. Without a currency in the reserve the wallet is not asked here,
    /// and IsValid alone decides.
    /// </summary>
    private IEnumerator Process(AGameStateController gameStateController, CityTask task)
    {
        var info = new StringBuilder();
        task.PrintInfo(info);
        if (!task.IsValid(gameStateController))
        {
            Log($"├ Invalid task: {info}");
        }
        else if (_MinimumCurrencyLeft?.CurrencyDefinition != null && !gameStateController.World.CurrentPlayer!.Wallet.HasEnoughCurrency(_MinimumCurrencyLeft.Plus(task.Cost)))
        {
            Log($"├ Skipping task: {info}");
        }
        else
        {
            Log($"├ Executing task: {info}");
            yield return task.Execute(gameStateController);
            // The next task is compared and checked only once the map has finished with this one.
            yield return AwaitMap(gameStateController);
        }
    }

    /// <summary>
    /// City tasks come first, then units, each best first; researches follow with the weakest
    /// first, as they were just sorted. The tripled braces print one pair around the number, as in
    /// Priority{12.5}.
    /// </summary>
    private static StringBuilder List(List<CityTask> cityTasks, List<UnitTask> unitTasks, List<TechnologyPriority> researches)
    {
        var listing = new StringBuilder();
        foreach (var task in cityTasks.Concat(unitTasks))
        {
            task.PrintInfo(listing);
            listing.AppendLine();
        }
        foreach (var research in researches)
            listing.AppendLine($"Tech:{research.AvailableTechnology.Technology.Preset!.AssetName}:Priority{{{research.Priority}}}");
        return listing;
    }
}
