using Engine.Hosting;

namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// How whatever stands on the map ends. Every entity has one: its two events lead here, and it calls <see cref="Leave"/> when it
/// is removed from the match and <see cref="Finish"/> when its object ends. A listener that fails stops neither.
/// </summary>
public sealed class MapEntityEnd
{
    public event Action<IMapEntity>? RemoveFromMap;
    public event Action<IMapEntity>? Destroying;

    /// <summary>For good: its record leaves the saved match, what it owns belongs to nobody, and land goes with its city.</summary>
    public void Leave(IMapEntity entity)
    {
        Tell(entity, ref RemoveFromMap);
        if (entity is IOwnerEntity owner)
        {
            while (owner.OwnedEntities is [.., var last])
            {
                owner.UnregisterOwnedEntity(last, includingPersistentLayer: true, silently: false);
                (last as OwnedLand)?.RemoveFromGameWorld();
            }
        }
        (entity as IOwnedEntity)?.UnregisterFromOwner(includingPersistentLayer: true, silently: false);
    }

    /// <summary>Only the living object: the saved match keeps what it had not lost before.</summary>
    public void Finish(IMapEntity entity, IMapEntityGraphic? graphic)
    {
        Tell(entity, ref Destroying);
        (entity as AOwnedOwnerObject)?.UnregisterAllOwnedEntities(includingPersistentLayer: false, silently: true);
        (entity as IOwnedEntity)?.UnregisterFromOwner(includingPersistentLayer: false, silently: true);
        graphic?.Destroy();
        RemoveFromMap = null;
    }

    /// <summary>Once: a listener may end the entity again.</summary>
    private static void Tell(IMapEntity entity, ref Action<IMapEntity>? listeners)
    {
        var told = listeners;
        listeners = null;
        Guard.Raise(told, entity);
    }
}
