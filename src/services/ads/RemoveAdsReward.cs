/*
 * Turns a reward into HasRemoveAds on the IAds service: the definition makes an instance, and the
 * claimer sets the flag and marks that instance as claimed.
 */
using Tavu.Rewards;

namespace Tavu.Adverts.NoAdsReward;

/// <summary>From now on nothing is shown that the player has not asked for.</summary>
[JsonTypeName("NoAdsRewDef")]
public sealed class RemoveAdsRewardDefinition : ARewardDefinition
{
    protected override IRewardInstance GetRewardInstance() => new RemoveAdsRewardInstance();
}

[JsonTypeName("NoAdsRew")]
public sealed class RemoveAdsRewardInstance : ARewardInstance
{
    /// <summary>
    /// The claimed state goes along, so a copy of a claimed reward cannot be claimed again.
    /// </summary>
    public override IRewardInstance GetCopy(bool deepCopy) => new RemoveAdsRewardInstance { IsClaimed = IsClaimed };
}

public sealed class NoAdsRewardClaimer : ARewardClaimer<RemoveAdsRewardInstance>
{
    public override bool IsFullyClaimable(IRewardInstance reward) => reward is RemoveAdsRewardInstance;

    public override bool TryClaim(IRewardInstance reward)
    {
        // Without an ads service the reward stays unclaimed, so a later try can still succeed.
        if (reward.IsClaimed || !IsFullyClaimable(reward) || !AGame.TryGetService(out IAds? ads))
            return false;
        ads.HasRemoveAds = true;
        reward.IsClaimed = true;
        return true;
    }

    public override void Dispose() { }
}
