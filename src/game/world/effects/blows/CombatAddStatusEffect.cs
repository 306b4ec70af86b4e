/*
 * Hangs the laying of a status on the main result, so that it happens when the damage is applied
 * and not while the attack is worked out.
 */
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Lays an effect on the target when the blow lands.</summary>
[JsonTypeName("CombatStatus")]
public sealed class CombatAddStatusEffect : ACombatEffect, IUnitBringingEffect
{
    /// <summary>The target gets a copy.</summary>
    [Authored, JsonProperty] public IEffect? Effect;

    public HexUnitPreset? UnitToSpawnPreset => (Effect as IUnitBringingEffect)?.UnitToSpawnPreset;

    public override IEffect GetCopy() => CopyTo(new CombatAddStatusEffect());

    public override List<AttackResult> GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        // Uses the unit asked about, not the one the action hands over: under
        // ATargetMultipleUnitsModifier that is a neighbour of the unit struck.
        mainAttackResult.OnDamageAppliedAction += (_, attacker) => AddStatusEffectToUnit.Lay(Effect, targetUnit, attacker);
        return destList ?? [];
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        // A deep copy, so that no two holders share one inner effect.
        if (targetEffect is CombatAddStatusEffect target)
            target.Effect = Effect?.GetCopy();
    }
}
