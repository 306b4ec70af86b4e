namespace Tavu.TurnBasedGame.Map;

/// <summary>From an owned entity to the city that it belongs to directly.</summary>
public static class BaseCityExtensions
{
    public static T? CastOwnerToCity<T>(this IOwnedEntity ownedEntity) where T : BaseCity => ownedEntity.Owner as T;
    public static bool TryCastOwnerToCity<T>(this IOwnedEntity ownedEntity, [NotNullWhen(true)] out T? city) where T : BaseCity => (city = ownedEntity.CastOwnerToCity<T>()) != null;
}
