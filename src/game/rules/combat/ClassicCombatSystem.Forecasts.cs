/*
 * Foretells an attack without dealing its damage. For a unit, GetAttackData takes the cell it
 * stands on and hands over to GetAttackDataFromPosition, which gets the blow from
 * GetMainAttackResult, lets GetTotalDamage add the strikes of effects, and judges from the sum
 * whether the target falls or strikes back. A CombatParticipant takes a shorter way: its blow
 * alone is the total. Nothing is kept between calls.
 */
namespace Map.Rules;

/// <summary>What attacks would do, for the marks on the map and the plans of rivals.</summary>
public sealed partial class ClassicCombatSystem
{
    public override int GetTotalDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate) =>
        GetTotalDamage(targetUnit, attackerUnit, GetMainAttackResult(targetUnit, attackerUnit, isRetaliate));

    /// <summary>The effects see the result and may change it; the blow counts as it was before.</summary>
    public override int GetTotalDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, HexAttackResult mainAttackResult)
    {
        var total = mainAttackResult.Damage.Amount;
        using var effects = GetCombatEffects(attackerUnit);
        // These join the effects from the containers in the temporary list, so both sorts are
        // asked together below; a unit whose AttackEffects are null adds none.
        foreach (var effect in attackerUnit.HexData.AttackEffects ?? [])
            effects.Add(effect);
        if (effects.Count == 0)
            return total;
        using var results = TempList<AttackResult>.GetList();
        effects.GetAttackResults(targetUnit, attackerUnit, mainAttackResult, results);
        // Strikes at other units are left out of the sum. With an AttackPower of 10 a strike of 3
        // counts as 1.1 * 3 = 3.3, rounded up to 4.
        foreach (var result in results)
            if (ReferenceEquals(result.Target, targetUnit))
                total += Maths.Ceil(Grow(GetAttributes(attackerUnit).AttackPower) * result.Damage.Amount);
        return total;
    }

    public override AttackData GetAttackData(BaseHexUnit attackerUnit, BaseHexUnit targetUnit, bool isRetaliate) =>
        attackerUnit.ContainerLocation is AHexagonCell cell
            ? GetAttackDataFromPosition(attackerUnit, targetUnit, cell, isRetaliate)
            : throw new ArgumentException($"[{GetType().Name}] GetAttackData() - attackerUnit is not on AHexagonCell");

    public override AttackData GetAttackDataFromPosition(BaseHexUnit attackerUnit, BaseHexUnit targetUnit, AHexagonCell attackedFromCell, bool isRetaliate)
    {
        // A target that is on no cell, such as one aboard a ship, gives an empty forecast:
        // MainAttackResult is null and both flags are false, so look for null before reading the
        // blow.
        if (targetUnit.ContainerLocation is not AHexagonCell targetCell)
            return default;
        var result = GetMainAttackResult(targetUnit, attackerUnit, isRetaliate);
        var total = GetTotalDamage(targetUnit, attackerUnit, result);
        // Damage equal to the hit points left is enough: 8 against 8 kills, and then no counter is
        // foretold.
        var isKilling = total >= targetUnit.BaseData.HitPoints;
        var willCounter = !isKilling && targetUnit.BaseData.RetaliatePoints > 0 && targetUnit.CanAttackUnit(attackerUnit, onlyIfEnemy: true)
            && !attackerUnit.HexData.EffectContainerGroup.ContainsEffect<CancelEnemyRetaliateEffect>();
        return new AttackData(result, total, GetRotation(targetCell, attackedFromCell), isKilling, willCounter);
    }

    public override BaseAttackData GetAttackData(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate)
    {
        if (attacker.BaseData is not IHexUnitData data)
            throw new ArgumentException($"[{GetType().Name}] GetAttackData() - attacker is no unit of this game");
        // Both cells are needed, the attacker's for facing and for the question whether the target
        // can reach back.
        if (targetUnit.ContainerLocation is not AHexagonCell targetCell || attacker.OnCell is not { } cell)
            return default;
        var result = GetAttackResult(attacker, targetUnit, GetStrength(data, isRetaliate));
        var isKilling = result.Damage.Amount >= targetUnit.BaseData.HitPoints;
        var willCounter = !isKilling && targetUnit.BaseData.RetaliatePoints > 0 && targetUnit.GetRelationTo(attacker.Owner) == EntityRelation.Enemy
            && targetUnit.CanAttackTargetCell(cell);
        return new BaseAttackData(result, result.Damage.Amount, GetRotation(targetCell, cell), isKilling, willCounter);
    }

    public override int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, BaseAttackResult mainAttackResult) => mainAttackResult.Damage.Amount;

    /// <summary>Nobody who is only counted with strikes.</summary>
    public override BaseAttackResult GetMainAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate) => throw new NotSupportedException();
    public override bool TryDealDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate, [NotNullWhen(true)] out BaseAttackResult? attackResult) => throw new NotSupportedException();
    public override int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate) => throw new NotSupportedException();

    /// <summary>
    /// A defined direction between the cells gives the rotation; any other pair falls back to the
    /// line between their positions, with Y as up.
    /// </summary>
    private static Quaternion GetRotation(AHexagonCell targetCell, AHexagonCell attackerCell) => targetCell.GetDirectionBetween(attackerCell) is var direction and not Direction.Undefined
        ? direction.ToQuaternion()
        : Maths.LookRotation(attackerCell.Transform.Position - targetCell.Transform.Position, Vector3.UnitY);
}
