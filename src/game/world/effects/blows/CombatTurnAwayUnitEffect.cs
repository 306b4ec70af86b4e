namespace Map.World;

/// <summary>Turns the target's back to the attacker, so that the next blow from there hits harder.</summary>
[JsonTypeName("CombatTurn")]
public sealed class CombatTurnAwayUnitEffect : ACombatEffect
{
    public override IEffect GetCopy() => CopyTo(new CombatTurnAwayUnitEffect());

    public override List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        if (targetUnit.ContainerLocation is AHexagonCell targetCell && attackerUnit?.ContainerLocation is AHexagonCell attackerCell
            && attackerCell.GetClosestDirectionBetween(targetCell) is var direction and not Direction.Undefined)
            mainAttackResult.OnDamageAppliedAction += (unit, _) => MapEvents.Raise(new UnitRotateEvent(unit!, direction));
        return destList;
    }
}
