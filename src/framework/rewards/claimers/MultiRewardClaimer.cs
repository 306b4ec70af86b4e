using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Hands each part of a reward to the first claimer that takes it.</summary>
public sealed class MultiRewardClaimer : ARewardClaimer
{
    public MultiRewardClaimer() : this([]) { }

    /// <summary>Keeps the list itself.</summary>
    public MultiRewardClaimer(List<IRewardClaimer> rewardClaimers) => RewardClaimers = rewardClaimers;
    public MultiRewardClaimer(IRewardClaimer rewardClaimer) : this([rewardClaimer]) { }

    public List<IRewardClaimer> RewardClaimers { get; private set; }

    public override bool IsFullyClaimable(IRewardInstance reward) =>
        reward is EmptyRewardInstance
            || RewardClaimers.Exists(claimer => claimer.IsFullyClaimable(reward))
            || reward is IMultiRewardInstance multi && multi.Rewards.TrueForAll(IsFullyClaimable)
            || reward is IRewardInstanceHolder { RewardInstance: { } held } && IsFullyClaimable(held);

    /// <summary>What was paid before a part failed stays paid; another try goes on with the rest.</summary>
    public override bool TryClaim(IRewardInstance reward)
    {
        if (reward is EmptyRewardInstance)
            return reward.IsClaimed = true;
        if (RewardClaimers.Exists(claimer => claimer.TryClaim(reward)))
            return true;
        return reward switch
        {
            IMultiRewardInstance multi => multi.IsClaimed = ClaimEntries(multi.Rewards),
            IRewardInstanceHolder { RewardInstance: { } held } => TryClaim(held) && (reward.IsClaimed = true),
            _ => false,
        };
    }

    /// <summary>The claimers themselves go on.</summary>
    public override void Dispose() => RewardClaimers = [];

    private bool ClaimEntries(List<IRewardInstance> entries)
    {
        var areAllClaimed = true;
        foreach (var entry in entries)
            areAllClaimed &= entry.IsClaimed || TryClaim(entry);
        return areAllClaimed;
    }
}
