namespace Tavu.TurnBasedGame.Map;

/// <summary>Finds the owner at the top of the tree: the player of a unit, whichever city it belongs to.</summary>
public static class OwnershipExtensionMethods
{
    public static IOwnerEntity? GetRootOwner(this IOwnedEntity? owned)
    {
        var owner = owned?.Owner;
        while (owner is IOwnedEntity { Owner: { } next })
            owner = next;
        return owner;
    }

    public static T? CastRootOwner<T>(this IOwnedEntity? owned) where T : class => owned.GetRootOwner() as T;
    public static bool TryCastRootOwner<T>(this IOwnedEntity? owned, [NotNullWhen(true)] out T? owner) where T : class => (owner = owned.CastRootOwner<T>()) != null;

    public static T? CastRootOwnerOrSelf<T>(this IOwnerEntity? owner) where T : class => owner as T ?? (owner as IOwnedEntity).CastRootOwner<T>();

    public static bool TryCastRootOwnerOrSelf<T>(this IOwnerEntity? owner, [NotNullWhen(true)] out T? result) where T : class =>
        (result = owner.CastRootOwnerOrSelf<T>()) != null;
}
