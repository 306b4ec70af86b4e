using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI.Events;

/// <summary>The player may choose what a grown city gets, or has done so.</summary>
public readonly record struct ToggleCityLvlUpBonusUIEvent(BaseCity City, bool Enable) : IEvent;

/// <summary>A unit of the player has laid siege to a city and can take it from the next turn on.</summary>
public readonly record struct CityWillCaptureNotificationEvent : IEvent;

public readonly record struct CityCapturedNotificationEvent : IEvent;

/// <summary>Opens and closes the choice of what a unit of the player gets for its new rank. The map waits for the closing.</summary>
public readonly record struct ToggleUnitLvlUpBonusUIEvent(ABaseUnit Unit, bool Enable) : IEvent;

public readonly record struct EnemyDefeatedNotificationEvent(IPlayer Player) : IEvent;

/// <summary>Lets a hand point at the offer of this technology.</summary>
public readonly record struct ToggleTechnologyHintEvent(TechnologyPreset Preset) : IEvent;
