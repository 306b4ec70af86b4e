namespace Questboard;

using Tavu.Core.Events;

// Quests count these, whoever it was that did it.

public readonly record struct EventQuestboardAnimalKilled : IEvent;
public readonly record struct EventQuestboardEnemyKilled : IEvent;

/// <summary>A world of a campaign has been opened.</summary>
public readonly record struct EventQuestboardWorldUnlocked : IEvent;

public readonly record struct EventQuestboardMatchPlayed : IEvent;
public readonly record struct EventQuestboardNormalMatchWin : IEvent;
public readonly record struct EventQuestboardHardMatchWin : IEvent;

/// <summary>A daily task has been played.</summary>
public readonly record struct EventQuestboardEventPlayed : IEvent;

public readonly record struct EventQuestboardUnitTrained : IEvent;

/// <summary>A city has been taken from another player.</summary>
public readonly record struct EventQuestboardCityCaptured : IEvent;
public readonly record struct EventQuestboardVillageCaptured : IEvent;
