/*
 * Heals a unit by an amount or by a share of its full hit points. GetHealAmount works out the gain
 * without changing the unit, and Apply adds it.
 */
using Newtonsoft.Json;

namespace Map.World;

[JsonTypeName("UnitHeal")]
public class HealUnitEffect : AApplyToUnitEffect
{
    /// <summary>An amount that is added, or a factor: then the unit gets this share of its full hit points.</summary>
    [Authored, JsonProperty] public AIntModification? Modification;

    public override IEffect GetCopy() => CopyTo(new HealUnitEffect());

    public int GetHealAmount(ABaseUnit targetUnit)
    {
        var (full, left) = (targetUnit.BaseData.MaxHitPoints, targetUnit.BaseData.HitPoints);
        // A factor is taken of the full hit points: 0.5 of 20 gives 10, before the limit below.
        var amount = Modification switch
        {
            null => 0,
            IntModificationMultiply share => share.ApplyToValue(full),
            _ => Modification.GetValueDiff(full),
        };
        // With 15 of 20 hit points left, an amount of 8 heals 5; a negative amount counts as 0.
        return Math.Min(Math.Max(0, amount), full - left);
    }

    public override void Apply(ABaseUnit targetUnit, object? source) =>
        targetUnit.BaseData.SetHitPoints(targetUnit.BaseData.HitPoints + GetHealAmount(targetUnit), notify: true);

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is HealUnitEffect target)
            target.Modification = Modification?.GetCopy();
    }
}
