namespace Tavu.TurnBasedGame.Flow;

/// <summary>A way in one piece, which the rules carry out without judging it.</summary>
/// <param name="DirectMoveByPlayer">The player has chosen this way.</param>
/// <param name="SpeedMultiplier">1 is the unit's own speed.</param>
/// <param name="Rotate">The unit turns towards each next cell.</param>
public readonly record struct UnitMoveEvent(ABaseUnit Unit, CellPath CellPath, IPlayer? SourcePlayer, bool DirectMoveByPlayer, float SpeedMultiplier, bool Rotate) : IEvent
{
    public int SourcePlayerNumber => SourcePlayer!.PlayerNumber;
}

/// <summary>A unit has stopped where there is something to discover.</summary>
public readonly record struct SteppedOnInteractableMOEvent(IInteractableMO InteractableMO, ABaseUnit Unit) : IEvent;
public readonly record struct ExitedInteractableMOEvent(IInteractableMO InteractableMO, ABaseUnit Unit) : IEvent;

/// <summary>An enemy unit has stopped in a city.</summary>
public readonly record struct CitySiegeStartedEvent(BaseCity City, IPlayer ByPlayer) : IEvent;
public readonly record struct CitySiegeEndedEvent(BaseCity City) : IEvent;

public readonly record struct PlayerCreatedNewBuildingEvent(ABuildablePreset Preset, bool IsUpgrade, bool IsLocalPlayer, int PlayerNumber) : IEvent;
