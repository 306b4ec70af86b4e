using Tavu.Rewards.Interface;
using Tavu.View.Behaviour;

namespace Tavu.Rewards;

/// <summary>Shows what a reward may give, before it is given.</summary>
public abstract class ABaseRewardDefinitionDisplay : ParentViewBehaviour
{
    public event EventHandler? OnDisplayChanged;

    /// <summary>What it was made from; null when it was placed by hand.</summary>
    public RewardDefinitionDisplayPreset? DisplayPreset { get; private set; }

    /// <summary>Also asked of the template, before there is a display.</summary>
    public abstract bool CanDisplay(IRewardDefinition? rewardDefinition);

    /// <param name="totalWeight">Of the rewards of which one is given; 0 when it does not stand among such.</param>
    public abstract void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight);

    public void SetRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        DisplayRewardDefinition(rewardDefinition, totalWeight);
        DispatchDisplayChanged();
    }

    public void DispatchDisplayChanged() => DispatchDisplayChanged(EventArgs.Empty);
    public void DispatchDisplayChanged(EventArgs arguments) => OnDisplayChanged?.Invoke(this, arguments);

    /// <summary>The display is no longer needed.</summary>
    public virtual void ReleaseToPool()
    {
        if (AGame.TryGetService<RewardDisplaysPool>(out var pool))
            pool.ReleaseDisplay(this);
        else
            Destroy(SceneObject);
    }

    public void SetDisplayPreset(RewardDefinitionDisplayPreset preset) => DisplayPreset = preset;

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnDisplayChanged = null;
        DisplayPreset = null;
    }
}
