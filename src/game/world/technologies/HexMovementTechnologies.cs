/*
 * Adds a technology's terrain mask to the land or boat mask of a HexPlayer, from which
 * GetAllowUnitMovementMaskFor picks by unit preset; other kinds of player get nothing.
 */
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Opens terrain to land units alone.</summary>
public sealed class LandUnitMovementTechnologyPreset : AUnitMovementTechnologyPreset
{
    public override void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) => (player as HexPlayer)?.AllowLandUnitMovementOn(AllowUnitMovementOn);
    /// <summary>
    /// The masks live on HexPlayer and not in its saved record, so loading must grant them again; a
    /// repeat changes nothing, as the bits are OR-ed.
    /// </summary>
    public override void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => OnUnlockTechnology(player, gameWorld);
}

/// <summary>Opens terrain to boats alone.</summary>
public sealed class ShipUnitMovementTechnologyPreset : AUnitMovementTechnologyPreset
{
    public override void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) => (player as HexPlayer)?.AllowShipUnitMovementOn(AllowUnitMovementOn);
    public override void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => OnUnlockTechnology(player, gameWorld);
}
