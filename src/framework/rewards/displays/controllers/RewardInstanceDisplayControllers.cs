using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

public interface IRewardInstanceDisplay
{
    void SetRewardInstance(IRewardInstance? rewardInstance);
    void Hide();
}

/// <summary>What windows call to show a reward. They clean it before they show another.</summary>
public abstract class ARewardInstanceDisplayController : Component, IRewardInstanceDisplay
{
    public abstract void SetRewardInstance(IRewardInstance? rewardInstance);
    public abstract void Hide();

    /// <summary>Removes all that was shown.</summary>
    public abstract void CleanDisplay();
}

/// <summary>Fills a container with displays that fit the reward.</summary>
public sealed class RewardInstanceDisplayController : ARewardInstanceDisplayController
{
    [Authored] private AvailableRewardInstanceDisplays? AvailableDisplays;
    [Authored] private Transform? parentTransform;

    public override void SetRewardInstance(IRewardInstance? rewardInstance) =>
        MultiRewardInstanceDisplay.DisplayRewardInstance(rewardInstance, parentTransform, AvailableDisplays!.Displays);

    public override void Hide() => MultiRewardInstanceDisplay.ReleaseToPool(parentTransform);

    public override void CleanDisplay()
    {
        Hide();
        parentTransform?.DestroyChildren();
    }
}

/// <summary>Shows the single rewards one after another in places that stand in the window already.</summary>
public abstract class AListRewardInstanceDisplayController : ARewardInstanceDisplayController
{
    public override void SetRewardInstance(IRewardInstance? rewardInstance)
    {
        if (!TryDisplayReward(rewardInstance))
            Debug.LogWarning($"[{GetType().Name}] DisplayReward - unable to display any reward. Type received: {rewardInstance?.GetType().Name ?? "null"}");
    }

    /// <summary>False when a part of the reward has no place.</summary>
    public virtual bool TryDisplayReward(IRewardInstance? rewardInstance) => rewardInstance is IMultiRewardInstance multiReward && TryDisplayMultiReward(multiReward);

    public bool TryDisplayMultiReward(IMultiRewardInstance multiReward)
    {
        var areAllShown = true;
        for (var i = 0; i < multiReward.Rewards.Count; i++)
        {
            if (TryDisplayReward(multiReward.Rewards[i]))
                continue;
            Debug.LogWarning($"[{GetType().Name}] DisplayReward - unable to display additional reward on index {i} type {multiReward.Rewards[i].GetType().Name}");
            areAllShown = false;
        }
        return areAllShown;
    }
}
