using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>A reward with a name, for all that pay the same.</summary>
public sealed class SharedReward : DataAsset, IRewardDefinition
{
    [Authored] public IRewardDefinition Reward { get; private set; } = null!;

    public IRewardInstance CreateReward(bool noConditionalCheck = false) => Reward.CreateReward(noConditionalCheck);
    public bool TryCreateReward([NotNullWhen(true)] out IRewardInstance? rewardInstance) => Reward.TryCreateReward(out rewardInstance);
}
