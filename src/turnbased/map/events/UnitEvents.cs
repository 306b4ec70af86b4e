namespace Tavu.TurnBasedGame.Map;

using Tavu.Core.Events;

public readonly record struct UnitClickedEvent(ABaseUnit Unit) : IEvent;
public readonly record struct UnitStoppedInPortEvent(ABaseUnit Unit) : IEvent;
