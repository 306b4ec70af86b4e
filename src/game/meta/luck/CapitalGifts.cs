namespace Shop;

public static class CapitalGifts
{
    /// <summary>For what was found nowhere on the map: it appears in the capital of the player, if he has one.</summary>
    public static void GiveFromCapital(this ABaseIngameReward reward, IPlayer player) =>
        reward.ApplyReward(player, player.OwnedEntities?.OfType<BaseCity>().FirstOrDefault(city => city.IsCapital), null);
}
