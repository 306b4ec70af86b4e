using Map.Presentation;

namespace Map.World;

/// <summary>Coins that a player gets for what happens on the map.</summary>
public static class MapCoins
{
    /// <summary>In its own turn a human sees them appear first, and they are paid by whoever shows them. All others are paid at once.</summary>
    /// <param name="source">What brings them in.</param>
    public static void Pay(IPlayer player, CurrencyAmountInt[] amounts, IMapEntity source)
    {
        if (player.IsLocalPlayer && IsPlayedByHand(player))
            MapEvents.Raise(new ShowCurrencyAddedPopupEvent(player.PlayerNumber, amounts, source.ContainerLocation, AnimateFlyIn: true));
        else
            MapEvents.Raise(new AddCurrencyToPlayerEvent(amounts, player.PlayerNumber, source, null));
    }

    private static bool IsPlayedByHand(IPlayer player) =>
        AGame.TryGetService(out IGameWorldState? world) && ReferenceEquals(world.CurrentPlayer, player)
        && !(AGame.TryGetService(out AGameController? game) && game.GameStateController.GameState is AITurnState);
}
