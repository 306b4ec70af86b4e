namespace Map.Rules;

/// <summary>Looks anew at a way before it is walked: at its price, and whether it is still open. Whoever planned it may have been wrong, or late.</summary>
public static class MoveValidation
{
    /// <summary>Null when the unit can walk all of it now.</summary>
    public static string? FindObstacle(ABaseUnit unit, CellPathWithTransformation path, IGameWorld world)
    {
        if (path.FindProblem(unit) is { } problem)
            return problem;
        if (!path.CanMoveTo)
            return "The unit cannot stay where the way ends";
        if (!BeginsUnder(unit, path))
            return "The way begins elsewhere";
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
                    return "The unit cannot change its form";
                if (player.TryGetMovableTransformation(transformable, leg.CellPath.OriginCell, leg.UnitTransformation.FromCell!, world, out transformable, out var stepCost))
                {
                    movable = transformable;
                    total += stepCost;
                    if (movable.MovementActionPoints == 0 && leg.CellPath.IsValidPathToOtherCell())
                        return "Unit should not move with 0 MovementActionPoints after transformation";
                }
            }
            total += CalculatePathCost(leg.CellPath, movable);
            if (movable.MovementPoints < total)
                return $"Not enough MovementPoints detected in partial path {i}";
        }
        return HexPathfinding.IsUnitMovableToCell(path.GetDestinationCell()!, movable) ? null : "Somebody stands where the way ends";
    }

    /// <summary>For ways that nobody has to judge: only whether the unit has not been moved and finds its goal free.</summary>
    public static bool IsOpen(ABaseUnit unit, CellPathWithTransformation path) => unit.Exists() && BeginsUnder(unit, path) && path.IsValidAndMovableTo();

    private static bool BeginsUnder(ABaseUnit unit, CellPathWithTransformation path) => unit.ContainerLocation == path.PartialPaths![0].GetOriginCell();

    private static Fixed64 CalculatePathCost(CellPath cellPath, ICellMovable movable)
    {
        var cost = Fixed64.Zero;
        for (var i = (cellPath.Path?.Count ?? 0) - 1; i >= 0; i--)
            cost += movable.GetMovementCost(cellPath.GetCellBefore(i), cellPath.Path![i], Fixed64.Zero);
        return cost;
    }
}
