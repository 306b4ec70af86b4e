namespace Tavu.TurnBasedGame.Units;

/// <summary>A living unit was struck, maybe without harm.</summary>
public readonly record struct UnitAttackedEvent(ABaseUnit? Attacker, ABaseUnit? Defender, Damage Damage, bool Critical) : IEvent;

/// <summary>The last hit point is gone, before anything is shown.</summary>
public readonly record struct UnitDeathSoundReactionEvent(ABaseUnit Unit, ABaseUnit? Attacker) : IEvent;

/// <summary>Asks the rules to carry its death out.</summary>
/// <param name="PossibleToRevive">False when it was given up on purpose.</param>
public readonly record struct UnitDeathEvent(ABaseUnit Unit, ABaseUnit? Attacker = null, bool PossibleToRevive = true) : IEvent;

/// <summary>Its death has been carried out.</summary>
public readonly record struct UnitDiedEvent(ABaseUnit Unit, ABaseUnit? Attacker, bool PossibleToRevive) : IEvent;
public readonly record struct UnitAddKillEvent(ABaseUnit Unit, ABaseUnit KilledUnit) : IEvent;

/// <param name="ReplaceDefeatedUnit">The attacker takes the place of a target that it defeats.</param>
public readonly record struct UnitAttackEndedEvent(ABaseUnit Attacker, ABaseUnit Target, bool ReplaceDefeatedUnit, bool IsRetaliate, object? Params) : IEvent;
public readonly record struct UnitAttackRetaliateEvent(ABaseUnit Attacker, ABaseUnit Target, bool ReplaceDefeatedUnit) : IEvent;

public readonly record struct UnitEnteredCellEvent(IBaseUnit Unit, ABaseCell Cell) : IEvent;
public readonly record struct UnitLeftCellEvent(IBaseUnit Unit, ABaseCell? Cell) : IEvent;

/// <summary>At the end of a way, and where a new unit appears.</summary>
public readonly record struct UnitStoppedOnCellEvent(ABaseUnit Unit, ABaseCell Cell) : IEvent;
public readonly record struct UnitRotateEvent(ABaseUnit Unit, Direction Direction) : IEvent;

/// <summary>Its player lets it hold its ground for the rest of the turn. Recordings leave it out.</summary>
public readonly record struct UnitEnteredDefensiveStanceEvent(ABaseUnit Unit) : IUnitActionEvent
{
    public int SourcePlayerNumber => Unit.GetOwnerPlayer()?.PlayerNumber ?? -1;
    ABaseUnit IUnitActionEvent.Actor => Unit;
    public ISerializedEvent? Serialize() => null;
}

/// <summary>A unit goes home. Recordings leave it out.</summary>
/// <param name="AddCurrency">Its player has sent it and gets something back; otherwise it had to make room.</param>
public readonly record struct UnitDisbandedEvent(ABaseUnit Unit, bool AddCurrency) : IUnitActionEvent
{
    public int SourcePlayerNumber => Unit.GetOwnerPlayer()?.PlayerNumber ?? -1;
    ABaseUnit IUnitActionEvent.Actor => Unit;
    public ISerializedEvent? Serialize() => null;
}

/// <summary>A unit is back from defeat.</summary>
/// <param name="OverrideHealValue">How many hit points it gets; 0 for the usual share.</param>
public readonly record struct AfterReviveUnitHealEvent(ABaseUnit Unit, ABasePlayer HealerPlayer, int OverrideHealValue) : IEvent
{
    public int SourcePlayerNumber => HealerPlayer.PlayerNumber;
}
