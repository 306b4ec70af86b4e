using Tavu.Currency;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Mind the names: <see cref="Cheapest"/> ends on the unit with the highest price, <see cref="MostExpensive"/> on the one with the lowest.</summary>
public enum UnitSelectionRule { Cheapest, MostExpensive, Random }

/// <summary>Finds out which unit to train.</summary>
public static class AIUtils
{
    /// <summary>Null when there is none.</summary>
    /// <param name="spawnableBy">Where it is to be trained.</param>
    /// <param name="unitFilter">Only these, if there are any.</param>
    public static ABuildUnitTechnologyPreset? GetUnitTechnologyPreset(ATechPlayer techPlayer, bool onlyAffordable, IUnitSpawner? spawnableBy,
        UnitSelectionRule selectionRule, IReadOnlyList<BaseUnitPreset>? unitFilter, IRandom? rng)
    {
        using var technologies = TempList<AvailableTechnology>.GetList();
        techPlayer.GetUnitTechnologies<BaseUnitPreset>(ResearchScope.OnlyUnlocked, technologies);
        ABuildUnitTechnologyPreset? pick = null;
        foreach (var technology in technologies)
        {
            if (technology.Technology.Preset is not ABuildUnitTechnologyPreset { UnlockedUnitPreset: { } unit } preset
                || unitFilter is { Count: > 0 } && !unitFilter.Contains(unit)
                || spawnableBy?.CanSpawnUnit(unit) == false
                || onlyAffordable && !techPlayer.HasEnoughCurrencyForTechUse(preset))
                continue;
            if (pick == null || IsBetter(preset, pick))
                pick = preset;
        }
        return pick;

        bool IsBetter(ABuildUnitTechnologyPreset candidate, ABuildUnitTechnologyPreset best) => selectionRule switch
        {
            UnitSelectionRule.Cheapest => CompareCosts(best.BaseCost, candidate.BaseCost) < 0,
            UnitSelectionRule.MostExpensive => CompareCosts(best.BaseCost, candidate.BaseCost) > 0,
            UnitSelectionRule.Random => rng.GlobalRNGIfNull().NextBool(),
            _ => throw new ArgumentOutOfRangeException(nameof(selectionRule), selectionRule, null),
        };
    }

    /// <summary>By their first amounts. No cost at all counts as the highest.</summary>
    public static int CompareCosts(CurrencyAmountInt[]? cost1, CurrencyAmountInt[]? cost2) => (cost1, cost2) switch
    {
        (null or [], _) => 1,
        (_, null or []) => -1,
        _ => cost1[0].Value.CompareTo(cost2[0].Value),
    };
}
