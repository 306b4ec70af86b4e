namespace UI.LevelUI.Events;

using Tavu.Core.Events;

/// <summary>Opens and closes the choice of what a unit of the player gets for its new rank. The map waits for the closing.</summary>
public readonly record struct ToggleUnitLvlUpBonusUIEvent(ABaseUnit Unit, bool Enable) : IEvent;

public readonly record struct EnemyDefeatedNotificationEvent(IPlayer Player) : IEvent;
