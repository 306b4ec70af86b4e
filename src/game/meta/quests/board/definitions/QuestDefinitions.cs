/*
 * Binds each timed quest to what advances it. The empty classes take registering, counting and
 * redirect from AEventBasedQuestDefinition by their type argument. QuestCompleteQuestsDefinition
 * narrows this with a filter of its own, and QuestWatchVideosDefinition does without events and
 * counts the ad results that HeardSongs lets through.
 */
using Questboard.Events;

namespace Questboard.Definitions.Quests;

// What can be asked for a day, a week or a month.

public sealed class QuestAnimalKilledDefinition : AEventBasedQuestDefinition<EventQuestboardAnimalKilled>;
public sealed class QuestCityCapturedDefinition : AEventBasedQuestDefinition<EventQuestboardCityCaptured>;
public sealed class QuestEnemyKilledDefinition : AEventBasedQuestDefinition<EventQuestboardEnemyKilled>;
public sealed class QuestEventPlayedDefinition : AEventBasedQuestDefinition<EventQuestboardEventPlayed>;
public sealed class QuestHardMatchWinDefinition : AEventBasedQuestDefinition<EventQuestboardHardMatchWin>;
public sealed class QuestIAPPurchaseDefinition : AEventBasedQuestDefinition<EventQuestboardIAPPurchaseCompleted>;
public sealed class QuestMatchPlayedDefinition : AEventBasedQuestDefinition<EventQuestboardMatchPlayed>;
public sealed class QuestNormalMatchWinDefinition : AEventBasedQuestDefinition<EventQuestboardNormalMatchWin>;
public sealed class QuestUnitRarityUpDefinition : AEventBasedQuestDefinition<EventQuestboardUnitRarityUp>;
public sealed class QuestUnitTrainedDefinition : AEventBasedQuestDefinition<EventQuestboardUnitTrained>;
public sealed class QuestUnitUpgradeDefinition : AEventBasedQuestDefinition<EventQuestboardUnitUpgrade>;
public sealed class QuestVillageCapturedDefinition : AEventBasedQuestDefinition<EventQuestboardVillageCaptured>;
public sealed class QuestUnitStarUpDefinition : AEventBasedQuestDefinition<EventQuestboardUnitStarUp>;

/// <summary>The goal of a time: counts the quests of that time that were claimed.</summary>
public sealed class QuestCompleteQuestsDefinition : AEventBasedQuestDefinition<EventQuestClaimed>
{
    /// <summary>
    /// Separate from the inherited QuestTimeType, which is the time of this goal itself; the filter
    /// reads only this one.
    /// </summary>
    [Authored] public QuestTimeType ValidQuestTimeType;

    protected override void OnEventTriggered(EventQuestClaimed evt)
    {
        // A claimed quest of another time is passed over. A fitting one adds one through the plain
        // Count, without the look at match deeds.
        if (evt.Quest.Definition.QuestTimeType == ValidQuestTimeType)
            Count();
    }
}

/// <summary>Songs of the bard that were heard to their end.</summary>
public sealed class QuestWatchVideosDefinition : AQuestDefinition
{
    private HeardSongs? _songs;

    public override bool HasWatchAdButton() => true;

    /// <summary>
    /// A later Initialize after Terminate reuses the same listener; only the first creates it.
    /// </summary>
    protected override void InitializeInternal() => (_songs ??= new HeardSongs(() => Count())).Listen();
    protected override void TerminateInternal() => _songs?.StopListening();
}
