using Engine.Ui;
using Tavu.View;

namespace Questboard;

/// <summary>The season on the play view: what waits there, or the way to the next step. Not there before the player is far enough.</summary>
public sealed class PlayViewBattlePassDisplay : ParentViewBehaviour
{
    [Authored] private DeltaProgressBarController rewardProgressBar = null!;
    [Authored] private SceneObject NewRibbon = null!;
    [Authored] private SceneObject Badge = null!;
    [Authored] private Text Gifts = null!;
    /// <summary>In the place of the bar, once all steps are reached and the player has seen the season.</summary>
    [Authored] private SceneObject Completed = null!;

    private BattlePassManager? _season;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _season = AGame.Service<BattlePassManager>();
        _season.SeasonStateChanged.AddListener(UpdateData);
        _season.RewardClaimed.AddListener(OnRewardClaimed);
        _season.CurrentTierChanged.AddListener(OnCurrentTierChanged);
    }

    protected override void WhenDestroyed()
    {
        _season?.SeasonStateChanged.RemoveListener(UpdateData);
        _season?.RewardClaimed.RemoveListener(OnRewardClaimed);
        _season?.CurrentTierChanged.RemoveListener(OnCurrentTierChanged);
        base.WhenDestroyed();
    }

    /// <summary>Asked each time the screen is shown, also while the button is not there.</summary>
    protected override void OnWanted(bool isWanted)
    {
        base.OnWanted(isWanted);
        UpdateData();
    }

    private void OnRewardClaimed(PremiumRewardType type, int tier) => UpdateData();
    private void OnCurrentTierChanged(int tier) => UpdateData();

    private void UpdateData()
    {
        if (!AGame.TryGetService(out BattlePassManager? season))
            return;
        SceneObject.SetActive(season.SeasonAvailable);
        var (isNew, gifts, isCompleted) = (!season.HasSeenLatestSeason, season.CountUnclaimedRewards(), season.CurrentTier >= season.MaxTier);
        NewRibbon.SetActive(isNew);
        Badge.SetActive(!isNew && gifts > 0);
        Gifts.Value = $"{gifts}";
        Completed.SetActive(isCompleted && !isNew);
        rewardProgressBar.SceneObject.SetActive(!isCompleted);
        rewardProgressBar.StaticProgress = season.CurrentTargetKilledEnemies == 0 ? 0 : Math.Min(1, (float)season.CurrentKilledEnemies / season.CurrentTargetKilledEnemies);
    }
}
