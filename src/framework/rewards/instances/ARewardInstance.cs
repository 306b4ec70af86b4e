/*
 * Gives rewards a stored claimed state, and leaves copying to each subclass, which has to carry
 * that state over itself.
 */
using Newtonsoft.Json;
using Tavu.Rewards.Comparing;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

[JsonObject(MemberSerialization.OptIn)]
public abstract class ARewardInstance : IRewardInstance
{
    /// <summary>
    /// Written to JSON only when true, so a missing "Cl" reads as unclaimed.
    /// </summary>
    [Authored, JsonProperty("Cl", DefaultValueHandling = DefaultValueHandling.Ignore)] private bool _isClaimed;

    public virtual bool IsClaimed { get => _isClaimed; set => _isClaimed = value; }

    public abstract IRewardInstance GetCopy(bool deepCopy);
}

/// <summary>The reward that gives nothing.</summary>
[JsonTypeName("EmptyRew")]
public sealed class EmptyRewardInstance : ARewardInstance, IRewardComparable
{
    public override IRewardInstance GetCopy(bool deepCopy) => new EmptyRewardInstance { IsClaimed = IsClaimed };
    /// <summary>
    /// Ignores IsClaimed: a claimed empty reward equals an unclaimed one.
    /// </summary>
    public bool RewardEquals(IRewardComparable? other) => other is EmptyRewardInstance;
}
