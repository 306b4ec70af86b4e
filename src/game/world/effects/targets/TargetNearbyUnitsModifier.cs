/*
 * Gathers the cells around the target, from which the base class takes the units for its inner
 * effects; an attacker standing there is among them.
 */
namespace Map.World;

/// <summary>All around the target.</summary>
[JsonTypeName("TargetNear")]
public sealed class TargetNearbyUnitsModifier : ATargetMultipleUnitsModifier
{
    public override IEffect GetCopy() => CopyTo(new TargetNearbyUnitsModifier());

    public override List<ABaseCell> GetTargetCells(ABaseUnit targetUnit, ABaseUnit? attackerUnit, List<ABaseCell>? destList)
    {
        destList ??= [];
        // A target in no cell adds nothing.
        if (targetUnit.ContainerLocation is ABaseCell cell)
            destList.AddRange(cell.GetCachedNeighbours()!.OfType<ABaseCell>());
        return destList;
    }
}
