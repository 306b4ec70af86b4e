/*
 * Shows the reward that the OfflineEarningsManager service holds and lets the player claim it once
 * or doubled. While the window is shown, a routine updates the play time and asks the service to
 * recalculate, and the service's RewardChanged signal redraws the reward and both buttons. Both
 * buttons end in Claim, which pays through the global claimer, then reports to the service and
 * closes the window. The amount and the right to claim are read from the service each time, so
 * OnHide must undo what OnShow began.
 */
using Analytics;
using Analytics.Events;
using Engine.Ui;
using ItemRewards;
using Shop;
using Tavu.Rewards;
using Tavu.StateControls.Toggle;
using Tavu.Timer;

namespace UI.Menu;

/// <summary>What has gathered while the player was away. It goes on growing under his eyes; he takes it, or twice as much for a song.</summary>
public sealed class OfflineEarningsWindowController : WindowControllerExtended
{
    private const float RefreshSeconds = 0.25f;

    [Authored] private Text playtimeText = null!;
    /// <summary>On while there is something to take, and it may be taken.</summary>
    [Authored] private AToggleableBehaviour adClaimButtonToggle = null!;
    [Authored] private SceneObject noRewardsYetText = null!;
    [Authored] private Button claimButton = null!;
    [Authored] private VideoButton adClaimButton = null!;
    [Authored] private ARewardInstanceDisplayController rewardDisplay = null!;

    private static OfflineEarningsManager Earnings => AGame.Service<OfflineEarningsManager>();

    /// <summary>
    /// An empty reward cannot be claimed, even when the service allows claiming.
    /// </summary>
    private static bool CanClaim => Earnings.CanClaim && Earnings.CurrentReward.Rewards.Count > 0;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        claimButton.Clicked.Add(OnClaimClicked);
        adClaimButton.SignalVideoWatched.AddListener(OnAdClaimWatched);
    }

    protected override void OnShow()
    {
        base.OnShow();
        Earnings.RewardChanged.AddListener(OnRewardChanged);
        Earnings.ClaimCountdownTimer.SignalOnTimerStateChange.AddListener(CheckClaimable);
        // The listener hears only later changes, so the present state is drawn by hand.
        OnRewardChanged();
        StartRoutine(Refresh());
    }

    protected override void OnHide()
    {
        StopAllRoutines();
        // The service may already be gone when the window hides; then there is nothing to
        // unsubscribe from.
        if (AGame.TryGetService(out OfflineEarningsManager? earnings))
        {
            earnings.RewardChanged.RemoveListener(OnRewardChanged);
            earnings.ClaimCountdownTimer.SignalOnTimerStateChange.RemoveListener(CheckClaimable);
        }
        base.OnHide();
    }

    private IEnumerator Refresh()
    {
        // Has no end of its own: StopAllRoutines in OnHide stops it.
        while (true)
        {
            playtimeText.Value = DateTimeHelper.FormatTimeIntervalDigital(Earnings.TotalPlayTime);
            Earnings.TryRecalculateReward();
            yield return Wait.RealSeconds(RefreshSeconds);
        }
    }

    private void OnRewardChanged()
    {
        rewardDisplay.CleanDisplay();
        rewardDisplay.SetRewardInstance(Earnings.CurrentReward);
        noRewardsYetText.SetActive(Earnings.CurrentReward.Rewards.Count == 0);
        CheckClaimable();
    }

    /// <summary>
    /// The state is ignored and CanClaim read afresh; the default value lets OnRewardChanged call
    /// this without a timer.
    /// </summary>
    private void CheckClaimable(TimerState state = TimerState.Undefined)
    {
        claimButton.Interactable = CanClaim;
        adClaimButtonToggle.State = CanClaim;
    }

    private void OnClaimClicked() => Claim(claimButton.Transform, isDoubled: false);
    private void OnAdClaimWatched() => Claim(adClaimButton.Transform, isDoubled: true);

    private void Claim(Transform from, bool isDoubled)
    {
        if (!CanClaim)
            return;
        // Copied before it is paid: what is claimed cannot be claimed again.
        var reward = Earnings.CurrentReward;
        // Doubled, a reward of 50 becomes a bundle of 50 and a copy of 50, checked and claimed in
        // one go.
        IRewardInstance given = isDoubled ? new MultiRewardInstance([reward, reward.GetCopy(deepCopy: true)]) : reward;
        var claimer = AGame.Service<IGlobalRewardClaimer>();
        if (claimer.CanBeFullyClaimed(given) && claimer.TryClaimSilently(given, claimAllCondition: true, out var currencies, out var items))
        {
            AGame.Service<ViewExtensions>().PerformRewardFlyIn(currencies, items, from: from);
            VevIvaz.Tell(new EventRewardCollected(RewardType.OfflineEarnings, reward, "OfflineEarnings", (int)Earnings.TotalPlayTime, isDoubled, Multiplier: 2));
            // Reached only after payment, so a refused claim is not reported to the service as
            // taken.
            Earnings.RewardClaimed();
        }
        else
        {
            Debug.LogError($"[{nameof(OfflineEarningsWindowController)}] Unable to claim all rewards", this);
        }
        // Closes after a failed claim too; only the early return above leaves the window open.
        CloseWindow(null);
    }
}
