using Newtonsoft.Json;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Questboard;

/// <summary>What a run pays, by how much of it was done.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RewardPack
{
    /// <summary>Paid in any case.</summary>
    [Authored, JsonProperty] public IRewardInstance? persistantReward;
    [Authored, JsonProperty] public List<PartialRewardItem> partialRewards = [];

    /// <param name="percentage">Of the run; below 0 counts as nothing, above 100 as all of it.</param>
    public IRewardInstance GetSumReward(float percentage)
    {
        var done = Math.Clamp(percentage, 0, 100);
        var sum = new MultiRewardInstance();
        foreach (var part in partialRewards.Where(part => part.completedPercentage <= done))
            sum.SimplifyAndAdd(part.reward?.GetCopy(deepCopy: true));
        sum.SimplifyAndAdd(persistantReward?.GetCopy(deepCopy: true));
        return sum;
    }

    public IRewardInstance GetTotalReward() => GetSumReward(100);

    /// <summary>What has been earned by each of the shares, without what is paid in any case.</summary>
    public List<PartialRewardItem> GetCumulativePartialRewards()
    {
        var sum = new MultiRewardInstance();
        return [.. partialRewards.OrderBy(part => part.completedPercentage).Select(part =>
        {
            sum.SimplifyAndAdd(part.reward?.GetCopy(deepCopy: true));
            return new PartialRewardItem(part.completedPercentage, sum.GetCopy(deepCopy: true));
        })];
    }
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class PartialRewardItem
{
    /// <summary>0 to 100.</summary>
    [Authored, JsonProperty] public int completedPercentage;
    [Authored, JsonProperty] public IRewardInstance? reward;

    public PartialRewardItem() { }
    public PartialRewardItem(int completedPercentage, IRewardInstance? reward = null) => (this.completedPercentage, this.reward) = (completedPercentage, reward);
}
