/*
 * The common base lets claimers of different reward kinds be held and disposed alike, while the
 * generic one adds a type test for its own kind.
 */
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

public abstract class ARewardClaimer : IRewardClaimer, IDisposable
{
    public abstract bool IsFullyClaimable(IRewardInstance reward);
    public abstract bool TryClaim(IRewardInstance reward);
    public abstract void Dispose();
}

/// <summary>Pays out one kind of reward.</summary>
public abstract class ARewardClaimer<T> : ARewardClaimer where T : class, IRewardInstance
{
    /// <summary>
    /// A null reward or one of another kind gives false.
    /// </summary>
    protected static bool TryCastToTargetInstance(IRewardInstance reward, [NotNullWhen(true)] out T? targetReward) =>
        (targetReward = reward as T) != null;
}
