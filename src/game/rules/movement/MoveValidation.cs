namespace Map.Rules;

/// <summary>Prices a way anew before it is walked. Whoever planned it may have been wrong, or late.</summary>
public static class MoveValidation
{
    public static bool ValidateCompoundMove(ABaseUnit unit, CellPathWithTransformation path, IGameWorld world)
    {
        if (!path.BasicValidation(unit))
            return false;
        var movable = path.TargetMovable!;
        var transformable = movable as ICellTransformedMovable;
        var player = unit.GetOwnerPlayer() as ATechPlayer;
        var total = Fixed64.Zero;
        for (var i = 0; i < path.PartialPaths!.Count; i++)
        {
            var leg = path.PartialPaths[i];
            if (leg.UnitTransformation.IsValid())
            {
                if (player == null || transformable == null)
                    return false;
                if (player.TryGetMovableTransformation(transformable, leg.CellPath.OriginCell, leg.UnitTransformation.FromCell!, world, out transformable, out var stepCost))
                {
                    movable = transformable;
                    total += stepCost;
                    if (movable.MovementActionPoints == 0 && leg.CellPath.IsValidPathToOtherCell())
                        return Refuse("Unit should not move with 0 MovementActionPoints after transformation");
                }
            }
            total += CalculatePathCost(leg.CellPath, movable);
            if (movable.MovementPoints < total)
                return Refuse($"Not enough MovementPoints detected in partial path {i}");
        }
        return true;
    }

    private static Fixed64 CalculatePathCost(CellPath cellPath, ICellMovable movable)
    {
        var cost = Fixed64.Zero;
        for (var i = (cellPath.Path?.Count ?? 0) - 1; i >= 0; i--)
            cost += movable.GetMovementCost(cellPath.GetCellBefore(i), cellPath.Path![i], Fixed64.Zero);
        return cost;
    }

    private static bool Refuse(string reason)
    {
        Debug.LogError($"[{nameof(ClassicGameStateController)}] ValidateCompoundMove() - {reason}");
        return false;
    }
}
