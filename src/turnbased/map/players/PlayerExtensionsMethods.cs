/*
 * Narrows the root owner lookups of OwnershipExtensionMethods to players. The plain forms start at
 * the owner of the entity, while the OrSelf and related forms first test the object itself, which
 * a player needs because nobody owns it. From a unit in a city the walk goes to the city and on to
 * its player. Null input gives null or false.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Finds the player behind anything.</summary>
public static class PlayerExtensionsMethods
{
    /// <summary>
    /// Null also when the tree ends below a player, as for a unit whose city has no owner.
    /// </summary>
    public static IPlayer? GetOwnerPlayer(this IOwnedEntity? owned) => owned.CastRootOwner<IPlayer>();
    public static bool TryGetOwnerPlayer(this IOwnedEntity? owned, [NotNullWhen(true)] out IPlayer? player) => owned.TryCastRootOwner(out player);

    /// <summary>
    /// Gives null when the player at the top is not a T; the walk does not look for a T further
    /// down.
    /// </summary>
    public static T? CastOwnerPlayer<T>(this IOwnedEntity? owned) where T : class, IPlayer => owned.CastRootOwner<T>();
    public static bool TryCastOwnerPlayer<T>(this IOwnedEntity? owned, [NotNullWhen(true)] out T? player) where T : class, IPlayer => owned.TryCastRootOwner(out player);

    public static IPlayer? GetOwnerPlayerOrSelf(this IOwnerEntity? owner) => owner.CastRootOwnerOrSelf<IPlayer>();
    public static T? GetOwnerPlayerOrSelf<T>(this IOwnerEntity? owner) where T : class, IPlayer => owner.CastRootOwnerOrSelf<T>();
    public static bool TryGetOwnerPlayerOrSelf(this IOwnerEntity? owner, [NotNullWhen(true)] out IPlayer? player) => owner.TryCastRootOwnerOrSelf(out player);
    public static bool TryCastOwnerPlayerOrSelf<T>(this IOwnerEntity? owner, [NotNullWhen(true)] out T? player) where T : class, IPlayer =>
        owner.TryCastRootOwnerOrSelf(out player);

    /// <summary>A player itself, or the one at the top above an owned entity.</summary>
    public static T? CastRelatedEntityOwnerPlayer<T>(this IRelatedEntity? related) where T : class, IPlayer =>
        related as T ?? (related as IOwnedEntity).CastRootOwner<T>();

    /// <summary>
    /// Takes entities that are neither player nor owned as well; both casts then give null and the
    /// answer is false.
    /// </summary>
    public static bool TryCastRelatedEntityOwnerPlayer<T>(this IRelatedEntity? related, [NotNullWhen(true)] out T? player) where T : class, IPlayer =>
        (player = related.CastRelatedEntityOwnerPlayer<T>()) != null;
}
