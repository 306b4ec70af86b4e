using Tavu.Rewards.Interface;
using Tavu.StateControls.Toggle;

namespace Tavu.Rewards;

/// <summary>A display that places displays for the rewards inside the one it shows.</summary>
public interface IRewardDefinitionDisplayContainer
{
    /// <summary>Otherwise the template itself places them, and no display is made of it.</summary>
    bool ShouldCreateInstance { get; }
    void DisplayDefinition(IRewardDefinition rewardDefinition, Transform? parentContainer, List<RewardDefinitionDisplayPreset> availableDisplays, float totalWeight);
}

/// <summary>
/// Several rewards side by side, apart from those of which only one is given. Without containers of its own they stand
/// straight where it would stand itself.
/// </summary>
public class MultiRewardDefinitionDisplay : RandomAmountRewardDefinitionDisplay, IRewardDefinitionDisplayContainer
{
    /// <summary>For what is not left to a choice by weight.</summary>
    [Authored] public Transform? CustomMainTransform;
    /// <summary>For those of which one is given.</summary>
    [Authored] public Transform? CustomWeightedTransform;
    /// <summary>On while there are such.</summary>
    [Authored] public AToggleableBehaviour? WeightedContainerToggle;
    /// <summary>Shows the chances inside a reward that is itself one of several as shares of the whole.</summary>
    [Authored] public bool UseNestedWeights;
    /// <summary>Stands between those of which one is given.</summary>
    [Authored] public SceneObject? WeightedDivider;

    private readonly List<SceneObject> _dividers = [];

    public virtual bool ShouldCreateInstance => CustomMainTransform.Exists() || CustomWeightedTransform.Exists();

    /// <summary>Places displays for a reward with the first preset that fits. False when there is nothing to show it with.</summary>
    public static bool DisplayRewardDefinition(IRewardDefinition? rewardDefinition, Transform? parentContainer, List<RewardDefinitionDisplayPreset> availableDisplays, float totalWeight)
    {
        if (rewardDefinition is SharedReward shared)
            rewardDefinition = shared.Reward;
        if (rewardDefinition == null)
            return false;
        if (availableDisplays.GetDisplayPresetForDefinition(rewardDefinition) is not { } preset)
        {
            Debug.LogWarning($"[{nameof(MultiRewardDefinitionDisplay)}] RewardDefinitionDisplay not found in AvailableDisplays for '{rewardDefinition.GetType().Name}'");
            return false;
        }
        var container = preset.GetRewardDefinitionDisplayInTemplate() as IRewardDefinitionDisplayContainer;
        var display = container is { ShouldCreateInstance: false } ? null : preset.GetRewardDefinitionDisplay(parentContainer, false);
        (display as IRewardDefinitionDisplayContainer ?? container)?.DisplayDefinition(rewardDefinition, parentContainer,
            preset.GetDisplayPresetsForNestedDisplays(availableDisplays), totalWeight);
        display?.SetRewardDefinition(rewardDefinition, totalWeight);
        return true;
    }

    /// <summary>Puts away the displays in a container and leaves all else there.</summary>
    public static void ReleaseToPool(Transform? parent)
    {
        for (var i = (parent.OrNull()?.ChildCount ?? 0) - 1; i >= 0; i--)
            parent!.Child(i).Get<ABaseRewardDefinitionDisplay>()?.ReleaseToPool();
    }

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is MultiRewardDefinition;

    public virtual void DisplayDefinition(IRewardDefinition rewardDefinition, Transform? parentContainer, List<RewardDefinitionDisplayPreset> availableDisplays, float totalWeight)
    {
        if (rewardDefinition is not MultiRewardDefinition multiReward)
            return;
        var weighted = new List<IRandomRewardDefinition>();
        foreach (var entry in multiReward.RewardDefinitions)
            if (entry is not IRandomRewardDefinition { RandomMode: RandomMode.WeightedChance } candidate)
                DisplaySubDefinition(entry, CustomMainTransform.OrNull() ?? parentContainer, availableDisplays, 0);
            else if (candidate.Probability > 0)
                weighted.Add(candidate);

        // Without containers this is the template, which stays as it was authored.
        if (ShouldCreateInstance && WeightedContainerToggle.Exists())
            WeightedContainerToggle.State = weighted.Count > 0;
        if (weighted.Count == 0)
            return;
        var weightSum = weighted.Sum(entry => entry.Probability);
        if (UseNestedWeights && totalWeight > 0 && multiReward is { RandomMode: RandomMode.WeightedChance, Probability: > 0 })
            weightSum *= totalWeight / multiReward.Probability;
        DisplayWeightedRewards(weighted, availableDisplays, CustomWeightedTransform.OrNull() ?? parentContainer, weightSum);
    }

    public override void ReleaseToPool()
    {
        ReleaseToPool(CustomMainTransform);
        ReleaseToPool(CustomWeightedTransform);
        _dividers.ForEach(Destroy);
        _dividers.Clear();
        base.ReleaseToPool();
    }

    protected virtual void DisplayWeightedRewards(List<IRandomRewardDefinition> weightedRewards, List<RewardDefinitionDisplayPreset> availableDisplays,
        Transform? container, float totalWeight)
    {
        for (var i = 0; i < weightedRewards.Count; i++)
        {
            if (i > 0 && WeightedDivider.Exists())
                AddDivider(container, WeightedDivider);
            DisplaySubDefinition(weightedRewards[i], container, availableDisplays, totalWeight);
        }
    }

    protected virtual void DisplaySubDefinition(IRewardDefinition? rewardDefinition, Transform? container, List<RewardDefinitionDisplayPreset> availableDisplays, float totalWeight) =>
        DisplayRewardDefinition(rewardDefinition, container, availableDisplays, totalWeight);

    protected void AddDivider(Transform? container, SceneObject dividerTemplate)
    {
        var divider = Copy(dividerTemplate, container);
        if (ShouldCreateInstance)
            _dividers.Add(divider);
    }
}
