using Questboard.Events;
using Tavu.Adverts;

namespace Questboard.Definitions.Achievements;

// What is counted for ever.

public sealed class AnimalKilledIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardAnimalKilled>;

public sealed class BuyTalentIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardTalentBought>
{
    protected override QuestRedirect Target => QuestRedirect.Talents;
}

public sealed class CityCapturedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardCityCaptured>;

public sealed class EventsPlayedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardEventPlayed>
{
    protected override QuestRedirect Target => QuestRedirect.Tasks;
}

public sealed class FinishWorldIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardWorldUnlocked>
{
    protected override QuestRedirect Target => QuestRedirect.Isles;
}

public sealed class HardMatchWinIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardHardMatchWin>
{
    protected override QuestRedirect Target => QuestRedirect.HardCampaign;
}

public sealed class IAPPurchaseIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardIAPPurchaseCompleted>
{
    protected override QuestRedirect Target => QuestRedirect.Shop;
}

public sealed class KilledEnemiesIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardEnemyKilled>;

public sealed class MatchPlayedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardMatchPlayed>
{
    protected override QuestRedirect Target => QuestRedirect.Isles;
}

public sealed class NormalMatchWinIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardNormalMatchWin>
{
    protected override QuestRedirect Target => QuestRedirect.NormalCampaign;
}

public sealed class TimedChestOpenedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardTimedChestOpened>
{
    protected override QuestRedirect Target => QuestRedirect.Chests;
}

public sealed class UnitRarityUpIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitRarityUp>
{
    protected override QuestRedirect Target => QuestRedirect.Army;
}

public sealed class UnitTrainedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitTrained>;

public sealed class UnitUpgradeIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitUpgrade>
{
    protected override QuestRedirect Target => QuestRedirect.Army;
}

public sealed class VillageCapturedIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardVillageCaptured>;

/// <summary>Each star counts.</summary>
public sealed class UnitStarUpIncrementalQuestDefinition : AEventBasedAchievementDefinition<EventQuestboardUnitStarUp>
{
    protected override QuestRedirect Target => QuestRedirect.Army;

    protected override void OnEventTriggered(EventQuestboardUnitStarUp evt) => Count(evt, evt.StarsAdded);
}

/// <summary>Songs of the bard that were heard to their end.</summary>
public sealed class WatchAdIncrementalQuestDefinition : ABaseIncrementalQuestDefinition
{
    public override bool HasWatchAdButton() => true;

    protected override void InitializeInternal() => Bard?.OnRewardedVideoResultSignal.AddListener(OnSong);
    protected override void TerminateInternal() => Bard?.OnRewardedVideoResultSignal.RemoveListener(OnSong);

    private static IAds? Bard => AGame.TryGetService(out IAds? ads) ? ads : null;

    private void OnSong(string place, bool isHeardToItsEnd)
    {
        if (isHeardToItsEnd)
            Count();
    }
}
