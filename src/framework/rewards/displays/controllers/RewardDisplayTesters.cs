using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Lets buttons of a test scene show authored rewards in the controller beside it.</summary>
public sealed class RewardDefinitionDisplayTester : Component
{
    [Authored] private IRewardDefinition[] rewardDefinitions = [];

    /// <summary>An index that is not there does nothing.</summary>
    public void TestReward(int index)
    {
        if (rewardDefinitions.ElementAtOrDefault(index) is { } rewardDefinition)
            Require<RewardDefinitionDisplayController>().SetRewardDefinition(rewardDefinition);
    }
}

/// <inheritdoc cref="RewardDefinitionDisplayTester"/>
public sealed class RewardInstanceDisplayTester : Component
{
    [Authored] private IRewardInstance[] rewardInstances = [];
    [Authored] private IRewardDefinition[] rewardDefinitions = [];

    public void TestReward(int index) => Show(rewardInstances.ElementAtOrDefault(index));

    /// <summary>Draws the reward anew each time.</summary>
    public void TestRewardFromDefinition(int index) => Show(rewardDefinitions.ElementAtOrDefault(index)?.CreateReward());

    private void Show(IRewardInstance? rewardInstance)
    {
        if (rewardInstance != null)
            Require<RewardInstanceDisplayController>().SetRewardInstance(rewardInstance);
    }
}
