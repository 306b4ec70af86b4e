namespace Questboard.Events;

// Quests count these, whoever it was that did it.

/// <summary>Something that happens within a match. It counts only where the match counts for something.</summary>
public interface IMatchDeed : IEvent;

public readonly record struct EventQuestboardAnimalKilled : IMatchDeed;
public readonly record struct EventQuestboardEnemyKilled : IMatchDeed;
public readonly record struct EventQuestboardUnitTrained : IMatchDeed;

/// <summary>A city has been taken from another player.</summary>
public readonly record struct EventQuestboardCityCaptured : IMatchDeed;
public readonly record struct EventQuestboardVillageCaptured : IMatchDeed;

/// <summary>A world of a campaign has been opened.</summary>
public readonly record struct EventQuestboardWorldUnlocked : IEvent;

public readonly record struct EventQuestboardMatchPlayed : IEvent;
public readonly record struct EventQuestboardNormalMatchWin : IEvent;
public readonly record struct EventQuestboardHardMatchWin : IEvent;

/// <summary>A daily task has been played.</summary>
public readonly record struct EventQuestboardEventPlayed : IEvent;

/// <summary>A card has a new level.</summary>
public readonly record struct EventQuestboardUnitUpgrade : IEvent;

/// <param name="StarsAdded">A card may gain several grades at once; each counts.</param>
public readonly record struct EventQuestboardUnitStarUp(int StarsAdded) : IEvent;
public readonly record struct EventQuestboardUnitRarityUp : IEvent;
public readonly record struct EventQuestboardTalentBought : IEvent;

/// <summary>A chest has left its slot.</summary>
public readonly record struct EventQuestboardTimedChestOpened : IEvent;
public readonly record struct EventQuestboardIAPPurchaseCompleted : IEvent;
