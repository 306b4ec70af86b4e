namespace Tavu.TurnBasedGame.Map;

/// <summary>From an entity to its cell, and to what else stands there.</summary>
public static class ABaseCellExtensionMethods
{
    public static ABaseCell? CastToBaseCell(this IMapEntityContainerLocation? location) => location as ABaseCell;

    public static bool TryCastParentContainerToCell<T>(this IMapEntity mapEntity, [NotNullWhen(true)] out T? cell) where T : ABaseCell =>
        mapEntity.TryCastParentContainer(out cell);

    public static bool TryGetMapEntityIfOnCell<T>(this IMapEntity mapEntity, [NotNullWhen(true)] out T? found) where T : class =>
        mapEntity.TryGetEntityInParentContainer<ABaseCell, T>(out found);
}

public static class AHexagonCellExtensionMethod
{
    /// <summary>Also over several steps, if they all go the same way; otherwise undefined.</summary>
    public static Direction GetDirectionBetween(this AHexagonCell origin, AHexagonCell next)
    {
        var (from, to) = (origin.CubeCoord, next.CubeCoord);
        return from.x == to.x ? from.z < to.z ? Direction.N : Direction.S
            : from.y == to.y ? from.z < to.z ? Direction.NW : Direction.SE
            : from.z == to.z ? from.x < to.x ? Direction.NE : Direction.SW
            : Direction.Undefined;
    }

    /// <summary>The direction that fits best.</summary>
    public static Direction GetClosestDirectionBetween(this AHexagonCell origin, AHexagonCell next) =>
        origin.GetDirectionBetween(next) is var direction and not Direction.Undefined
            ? direction
            : (next.Transform.Position - origin.Transform.Position).GetClosestHeading();
}
