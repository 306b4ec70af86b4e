using Shop;

namespace UI.Menu;

/// <summary>Brings the chest of the last victory. It stands before the slots, so that they show what they have got.</summary>
public sealed class TimedChestsRewardDequeueController : AViewBehaviour
{
    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<TimedChestsManager>().TryToDequeueChestRewards();
    }
}
