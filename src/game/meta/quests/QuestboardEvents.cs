namespace Questboard;

using Tavu.Core.Events;

/// <summary>Somebody has hunted an animal. Quests count it, whoever it was.</summary>
public readonly record struct EventQuestboardAnimalKilled : IEvent;
