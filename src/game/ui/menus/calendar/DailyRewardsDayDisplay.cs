using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Engine.Ui;
using Shop;

namespace UI.Menu;

public enum DailyRewardState { NotClaimed, ReadyToClaim, Claimed }

/// <summary>A day of the calendar. It has a leaf for each of its states; the one of today can be torn off.</summary>
public sealed class DailyRewardsDayDisplay : ParentViewBehaviour
{
    private static readonly int Claim = NameId.Of("Claim"), Restart = NameId.Of("Restart");

    [Authored] private DailyRewardsLeaf NotClaimed = null!;
    [Authored] private DailyRewardsLeaf ReadyToClaim = null!;
    [Authored] private DailyRewardsLeaf Claimed = null!;
    /// <summary>Moves the leaf of today.</summary>
    [Authored] private Animator animator = null!;
    [Authored] private Button claimButton = null!;
    [Authored] private VideoButtonWithMessage doubleButton = null!;

    /// <summary>The player wants the gift; true: twice, and the bard has sung.</summary>
    public Signal<bool> Taken { get; } = new();

    /// <summary>The leaf is off: the gift flies out.</summary>
    public Signal AnimationClaimSignal { get; } = new();
    public Signal ClaimAnimEnd { get; } = new();

    /// <param name="dayIndex">From 0.</param>
    public void Initialize(IRewardDefinition reward, int dayIndex, DailyRewardState state)
    {
        Show(NotClaimed, state == DailyRewardState.NotClaimed);
        Show(ReadyToClaim, state == DailyRewardState.ReadyToClaim);
        Show(Claimed, state == DailyRewardState.Claimed);
        SetButtons(state == DailyRewardState.ReadyToClaim);
        if (state == DailyRewardState.ReadyToClaim)
            animator.SetTrigger(Restart);

        void Show(DailyRewardsLeaf leaf, bool isShown)
        {
            leaf.SceneObject.SetActive(isShown);
            if (isShown)
                leaf.Show(dayIndex + 1, reward);
        }
    }

    public void TearOff()
    {
        SetButtons(false);
        animator.SetTrigger(Claim);
    }

    // Called by the animation.
    public void PlayRippingSound() => SoundSystem.Play("Calendar_Rip");
    public void OnAnimationReadyToInvokeClaim() => AnimationClaimSignal.Dispatch();
    public void OnClaimAnimEnd() => ClaimAnimEnd.Dispatch();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        claimButton.Clicked.Add(() => Taken.Dispatch(false));
        doubleButton.SignalVideoWatched.AddListener(() => Taken.Dispatch(true));
    }

    private void SetButtons(bool active)
    {
        claimButton.SceneObject.SetActive(active);
        doubleButton.SceneObject.SetActive(active);
    }
}

/// <summary>What a leaf tells: the number of its day, and the gift.</summary>
public sealed class DailyRewardsLeaf : Component
{
    [Authored] private Text Day = null!;
    [Authored] private RewardAmounts Gift = null!;

    public void Show(int day, IRewardDefinition reward)
    {
        Day.Value = $"{day}";
        Gift.Show(reward);
    }
}
