using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>What windows call to show what a reward may give. They clean it before they show another.</summary>
public abstract class ARewardDefinitionDisplayController : Component
{
    public abstract void SetRewardDefinition(IRewardDefinition? rewardDefinition);
    public abstract void Hide();

    /// <summary>Removes all that was shown.</summary>
    public abstract void CleanDisplay();
}

/// <summary>Fills a container with displays that fit the reward.</summary>
public sealed class RewardDefinitionDisplayController : ARewardDefinitionDisplayController
{
    [Authored] private AvailableRewardDefinitionDisplays? _availableDisplays;
    [Authored] private Transform? parentTransform;

    public override void SetRewardDefinition(IRewardDefinition? rewardDefinition) =>
        MultiRewardDefinitionDisplay.DisplayRewardDefinition(rewardDefinition, parentTransform, _availableDisplays!.Displays, 0);

    public override void Hide() => MultiRewardDefinitionDisplay.ReleaseToPool(parentTransform);

    public override void CleanDisplay()
    {
        Hide();
        parentTransform?.DestroyChildren();
    }
}

/// <summary>Shows rewards in one display that stands in the window already.</summary>
public sealed class SingleRDDisplayController : ARewardDefinitionDisplayController
{
    [Authored] private ABaseRewardDefinitionDisplay? RewardDefinitionDisplay;

    public override void SetRewardDefinition(IRewardDefinition? rewardDefinition)
    {
        if (!RewardDefinitionDisplay.Exists())
            Debug.LogError($"[{GetType().Name}] RewardDefinitionDisplay is null");
        else if (!RewardDefinitionDisplay.CanDisplay(rewardDefinition))
            Debug.LogError($"[{GetType().Name}] RewardDefinitionDisplay '{RewardDefinitionDisplay.GetType().Name}' cannot display reward '{rewardDefinition?.GetType().Name}'");
        else
        {
            RewardDefinitionDisplay.SetRewardDefinition(rewardDefinition!, 0);
            RewardDefinitionDisplay.SceneObject.SetActive(true);
        }
    }

    public override void Hide() => RewardDefinitionDisplay.OrNull()?.SceneObject.SetActive(false);
    public override void CleanDisplay() { }
}
