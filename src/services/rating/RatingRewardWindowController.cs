using Analytics;
using Engine.Ui;
using Tavu.StateControls.Toggle;
using UI.Menu;

namespace Tavu.Services;

/// <summary>A gift, and the question whether the player likes to rate the game. Whoever opened it pays, whatever the answer is.</summary>
public sealed class RatingRewardWindowController : WindowControllerExtended<RatingType>
{
    [Authored] private RewardAmounts _RewardDisplay = null!;
    /// <summary>On while the gift was not taken too often.</summary>
    [Authored] private AToggleableBehaviour _RewardsAvailableToggle = null!;
    [Authored] private Button _OnlyClaimButton = null!;
    [Authored] private Button _SendRatingButton = null!;

    protected override void Prepare(RatingType type)
    {
        var manager = AGame.Service<RatingManager>();
        _RewardDisplay.Show(manager.Reward);
        _RewardsAvailableToggle.State = manager.IsRewardLeft;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _OnlyClaimButton.Clicked.Add(() => CloseWindow(RatingResultType.OnlyClaim));
        _SendRatingButton.Clicked.Add(() => CloseWindow(RatingResultType.Rated));
    }
}
