/*
 * Tells listeners on the event bus which unit was clicked or stopped in a port.
 */
namespace Tavu.TurnBasedGame.Map;

public readonly record struct UnitClickedEvent(ABaseUnit Unit) : IEvent;
public readonly record struct UnitStoppedInPortEvent(ABaseUnit Unit) : IEvent;
