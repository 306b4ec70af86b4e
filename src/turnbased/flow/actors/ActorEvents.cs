namespace Tavu.TurnBasedGame.Flow;

/// <param name="ActorCount">Units that can still act; without any, cities that can still train one.</param>
public readonly record struct ActorsChangedEvent(int ActorCount, bool CityMode) : IEvent;

/// <param name="FromCycler">The player has not asked for it.</param>
public readonly record struct SelectNextActorEvent(bool FromCycler) : IEvent;

public readonly record struct AutoCyclerToggleEvent(bool Active) : IEvent;

/// <summary>Invites the player once more to end the turn.</summary>
public readonly record struct EndTurnHintEvent : IEvent;
