using Newtonsoft.Json;

namespace Map.World;

/// <summary>
/// Lets further effects work on units beside the target. The relation is asked for the target of the attack; the inner effects judge
/// whom they reach by themselves. Those that change the blow still change that one.
/// </summary>
public abstract class ATargetMultipleUnitsModifier : ACombatEffect
{
    /// <summary>Chance for each unit, from 0 to 1.</summary>
    [Authored, JsonProperty] public float ApplicationProbability = 1;
    /// <summary>Each effect has a chance of its own.</summary>
    [Authored, JsonProperty] public bool PerEffectProbability;
    [Authored, JsonProperty] public List<ICombatEffect>? TargetUnitEffects;

    /// <summary>Adds to the given list, or to a new one.</summary>
    public abstract List<ABaseCell> GetTargetCells(ABaseUnit targetUnit, ABaseUnit? attackerUnit, List<ABaseCell>? destList);

    public override List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        if (TargetUnitEffects == null || !ShouldApply(targetUnit, attackerUnit))
            return destList;
        using var cells = TempList<ABaseCell>.GetList();
        GetTargetCells(targetUnit, attackerUnit, cells);
        foreach (var cell in cells)
            foreach (var unit in cell.Units ?? [])
                destList = GetAttackResultsFor(unit, attackerUnit, mainAttackResult, destList);
        return destList;
    }

    /// <summary>Forecasts roll the dice as well.</summary>
    public bool ShouldApplyWithProbability(IRandom? rng = null) =>
        ApplicationProbability >= 1 || ApplicationProbability > 0 && rng.GlobalRNGIfNull().Next() <= ApplicationProbability;

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not ATargetMultipleUnitsModifier target)
            return;
        target.ApplicationProbability = ApplicationProbability;
        target.PerEffectProbability = PerEffectProbability;
        target.TargetUnitEffects = TargetUnitEffects?.ConvertAll(effect => (ICombatEffect)effect.GetCopy());
    }

    protected static void AddNeighbor(List<ABaseCell> cells, AHexagonCell? cell, Direction direction)
    {
        if (cell?.Neighbors?[direction] is { } neighbor)
            cells.Add(neighbor);
    }

    private List<AttackResult>? GetAttackResultsFor(ABaseUnit unit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        if (!PerEffectProbability && !ShouldApplyWithProbability())
            return destList;
        foreach (var effect in TargetUnitEffects!)
            if (!PerEffectProbability || ShouldApplyWithProbability())
                destList = effect.GetAttackResult(unit, attackerUnit, mainAttackResult, destList);
        return destList;
    }
}
