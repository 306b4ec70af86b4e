using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>A display that places displays for the rewards inside the one it shows.</summary>
public interface IRewardInstanceDisplayContainer
{
    /// <summary>Otherwise the template itself places them, and no display is made of it.</summary>
    bool ShouldCreateInstance { get; }
    void DisplayInstance(IRewardInstance rewardInstance, Transform? parentContainer, List<RewardInstanceDisplayPreset> availableDisplays);
}

/// <summary>Several rewards side by side: in a container of its own, or without one straight where it would stand itself.</summary>
public class MultiRewardInstanceDisplay : ABaseRewardInstanceDisplay, IRewardInstanceDisplayContainer
{
    [Authored] public Transform? CustomParentTransform;

    public virtual bool ShouldCreateInstance => CustomParentTransform.Exists();

    /// <summary>Places displays for a reward with the first preset that fits. False when there is nothing to show it with.</summary>
    public static bool DisplayRewardInstance(IRewardInstance? rewardInstance, Transform? parentContainer, List<RewardInstanceDisplayPreset> availableDisplays)
    {
        if (rewardInstance == null)
            return false;
        if (availableDisplays.GetDisplayPresetForInstance(rewardInstance) is not { } preset)
        {
            Debug.LogWarning($"[{nameof(MultiRewardInstanceDisplay)}] RewardInstanceDisplay not found in AvailableDisplays for '{rewardInstance.GetType().Name}'");
            return false;
        }
        var container = preset.GetRewardInstanceDisplayInTemplate() as IRewardInstanceDisplayContainer;
        var display = container is { ShouldCreateInstance: false } ? null : preset.GetRewardInstanceDisplay(parentContainer, false);
        (display as IRewardInstanceDisplayContainer ?? container)?.DisplayInstance(rewardInstance, parentContainer, preset.GetDisplayPresetsForNestedDisplays(availableDisplays));
        display?.SetRewardInstance(rewardInstance);
        return true;
    }

    /// <summary>Puts away the displays in a container and leaves all else there.</summary>
    public static void ReleaseToPool(Transform? parent)
    {
        for (var i = (parent.OrNull()?.ChildCount ?? 0) - 1; i >= 0; i--)
            parent!.Child(i).Get<ABaseRewardInstanceDisplay>()?.ReleaseToPool();
    }

    public override bool CanDisplay(IRewardInstance? rewardInstance) => rewardInstance is MultiRewardInstance;
    public override void DisplayRewardInstance(IRewardInstance rewardInstance) { }

    public virtual void DisplayInstance(IRewardInstance rewardInstance, Transform? parentContainer, List<RewardInstanceDisplayPreset> availableDisplays)
    {
        if (rewardInstance is not MultiRewardInstance multiReward)
            return;
        foreach (var entry in multiReward.Rewards)
            DisplaySubInstance(entry, CustomParentTransform.OrNull() ?? parentContainer, availableDisplays);
    }

    public override void ReleaseToPool()
    {
        ReleaseToPool(CustomParentTransform);
        base.ReleaseToPool();
    }

    protected virtual void DisplaySubInstance(IRewardInstance rewardInstance, Transform? parentContainer, List<RewardInstanceDisplayPreset> availableDisplays) =>
        DisplayRewardInstance(rewardInstance, parentContainer, availableDisplays);
}
