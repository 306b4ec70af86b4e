/*
 * Carries effects to cells and from there to units. ApplyOnUnitCellEffect leads from a unit to its
 * cell, AoeCellEffect from a cell to its neighbours, and ApplyDamageOnCellEffect queues damage for
 * the units it finds. The first two hold an inner effect, so they can be chained: unit, cell,
 * cells around, damage.
 */
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Hurts everybody on a cell.</summary>
[JsonTypeName("CellDamage")]
public sealed class ApplyDamageOnCellEffect : AApplyToCellEffect
{
    [Authored, JsonProperty] public Damage Damage;
    /// <summary>What is seen there.</summary>
    [Authored, JsonProperty] public HitParticleType HitParticleType;

    public override IEffect GetCopy() => CopyTo(new ApplyDamageOnCellEffect());

    /// <summary>Whoever came last is hurt first.</summary>
    public override void Apply(ABaseCell targetCell, object? source)
    {
        // Each call puts its damage ahead of the one before: units A and B are hurt in the order
        // B, A.
        foreach (var unit in targetCell.Units ?? [])
            QueuedDamage.Add(unit, Damage, HitParticleType);
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not ApplyDamageOnCellEffect target)
            return;
        target.Damage = Damage;
        target.HitParticleType = HitParticleType;
    }
}

/// <summary>Lets another effect work on all cells around.</summary>
[JsonTypeName("CellAround")]
public sealed class AoeCellEffect : AApplyToCellEffect
{
    [Authored, JsonProperty] public ITargetCellEffect? Effect;

    public override IEffect GetCopy() => CopyTo(new AoeCellEffect());

    public override void Apply(ABaseCell targetCell, object? source)
    {
        // The middle cell is not its own neighbour and is spared, though an inner AoeCellEffect
        // would come back to it.
        foreach (var cell in targetCell.GetCachedNeighbours() ?? [])
            if (cell != null)
                Effect?.Apply(cell, source);
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        // The inner effect is copied as well, so that the copy does not share it with this one.
        if (targetEffect is AoeCellEffect target)
            target.Effect = (ITargetCellEffect?)Effect?.GetCopy();
    }
}

/// <summary>Lets another effect work on the cell of a unit.</summary>
[JsonTypeName("CellOfUnit")]
public sealed class ApplyOnUnitCellEffect : AApplyToUnitEffect
{
    [Authored, JsonProperty] public ITargetCellEffect? Effect;

    public override IEffect GetCopy() => CopyTo(new ApplyOnUnitCellEffect());

    public override void Apply(ABaseUnit targetUnit, object? source)
    {
        // A unit aboard another has a container that is not a cell, so nothing happens.
        if (targetUnit.ContainerLocation is ABaseCell cell)
            Effect?.Apply(cell, source);
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is ApplyOnUnitCellEffect target)
            target.Effect = (ITargetCellEffect?)Effect?.GetCopy();
    }
}
