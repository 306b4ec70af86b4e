namespace Tavu.TurnBasedGame.Flow;

/// <param name="ReplaceDefeatedUnit">The attacker takes the place of a target that it defeats.</param>
public readonly record struct UnitAttackPAEvent(ABaseUnit Attacker, ABaseUnit Target, IPlayer SourcePlayer, bool ReplaceDefeatedUnit) : IUnitActionEvent
{
    public int SourcePlayerNumber => SourcePlayer.PlayerNumber;
    ABaseUnit IUnitActionEvent.Actor => Attacker;
    public ISerializedEvent Serialize() => new UnitAttackSerializedEvent(this);
}

/// <summary>A way in several legs, on foot and by ship.</summary>
/// <param name="DirectMoveByPlayer">The player has chosen this way.</param>
/// <param name="Rotate">The unit turns towards each next cell.</param>
public readonly record struct UnitCompoundMovePAEvent(ABaseUnit Unit, CellPathWithTransformation Path, IPlayer SourcePlayer, bool DirectMoveByPlayer, bool Rotate) : IUnitActionEvent
{
    public int SourcePlayerNumber => SourcePlayer.PlayerNumber;
    ABaseUnit IUnitActionEvent.Actor => Unit;
    public ISerializedEvent Serialize() => new CompoundMoveSerializedEvent(this);
}

/// <param name="OnCell">The water on which the unit takes to its ship.</param>
public readonly record struct UnitEmbarkEvent(ABaseUnit Unit, ABaseCell OnCell, IPlayer SourcePlayer, bool DirectMoveByPlayer, float SpeedMultiplier, bool Rotate) : IPlayerActionEvent
{
    public int SourcePlayerNumber => SourcePlayer.PlayerNumber;
    public ISerializedEvent Serialize() => new UnitEmbarkSerializedEvent(this);
}

public readonly record struct UnitLevelUpPAEvent(ABaseUnit Unit) : IUnitActionEvent
{
    public int SourcePlayerNumber => Unit.GetOwnerPlayer()?.PlayerNumber ?? -1;
    ABaseUnit IUnitActionEvent.Actor => Unit;
    public ISerializedEvent Serialize() => new UnitLevelUpSerializedEvent(this);
}

public readonly record struct UnitHealByPlayerPAEvent(ABaseUnit UnitToHeal, ABasePlayer HealerPlayer, UnitHealType HealType) : IUnitActionEvent
{
    public int SourcePlayerNumber => HealerPlayer.PlayerNumber;
    ABaseUnit IUnitActionEvent.Actor => UnitToHeal;
    public ISerializedEvent Serialize() => new UnitHealByPlayerSerializedEvent(this);
}

/// <summary>A unit strengthens a friend.</summary>
public readonly record struct UnitBoostEvent(ABaseUnit SourceUnit, ABaseUnit Target, int SourcePlayerNumber) : IUnitActionEvent
{
    ABaseUnit IUnitActionEvent.Actor => SourceUnit;
    public ISerializedEvent Serialize() => new UnitBoostSerializedEvent(this);
}

/// <param name="OverrideOwner">Gets the unit instead of the player.</param>
public readonly record struct CreateFreeUnitPAEvent(BaseUnitPreset UnitPreset, ABaseCell OnCell, IOwnerEntity? OverrideOwner, int SourcePlayerNumber) : IPlayerActionEvent
{
    public ISerializedEvent Serialize() => new CreateUnitSerializedEvent(this);
}

/// <param name="City">None when the unit stands in no city; the rules refuse that.</param>
public readonly record struct CaptureCityByUnitPAEvent(BaseCity? City, ABaseUnit Unit) : IUnitActionEvent
{
    public CaptureCityByUnitPAEvent(ABaseUnit unit) : this(unit.TryGetMapEntityIfOnCell(out BaseCity? city) ? city : null, unit) { }

    public int SourcePlayerNumber => Unit.GetOwnerPlayer()?.PlayerNumber ?? -1;
    ABaseUnit IUnitActionEvent.Actor => Unit;
    public ISerializedEvent Serialize() => new CaptureCityByUnitSerializedEvent(this);
}

public readonly record struct InteractableMODiscoveredPAEvent(IInteractableMO InteractableMO, ABaseUnit Unit) : IUnitActionEvent
{
    public int SourcePlayerNumber => Unit.GetOwnerPlayer()?.PlayerNumber ?? -1;
    ABaseUnit IUnitActionEvent.Actor => Unit;
    public ISerializedEvent Serialize() => new DiscoverableUnlockedSerializedEvent(this);
}

public readonly record struct CreateUnitCheatPAEvent : IPlayerActionEvent
{
    public int SourcePlayerNumber => -1;
    public ISerializedEvent? Serialize() => null;
}

public readonly record struct CaptureCityCheatPAEvent : IPlayerActionEvent
{
    public int SourcePlayerNumber => -1;
    public ISerializedEvent? Serialize() => null;
}
