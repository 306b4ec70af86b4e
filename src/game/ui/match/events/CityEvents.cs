namespace UI.LevelUI.Events;

using Tavu.Core.Events;

/// <summary>The player may choose what a grown city gets, or has done so.</summary>
public readonly record struct ToggleCityLvlUpBonusUIEvent(BaseCity City, bool Enable) : IEvent;

/// <summary>A unit of the player has laid siege to a city and can take it from the next turn on.</summary>
public readonly record struct CityWillCaptureNotificationEvent : IEvent;

public readonly record struct CityCapturedNotificationEvent : IEvent;
