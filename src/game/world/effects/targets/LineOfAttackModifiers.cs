using Newtonsoft.Json;

namespace Map.World;

/// <summary>Cells that lie along the line of the attack. An attack that goes along no line has none.</summary>
public abstract class ALineOfAttackModifier : ATargetMultipleUnitsModifier
{
    public override List<ABaseCell> GetTargetCells(ABaseUnit targetUnit, ABaseUnit? attackerUnit, List<ABaseCell>? destList)
    {
        destList ??= [];
        if (targetUnit.ContainerLocation is AHexagonCell targetCell && attackerUnit?.ContainerLocation is AHexagonCell attackerCell
            && attackerCell.GetDirectionBetween(targetCell) is var direction and not Direction.Undefined)
            AddCells(destList, attackerCell, targetCell, direction);
        return destList;
    }

    protected abstract void AddCells(List<ABaseCell> cells, AHexagonCell attackerCell, AHexagonCell targetCell, Direction direction);
}

/// <summary>Close: left and right of the attacker's front. Middle: the three cells behind the target. Far: one behind it, and the three behind that.</summary>
public enum FanTypeEnum { Close, Middle, Far }

[JsonTypeName("TargetFan")]
public sealed class TargetUnitsInFanModifier : ALineOfAttackModifier
{
    [Authored, JsonProperty] public FanTypeEnum FanType;

    public override IEffect GetCopy() => CopyTo(new TargetUnitsInFanModifier());

    protected override void AddCells(List<ABaseCell> cells, AHexagonCell attackerCell, AHexagonCell targetCell, Direction direction)
    {
        if (FanType == FanTypeEnum.Close)
        {
            AddNeighbor(cells, attackerCell, direction.TurnAntiClockwise());
            AddNeighbor(cells, attackerCell, direction.TurnClockwise());
            return;
        }
        var center = targetCell;
        if (FanType == FanTypeEnum.Far)
        {
            AddNeighbor(cells, targetCell, direction);
            center = targetCell.Neighbors?[direction] as AHexagonCell;
        }
        AddNeighbor(cells, center, direction);
        AddNeighbor(cells, center, direction.TurnAntiClockwise());
        AddNeighbor(cells, center, direction.TurnClockwise());
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is TargetUnitsInFanModifier target)
            target.FanType = FanType;
    }
}

/// <summary>One cell after the other, straight on.</summary>
[JsonTypeName("TargetRow")]
public sealed class TargetUnitsInRowModifier : ALineOfAttackModifier
{
    /// <summary>In cells; that of the target counts also when it is left out.</summary>
    [Authored, JsonProperty] public int Range = 1;
    /// <summary>Begins in front of the attacker instead of behind the target.</summary>
    [Authored, JsonProperty] public bool FromAttacker;
    /// <summary>Only of use together with <see cref="FromAttacker"/>.</summary>
    [Authored, JsonProperty] public bool IncludingOriginalTarget;

    public override IEffect GetCopy() => CopyTo(new TargetUnitsInRowModifier());

    protected override void AddCells(List<ABaseCell> cells, AHexagonCell attackerCell, AHexagonCell targetCell, Direction direction)
    {
        var cell = FromAttacker ? attackerCell : targetCell;
        for (var step = 0; step < Range; step++)
        {
            if (cell.Neighbors?[direction] is not AHexagonCell next)
                return;
            cell = next;
            if (IncludingOriginalTarget || !ReferenceEquals(cell, targetCell))
                cells.Add(cell);
        }
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not TargetUnitsInRowModifier target)
            return;
        target.Range = Range;
        target.FromAttacker = FromAttacker;
        target.IncludingOriginalTarget = IncludingOriginalTarget;
    }
}
