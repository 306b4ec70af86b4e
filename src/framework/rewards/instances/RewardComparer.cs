using Tavu.Rewards.Interface;

namespace Tavu.Rewards.Comparing;

/// <summary>A reward that knows when another one is worth the same.</summary>
public interface IRewardComparable
{
    bool RewardEquals(IRewardComparable? other);
}

/// <summary>Takes rewards that are worth the same as equal. Hashed collections compare all pairs with it.</summary>
public sealed class RewardComparer : IEqualityComparer<IRewardInstance>
{
    public bool Equals(IRewardInstance? first, IRewardInstance? second) => (first, second) is (IRewardComparable one, IRewardComparable other)
        ? one.RewardEquals(other)
        : object.Equals(first, second);

    public int GetHashCode(IRewardInstance reward) => 0;
}
