/*
 * Gives an object that has an owner a set of possessions of its own by passing each call on to an
 * OwnedEntityList. The list holds the live references, while the ids stand in the record behind
 * OwnerEntityData and change only when a call includes the persistent layer. News of a new owner
 * goes down the tree from here, and destruction drops the live list.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Belongs to an owner and owns things itself: a city, or a unit with what it carries.</summary>
public abstract class AOwnedOwnerObject : AOwnedObject, IOwnerEntity
{
    private readonly OwnedEntityList _owned;

    /// <summary>
    /// The lambdas put off reading OwnerEntityData and calling the hooks until an entity is
    /// registered, because a subclass has not run its own constructor body yet.
    /// </summary>
    protected AOwnedOwnerObject() => _owned = new(this, () => OwnerEntityData, entity => OnOwnedEntityRegistered(entity), entity => OnOwnedEntityUnregistered(entity));

    public virtual IReadOnlyList<IOwnedEntity>? OwnedEntities => _owned.Entities;
    public virtual IReadOnlyList<int>? OwnedEntityIDs => OwnerEntityData.OwnedEntities;

    protected abstract IOwnerEntityData OwnerEntityData { get; }

    public virtual void RegisterOwnedEntity(IOwnedEntity entity, bool includingPersistentLayer, bool silently) =>
        _owned.Register(entity, includingPersistentLayer, silently);

    public virtual bool UnregisterOwnedEntity(IOwnedEntity entity, bool includingPersistentLayer, bool silently) =>
        _owned.Unregister(entity, includingPersistentLayer, silently);

    public virtual bool IsRegisterAsOwnedEntity(IOwnedEntity entity) => _owned.Contains(entity);

    /// <summary>The last one first.</summary>
    public void UnregisterAllOwnedEntities(bool includingPersistentLayer, bool silently) => _owned.UnregisterAll(includingPersistentLayer, silently);

    protected virtual void OnOwnedEntityRegistered(IOwnedEntity entity) { }
    protected virtual void OnOwnedEntityUnregistered(IOwnedEntity entity) { }

    /// <summary>Everything below it hears of the change as well.</summary>
    protected override void DispatchOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        base.DispatchOwnerChanged(newOwner, previousOwner);
        using var owned = TempList<IOwnedEntity>.GetList();
        // Works on a copy, since an entity that reacts by registering or unregistering would
        // change the live list and break the enumeration.
        owned.AddRange(OwnedEntities ?? []);
        foreach (var entity in owned)
            entity.OnParentOwnerChanged(newOwner, previousOwner);
    }

    protected override void WhenDestroyed()
    {
        // Leaves the Owner of each entity, the saved ids and the hooks untouched, unlike
        // UnregisterAllOwnedEntities.
        _owned.Forget();
        base.WhenDestroyed();
    }
}
