/*
 * Walks through the cities of one player and turns what they could do into tasks with an
 * importance, without carrying any out. GetCityTasks tries each technology on each cell of a
 * city's land, GetCityUnitTasks each unit that a city can spawn. Both start from a basic
 * importance, add a random whim and take off the price through GetPriceInImportance. The tasks go
 * into lists that belong to the caller and may already hold those of another proposer, so they are
 * not emptied here. Each task is judged as if it were the only one, so together they may cost more
 * than the wallet holds.
 */
using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

using CityTask = IMapEntityPurchaseAITask<BaseCity>;
using UnitTask = AIMapEntityTask<BaseCity, ABuildUnitTechnologyPreset>;

/// <summary>Proposes what the cities of a simple computer player could do. Both lists are kept by importance; the answer is the number of new tasks.</summary>
public abstract class ACitySubBrain : ABaseSubBrain
{
    public abstract int GetCityTasks(AGameStateController gameStateController, int playerNumber, IReadOnlyList<BaseCity> cities, List<CityTask> aiTasks, IRandom random);
    public abstract int GetCityUnitTasks(AGameStateController gameStateController, int playerNumber, IReadOnlyList<BaseCity> cities, List<UnitTask> aiTasks, IRandom random);
}

/// <summary>Likes what lets cities grow, and trains units in each city every second turn.</summary>
public class BasicCitySubBrain : ACitySubBrain
{
    /// <summary>
    /// Upper bound of the random extra. One inhabitant counts 2 points, so a whim can outweigh a
    /// small difference in growth.
    /// </summary>
    private const int Whims = 5;
    /// <summary>
    /// As much as five inhabitants at 2 points each, or as 100 coins at a base price of 20: 2 * 100
    /// / 20 = 10.
    /// </summary>
    private const int LevelUpImportance = 10;

    /// <summary>Coins that one inhabitant is worth.</summary>
    [Authored] private int _BasePopulationPrice = 20;
    /// <summary>What its cities leave alone.</summary>
    [Authored] private List<TechnologyPreset> _ForbiddenTechnologies = [];

    public override int GetCityTasks(AGameStateController gameStateController, int playerNumber, IReadOnlyList<BaseCity> cities, List<CityTask> aiTasks, IRandom random)
    {
        Log("GetCityTasks started:");
        var (world, tasks) = (gameStateController.World, 0);
        var player = (ATechPlayer)world.GetPlayerByItsNumber(playerNumber)!;
        using var technologies = TempList<AvailableTechnology>.GetList();
        player.ResearchTree.GetTechnologiesOfPresetType<OnCellTechnologyPreset>(player.Wallet, technologies, player, onlyUnlocked: true, onlyAvailable: true);
        Log($"Player owns {cities.Count} cities and has {technologies.Count} available technologies");
        using var land = TempList<AHexagonCell>.GetList();
        foreach (var city in cities)
        {
            // One list serves all cities in turn. Cells left from the city before would be scored
            // as if they belonged to this one.
            land.Clear();
            city.GetCityLandCells(land);
            var missing = city.GetPopulationNeededToLevelUp();
            Log($"{(city == cities[^1] ? "└" : "├")}─City at {city.BaseCell.OffsetCoord} owns {land.Count} tiles and needs {missing} pop. to level up");
            foreach (var cell in land)
            {
                Log($" ┊  {(cell == land[^1] ? "└" : "├")}─Owned Land at {cell.OffsetCoord} \t[{city.PrintDirectionsTo(cell)}]");
                for (var i = technologies.Count - 1; i >= 0; i--)
                {
                    if (technologies[i].Technology.Preset is not { } preset || _ForbiddenTechnologies.Contains(preset)
                        || preset is not IOnCellTechnology onCell || !onCell.IsValidFor(world, cell, playerNumber))
                        continue;
                    var cost = player.GetTechnologyUseCost(preset);
                    var gain = CityGain.Of(preset, world, cell);
                    var levelsUp = gain.Population > missing;
                    // A gain of 3 where 2 are missing, at a price of 30, gives 6 points for
                    // growth, 10 for the level and takes off 3: medium importance + 13, plus the
                    // whim.
                    var importance = (gain.Population != 0 ? AITask.MediumImportance + 2 * gain.Population : AITask.LowImportance)
                        + random.NextInt(0, Whims) + (levelsUp ? LevelUpImportance : 0) - GetPriceInImportance(cost);
                    Log($" ┊  ┊  └─Tech {gain.Source} +pop {gain.Population}, Importance: {importance}");
                    // Each technology that passes on a cell gets its own task, so one cell can
                    // have several that compete for it.
                    AITask.AddTaskToOrderedList(aiTasks, new UseTechnologyAITask(city, onCell, cell, cost, player.PlayerNumber, importance, levelsUp, null));
                    tasks++;
                }
            }
        }
        Log("GetCityTasks ended");
        return tasks;
    }

    public override int GetCityUnitTasks(AGameStateController gameStateController, int playerNumber, IReadOnlyList<BaseCity> cities, List<UnitTask> aiTasks, IRandom random)
    {
        Log("GetCityUnitTasks started:");
        var (world, tasks) = (gameStateController.World, 0);
        var player = (ATechPlayer)world.GetPlayerByItsNumber(playerNumber)!;
        using var technologies = TempList<AvailableTechnology>.GetList();
        player.ResearchTree.GetBuildUnitAvailableTechnologies(player.Wallet, player, technologies);
        for (var city = 0; city < cities.Count; city++)
        {
            // Neighbours in the list take turns: on turn 4 the cities at 1 and 3 train, on turn 5
            // those at 0 and 2. The place in the list decides, so a city's rhythm can shift when
            // the list changes.
            if ((world.TurnNumber + city) % 2 == 0)
                continue;
            for (var i = technologies.Count - 1; i >= 0; i--)
            {
                if (technologies[i].Technology.Preset is not ABuildUnitTechnologyPreset preset || !cities[city].CanSpawnUnit(preset.UnlockedUnitPreset!))
                    continue;
                var cost = player.GetTechnologyUseCost(preset);
                // Compares each unit alone with the whole wallet. Tasks that are already listed
                // reserve no coins.
                if (!player.Wallet.HasEnoughCurrency(cost))
                    continue;
                var importance = AITask.MediumImportance + random.NextInt(0, Whims) - GetPriceInImportance(cost);
                AITask.AddTaskToOrderedList(aiTasks, new UnitTask(cost, cities[city], preset, importance, false, player.PlayerNumber,
                    TrainUnitTasks.CanCurrentPlayerPay, TrainUnitTasks.TrainUnit));
                tasks++;
            }
        }
        Log("GetCityUnitTasks ended");
        return tasks;
    }

    /// <summary>
    /// Only the first amount counts, and no cost takes off nothing. The division drops the
    /// remainder, so doubling comes first: 15 coins give 30 / 20 = 1, while 9 coins give 18 / 20 =
    /// 0.
    /// </summary>
    private int GetPriceInImportance(CurrencyAmountInt[]? cost) => cost is { Length: > 0 } ? 2 * cost[0].Value / _BasePopulationPrice : 0;
}
