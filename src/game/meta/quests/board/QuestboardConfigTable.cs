using Newtonsoft.Json;

namespace Questboard.Remote;

/// <summary>The rules of the quests that may be changed from outside.</summary>
public sealed class QuestboardConfigTable : DataAsset, IRemoteConfigUpdatable
{
    [Authored] public QuestboardConfigData? config;
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => remoteDefinition.ReplaceValue<QuestboardConfigData>(value => config = value);
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class QuestboardConfigData
{
    /// <summary>There are quests, and they count.</summary>
    [Authored, JsonProperty] public bool questsAllowed;
    [Authored, JsonProperty] public bool achievementsAllowed;
    /// <summary>The bard can make a claim larger.</summary>
    [Authored, JsonProperty] public bool allowMultiplicationOnClaim;
    [Authored, JsonProperty] public int onClaimMultiplicator;
    /// <summary>What rewards are multiplied with, by the number of finished worlds. The last one holds for all further worlds.</summary>
    [Authored, JsonProperty("wrldProgRwrdMults")] public List<float> worldProgressRewardMultiplicators = [];
    /// <summary>From then on the player has quests.</summary>
    [Authored, JsonProperty] public ICondition? questboardSystemCondition;
    /// <summary>Seconds until new quests of the day come; 0 leaves it to the service.</summary>
    [Authored, JsonProperty] public int dailyRefillDuration;
    /// <summary>Places for quests of the day in the window.</summary>
    [Authored, JsonProperty] public int maxDailyQuestsPerRefill;
    [Authored, JsonProperty] public int maxWeeklyQuestsPerRefresh;
    [Authored, JsonProperty] public int maxMonthlyQuestsPerRefresh;
}
