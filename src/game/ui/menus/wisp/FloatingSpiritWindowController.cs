using Shop;
using Tavu.Rewards;

namespace UI.Menu;

/// <summary>What the will-o'-the-wisp has, for a song. The answer is true for who has heard it.</summary>
public sealed class FloatingSpiritWindowController : WindowControllerExtended<IRewardInstance>
{
    [Authored] private VideoButtonWithMessage claimButton = null!;
    [Authored] private ARewardInstanceDisplayController rewardDisplay = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        claimButton.SignalVideoWatched.AddListener(() => CloseWindow(true));
    }

    protected override void Prepare(IRewardInstance reward)
    {
        rewardDisplay.CleanDisplay();
        rewardDisplay.SetRewardInstance(reward);
    }
}
