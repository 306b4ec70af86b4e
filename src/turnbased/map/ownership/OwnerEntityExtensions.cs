/*
 * Walks the ownership tree downwards from an owner to call back, count, find or collect entities
 * by type. The recursive walks test an entity first and then go into it if it is an owner too, so
 * a city comes before its units. The type does not limit the descent: asking for units still
 * passes through cities. Owners with nothing have a null list, which each method takes as empty.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Questions about all that an owner owns, each owner before what it owns itself.</summary>
public static class OwnerEntityExtensions
{
    /// <summary>Answers the number of calls.</summary>
    public static int ExecuteOnOwnedEntities(this IOwnerEntity owner, Action<IOwnedEntity> callback) => owner.ExecuteOnOwnedEntitiesOfType(callback);

    /// <summary>
    /// With a city that owns two units and one unit held directly, asking for units makes three
    /// calls and returns 3.
    /// </summary>
    public static int ExecuteOnOwnedEntitiesOfType<T>(this IOwnerEntity owner, Action<T> callback) where T : class
    {
        var calls = 0;
        // The list is read again at each pass, as the callback may change it. Once the owner has
        // nothing left, Count is null, the comparison is false and the loop ends.
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
        {
            var entity = owner.OwnedEntities[i];
            if (entity is T wanted)
            {
                callback(wanted);
                calls++;
            }
            if (entity is IOwnerEntity ownedOwner)
                calls += ownedOwner.ExecuteOnOwnedEntitiesOfType(callback);
        }
        return calls;
    }

    public static int GetCountOfOwnedEntitiesOfType<T>(this IOwnerEntity owner, bool recursive, Predicate<T>? condition = null) where T : class
    {
        var count = 0;
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
        {
            var entity = owner.OwnedEntities[i];
            // The condition decides only what is counted. What a rejected entity owns is still
            // looked at when the count is recursive.
            if (entity is T wanted && (condition == null || condition(wanted)))
                count++;
            if (recursive && entity is IOwnerEntity ownedOwner)
                count += ownedOwner.GetCountOfOwnedEntitiesOfType(true, condition);
        }
        return count;
    }

    /// <summary>Looks at what it owns directly.</summary>
    public static T? GetFirstOwnedEntityOfType<T>(this IOwnerEntity owner) where T : class
    {
        // With several matches, the one that stands first in the owner's list wins.
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
            if (owner.OwnedEntities[i] is T found)
                return found;
        return null;
    }

    /// <summary>Adds to the given list; without one, and if the owner owns anything, to a new one.</summary>
    [return: NotNullIfNotNull(nameof(destList))]
    public static List<T>? GetOwnedEntitiesOfType<T>(this IOwnerEntity owner, List<T>? destList = null) where T : class
    {
        // Null comes back only when no list was given and the owner has nothing. If it has things
        // but none of type T, the result is an empty list.
        if (owner.OwnedEntities == null)
            return destList;
        destList ??= [];
        Collect<T, T>(owner, destList);
        return destList;
    }

    [return: NotNullIfNotNull(nameof(destList))]
    public static List<IOwnedEntity>? GetOwnedEntitiesOfTypeAsEntities<T>(this IOwnerEntity owner, List<IOwnedEntity>? destList = null) where T : class
    {
        if (owner.OwnedEntities == null)
            return destList;
        destList ??= [];
        // Tests for T but stores as IOwnedEntity, so T may be an interface that has nothing to do
        // with ownership.
        Collect<T, IOwnedEntity>(owner, destList);
        return destList;
    }

    /// <summary>Looks at what it owns directly.</summary>
    public static bool IsOwningEntityWithBuildablePreset(this IOwnerEntity owner, ABuildablePreset buildablePreset)
    {
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
            if (owner.OwnedEntities[i] is IBuildableMapObject building && building.BuildablePreset == buildablePreset)
                return true;
        return false;
    }

    /// <summary>Rivals ask all the time, so this allocates nothing.</summary>
    private static void Collect<TWanted, TItem>(IOwnerEntity owner, List<TItem> into) where TWanted : class where TItem : class
    {
        // Goes by index because foreach over the interface would allocate an enumerator for every
        // owner visited.
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
        {
            var entity = owner.OwnedEntities[i];
            // The cast below holds for both ways this is called: TItem is either TWanted, just
            // tested, or IOwnedEntity, which every entry is.
            if (entity is TWanted)
                into.Add((TItem)entity);
            if (entity is IOwnerEntity ownedOwner)
                Collect<TWanted, TItem>(ownedOwner, into);
        }
    }
}
