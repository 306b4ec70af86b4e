/*
 * Binds each achievement to what advances it. Most classes are empty because
 * AEventBasedAchievementDefinition does the registering and counting, so the type argument alone
 * settles what is counted and, through QuestRedirect.Of, where the player is led. The one for
 * songs uses no such event and listens to the ads service through HeardSongs instead.
 */
using Questboard.Events;

namespace Questboard.Definitions.Achievements;

// What is counted for ever.

public sealed class AnimalKilledIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardAnimalKilled>;
public sealed class BuyTalentIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardTalentBought>;
public sealed class CityCapturedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardCityCaptured>;
public sealed class EventsPlayedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardEventPlayed>;
public sealed class FinishWorldIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardWorldUnlocked>;
public sealed class HardMatchWinIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardHardMatchWin>;
public sealed class IAPPurchaseIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardIAPPurchaseCompleted>;
public sealed class KilledEnemiesIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardEnemyKilled>;
public sealed class MatchPlayedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardMatchPlayed>;
public sealed class NormalMatchWinIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardNormalMatchWin>;
public sealed class TimedChestOpenedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardTimedChestOpened>;
public sealed class UnitRarityUpIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitRarityUp>;
public sealed class UnitTrainedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitTrained>;
public sealed class UnitUpgradeIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitUpgrade>;
public sealed class VillageCapturedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardVillageCaptured>;
/// <summary>
/// One event can count more than once: with StarsAdded at 3, Count raises IncrementSignal three
/// times, as long as CanIncrement holds.
/// </summary>
public sealed class UnitStarUpIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitStarUp>;

/// <summary>Songs of the bard that were heard to their end.</summary>
public sealed class WatchAdIncrementalQuestDefinition : ABaseIncrementalQuestDefinition
{
    /// <summary>
    /// Kept after the first Listen, so that StopListening removes the handler of the same object
    /// that added it.
    /// </summary>
    private HeardSongs? _songs;

    public override bool HasWatchAdButton() => true;

    /// <summary>
    /// Calls Count without an event, so a song counts once and the test for matches does not apply,
    /// while CanIncrement still does.
    /// </summary>
    protected override void InitializeInternal() => (_songs ??= new HeardSongs(() => Count())).Listen();
    protected override void TerminateInternal() => _songs?.StopListening();
}
