using Newtonsoft.Json;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Several rewards that come together and may be claimed one by one.</summary>
[JsonTypeName("multiRew")]
public class MultiRewardInstance : ARewardInstance, IMultiRewardInstance
{
    [Authored, JsonProperty("Rews")] private List<IRewardInstance> _rewards;

    public MultiRewardInstance() => _rewards = [];

    /// <summary>Keeps the list itself.</summary>
    public MultiRewardInstance(List<IRewardInstance>? rewards) => _rewards = rewards ?? [];

    /// <summary>Shares the list of another reward of this kind.</summary>
    public MultiRewardInstance(IRewardInstance? reward) => _rewards = reward switch
    {
        MultiRewardInstance multi => multi._rewards,
        null => [],
        _ => [reward],
    };

    public virtual List<IRewardInstance> Rewards => _rewards;

    public MultiRewardInstance AddReward(IRewardInstance reward)
    {
        _rewards.Add(reward);
        return this;
    }

    public override IRewardInstance GetCopy(bool deepCopy) => new MultiRewardInstance(GetFlattenCopy(deepCopy)) { IsClaimed = IsClaimed };

    /// <summary>Copies of the entries; those that are made of several rewards themselves stay so.</summary>
    public List<IRewardInstance> GetFlattenCopy(bool deepCopy) => GetRewardsCopy(_rewards, deepCopy);

    /// <summary>Appends copies to the list, or makes one.</summary>
    public static List<IRewardInstance> GetRewardsCopy(List<IRewardInstance> source, bool deepCopy, List<IRewardInstance>? destination = null)
    {
        destination ??= new(source.Count);
        foreach (var reward in source)
            destination.Add(reward.GetCopy(deepCopy));
        return destination;
    }
}
