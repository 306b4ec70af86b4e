using Tavu.Rewards.Interface;
using Tavu.View.Behaviour;

namespace Tavu.Rewards;

/// <summary>Shows a reward that a player gets.</summary>
public abstract class ABaseRewardInstanceDisplay : ParentViewBehaviour
{
    public event EventHandler? OnDisplayChanged;

    /// <summary>What it was made from; null when it was placed by hand.</summary>
    public RewardInstanceDisplayPreset? Preset { get; internal set; }

    /// <summary>Also asked of the template, before there is a display.</summary>
    public abstract bool CanDisplay(IRewardInstance? rewardInstance);

    public abstract void DisplayRewardInstance(IRewardInstance rewardInstance);

    public void SetRewardInstance(IRewardInstance rewardInstance)
    {
        DisplayRewardInstance(rewardInstance);
        OnDisplayChanged?.Invoke(this, EventArgs.Empty);
    }

    /// <summary>The display is no longer needed.</summary>
    public virtual void ReleaseToPool()
    {
        if (AGame.TryGetService<RewardDisplaysPool>(out var pool))
            pool.ReleaseDisplay(this);
        else
            Destroy(SceneObject);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnDisplayChanged = null;
        Preset = null;
    }
}
