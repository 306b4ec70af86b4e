using Tavu.Rewards.Interface;

namespace Tavu.Rewards.RewardDefinitionDivider;

/// <summary>Spreads a reward over a number of places: one entry of the list each, empty ones are null.</summary>
public sealed class RewardDivider : DataAsset
{
    /// <summary>Each takes the parts of the reward that it can divide.</summary>
    [Authored] public List<ARewardTypeDivider> SingleTypeDividers = [];

    /// <summary>Nothing is added when luck gives no reward.</summary>
    public List<IRewardInstance?>? DivideToInstances(IRewardDefinition rewardDefinition, int count, List<IRewardInstance?>? destList = null) =>
        rewardDefinition.TryCreateReward(out var rewardInstance) ? DivideToInstances(rewardInstance, count, destList) : destList;

    public List<IRewardInstance?>? DivideToInstances(IRewardInstance rewardInstance, int count, List<IRewardInstance?>? destList = null)
    {
        foreach (var divider in SingleTypeDividers)
            destList = divider.DivideToInstances(rewardInstance, count, destList);
        return destList;
    }
}

/// <summary>Divides one kind of reward.</summary>
public abstract class ARewardTypeDivider : DataAsset
{
    /// <summary>Adds to a list with an entry for each place, or makes one. It stays as it is when there is nothing to divide.</summary>
    public abstract List<IRewardInstance?>? DivideToInstances(IRewardInstance rewardInstance, int count, List<IRewardInstance?>? destList);
}

/// <summary>Divides rewards that have an amount.</summary>
public abstract class ARewardTypeDivider<T> : ARewardTypeDivider where T : class, IRewardInstance
{
    [Authored] public ShortageDistribution ShortageDistribution = ShortageDistribution.Equidistant;
    [Authored] public AbundanceDistribution AbundanceDistribution = AbundanceDistribution.Linear;
    /// <summary>How many times the first share the last one is.</summary>
    [Authored] public float Steepness = 1;
    /// <summary>The part that a distribution with both kinds leaves to chance, 0 to 1.</summary>
    [Authored] public float RandomPortion = 0.5f;

    public override List<IRewardInstance?>? DivideToInstances(IRewardInstance rewardInstance, int count, List<IRewardInstance?>? destList)
    {
        if (rewardInstance is not T reward || GetAvailableAmount(reward) is var available && available <= 0)
            return destList;
        destList ??= [.. new IRewardInstance?[count]];
        var shares = available > count
            ? Distributions.Split(AbundanceDistribution, available, count, Steepness, RandomPortion)
            : Distributions.Scatter(available < count ? ShortageDistribution : ShortageDistribution.FillFromLeft, available, count);
        for (var i = 0; i < count; i++)
            if (shares[i] > 0)
                AddShare(destList, i, reward, shares[i]);
        return destList;
    }

    /// <summary>0 for a reward that is left alone.</summary>
    protected abstract int GetAvailableAmount(T reward);
    protected abstract void AddShare(List<IRewardInstance?> destList, int index, T reward, int amount);

    /// <summary>Joins a reward to what has its place already.</summary>
    protected static void AddRewardAtIndex(List<IRewardInstance?> destList, int index, IRewardInstance reward) => destList[index] = destList[index] switch
    {
        null => reward,
        MultiRewardInstance multi => multi.AddReward(reward),
        var present => new MultiRewardInstance([present, reward]),
    };
}
