namespace Tavu.Rewards.Interface;

/// <summary>Authored data that makes a reward each time it is asked.</summary>
public interface IRewardDefinition
{
    /// <summary>An <see cref="EmptyRewardInstance"/> when nothing is given.</summary>
    /// <param name="noConditionalCheck">Gives the reward whatever its chance.</param>
    IRewardInstance CreateReward(bool noConditionalCheck = false);

    bool TryCreateReward([NotNullWhen(true)] out IRewardInstance? rewardInstance);
}

public interface IRandomRewardDefinition : IRewardDefinition
{
    RandomMode RandomMode { get; }

    /// <summary>In the unit of the mode: per cent, a share of 1, or a weight among its neighbours.</summary>
    float Probability { get; }
}
