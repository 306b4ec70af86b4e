using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Weighs what lets cities grow most for their coins.</summary>
public class StrategyCityTaskSubBrain : AStrategyCityTaskSubBrain
{
    /// <summary>Points for one inhabitant, shared by the coins that it costs.</summary>
    [Authored] private float _BasePopulationValue = 200;
    /// <summary>Points on a cell with something to gather.</summary>
    [Authored] private float _BuildOnResourceScore = -2;
    /// <summary>The tag of cells with something to gather.</summary>
    [Authored] private string _ResourceTag = "";
    /// <summary>Points if the city rises to its next level.</summary>
    [Authored] private float _ScorePerLevelUp = 10;
    /// <summary>What its cities leave alone.</summary>
    [Authored] private List<TechnologyPreset> _ForbiddenTechnologies = [];
    /// <summary>Points for each coin of a research.</summary>
    [Authored] private float _ResearchScorePerCost = -1;
    /// <summary>Points for one inhabitant whom a research would bring, shared by the coins that he costs.</summary>
    [Authored] private float _ResearchBasePopulationValue = 100;
    /// <summary>Points for each further cell on which a research would help.</summary>
    [Authored] private float _CumulativeScore = 2;
    /// <summary>Share of its points that a research gains for each further cell.</summary>
    [Authored] private float _CumulativeMultiplier = 0.1f;
    /// <summary>Never a reason for research.</summary>
    [Authored] private List<TechnologyPreset> _ResearchForbiddenTechnologies = [];

    public override int CheckUnlockedTechnologiesForCell(IGameWorld gameWorld, BaseCity city, ABaseCell onCell, ATechPlayer techPlayer,
        IReadOnlyList<AvailableTechnology> unlockedTechnologies, List<IMapEntityPurchaseAITask<BaseCity>> aiTasks, IRandom rng)
    {
        var (missing, tasks) = (city.GetPopulationNeededToLevelUp(), 0);
        for (var i = unlockedTechnologies.Count - 1; i >= 0; i--)
        {
            if (!IsUsable(unlockedTechnologies[i], _ForbiddenTechnologies, gameWorld, onCell, techPlayer, out var preset))
                continue;
            var cost = techPlayer.GetTechnologyUseCost(preset);
            var gain = CityGain.Of(preset, gameWorld, onCell);
            var (score, levelsUp) = CalculateTechnologyUseScore(preset, onCell, gain.Population, missing, cost, rng);
            Log($"┊┊└ Tech unlocked {NameOf(gain, preset)} +pop {gain.Population}, Importance: ({score}, {levelsUp})");
            AITask.AddTaskToOrderedList(aiTasks, new UseTechnologyAITask(city, preset, onCell, cost, techPlayer.PlayerNumber, ToImportance(score), levelsUp, null));
            tasks++;
        }
        return tasks;
    }

    public override int CheckAvailableTechnologiesForCell(IGameWorld gameWorld, BaseCity city, ABaseCell onCell, ATechPlayer techPlayer,
        IReadOnlyList<AvailableTechnology> availableTechnologies, List<TechnologyPriority> technologyPriorities, IRandom rng)
    {
        var (missing, considered) = (city.GetPopulationNeededToLevelUp(), 0);
        for (var i = availableTechnologies.Count - 1; i >= 0; i--)
        {
            var technology = availableTechnologies[i];
            if (!IsUsable(technology, _ResearchForbiddenTechnologies, gameWorld, onCell, techPlayer, out var preset))
                continue;
            var useCost = techPlayer.GetTechnologyUseCost(preset);
            var gain = CityGain.Of(preset, gameWorld, onCell);
            var known = FindTechnology(technologyPriorities, technology);
            if (known < 0)
            {
                var priority = GetResearchBaseImportance(technology, onCell, gain.Population, missing, useCost, rng);
                technologyPriorities.Add(new(technology, priority));
                Log($"┊┊└ Tech locked {NameOf(gain, preset)} +pop {gain.Population}, Importance: {priority}");
            }
            else
            {
                var option = technologyPriorities[known];
                var added = GetResearchCumulativeImportance(option, technology, onCell, gain.Population, missing, useCost, rng);
                technologyPriorities[known] = option with { Priority = option.Priority + added };
                Log($"┊┊└ Tech locked {NameOf(gain, preset)} +pop {gain.Population}, Cumulative importance: {added}");
            }
            considered++;
        }
        return considered;
    }

    public virtual (float Score, bool LevelsUp) CalculateTechnologyUseScore(OnCellTechnologyPreset onCellTechnology, ABaseCell onCell, int population,
        int populationNeededToLevelUp, CurrencyAmountInt[]? cost, IRandom rng)
    {
        var score = ScorePopulation(_BasePopulationValue, population, cost);
        var levelsUp = population > populationNeededToLevelUp;
        if (levelsUp)
            score += _ScorePerLevelUp;
        if (onCell.AllTags.Contains(_ResourceTag))
            score += _BuildOnResourceScore;
        return (score, levelsUp);
    }

    /// <summary>For the first cell on which it would help. What cannot be paid comes last.</summary>
    public virtual float GetResearchBaseImportance(AvailableTechnology availableTechnology, ABaseCell onCell, int population, int populationNeededToLevelUp,
        CurrencyAmountInt[]? useCost, IRandom rng)
    {
        if (!availableTechnology.CanAffordResearch)
            return float.MinValue;
        var score = ScorePopulation(_ResearchBasePopulationValue, population, useCost);
        return availableTechnology.ResearchCost is CurrencyAmountInt { CurrencyDefinition: not null } cost ? score + _ResearchScorePerCost * cost.Value : score;
    }

    /// <summary>What every further cell adds.</summary>
    public virtual float GetResearchCumulativeImportance(TechnologyPriority technologyPriority, AvailableTechnology availableTechnology, ABaseCell onCell,
        int population, int populationNeededToLevelUp, CurrencyAmountInt[]? useCost, IRandom rng) =>
        availableTechnology.CanAffordResearch ? _CumulativeScore + MathF.Abs(_CumulativeMultiplier * technologyPriority.Priority) : 0;

    /// <summary>-1 when it is not there.</summary>
    public static int FindTechnology(List<TechnologyPriority>? technologyPriorities, AvailableTechnology availableTechnology) =>
        technologyPriorities?.FindIndex(option => option.AvailableTechnology.Technology == availableTechnology.Technology) ?? -1;

    /// <summary>Infinity stands for a price of 0: such a task comes last.</summary>
    internal static int ToImportance(float score) => float.IsPositiveInfinity(score) ? int.MinValue : (int)score;

    private static float ScorePopulation(float value, int population, CurrencyAmountInt[]? cost) =>
        cost is { Length: > 0 } ? value * population / cost[0].Value : value * population;

    private static bool IsUsable(AvailableTechnology technology, List<TechnologyPreset> forbidden, IGameWorld world, ABaseCell cell, ATechPlayer player,
        [NotNullWhen(true)] out OnCellTechnologyPreset? preset) =>
        (preset = technology.Technology.Preset as OnCellTechnologyPreset) != null && !forbidden.Contains(preset) && preset.IsValidFor(world, cell, player.PlayerNumber);

    private static string? NameOf(CityGain gain, TechnologyPreset preset) => gain.Source == null ? null : $"{gain.Source}-{preset.AssetName}";
}
