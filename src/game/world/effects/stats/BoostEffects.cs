using Newtonsoft.Json;

namespace Map.World;

/// <summary>Strengthens a friend for a while.</summary>
[JsonTypeName("BoostStatus")]
public sealed class UnitBoostApplyStatusEffect : AddStatusEffectToUnit, IBoostUnitEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitBoostApplyStatusEffect());
    public bool IsValid(ABaseUnit targetUnit) => true;
}

/// <summary>Heals a friend who is hurt.</summary>
[JsonTypeName("BoostHeal")]
public sealed class UnitHealBoostEffect : HealUnitEffect, IBoostUnitEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitHealBoostEffect());
    public bool IsValid(ABaseUnit targetUnit) => targetUnit.BaseData.HitPoints < targetUnit.BaseData.MaxHitPoints;
}

/// <summary>The friend dies, and the unit that does it gains by it.</summary>
[JsonTypeName("BoostConsume")]
public sealed class UnitBoostConsumeEffect : AEffect, IBoostUnitEffect
{
    [Authored, JsonProperty] public ITargetUnitEffect? Effect;

    public override IEffect GetCopy() => CopyTo(new UnitBoostConsumeEffect());
    public bool IsValid(ABaseUnit targetUnit) => true;

    /// <summary>Nobody should fall to heal a unit that is not hurt.</summary>
    public bool IsOfUseTo(ABaseUnit source) => Effect is not HealUnitEffect heal || heal.GetHealAmount(source) > 0;

    public void Apply(ABaseUnit targetUnit, object? source)
    {
        MapEvents.Raise(new UnitDeathEvent(targetUnit, PossibleToRevive: false));
        if (source is ABaseUnit unit)
            Effect?.Apply(unit, unit);
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is UnitBoostConsumeEffect target)
            target.Effect = (ITargetUnitEffect?)Effect?.GetCopy();
    }
}
