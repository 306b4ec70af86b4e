/*
 * Keeps the possessions of an object at the top of the ownership tree, through the same
 * OwnedEntityList that owned owners use. Subclasses supply the id, the saved record and the
 * relations to others. Registering takes an entity from its previous owner first, then sets its
 * Owner and last calls the hook here.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Owns things and belongs to nobody: a player.</summary>
public abstract class AOwnerObject : Component, IOwnerEntity
{
    private readonly OwnedEntityList _owned;

    protected AOwnerObject() => _owned = new(this, () => OwnerEntityData, entity => OnOwnedEntityRegistered(entity), entity => OnOwnedEntityUnregistered(entity));

    public abstract int EntityID { get; }
    public virtual IReadOnlyList<IOwnedEntity>? OwnedEntities => _owned.Entities;
    /// <summary>
    /// Can differ from OwnedEntities, because registering without the persistent layer changes the
    /// live list alone.
    /// </summary>
    public virtual IReadOnlyList<int>? OwnedEntityIDs => OwnerEntityData.OwnedEntities;

    protected abstract IOwnerEntityData OwnerEntityData { get; }

    public virtual void RegisterOwnedEntity(IOwnedEntity entity, bool includingPersistentLayer, bool silently) =>
        _owned.Register(entity, includingPersistentLayer, silently);

    public virtual bool UnregisterOwnedEntity(IOwnedEntity entity, bool includingPersistentLayer, bool silently) =>
        _owned.Unregister(entity, includingPersistentLayer, silently);

    public virtual bool IsRegisterAsOwnedEntity(IOwnedEntity entity) => _owned.Contains(entity);
    public abstract EntityRelation GetRelationTo(IRelatedEntity? other);

    /// <summary>Lets go of all that it owns, the last one first.</summary>
    public void DeleteOwnerEntity(bool includingPersistentLayer, bool silently) => _owned.UnregisterAll(includingPersistentLayer, silently);

    /// <summary>
    /// Skipped when silent or when the entity was in the list already; Owner is set by the time it
    /// runs.
    /// </summary>
    protected virtual void OnOwnedEntityRegistered(IOwnedEntity entity) { }
    protected virtual void OnOwnedEntityUnregistered(IOwnedEntity entity) { }
}
