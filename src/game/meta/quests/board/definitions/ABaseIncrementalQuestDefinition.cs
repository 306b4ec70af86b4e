using Questboard.Remote;

namespace Questboard.Definitions.Achievements;

/// <summary>An achievement, and how it grows from level to level.</summary>
public abstract class ABaseIncrementalQuestDefinition : AQuestDefinition
{
    [Authored] public IncrementalQuestGrowthType GrowthType;
    /// <summary>Added to the required count at each level, or multiplied with it.</summary>
    [Authored] public int OnCompletionGrowth;
    /// <summary>How much more each level pays than the one before.</summary>
    [Authored] public float RewardGrowthMultiplier = 1;

    protected override bool CanIncrement => QuestboardManager.CanIncrementAchievements;

    public override void RemoteUpdate() => remoteConfig.UpdateValue<RemoteAchievementDefinitionEntry>(UpdateRewardsFunc, logWarnings: true);

    protected virtual void UpdateRewardsFunc(RemoteAchievementDefinitionEntry? remoteValue, RemoteUpdateResolveResult result)
    {
        base.UpdateRewardsFunc(remoteValue, result);
        if (remoteValue == null || result != RemoteUpdateResolveResult.Success)
            return;
        (GrowthType, OnCompletionGrowth, RewardGrowthMultiplier) = (remoteValue.GrowthType, remoteValue.OnCompletionGrowth, remoteValue.RewardGrowthMultiplier);
    }
}
