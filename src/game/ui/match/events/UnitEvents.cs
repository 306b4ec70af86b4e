namespace UI.LevelUI.Events;

using Tavu.Core.Events;

/// <summary>The player may choose what a unit gets for its new rank, or has done so.</summary>
public readonly record struct ToggleUnitLvlUpBonusUIEvent(ABaseUnit Unit, bool Enable) : IEvent;
