using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>A player builds, trains, gathers or hunts somewhere.</summary>
/// <param name="OverrideOwner">Gets what is made instead of the player.</param>
public readonly record struct UseTechnologyOnCellPAEvent(TechnologyPreset TechnologyPreset, ABaseCell OnCell, IOwnerEntity? OverrideOwner, int SourcePlayerNumber) : IPlayerActionEvent
{
    public ISerializedEvent Serialize() => new UseTechnologyOnCellSerializedEvent(this);
}

public readonly record struct UnlockResearchPAEvent(ATechPlayer TargetPlayer, ResearchPreset ResearchPreset) : IPlayerActionEvent
{
    public int SourcePlayerNumber => TargetPlayer.PlayerNumber;
    public ISerializedEvent Serialize() => new UnlockResearchSerializedEvent(this);
}

public readonly record struct UnlockFreeResearchPAEvent(ATechPlayer TargetPlayer, ResearchPreset ResearchPreset) : IPlayerActionEvent
{
    public int SourcePlayerNumber => TargetPlayer.PlayerNumber;
    public ISerializedEvent Serialize() => new UnlockFreeResearchSerializedEvent(this);
}

public readonly record struct EndTurnPAEvent(int SourcePlayerNumber) : IPlayerActionEvent
{
    public ISerializedEvent Serialize() => new EndTurnSerializedEvent(SourcePlayerNumber);
}

/// <summary>A human lets a computer player take over, or takes back the helm.</summary>
public readonly record struct ToggleAutoplayPAEvent(int SourcePlayerNumber, bool Enabled) : IPlayerActionEvent
{
    public ISerializedEvent Serialize() => new ToggleAutoplaySerializedEvent(this);
}
