/*
 * Shows and hides one wisp, offers its reward in a window when it is clicked, and starts a
 * countdown once the reward is claimed. Focus on the play view and changes of the timer both lead
 * to UpdateState, which waits briefly and then lets CanDisplay decide. A click runs through
 * OnClicked to Claim, and only a successful claim starts the countdown that keeps the wisp away.
 */
using Analytics;
using Analytics.Events;
using ItemRewards;
using Tavu.Timer;
using UI.Menu;

namespace Shop;

/// <summary>Sends the will-o'-the-wisp over the play view, and pays what it has for a song. Then it stays away for some hours.</summary>
public sealed class FloatingSpiritManager : AServiceManager<FloatingSpiritManager>
{
    /// <summary>Between the play view and the wisp.</summary>
    private const float DelaySeconds = 0.5f;

    /// <summary>Offers the reward; its answer is true for who has heard the song.</summary>
    [Authored] private WindowDefinition WindowDefinition = null!;
    [Authored] private WindowDefinition ClaimWindow = null!;
    [Authored] private BaseTimerController claimCountdownTimer = null!;
    [Authored] private IRewardDefinition _reward = null!;
    /// <summary>Seconds from one reward to the next. With 0 there is no wisp.</summary>
    [Authored] private int _refreshTime;
    [Authored] private RemoteConfigValueUpdater RemoteReward = new();
    [Authored] private RemoteConfigValueUpdater RemoteRefreshTime = new();

    private FloatingSpiritObjectController? _spiritObject;
    private Routine? _update;

    public IRewardDefinition Reward => _reward;
    public bool SpiritShowEnabled => _refreshTime != 0;
    public bool CanDisplay => SpiritShowEnabled && !claimCountdownTimer.IsRunning;

    /// <summary>For a wisp that has come with its screen, hidden until the player is there. While there is another one it stays so.</summary>
    public void Initialize(FloatingSpiritObjectController spirit)
    {
        spirit.SceneObject.SetActive(false);
        if (!_spiritObject.Exists())
        {
            _spiritObject = spirit;
            spirit.SignalOnClicked.AddListener(OnClicked);
            spirit.SignalOnExitScreen.AddListener(HideSpirit);
        }
        AGame.Service<ViewExtensions>().PlayViewFocused.AddListener(UpdateState);
    }

    public void UpdateState()
    {
        // Stops a wait that is still running, so that only the latest call decides. A second call
        // after 0.3 seconds moves the decision to 0.8 seconds after the first.
        _update?.Stop();
        _update = StartRoutine(UpdateLater());
    }

    public void ShowSpirit() => _spiritObject.OrNull()?.SceneObject.SetActive(true);
    public void HideSpirit() => _spiritObject.OrNull()?.SceneObject.SetActive(false);
    public void StartClaimCountdown() => claimCountdownTimer.StartTimer(_refreshTime);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        claimCountdownTimer.SignalOnTimerStateChange.AddListener(OnTimerChanged);
        RemoteReward.ReplaceValue<IRewardDefinition>(reward => _reward = reward);
        // A negative number becomes 0, which switches the wisp off.
        RemoteRefreshTime.ReplaceValue<int>(seconds => _refreshTime = Math.Max(0, seconds));
    }

    protected override void WhenDestroyed()
    {
        claimCountdownTimer.SignalOnTimerStateChange.RemoveListener(OnTimerChanged);
        if (AGame.HasInstance && AGame.TryGetService(out ViewExtensions? view))
            view.PlayViewFocused.RemoveListener(UpdateState);
        base.WhenDestroyed();
    }

    private void OnTimerChanged(TimerState state)
    {
        // Every other state asks again, so the wisp can leave when the countdown starts and return
        // when it ends.
        if (state != TimerState.Undefined)
            UpdateState();
    }

    private IEnumerator UpdateLater()
    {
        yield return Wait.Seconds(DelaySeconds);
        // Asked after the wait, so a countdown that began meanwhile still keeps the wisp hidden.
        if (CanDisplay)
            ShowSpirit();
        else
            HideSpirit();
    }

    private void OnClicked()
    {
        var windows = VevIvaz.WindowManager;
        if (!windows.IsWindowOpened(WindowDefinition))
        {
            // Created once and used for both the offer and the claim, so the player gets the very
            // reward that the window was given.
            var reward = _reward.CreateReward();
            windows.OpenWindowOnRoot(WindowDefinition, reward, closed =>
            {
                // A window that closes without a result of true pays nothing and starts no
                // countdown, so the wisp may come back at the next update.
                if (closed.TryCastResult<bool>(out var isHeard) && isHeard)
                    Claim(reward);
            });
        }
        HideSpirit();
    }

    private void Claim(IRewardInstance reward)
    {
        var claimer = AGame.Service<IGlobalRewardClaimer>();
        // Checked before anything is claimed; a refusal here leaves the countdown unstarted.
        if (!claimer.CanBeFullyClaimed(reward))
        {
            Debug.LogError("[FloatingSpirit] Unable to claim all rewards", this);
            return;
        }
        if (!claimer.TryClaimSilently(reward, claimAllCondition: false))
            return;
        // Reached only after the claim succeeded, so a failed one doesn't cost the player the
        // waiting time.
        StartClaimCountdown();
        VevIvaz.WindowManager.OpenWindowOnRoot(ClaimWindow, reward);
        VevIvaz.Tell(new EventRewardCollected(RewardType.FloatingSpirit, reward, "FloatingSpiritAd"));
    }
}
