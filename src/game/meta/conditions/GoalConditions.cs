using Newtonsoft.Json;
using Questboard;
using TalentSystem;

namespace Conditions;

// Ask which goals the player has, and how far he is with them.

/// <summary>Something waits on the way of the present isle.</summary>
[JsonTypeName(nameof(StageRewardAvailableCondition))]
public sealed class StageRewardAvailableCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<WorldManager>().CurrentWorld.GetUnclaimedStageRewards().Count > 0;
}

[JsonTypeName(nameof(QuestboardUnlockedCondition))]
public sealed class QuestboardUnlockedCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<QuestboardManager>().IsQuestboardUnlocked();
}

/// <summary>A season runs.</summary>
[JsonTypeName(nameof(BattlePassUnlockedCondition))]
public sealed class BattlePassUnlockedCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<BattlePassManager>().PassUnlocked;
}

[JsonTypeName(nameof(EventsUnlockedCondition))]
public sealed class EventsUnlockedCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<GameEventsManager>().SystemUnlocked;
}

/// <summary>The player has done all of these.</summary>
[JsonTypeName(nameof(EventCompletedCondition)), JsonObject(MemberSerialization.OptIn)]
public sealed class EventCompletedCondition : ICondition
{
    [Authored] private List<EventFactory> requiredEvents = [];

    public bool Evaluate() => requiredEvents.TrueForAll(required => required.EventState.IsPassed());
}

[JsonTypeName(nameof(TalentsUnlockedCondition))]
public sealed class TalentsUnlockedCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<TalentManager>().SystemUnlocked;
}

/// <summary>Talents were opened before the player has reached the level for them.</summary>
[JsonTypeName(nameof(TalentUnlockOverridenCondition))]
public sealed class TalentUnlockOverridenCondition : ABoolCondition
{
    protected override bool GetValue() => SaveData.TalentData.UnlockOverriden;
}

/// <summary>The levels of all talents together.</summary>
[JsonTypeName(nameof(TalentTotalLevelCondition))]
public sealed class TalentTotalLevelCondition : ACountCondition
{
    protected override int Count => AGame.Service<TalentManager>().TotalLevel;
}
