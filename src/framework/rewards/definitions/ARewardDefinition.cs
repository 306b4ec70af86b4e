/*
 * Turns a definition into a reward in two steps that subclasses fill in: ShouldPass decides,
 * GetRewardInstance builds.
 */
using Newtonsoft.Json;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

[JsonObject(MemberSerialization.OptIn)]
public abstract class ARewardDefinition : IRewardDefinition
{
    /// <summary>
    /// A failed check and a null from GetRewardInstance both end as an EmptyRewardInstance, so
    /// callers need no null check.
    /// </summary>
    public virtual IRewardInstance CreateReward(bool noConditionalCheck = false) =>
        (noConditionalCheck || ShouldPass() ? GetRewardInstance() : null) ?? new EmptyRewardInstance();

    /// <summary>
    /// Reports a blank as false instead.
    /// </summary>
    public virtual bool TryCreateReward([NotNullWhen(true)] out IRewardInstance? rewardInstance) =>
        (rewardInstance = ShouldPass() ? GetRewardInstance() : null) != null;

    /// <summary>Whether the reward is given this time.</summary>
    protected virtual bool ShouldPass() => true;

    /// <summary>Null when there is nothing to give.</summary>
    protected abstract IRewardInstance? GetRewardInstance();
}
