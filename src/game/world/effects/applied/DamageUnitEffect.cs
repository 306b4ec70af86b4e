using Newtonsoft.Json;

namespace Map.World;

/// <summary>Further damage that an attack does, by the same rules as the blow. Mostly it is for others than the target.</summary>
[JsonTypeName("CombatDamage")]
public sealed class DamageUnitEffect : ACombatEffect
{
    /// <summary>Counts with a share of the attacker's own strength.</summary>
    [Authored, JsonProperty] public bool IsFromBase;
    /// <summary>Share of the attacker's own strength.</summary>
    [Authored, JsonProperty] public float BaseFactor;
    /// <summary>The strength when it does not come from the attacker.</summary>
    [Authored, JsonProperty] public Damage Damage;

    public override IEffect GetCopy() => CopyTo(new DamageUnitEffect());

    public override List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        if (attackerUnit != null && ShouldApply(targetUnit, attackerUnit) && CombatSystem is { } combat)
            (destList ??= []).Add(combat.GetAttackResult(targetUnit, attackerUnit, GetDamage(attackerUnit)));
        return destList;
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not DamageUnitEffect target)
            return;
        target.IsFromBase = IsFromBase;
        target.BaseFactor = BaseFactor;
        target.Damage = Damage;
    }

    private static ACombatSystem? CombatSystem => AGame.TryGetService(out IGameWorldState? world) ? (world.MapData as AMapData)?.GameMode?.CombatSystem : null;

    private Damage GetDamage(ABaseUnit source) => IsFromBase && source.BaseData is IHexUnitData { MainAttackDamage: var strength }
        ? strength with { Amount = Maths.Round(BaseFactor * strength.Amount) }
        : Damage;
}
