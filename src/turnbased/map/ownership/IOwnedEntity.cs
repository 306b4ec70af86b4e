namespace Tavu.TurnBasedGame.Map;

public interface IRelatedEntity
{
    EntityRelation GetRelationTo(IRelatedEntity? other);
}

/// <summary>
/// Something that belongs to somebody. "Including the persistent layer" means that the ids in the owner's saved record
/// change as well; "silently" that nobody is told.
/// </summary>
public interface IOwnedEntity : IUniqueEntity, IRelatedEntity
{
    IOwnerEntity? Owner { get; }

    /// <summary>Only sets it; to give an entity to an owner, register it there.</summary>
    void SetOwner(IOwnerEntity? newOwner, bool silently);
    event OwnerChangedDelegate? OnOwnerChanged;

    /// <summary>The owner of its owner, or one further up, has changed.</summary>
    void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner);
    void UnregisterFromOwner(bool includingPersistentLayer, bool silently);
}

public delegate void OwnerChangedDelegate(IOwnerEntity? newOwner, IOwnerEntity? previousOwner);

public interface IOwnerEntity : IUniqueEntity, IRelatedEntity
{
    /// <summary>Null while it owns nothing.</summary>
    IReadOnlyList<IOwnedEntity>? OwnedEntities { get; }

    /// <summary>What it owns, in its saved record.</summary>
    IReadOnlyList<int>? OwnedEntityIDs { get; }

    void RegisterOwnedEntity(IOwnedEntity entity, bool includingPersistentLayer, bool silently);
    bool UnregisterOwnedEntity(IOwnedEntity entity, bool includingPersistentLayer, bool silently);
    bool IsRegisterAsOwnedEntity(IOwnedEntity entity);
}

/// <summary>Accepts only some kinds of entity.</summary>
public interface ILimitedOwnerEntity : IOwnerEntity
{
    bool CanRegisterOwnedEntityType<T>() where T : IOwnedEntity;
    bool CanRegisterOwnedEntityType(Type type);
}
