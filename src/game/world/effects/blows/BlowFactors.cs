using Newtonsoft.Json;

namespace Map.World;

/// <summary>The more wounds the attacker has, the harder it strikes.</summary>
[JsonTypeName("CombatRage")]
public sealed class BerserkerUnitEffect : ACombatEffect
{
    /// <summary>Factor of the damage just before it falls; without wounds it is 1.</summary>
    [Authored, JsonProperty] public float MaxMultiplier = 3;

    public override IEffect GetCopy() => CopyTo(new BerserkerUnitEffect());

    public override List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        if (attackerUnit != null)
            Multiply(mainAttackResult, GetDamageMultiplier(attackerUnit));
        return destList;
    }

    public float GetDamageMultiplier(ABaseUnit source)
    {
        var health = Math.Clamp((float)source.BaseData.HitPoints / Math.Max(1, source.BaseData.MaxHitPoints), 0, 1);
        return MaxMultiplier + (1 - MaxMultiplier) * health;
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is BerserkerUnitEffect target)
            target.MaxMultiplier = MaxMultiplier;
    }
}

/// <summary>Strikes those who stand in a city harder.</summary>
[JsonTypeName("CombatRaid")]
public sealed class BonusDamageToUnitOnCity : ACombatEffect
{
    /// <summary>Factor of the damage.</summary>
    [Authored, JsonProperty] public float BaseFactor;

    public override IEffect GetCopy() => CopyTo(new BonusDamageToUnitOnCity());

    public override bool ShouldApply(ABaseUnit targetUnit, ABaseUnit? attackerUnit) =>
        base.ShouldApply(targetUnit, attackerUnit) && targetUnit.ContainerLocation is ABaseCell cell && cell.ContainsMapEntity<BaseCity>();

    public override List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        if (ShouldApply(targetUnit, attackerUnit))
            Multiply(mainAttackResult, BaseFactor);
        return destList;
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is BonusDamageToUnitOnCity target)
            target.BaseFactor = BaseFactor;
    }
}

/// <summary>Nobody strikes back at a unit with this effect. The rules of attacks look for it.</summary>
[JsonTypeName("CombatSteady")]
public sealed class CancelEnemyRetaliateEffect : AEffect
{
    public override IEffect GetCopy() => CopyTo(new CancelEnemyRetaliateEffect());
}
