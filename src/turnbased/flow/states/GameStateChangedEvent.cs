namespace Tavu.TurnBasedGame.Flow;

using Tavu.Core.Events;

/// <summary>Both states are the same object when a selection was entered anew.</summary>
public readonly record struct GameStateChangedEvent(AGameStateController GameStateController, AGameState? CurrentState, AGameState? PreviousState) : IEvent;
