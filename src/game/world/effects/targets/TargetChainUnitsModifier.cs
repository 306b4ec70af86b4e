using Newtonsoft.Json;

namespace Map.World;

/// <summary>Leaps at random from the target to a unit beside it, from there to the next one, and so on.</summary>
[JsonTypeName("TargetChain")]
public sealed class TargetChainUnitsModifier : ATargetMultipleUnitsModifier
{
    /// <summary>Units that it can reach beside the target.</summary>
    [Authored, JsonProperty] public int MaxChainLength;

    public override IEffect GetCopy() => CopyTo(new TargetChainUnitsModifier());

    /// <summary>The last link comes first. Cells with several units break the chain.</summary>
    public override List<ABaseCell> GetTargetCells(ABaseUnit targetUnit, ABaseUnit? attackerUnit, List<ABaseCell>? destList)
    {
        destList ??= [];
        var targetCell = targetUnit.ContainerLocation as ABaseCell;
        for (var (link, remaining) = (targetCell, MaxChainLength); link != null && remaining > 0; remaining--)
        {
            link = RandomHelper.RandomItemEnumerate(link.GetCachedNeighbours()).FirstOrDefault(cell =>
                cell is { Units: [var unit] } && !ReferenceEquals(cell, targetCell) && !destList.Contains(cell)
                && (attackerUnit == null || ShouldApplyToRelation(attackerUnit.GetRelationTo(unit))));
            if (link != null)
                destList.Add(link);
        }
        destList.Reverse();
        return destList;
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is TargetChainUnitsModifier target)
            target.MaxChainLength = MaxChainLength;
    }
}
