/*
 * Answers questions about an entity by way of its ContainerLocation. Distances, directions and
 * neighbours first cast that location to the kind they need, so an entity that is nowhere, or at
 * another kind of place, gives false or null instead of an exception. The second class treats the
 * graphic in the same way: each shortcut asks TryGetGraphic first and copes with there being none.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Where an entity is, what is beside it and how far others are.</summary>
public static class MapEntityExtensions
{
    public static bool TryGetParentContainerPosition(this IMapEntity entity, out Vector3 position)
    {
        // Set beforehand because the call is skipped when the entity has no location; the answer
        // is then false with a zero position.
        position = Vector3.Zero;
        return entity.ContainerLocation?.TryGetWorldPosition(out position) ?? false;
    }

    /// <summary>In cells; the largest number unless both stand on cells.</summary>
    public static bool TryGetDistanceTo(this IMapEntity entity, IMapEntity otherEntity, out int distance)
    {
        // The right side of the && may not run, so the largest number has to be in place already.
        // An entity inside a transporting unit is not on a cell itself and ends up with it.
        distance = int.MaxValue;
        return otherEntity.TryCastParentContainer(out ABaseCell? otherCell) && entity.TryGetDistanceTo(otherCell, out distance);
    }

    /// <summary>
    /// The other overload ends here once it has found the cell of its second entity.
    /// </summary>
    public static bool TryGetDistanceTo(this IMapEntity entity, ABaseCell toCell, out int distance)
    {
        distance = int.MaxValue;
        return entity.TryCastParentContainer(out ABaseCell? cell) && cell.TryGetCellDistance(toCell, out distance);
    }

    /// <summary>The way for log lines, like "N:1,NE:2".</summary>
    public static string? PrintDirectionsTo(this IMapEntity entity, AHexagonCell toCell) =>
        entity.TryCastParentContainer(out AHexagonCell? cell) ? (toCell.CubeCoord - cell.CubeCoord).PrintAsDirections(toCell.HexGridType) : null;

    /// <summary>
    /// The subtraction is the reverse of PrintDirectionsTo: the way starts at the given cell and
    /// ends at the entity.
    /// </summary>
    public static string? PrintDirectionsFrom(this IMapEntity entity, AHexagonCell fromCell) =>
        entity.TryCastParentContainer(out AHexagonCell? cell) ? (cell.CubeCoord - fromCell.CubeCoord).PrintAsDirections(cell.HexGridType) : null;

    public static string? PrintDirectionsTo(this IMapEntity entity, IMapEntity toEntity) =>
        toEntity.TryCastParentContainer(out AHexagonCell? toCell) ? entity.PrintDirectionsTo(toCell) : null;

    public static bool TryPrintDirectionsTo(this IMapEntity entity, IMapEntity toEntity, [NotNullWhen(true)] out string? text) =>
        (text = entity.PrintDirectionsTo(toEntity)) != null;

    /// <summary>
    /// One test covers both cases, no location and a location of another type, since the cast gives
    /// null for either.
    /// </summary>
    public static bool TryCastParentContainer<T>(this IMapEntity entity, [NotNullWhen(true)] out T? location) where T : class, IMapEntityContainerLocation =>
        (location = entity.ContainerLocation as T) != null;

    /// <summary>Another entity at the same place.</summary>
    public static bool TryGetEntityInParentContainer<TLocation, TEntity>(this IMapEntity? entity, [NotNullWhen(true)] out TEntity? found)
        where TLocation : class, IMapEntityContainerLocation where TEntity : class =>
        entity.TryGetEntityInParentContainer<TLocation, TEntity>(out found, out _);

    /// <summary>
    /// The entity that came first wins, and the asking entity is not left out: if it is a TEntity
    /// itself, it can be the one found. The location is filled in even when nothing is found there,
    /// so a caller can tell an unsuitable place from one without a match.
    /// </summary>
    public static bool TryGetEntityInParentContainer<TLocation, TEntity>(this IMapEntity? entity, [NotNullWhen(true)] out TEntity? found, out TLocation? location)
        where TLocation : class, IMapEntityContainerLocation where TEntity : class
    {
        found = null;
        location = entity?.ContainerLocation as TLocation;
        return location?.MapEntityContainer?.TryGetMapEntity(out found) ?? false;
    }
}

/// <summary>Shortcuts to the graphic of an entity, which may have none.</summary>
public static class VisualMapEntityExtensions
{
    /// <summary>Brings the picture up to date. False when there is none.</summary>
    public static bool UpdateGraphic(this IVisualMapEntity entity)
    {
        if (!entity.TryGetGraphic(out var graphic))
            return false;
        graphic.UpdateState(entity);
        return true;
    }

    /// <summary>
    /// An entity without a graphic counts as not visible.
    /// </summary>
    public static bool IsGraphicVisible(this IVisualMapEntity entity) => entity.TryGetGraphic(out var graphic) && graphic.IsModelVisible;

    public static bool TryGetModelTransform(this IVisualMapEntity entity, [NotNullWhen(true)] out Transform? transform)
    {
        transform = entity.TryGetGraphic(out var graphic) ? graphic.ModelTransform.OrNull() : null;
        return transform != null;
    }

    public static bool TryGetVisibleModelTransform(this IVisualMapEntity entity, [NotNullWhen(true)] out Transform? transform)
    {
        // Needed because an invisible graphic ends the expression before the transform is asked
        // for.
        transform = null;
        return entity.IsGraphicVisible() && entity.TryGetModelTransform(out transform);
    }
}
