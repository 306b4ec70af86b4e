/*
 * Keeps the reference from an owned thing to its owner and tells listeners when it changes. The
 * owner's own list is a separate matter: SetOwner does not touch it, and only UnregisterFromOwner
 * calls the owner.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>An owned thing that is no component of the scene.</summary>
public abstract class AOwnedEntity : IOwnedEntity, IDisposable
{
    public event OwnerChangedDelegate? OnOwnerChanged;

    public abstract int EntityID { get; }
    public virtual IOwnerEntity? Owner { get; private set; }

    public virtual void SetOwner(IOwnerEntity? newOwner, bool silently)
    {
        var previousOwner = Owner;
        // Set before the event, so that a listener who reads Owner gets the new one.
        Owner = newOwner;
        if (!silently)
            DispatchOwnerChanged(newOwner, previousOwner);
    }

    /// <summary>
    /// Only passes the news on; Owner itself stays as it is.
    /// </summary>
    public virtual void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner) => DispatchOwnerChanged(newOwner, previousOwner);

    public virtual void UnregisterFromOwner(bool includingPersistentLayer, bool silently)
    {
        // The owner is called while the reference still exists, and the reference is cleared
        // afterwards. Without an owner nothing happens.
        Owner?.UnregisterOwnedEntity(this, includingPersistentLayer, silently);
        Owner = null;
    }

    /// <summary>
    /// The relation is that of the owner; a thing without one answers Undefined.
    /// </summary>
    public virtual EntityRelation GetRelationTo(IRelatedEntity? other) => Owner?.GetRelationTo(other) ?? EntityRelation.Undefined;

    /// <summary>Forgets its owner without telling it.</summary>
    public virtual void Dispose()
    {
        Owner = null;
        OnOwnerChanged = null;
        GC.SuppressFinalize(this);
    }

    protected virtual void DispatchOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner) => OnOwnerChanged?.Invoke(newOwner, previousOwner);
}

/// <summary>An owned thing that is nowhere on the map.</summary>
public abstract class ABaseItem : AOwnedEntity;
