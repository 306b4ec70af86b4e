namespace Tavu.TurnBasedGame.Map;

/// <summary>A place that holds entities: a cell or a transporting unit.</summary>
public interface IMapEntityContainerLocation
{
    IMapEntityContainer? MapEntityContainer { get; }
    bool CanHoldMapEntity(IMapEntity entity);

    /// <summary>Takes the entity from where it was. False when it may not come here.</summary>
    bool AddMapEntity(IMapEntity entity);
    bool RemoveMapEntity(IMapEntity entity);
    bool TryGetWorldPosition(out Vector3 position);
}

/// <summary>The entities of one place in the order in which they came, kept in step with their saved records.</summary>
public interface IMapEntityContainer : IDisposable
{
    event Action<IMapEntity>? OnMapEntityAdded;
    event Action<IMapEntity>? OnMapEntityRemove;

    [return: NotNullIfNotNull(nameof(entity))]
    IMapEntity? Add(IMapEntity? entity);
    bool Remove(IMapEntity entity);
    bool RemoveAt(int index);
    IMapEntity this[int index] { get; }
    int Count { get; }

    bool ContainsMapEntity<T>() where T : class;
    bool ContainsAnyMapEntity(IReadOnlyList<Type>? types);
    T? GetMapEntity<T>() where T : class;
    bool TryGetMapEntity<T>([NotNullWhen(true)] out T? entity) where T : class;
    int GetMapEntityCount<T>() where T : class;

    /// <summary>Adds to the given list. Without one, a list is made only when there is something to put in.</summary>
    [return: NotNullIfNotNull(nameof(destList))]
    List<T>? GetMapEntities<T>(List<T>? destList = null) where T : class;

    /// <summary>Answers the number of calls.</summary>
    int ForEachMapEntity<T>(Action<T> callback) where T : class;
    int ForEachMapEntity<T, TContext>(Action<T, TContext> callback, TContext context) where T : class;
    void CollectTags(ISet<string> tags);
}
