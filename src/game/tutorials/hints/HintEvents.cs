namespace Hints.Events;

/// <summary>The bubble of a hint appears on the map, or goes.</summary>
public readonly record struct ToggleHintButtonNotification(bool State, ABaseHintController? Hint) : IEvent;

/// <summary>The player asks for a hint.</summary>
public readonly record struct ShowNextHintEvent : IEvent;
