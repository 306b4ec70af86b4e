using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

using UnitTask = AIMapEntityTask<BaseCity, ABuildUnitTechnologyPreset>;

/// <summary>Says which unit each city could train.</summary>
public abstract class AStrategyCityUnitTaskSubBrain : ABaseSubBrain
{
    /// <param name="aiTasks">Kept by importance.</param>
    public int GetCityUnitTasks(AGameStateController gameStateController, int playerNumber, IReadOnlyList<BaseCity> cities, List<UnitTask> aiTasks, IRandom random)
    {
        Log("┌ GetCityUnitTasks started");
        foreach (var city in cities)
            GetBuildUnitForCityTasks(gameStateController, city, playerNumber, aiTasks, random);
        Log($"└ GetCityUnitTasks ended with {aiTasks.Count} tasks generated");
        return 0;
    }

    public abstract void GetBuildUnitForCityTasks(AGameStateController gameStateController, BaseCity city, int playerNumber, List<UnitTask> aiTasks, IRandom rng);
}

/// <summary>Kinds of units that several brains name together.</summary>
public sealed class UnitList : DataAsset
{
    [Authored] public BaseUnitPreset[] Units = [];
}

/// <summary>Trains at most one unit in each city at a time, by wishes that may change during a match.</summary>
public class StrategyCityUnitTaskSubBrain : AStrategyCityUnitTaskSubBrain
{
    /// <summary>The first whose turn has not come yet counts.</summary>
    [Authored] private TurnPreset[] _TurnPresets = [];
    /// <summary>Counts after all of them.</summary>
    [Authored] private Preset _DefaultPreset = new();

    public sealed class Preset
    {
        /// <summary>Only these, if there are any.</summary>
        [Authored] public BaseUnitPreset[] _PreferredUnits = [];
        /// <summary>Takes the place of <see cref="_PreferredUnits"/> where several brains prefer the same.</summary>
        [Authored] public UnitList? _SharedPreferredUnits;
        /// <summary>Mind the names: see the rules.</summary>
        [Authored] public UnitSelectionRule _UnitSelectionRule;
        /// <summary>A city trains nobody once it has <see cref="_KeepUnitAmount"/> units.</summary>
        [Authored] public bool _BuildWhenLessThenXUnits;
        [Authored] public int _KeepUnitAmount;
        /// <summary>How important a unit is, against what lets cities grow.</summary>
        [Authored] public float _BaseScore;
        /// <summary>Added for as many coins as an inhabitant is worth.</summary>
        [Authored] public float _ScorePerCost;
        /// <summary>Coins that one inhabitant is worth.</summary>
        [Authored] public float _BasePopulationPrice = 20;
        /// <summary>Up to so much is added by chance.</summary>
        [Authored] public float _RandomScore;

        internal BaseUnitPreset[] Units => _SharedPreferredUnits?.Units ?? _PreferredUnits;
    }

    public sealed class TurnPreset
    {
        /// <summary>The first turn in which it counts no more.</summary>
        [Authored] public int _UseUntilTurn;
        [Authored] public Preset _Preset = new();
    }

    public Preset GetActivePreset(AGameStateController gameStateController)
    {
        var turn = gameStateController.World.TurnNumber;
        return Array.Find(_TurnPresets, preset => preset._UseUntilTurn > turn)?._Preset ?? _DefaultPreset;
    }

    public override void GetBuildUnitForCityTasks(AGameStateController gameStateController, BaseCity city, int playerNumber, List<UnitTask> aiTasks, IRandom rng)
    {
        var place = $"├ City at {city.BaseCell.OffsetCoord}";
        if (city.RemainingUnitCap() <= 0)
        {
            Log($"{place} has full unit cap");
            return;
        }
        if (gameStateController.World.GetPlayerByItsNumber(playerNumber) is not ATechPlayer player)
            return;
        var preset = GetActivePreset(gameStateController);
        if (preset._BuildWhenLessThenXUnits && city.TotalOwnedUnits >= preset._KeepUnitAmount)
        {
            Log($"{place} has optimal unit count ({preset._KeepUnitAmount}). (Stopping)");
            return;
        }
        if (AIUtils.GetUnitTechnologyPreset(player, onlyAffordable: true, city, preset._UnitSelectionRule, preset.Units, rng) is not { } technology)
        {
            Log($"{place} will not try to purchase unit");
            return;
        }
        var cost = player.GetTechnologyUseCost(technology);
        var importance = GetImportance(preset, cost, rng);
        AITask.AddTaskToOrderedList(aiTasks, new UnitTask(cost, city, technology, importance, false, player.PlayerNumber, IsValidCheck, TrainUnitTasks.TrainUnit));
        Log($"{place} can build {technology.UnlockedUnitPreset.OrNull()?.AssetName} unit with task score {importance}");
    }

    public static bool IsValidCheck(UnitTask task, AGameStateController gameStateController) =>
        (!task.MapEntity1.Exists() || task.MapEntity1.CanSpawnUnit(task.MapEntity2.UnlockedUnitPreset!))
        && gameStateController.World.GetPlayerByItsNumber((int)task.Params!)!.Wallet.HasEnoughCurrency(task.Cost);

    private int GetImportance(Preset preset, CurrencyAmountInt[]? cost, IRandom rng)
    {
        var importance = (int)preset._BaseScore;
        if (preset._RandomScore > 0)
            importance += (int)rng.NextFloat(0, preset._RandomScore);
        if (preset._BasePopulationPrice == 0)
            LogWarning("! BasePopulationPrice is 0");
        else if (cost is { Length: > 0 } && preset._BasePopulationPrice > 0)
            importance += (int)(preset._ScorePerCost * cost[0].Value / preset._BasePopulationPrice);
        return importance;
    }
}
