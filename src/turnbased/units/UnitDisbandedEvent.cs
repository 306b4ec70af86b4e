namespace Tavu.TurnBasedGame.Units;

using Tavu.Core.Events;

/// <param name="AddCurrency">Its owner gets something back.</param>
public readonly record struct UnitDisbandedEvent(ABaseUnit Unit, bool AddCurrency) : IEvent;
