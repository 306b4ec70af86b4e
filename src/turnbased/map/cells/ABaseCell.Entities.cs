/*
 * Answers what stands on a cell by asking its entity container. Without a container the cell
 * counts as empty, and the answers are false, null or 0. Only the question about relations walks
 * the list of units instead.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>What stands on the cell.</summary>
public abstract partial class ABaseCell
{
    public bool ContainsMapEntity<T>() where T : class => MapEntityContainer?.ContainsMapEntity<T>() ?? false;
    public bool ContainsAnyMapEntity(IReadOnlyList<Type>? types) => MapEntityContainer?.ContainsAnyMapEntity(types) ?? false;
    public T? GetMapEntityOnCell<T>() where T : class => MapEntityContainer?.GetMapEntity<T>();
    public bool TryGetMapEntityOnCell<T>([NotNullWhen(true)] out T? entity) where T : class => (entity = GetMapEntityOnCell<T>()) != null;

    /// <summary>
    /// Without a container the given list comes back as it was, or null if none was given.
    /// </summary>
    [return: NotNullIfNotNull(nameof(destList))]
    public List<T>? GetMapEntitiesOnCell<T>(List<T>? destList = null) where T : class =>
        MapEntityContainer is { } container ? container.GetMapEntities(destList) : destList;

    /// <summary>Answers the number of calls.</summary>
    public int ForEachMapEntity<T>(Action<T> callback) where T : class => MapEntityContainer?.ForEachMapEntity(callback) ?? 0;

    /// <summary>
    /// The context travels as an argument, so the callback need not capture it.
    /// </summary>
    public int ForEachMapEntity<T, TContext>(Action<T, TContext> callback, TContext context) where T : class =>
        MapEntityContainer?.ForEachMapEntity(callback, context) ?? 0;

    /// <summary>Whether one of the units is, say, an enemy of the entity.</summary>
    public bool ContainsUnitWithRelation(IRelatedEntity relatedEntity, IReadOnlyList<EntityRelation>? relations)
    {
        // Without units or without relations the answer is false. The relation is asked from the
        // entity towards the unit, not the other way round.
        for (var i = 0; i < Units?.Count; i++)
            if (relations?.Contains(relatedEntity.GetRelationTo(Units[i])) == true)
                return true;
        return false;
    }
}
