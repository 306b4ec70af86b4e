/*
 * Both effects reset points of the unit that AApplyToUnitEffect hands to Apply when a trigger is
 * called for it.
 */
namespace Map.World;

/// <summary>Lets its unit act once more.</summary>
[JsonTypeName("ResetAction")]
public sealed class ResetActionPointAfterMovingEffect : AApplyToUnitEffect
{
    public override IEffect GetCopy() => CopyTo(new ResetActionPointAfterMovingEffect());
    /// <summary>
    /// Also reached without a trigger, as when UnitBoostConsumeEffect holds this effect. A missing
    /// unit is passed over.
    /// </summary>
    public override void Apply(ABaseUnit targetUnit, object? source) => targetUnit.OrNull()?.ResetActionPoints();
}

/// <summary>Lets its unit move once more.</summary>
[JsonTypeName("ResetMovement")]
public sealed class ResetMovementPointsAfterAttackEffect : AApplyToUnitEffect
{
    public override IEffect GetCopy() => CopyTo(new ResetMovementPointsAfterAttackEffect());
    public override void Apply(ABaseUnit targetUnit, object? source) => targetUnit.OrNull()?.ResetMovementPoints();
}
