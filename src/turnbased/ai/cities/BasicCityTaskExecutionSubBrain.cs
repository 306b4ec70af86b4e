/*
 * Plays the city part of a turn in two rounds, units and then growth. In each round every
 * sub-brain adds to one shared list, and ProcessTasks walks down it from the front, so it relies
 * on the proposers keeping the most important first. ProcessTask checks each task again right
 * before it is carried out, because the ones before it may have used up the coins or changed the
 * map. After each task its city may choose a level-up reward.
 */
using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Carries out the best few of the proposed tasks: first units, then what lets cities grow.</summary>
public class BasicCityTaskExecutionSubBrain : ASubBrain
{
    /// <summary>All propose tasks to the same lists.</summary>
    [Authored] private ACitySubBrain[] _CitySubBrains = [];
    /// <summary>Chooses what a city gets that has grown.</summary>
    [Authored] private ACityLevelUpSubBrain _CityLevelUpSubBrain = null!;
    /// <summary>Of each list, whether they can be carried out or not.</summary>
    [Authored] private int _ProcessFirstXTasks = 5;
    /// <summary>Kept back whatever it buys. Without a currency it buys nothing.</summary>
    [Authored] private CurrencyAmountInt? _MinimumCurrencyLeft;

    /// <summary>
    /// The cities and the wallet come from CurrentPlayer but the proposals from playerNumber, so
    /// both must mean the same player.
    /// </summary>
    public override IEnumerator PlayCoroutine(AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        using var cities = TempList<BaseCity>.GetList();
        gameStateController.World.CurrentPlayer!.GetOwnedEntitiesOfType(cities);
        // The list has to outlive the yield inside, since ProcessTasks reads it until its last
        // step.
        using (var unitTasks = TempList<AIMapEntityTask<BaseCity, ABuildUnitTechnologyPreset>>.GetList())
        {
            foreach (var subBrain in _CitySubBrains)
                subBrain.GetCityUnitTasks(gameStateController, playerNumber, cities, unitTasks, rng);
            yield return ProcessTasks(gameStateController, unitTasks, rng, sequencer => sequencer.IsPlaying);
        }
        // Collected only after the units are done, so that these proposals start from the coins
        // and the map that training left behind.
        using var cityTasks = TempList<IMapEntityPurchaseAITask<BaseCity>>.GetList();
        foreach (var subBrain in _CitySubBrains)
            subBrain.GetCityTasks(gameStateController, playerNumber, cities, cityTasks, rng);
        yield return ProcessTasks(gameStateController, cityTasks, rng, sequencer => sequencer.IsMapEventPlaying);
    }

    private IEnumerator ProcessTasks(AGameStateController gameStateController, IReadOnlyList<IMapEntityPurchaseAITask<BaseCity>> tasks, IRandom rng,
        Predicate<IMapSequencer> isStillPlaying)
    {
        Log("ProcessCityTasks started:");
        for (var i = 0; i < Math.Min(tasks.Count, _ProcessFirstXTasks); i++)
        {
            yield return ProcessTask(gameStateController, tasks[i]);
            if (gameStateController.MapSequencer is { } sequencer && isStillPlaying(sequencer))
                LogError("MapSequencer is still playing after city task ended. This probably should not happen?");
            // Tried even if the task was skipped. It ends at once unless the city has a bonus
            // waiting.
            yield return _CityLevelUpSubBrain.LevelUpCityIfPossible(gameStateController, tasks[i].MapEntity, gameStateController.World.CurrentPlayer!.PlayerNumber, rng);
            yield return AwaitMap(gameStateController);
        }
        Log("ProcessCityTasks ended");
    }

    private IEnumerator ProcessTask(AGameStateController gameStateController, IMapEntityPurchaseAITask<BaseCity> task)
    {
        Log($"- {task.Params}");
        if (!task.IsValid(gameStateController) || _MinimumCurrencyLeft?.CurrencyDefinition == null)
            yield break;
        // With a reserve of 10 and a price of 25 in the same currency the wallet must hold 35.
        if (!gameStateController.World.CurrentPlayer!.Wallet.HasEnoughCurrency(_MinimumCurrencyLeft.Plus(task.Cost)))
        {
            Log("Does not have enough currency - skipping task");
            yield break;
        }
        Log("Has enough currency - executing task");
        yield return task.Execute(gameStateController);
        yield return AwaitMap(gameStateController);
    }
}
