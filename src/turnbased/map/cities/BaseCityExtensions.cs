namespace Tavu.TurnBasedGame.Map;

/// <summary>From an owned entity to the city that it belongs to directly, and from a player to his cities.</summary>
public static class BaseCityExtensions
{
    public static T? CastOwnerToCity<T>(this IOwnedEntity ownedEntity) where T : BaseCity => ownedEntity.Owner as T;
    public static bool TryCastOwnerToCity<T>(this IOwnedEntity ownedEntity, [NotNullWhen(true)] out T? city) where T : BaseCity =>
        (city = ownedEntity.CastOwnerToCity<T>()) != null;

    public static bool HasBesiegedCity(this IPlayer player) => player.OwnedEntities?.OfType<BaseCity>().Any(city => city.IsBesieged) == true;
}

public static class CityCellExtensions
{
    /// <summary>Villages that belong to nobody do not count.</summary>
    public static bool HasPlayerCity(this ABaseCell cell)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is BaseCity { HasPlayerOwner: true })
                return true;
        return false;
    }

    /// <summary>Both cells belong to players, though not to the same one.</summary>
    public static bool IsOtherPlayersLand(this ABaseCell cell, ABaseCell other) =>
        cell.GetMapEntityOnCell<OwnedLand>().TryGetOwnerPlayer(out var player)
        && other.GetMapEntityOnCell<OwnedLand>().TryGetOwnerPlayer(out var otherPlayer)
        && player.PlayerNumber != otherPlayer.PlayerNumber;
}
