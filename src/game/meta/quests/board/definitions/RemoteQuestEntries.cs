/*
 * Holds what remote config sends for quests and achievements; UpdateRewardsFunc of the definitions
 * copies it over their authored values when the update resolves with Success.
 */
using Newtonsoft.Json;

namespace Questboard.Remote;

/// <summary>The numbers of a quest from outside.</summary>
[JsonTypeName("remoteQDE"), JsonObject(MemberSerialization.OptIn)]
public class RemoteQuestDefinitionEntry
{
    [JsonProperty("requiredAmount")] public int RequiredAmount { get; private set; }
    /// <summary>
    /// Null keeps the reward the definition already has.
    /// </summary>
    [JsonProperty("completionReward")] public IRewardDefinition? CompletionReward { get; private set; }
}

[JsonTypeName("remoteADE"), JsonObject(MemberSerialization.OptIn)]
public sealed class RemoteAchievementDefinitionEntry : RemoteQuestDefinitionEntry
{
    [JsonProperty("growthType")] public IncrementalQuestGrowthType GrowthType { get; private set; }
    [JsonProperty("onCompletionGrowth")] public int OnCompletionGrowth { get; private set; }
    /// <summary>
    /// Read as 0 when left out, not as the 1 a definition starts with.
    /// </summary>
    [JsonProperty("rewardMultiplier")] public float RewardGrowthMultiplier { get; private set; }
}
