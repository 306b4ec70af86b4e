using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

using Tavu.Core.Events;

/// <summary>Marks what a player does, so that it can be recorded.</summary>
public interface IPlayerActionEvent : IEvent;

/// <param name="OverrideOwner">Gets the unit instead of the player.</param>
public readonly record struct CreateFreeUnitPAEvent(BaseUnitPreset UnitPreset, ABaseCell OnCell, IOwnerEntity? OverrideOwner, int SourcePlayerNumber) : IPlayerActionEvent;

public readonly record struct UnlockFreeResearchPAEvent(ATechPlayer TargetPlayer, ResearchPreset ResearchPreset) : IPlayerActionEvent;
