/*
 * Ties a component of the scene to a container of entities. InitializeMapEntities must run before
 * AddMapEntity, and it connects the container's events to the two Handle methods, where subclasses
 * react to arrivals and departures. RemoveMapEntity only takes an entity out of the container,
 * whereas RemoveEntitiesFromGameWorld ends the entities themselves. WhenDestroyed undoes the
 * connection and disposes of the container.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>The place of entities as a component of the scene: base of the cells and of the room in a ship.</summary>
public abstract class BaseEntityContainerBehaviour : Component, IMapEntityContainerLocation
{
    public IMapEntityContainer? MapEntityContainer { get; private set; }

    public virtual void InitializeMapEntities(IMapEntityContainer container)
    {
        MapEntityContainer = container;
        container.OnMapEntityAdded += HandleMapEntityAddedEvent;
        container.OnMapEntityRemove += HandleMapEntityRemoveEvent;
    }

    public abstract bool TryGetWorldPosition(out Vector3 position);

    public virtual bool CanHoldMapEntity(IMapEntity entity) => true;

    public virtual bool AddMapEntity(IMapEntity entity)
    {
        // Only movable entities are asked for their consent. Both checks come before the removal
        // below, so a refused entity stays where it was.
        if (!CanHoldMapEntity(entity) || entity is IMovableMapEntity movable && !movable.CanBeMovedToContainerLocation(this))
            return false;
        // The old container lets go first, so that the entity is not listed in two places; one
        // without a place skips this.
        entity.ContainerLocation?.MapEntityContainer?.Remove(entity);
        MapEntityContainer!.Add(entity);
        return true;
    }

    public virtual bool RemoveMapEntity(IMapEntity entity) => MapEntityContainer?.Remove(entity) ?? false;

    /// <summary>For good: their records go with them.</summary>
    public void RemoveEntitiesFromGameWorld()
    {
        // Relies on RemoveFromGameWorld to take the entity out of the container: Count must fall,
        // or the loop would not end. A foreach could not cope with the container changing under
        // it.
        while (MapEntityContainer is { Count: > 0 } container)
            container[container.Count - 1].RemoveFromGameWorld();
    }

    protected virtual void HandleMapEntityAddedEvent(IMapEntity entity) { }
    protected virtual void HandleMapEntityRemoveEvent(IMapEntity entity) { }

    protected override void WhenDestroyed()
    {
        if (MapEntityContainer is { } container)
        {
            // With the handlers gone first, nothing that Dispose does can call back into a
            // component that is going away.
            container.OnMapEntityAdded -= HandleMapEntityAddedEvent;
            container.OnMapEntityRemove -= HandleMapEntityRemoveEvent;
            container.Dispose();
            MapEntityContainer = null;
        }
        base.WhenDestroyed();
    }
}
