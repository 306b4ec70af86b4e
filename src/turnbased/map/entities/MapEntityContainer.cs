/*
 * Keeps the live entities of one place in a list and their records in a separate record container,
 * and changes both together in Add and Remove. It also subscribes to two events of each entity it
 * holds. An entity that leaves the map goes through Remove, so its record goes too, while an
 * entity that is merely destroyed drops out of the list and its record stays. Dispose cuts all
 * these ties before it destroys what is left.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Holds the entities of a cell or a transporting unit, and their records in that place's saved record.</summary>
public sealed class MapEntityContainer : IMapEntityContainer
{
    /// <summary>
    /// Null after Dispose, so that nothing done later can reach the saved records.
    /// </summary>
    private IMapEntityDataContainer? _mapEntityDataContainer;
    /// <summary>
    /// Null means empty: the list is made by the first Add, and Dispose takes it away again.
    /// </summary>
    private List<IMapEntity>? _mapEntities;

    /// <summary>The records of the entities are in the record container already.</summary>
    public MapEntityContainer(IMapEntityDataContainer mapEntityDataContainer, List<IMapEntity>? mapEntities = null)
    {
        _mapEntityDataContainer = mapEntityDataContainer;
        _mapEntities = mapEntities;
        // Entities that are handed in are only followed. Add would write their records a second
        // time and announce them as new.
        _mapEntities?.ForEach(Follow);
    }

    public event Action<IMapEntity>? OnMapEntityAdded;
    public event Action<IMapEntity>? OnMapEntityRemove;

    public int Count => _mapEntities?.Count ?? 0;

    public IMapEntity this[int index] =>
        _mapEntities != null ? _mapEntities[index] : throw new ArgumentOutOfRangeException(nameof(index), index, "The container is empty");

    [return: NotNullIfNotNull(nameof(entity))]
    public IMapEntity? Add(IMapEntity? entity)
    {
        if (entity == null)
            return null;
        (_mapEntities ??= new(4)).Add(entity);
        // List and record are both in place before the event is raised, so a listener finds the
        // entity already here.
        _mapEntityDataContainer?.Add(entity.PersistentData);
        Follow(entity);
        OnMapEntityAdded?.Invoke(entity);
        return entity;
    }

    public bool Remove(IMapEntity entity)
    {
        if (_mapEntities == null)
            return false;
        _mapEntityDataContainer?.Remove(entity.PersistentData);
        if (!_mapEntities.Remove(entity))
            return false;
        // By now the entity is out of the list, so a listener sees the lowered Count.
        OnMapEntityRemove?.Invoke(entity);
        Unfollow(entity);
        return true;
    }

    public bool RemoveAt(int index) => Remove(this[index]);

    public bool ContainsMapEntity<T>() where T : class => GetMapEntity<T>() != null;

    /// <summary>
    /// A match with one of the types is enough, and derived types and interfaces count. Null types
    /// give false, because a comparison with a null count is false.
    /// </summary>
    public bool ContainsAnyMapEntity(IReadOnlyList<Type>? types)
    {
        for (var i = 0; i < Count; i++)
            for (var t = 0; t < types?.Count; t++)
                if (types[t].IsInstanceOfType(_mapEntities![i]))
                    return true;
        return false;
    }

    public T? GetMapEntity<T>() where T : class
    {
        for (var i = 0; i < Count; i++)
            if (_mapEntities![i] is T found)
                return found;
        return null;
    }

    public bool TryGetMapEntity<T>([NotNullWhen(true)] out T? entity) where T : class => (entity = GetMapEntity<T>()) != null;

    public int GetMapEntityCount<T>() where T : class
    {
        var count = 0;
        for (var i = 0; i < Count; i++)
            if (_mapEntities![i] is T)
                count++;
        return count;
    }

    [return: NotNullIfNotNull(nameof(destList))]
    public List<T>? GetMapEntities<T>(List<T>? destList = null) where T : class
    {
        for (var i = 0; i < Count; i++)
            if (_mapEntities![i] is T found)
                (destList ??= []).Add(found);
        return destList;
    }

    /// <summary>
    /// The callback travels as the context, so the lambda captures nothing and the loop exists only
    /// once.
    /// </summary>
    public int ForEachMapEntity<T>(Action<T> callback) where T : class => ForEachMapEntity<T, Action<T>>((entity, call) => call(entity), callback);

    public int ForEachMapEntity<T, TContext>(Action<T, TContext> callback, TContext context) where T : class
    {
        var calls = 0;
        // Count is read anew on each pass: an entity that a callback adds is visited too, and the
        // loop ends if a callback disposes the container.
        for (var i = 0; i < Count; i++)
        {
            if (_mapEntities![i] is not T found)
                continue;
            callback(found, context);
            calls++;
        }
        return calls;
    }

    public void CollectTags(ISet<string> tags)
    {
        for (var i = 0; i < Count; i++)
            if (_mapEntities![i].Tags is { } entityTags)
                tags.UnionWith(entityTags);
    }

    /// <summary>The entities end with their place; their records stay.</summary>
    public void Dispose()
    {
        // The fields are emptied first and every entity is unfollowed before the first is
        // destroyed, so no Destroy call leads back into this container. A second Dispose finds an
        // empty list and does nothing.
        var entities = _mapEntities ?? [];
        _mapEntities = null;
        _mapEntityDataContainer = null;
        OnMapEntityAdded = null;
        OnMapEntityRemove = null;
        entities.ForEach(Unfollow);
        entities.ForEach(entity => entity.Destroy());
    }

    private void Follow(IMapEntity entity)
    {
        entity.OnMapEntityRemoveFromMap += OnEntityRemovedFromMap;
        entity.OnMapEntityDestroy += OnEntityDestroyed;
    }

    private void Unfollow(IMapEntity entity)
    {
        entity.OnMapEntityRemoveFromMap -= OnEntityRemovedFromMap;
        entity.OnMapEntityDestroy -= OnEntityDestroyed;
    }

    private void OnEntityRemovedFromMap(IMapEntity entity) => Remove(entity);

    /// <summary>
    /// Unlike Remove, this leaves the record alone and does not raise OnMapEntityRemove.
    /// </summary>
    private void OnEntityDestroyed(IMapEntity entity)
    {
        _mapEntities?.Remove(entity);
        Unfollow(entity);
    }
}
