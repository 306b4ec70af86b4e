namespace Questboard;

using Tavu.Core.Events;

/// <summary>Somebody has hunted an animal. Quests count it, whoever it was.</summary>
public readonly record struct EventQuestboardAnimalKilled : IEvent;

/// <summary>A world of a campaign has been opened.</summary>
public readonly record struct EventQuestboardWorldUnlocked : IEvent;

public readonly record struct EventQuestboardMatchPlayed : IEvent;
public readonly record struct EventQuestboardNormalMatchWin : IEvent;
public readonly record struct EventQuestboardHardMatchWin : IEvent;

/// <summary>A daily task has been played.</summary>
public readonly record struct EventQuestboardEventPlayed : IEvent;
