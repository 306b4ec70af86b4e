namespace Tavu.TurnBasedGame.Flow;

/// <summary>Works like a tap: with a unit selected, it may send it there.</summary>
public readonly record struct SelectCellEvent(ABaseCell Cell) : IEvent;

/// <summary>Works like a tap: with a unit selected, it may attack or strengthen this one.</summary>
/// <param name="FromClick">The player has tapped it.</param>
public readonly record struct SelectUnitEvent(ABaseUnit Unit, bool FromClick) : IEvent;
public readonly record struct SelectUnitOnCellEvent(ABaseCell Cell) : IEvent;

public readonly record struct DeselectAllEvent : IEvent;

/// <summary>The player has tapped where the map has no cell.</summary>
public readonly record struct TappedBesideMapEvent : IEvent;

/// <summary>What can be done with the selection may have changed.</summary>
public readonly record struct UpdateSelectionEvent : IEvent;

/// <summary>The button that ends the turn was pressed.</summary>
public readonly record struct EndTurnClickedEvent : IEvent;

/// <summary>What the local player can still do may have changed.</summary>
/// <param name="Reselected">The unit that has acted is selected again.</param>
public readonly record struct LocalPlayerUpdateActionsEvent(bool Reselected) : IEvent;

/// <param name="ActionAvailable">The local player can still do something this turn.</param>
public readonly record struct ToggleActionAvailableEvent(bool ActionAvailable) : IEvent;

/// <summary>Hurries what is being shown.</summary>
public readonly record struct SkipAnimationEvent : IEvent;
