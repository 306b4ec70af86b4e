using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Lets its player send units home.</summary>
public sealed class DisbandUnitsTechnology : TechnologyPreset, IOnUnlockTechnologyListener
{
    public void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) => Grant(player);
    public void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => Grant(player);

    private static void Grant(ABasePlayer player)
    {
        if (player is HexPlayer hexPlayer)
            hexPlayer.CanDisbandUnits = true;
    }
}

/// <summary>Lets its player pull buildings down. No tree holds it: nothing on the map can be pulled down yet.</summary>
public sealed class DestroyBuildingsTechnology : TechnologyPreset, IOnUnlockTechnologyListener
{
    public void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) => Grant(player);
    public void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => Grant(player);

    private static void Grant(ABasePlayer player)
    {
        if (player is HexPlayer hexPlayer)
            hexPlayer.CanDestroyBuildings = true;
    }
}
