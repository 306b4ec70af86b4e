namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// What one owner owns, and the same as ids in its saved record. An entity has one owner at most: registering it takes it
/// from the previous one.
/// </summary>
internal sealed class OwnedEntityList(IOwnerEntity owner, Func<IOwnerEntityData> data, Action<IOwnedEntity> onRegistered, Action<IOwnedEntity> onUnregistered)
{
    private List<IOwnedEntity>? _entities;

    /// <summary>Null while there are none.</summary>
    public IReadOnlyList<IOwnedEntity>? Entities => _entities;

    public bool Contains(IOwnedEntity entity) => _entities?.Contains(entity) ?? false;

    public void Register(IOwnedEntity entity, bool includingPersistentLayer, bool silently)
    {
        if (includingPersistentLayer)
            data().RegisterOwnedObject(entity);
        if (Contains(entity))
            return;
        if (entity.Owner is { } previousOwner && previousOwner != owner)
            previousOwner.UnregisterOwnedEntity(entity, includingPersistentLayer, silently);
        (_entities ??= []).Add(entity);
        entity.SetOwner(owner, silently);
        if (!silently)
            onRegistered(entity);
    }

    public bool Unregister(IOwnedEntity entity, bool includingPersistentLayer, bool silently)
    {
        if (includingPersistentLayer)
            data().UnregisterOwnedObject(entity);
        if (_entities == null)
            return false;
        var isRemoved = _entities.Remove(entity);
        if (_entities.Count == 0)
            _entities = null;
        if (entity.Owner != owner)
            return isRemoved;
        entity.SetOwner(null, silently);
        if (!silently)
            onUnregistered(entity);
        return isRemoved;
    }

    public void UnregisterAll(bool includingPersistentLayer, bool silently)
    {
        while (_entities != null)
            Unregister(_entities[^1], includingPersistentLayer, silently);
    }

    /// <summary>Nobody is told.</summary>
    public void Forget() => _entities = null;
}
