/*
 * Does for scene components what AOwnedEntity does for plain objects, since a class that derives
 * from Component cannot inherit from that one too. The reference is cleared when the component is
 * destroyed instead of in Dispose.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>An owned thing that is a component of the scene.</summary>
public abstract class AOwnedObject : Component, IOwnedEntity
{
    public event OwnerChangedDelegate? OnOwnerChanged;

    public abstract int EntityID { get; }
    public virtual IOwnerEntity? Owner { get; private set; }

    public virtual void SetOwner(IOwnerEntity? newOwner, bool silently)
    {
        var previousOwner = Owner;
        Owner = newOwner;
        // Goes through OnParentOwnerChanged, so an override of that method also hears of a direct
        // change of owner. In AOwnedEntity, SetOwner dispatches the event itself.
        if (!silently)
            OnParentOwnerChanged(newOwner, previousOwner);
    }

    public virtual void UnregisterFromOwner(bool includingPersistentLayer, bool silently)
    {
        Owner?.UnregisterOwnedEntity(this, includingPersistentLayer, silently);
        Owner = null;
    }

    public virtual EntityRelation GetRelationTo(IRelatedEntity? other) => Owner?.GetRelationTo(other) ?? EntityRelation.Undefined;

    public virtual void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner) => DispatchOwnerChanged(newOwner, previousOwner);

    protected virtual void DispatchOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner) => OnOwnerChanged?.Invoke(newOwner, previousOwner);

    /// <summary>Forgets its owner without telling it.</summary>
    protected override void WhenDestroyed()
    {
        // Owner and listeners are dropped before the base class does its part, so nobody is told
        // of an owner change from then on.
        Owner = null;
        OnOwnerChanged = null;
        base.WhenDestroyed();
    }
}
