namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved record of an owner.</summary>
public interface IOwnerEntityData
{
    /// <summary>The ids of what it owns directly; null when there is nothing.</summary>
    List<int>? OwnedEntities { get; set; }
}

/// <summary>Keeps the ids in the saved record of an owner.</summary>
public static class OwnerEntityDataExtensions
{
    public static void RegisterOwnedObject(this IOwnerEntityData data, int entityID)
    {
        if (!data.IsRegisteredAsOwnedObject(entityID))
            (data.OwnedEntities ??= []).Add(entityID);
    }

    public static bool IsRegisteredAsOwnedObject(this IOwnerEntityData data, int entityID) => data.OwnedEntities?.Contains(entityID) ?? false;

    public static bool UnregisterOwnedObject(this IOwnerEntityData data, int entityID)
    {
        var isRemoved = data.OwnedEntities?.Remove(entityID) ?? false;
        if (data.OwnedEntities?.Count == 0)
            data.OwnedEntities = null;
        return isRemoved;
    }

    public static void RegisterOwnedObject(this IOwnerEntityData data, IUniqueEntity entity) => data.RegisterOwnedObject(entity.EntityID);
    public static bool IsRegisteredAsOwnedObject(this IOwnerEntityData data, IUniqueEntity entity) => data.IsRegisteredAsOwnedObject(entity.EntityID);
    public static bool UnregisterOwnedObject(this IOwnerEntityData data, IUniqueEntity entity) => data.UnregisterOwnedObject(entity.EntityID);
}
