using Questboard.Events;
using Tavu.Adverts;

namespace Questboard.Definitions.Quests;

// What can be asked for a day, a week or a month.

public sealed class QuestAnimalKilledDefinition : AEventBasedQuestDefinition<EventQuestboardAnimalKilled>;
public sealed class QuestCityCapturedDefinition : AEventBasedQuestDefinition<EventQuestboardCityCaptured>;
public sealed class QuestEnemyKilledDefinition : AEventBasedQuestDefinition<EventQuestboardEnemyKilled>;

public sealed class QuestEventPlayedDefinition : AEventBasedQuestDefinition<EventQuestboardEventPlayed>
{
    protected override QuestRedirect Target => QuestRedirect.Tasks;
}

public sealed class QuestHardMatchWinDefinition : AEventBasedQuestDefinition<EventQuestboardHardMatchWin>
{
    protected override QuestRedirect Target => QuestRedirect.HardCampaign;
}

public sealed class QuestIAPPurchaseDefinition : AEventBasedQuestDefinition<EventQuestboardIAPPurchaseCompleted>
{
    protected override QuestRedirect Target => QuestRedirect.Shop;
}

public sealed class QuestMatchPlayedDefinition : AEventBasedQuestDefinition<EventQuestboardMatchPlayed>
{
    protected override QuestRedirect Target => QuestRedirect.Isles;
}

public sealed class QuestNormalMatchWinDefinition : AEventBasedQuestDefinition<EventQuestboardNormalMatchWin>
{
    protected override QuestRedirect Target => QuestRedirect.NormalCampaign;
}

public sealed class QuestUnitRarityUpDefinition : AEventBasedQuestDefinition<EventQuestboardUnitRarityUp>
{
    protected override QuestRedirect Target => QuestRedirect.Army;
}

public sealed class QuestUnitTrainedDefinition : AEventBasedQuestDefinition<EventQuestboardUnitTrained>;

public sealed class QuestUnitUpgradeDefinition : AEventBasedQuestDefinition<EventQuestboardUnitUpgrade>
{
    protected override QuestRedirect Target => QuestRedirect.Army;
}

public sealed class QuestVillageCapturedDefinition : AEventBasedQuestDefinition<EventQuestboardVillageCaptured>;

/// <summary>Each star counts.</summary>
public sealed class QuestUnitStarUpDefinition : AEventBasedQuestDefinition<EventQuestboardUnitStarUp>
{
    protected override QuestRedirect Target => QuestRedirect.Army;

    protected override void OnEventTriggered(EventQuestboardUnitStarUp evt) => Count(evt, evt.StarsAdded);
}

/// <summary>The goal of a time: counts the quests of that time that were claimed.</summary>
public sealed class QuestCompleteQuestsDefinition : AEventBasedQuestDefinition<EventQuestClaimed>
{
    [Authored] public QuestTimeType ValidQuestTimeType;

    protected override void OnEventTriggered(EventQuestClaimed evt)
    {
        if (evt.Quest.Definition.QuestTimeType == ValidQuestTimeType)
            Count();
    }
}

/// <summary>Songs of the bard that were heard to their end.</summary>
public sealed class QuestWatchVideosDefinition : AQuestDefinition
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
