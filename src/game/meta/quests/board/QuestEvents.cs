namespace Questboard.Events;

public enum QuestCancelSourceType { User, DefinitionNotValid }

/// <summary>The quest waits to be claimed.</summary>
public readonly record struct EventQuestCompleted(Quest Quest) : IEvent;

/// <param name="IsMultipliedForAd">It paid more, for a song of the bard.</param>
public readonly record struct EventQuestClaimed(Quest Quest, bool IsMultipliedForAd) : IEvent;
public readonly record struct EventQuestCanceled(Quest Quest, QuestCancelSourceType QuestCancelSource) : IEvent;

/// <summary>A level of the achievement waits to be claimed.</summary>
public readonly record struct EventAchievementCompleted(IncrementalQuest Achievement) : IEvent;

/// <summary>Comes before the achievement reaches its next level.</summary>
public readonly record struct EventAchievementClaimed(IncrementalQuest IncrementalQuest, bool IsMultipliedForAd) : IEvent;
public readonly record struct EventAchievementLevelUp : IEvent;
