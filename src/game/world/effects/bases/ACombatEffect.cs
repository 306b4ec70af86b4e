/*
 * Base of the effects that change a blow or add further results to it. An attack asks
 * GetAttackResult of its effects in turn, without asking ShouldApply first; a subclass that wants
 * the filter by relation calls it there itself. CopyValuesTo carries the filter over to copies.
 */
using Newtonsoft.Json;

namespace Map.World;

/// <summary>What the target may be to the attacker.</summary>
[Flags]
public enum TargetRelation { None, Enemy = 2, Owned = 4, Friendly = 8, Neutral = 16, Self = 32, All = 62 }

/// <summary>An effect that its unit's attacks bring along.</summary>
public abstract class ACombatEffect : AEffect, ICombatEffect
{
    /// <summary>On whom it works. The attacker itself needs Self beside what it is to its own player.</summary>
    [Authored, JsonProperty] public TargetRelation TargetRelation = TargetRelation.Enemy | TargetRelation.Neutral;

    public abstract List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList);

    /// <summary>
    /// Without an attacker there is no relation to ask for, so the answer is yes whatever the flags
    /// say.
    /// </summary>
    public virtual bool ShouldApply(ABaseUnit targetUnit, ABaseUnit? attackerUnit) =>
        attackerUnit == null
        || (!ReferenceEquals(targetUnit, attackerUnit) || TargetRelation.HasFlag(TargetRelation.Self)) && ShouldApplyToRelation(attackerUnit.GetRelationTo(targetUnit));

    /// <summary>
    /// Undefined is refused even under All. A new kind of relation needs a case here, or it throws.
    /// </summary>
    public bool ShouldApplyToRelation(EntityRelation relation) => relation switch
    {
        EntityRelation.Neutral => TargetRelation.HasFlag(TargetRelation.Neutral),
        EntityRelation.Owned => TargetRelation.HasFlag(TargetRelation.Owned),
        EntityRelation.Friendly => TargetRelation.HasFlag(TargetRelation.Friendly),
        EntityRelation.Enemy => TargetRelation.HasFlag(TargetRelation.Enemy),
        EntityRelation.Undefined => false,
        _ => throw new ArgumentOutOfRangeException(nameof(relation), relation, null),
    };

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is ACombatEffect target)
            target.TargetRelation = TargetRelation;
    }

    /// <summary>
    /// Rounds at each call, so a second factor works on the rounded amount: 10 times 1.4 gives 14,
    /// and 1.5 after that gives 21.
    /// </summary>
    protected static void Multiply(AttackResult result, float factor) =>
        result.Damage = result.Damage with { Amount = Maths.Round(factor * result.Damage.Amount) };
}
