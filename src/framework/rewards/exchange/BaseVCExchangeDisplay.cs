/*
 * Holds either a reward instance or a reward definition, since each SetReward overload stores one
 * and clears the other.
 */
using Tavu.Rewards.Interface;

namespace Tavu.Purchasing.Display;

/// <summary>Shows a reward that it is given, beside its price.</summary>
public class BaseVCExchangeDisplay : ABaseVCExchangeDisplay
{
    public IRewardInstance? RewardInstance { get; private set; }
    public IRewardDefinition? RewardDefinition { get; private set; }

    public void SetReward(IRewardInstance rewardInstance, bool updateGraphic)
    {
        RewardInstance = rewardInstance;
        RewardDefinition = null;
        // Without updateGraphic only the properties change, and the graphics keep showing what
        // they showed before.
        if (!updateGraphic)
            return;
        ShowRewardInstanceGraphic(rewardInstance);
        HideRewardDefinitionGraphic();
    }

    public void SetReward(IRewardDefinition rewardDefinition, bool updateGraphic)
    {
        RewardInstance = null;
        RewardDefinition = rewardDefinition;
        if (!updateGraphic)
            return;
        ShowRewardDefinitionGraphic(rewardDefinition);
        // Needed because an instance shown earlier would otherwise stay visible beside the
        // definition.
        HideRewardInstanceGraphic();
    }
}
