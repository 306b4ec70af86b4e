namespace Tavu.Rewards.Interface;

/// <summary>What a player gets, once.</summary>
public interface IRewardInstance
{
    bool IsClaimed { get; set; }
    IRewardInstance GetCopy(bool deepCopy);
}

/// <summary>Several rewards that come together.</summary>
public interface IMultiRewardInstance : IRewardInstance
{
    List<IRewardInstance> Rewards { get; }
}

/// <summary>Something around a reward, such as an offer.</summary>
public interface IRewardInstanceHolder : IRewardInstance
{
    IRewardInstance? RewardInstance { get; }
}
