using Map.Presentation;
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Hurts its unit whenever one of its triggers is called.</summary>
[JsonTypeName("DamageOvertime")]
public sealed class DamageOvertimeEffect : AApplyToUnitEffect, IVisualStatusEffect, IPlayerUnitContextEffect
{
    /// <summary>Each time. Known once somebody has laid the effect.</summary>
    [JsonProperty] private int _finalDamage;
    [Authored, JsonProperty("_visualEffectPreset")] public UnitBuffDebuffEffectPreset? VisualEffectPreset { get; private set; }
    /// <summary>Share of the attack of whoever lays it.</summary>
    [Authored, JsonProperty] public float AttackMultiplier;
    /// <summary>The damage where it does not come from the attack.</summary>
    [Authored, JsonProperty] public int BaseAmount;
    /// <summary>Only its type and element count.</summary>
    [Authored, JsonProperty] public Damage Damage;
    /// <summary>The damage is <see cref="AttackMultiplier"/> times the attack of whoever lays it.</summary>
    [Authored, JsonProperty] public bool OverrideDamageAmountBasedOnAttack = true;

    public override IEffect GetCopy() => CopyTo(new DamageOvertimeEffect());

    public void SetUnit(BaseHexUnit unit) =>
        _finalDamage = OverrideDamageAmountBasedOnAttack ? Maths.Round(AttackMultiplier * unit.BaseData.AttackFactor) : BaseAmount;

    public override void Apply(ABaseUnit targetUnit, object? source) => QueuedDamage.Add(targetUnit, Damage with { Amount = _finalDamage });

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not DamageOvertimeEffect target)
            return;
        target.VisualEffectPreset = VisualEffectPreset;
        target.AttackMultiplier = AttackMultiplier;
        target.BaseAmount = BaseAmount;
        target.Damage = Damage;
        target.OverrideDamageAmountBasedOnAttack = OverrideDamageAmountBasedOnAttack;
    }
}
