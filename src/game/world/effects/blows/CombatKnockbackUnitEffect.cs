/*
 * Decides between push and harder blow while the attack is worked out. With a free cell behind the
 * target, the move is hung on the main result and waits for the damage; otherwise the damage grows
 * at once, from 10 to 14 with the factor 1.4.
 */
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Pushes the target one cell away. Where it cannot go, the blow is harder instead.</summary>
[JsonTypeName("CombatPush")]
public sealed class CombatKnockbackUnitEffect : ACombatEffect
{
    private const float PushSpeed = 1.5f;

    /// <summary>Factor of the damage when there is no way to push the target.</summary>
    [Authored, JsonProperty] public float MultiplierIfNotMovable = 1.4f;

    public override IEffect GetCopy() => CopyTo(new CombatKnockbackUnitEffect());

    public override List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        // Both cells are fixed here, but the unit that moves is the one the action hands over
        // later.
        if (targetUnit.ContainerLocation is AHexagonCell from && FindCellBehind(targetUnit, from, attackerUnit) is { } to)
            mainAttackResult.OnDamageAppliedAction += (unit, _) =>
                MapEvents.Raise(new UnitMoveEvent(unit!, new CellPath(from, [to], Fixed64.Zero), unit!.GetOwnerPlayer(), DirectMoveByPlayer: false, PushSpeed, Rotate: false));
        else
            Multiply(mainAttackResult, MultiplierIfNotMovable);
        return destList;
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is CombatKnockbackUnitEffect target)
            target.MultiplierIfNotMovable = MultiplierIfNotMovable;
    }

    /// <summary>
    /// Null if there is no attacker, no straight line between the two, no neighbour on the far
    /// side, or if the target cannot enter that cell. The caller treats them all alike, as a target
    /// that cannot be pushed.
    /// </summary>
    private static ABaseCell? FindCellBehind(ABaseUnit target, AHexagonCell targetCell, ABaseUnit? attacker) =>
        attacker?.ContainerLocation is AHexagonCell attackerCell && attackerCell.GetDirectionBetween(targetCell) is var direction and not Direction.Undefined
        && targetCell.Neighbors?[direction] is { } behind && target.IsCellAccessible(behind) && target.IsCellMovableTo(behind)
            ? behind
            : null;
}
