using Analytics;
using Analytics.Events;
using Engine.Ui;
using ItemRewards;
using Tavu.Purchasing.Display;
using Tavu.Rewards;
using Tavu.StateControls.StateChange;
using Tavu.Tutorials;

namespace UI.Menu;

/// <summary>A reward on the way over an isle. The one that waits can be taken here.</summary>
public sealed class StageRewardPartDisplay : AStageRewardPartDisplay
{
    private const string BonusPlacement = "StageRewardBonus";
    /// <summary>How near the banner of the player may come to a step, of the way between two: it must not cover their numbers.</summary>
    private const float NearestToStep = 0.42f;

    [Authored] private List<Text> stageText = [];
    /// <summary>The way from the reward before.</summary>
    [Authored] private Image progressBar = null!;
    [Authored] private Button claimButton = null!;
    [Authored] private ARewardDefinitionDisplayController rewardDisplay = null!;
    [Authored] private AMultiStateBehaviour rewardState = null!;
    /// <summary>A point on the way, about as far up as the player came.</summary>
    [Authored] private RectTransform currentStageDisplay = null!;
    [Authored] private WindowDefinition ClaimWindow = null!;
    /// <summary>Lessons know the button that can be pressed by this name.</summary>
    [Authored] private TutorialStoredObjectReference? tutorialSceneObjectReference;

    private StageRewardsPartItemData? _data;

    /// <summary>Where the banner of the player stands; null when that is elsewhere.</summary>
    public Vector3? PlayerPosition => _data is { IsPlayerHere: true } ? currentStageDisplay.Position : null;

    public override void SetData(StageRewardsItemData data)
    {
        _data = (StageRewardsPartItemData)data;
        rewardDisplay.CleanDisplay();
        rewardDisplay.SetRewardDefinition(_data.Definition.Reward);
        var step = $"{_data.World.WorldNumber}-{_data.Definition.LevelsCompletedNeeded}";
        stageText.ForEach(text => text.Value = step);
        rewardState.ApplyState(_data.State);
        claimButton.Interactable = _data.State == StageRewardState.ReadyToClaim;
        if (claimButton.Interactable)
            tutorialSceneObjectReference.OrNull()?.SetValue(claimButton.SceneObject);
        progressBar.FillAmount = Math.Clamp(_data.Fill, 0, 1);
        var player = _data.Fill >= 1 ? 1 : Math.Clamp(_data.Fill, NearestToStep, 1 - NearestToStep);
        currentStageDisplay.AnchorMin = currentStageDisplay.AnchorMax = new Vector2(0.5f, player);
    }

    public override void Clear()
    {
        rewardDisplay.CleanDisplay();
        _data = null;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        claimButton.Clicked.Add(ClaimClicked);
    }

    /// <summary>Only what was paid counts as taken.</summary>
    private void ClaimClicked()
    {
        if (_data is not { State: StageRewardState.ReadyToClaim } data || data.World.WorldData.MaxLevelRewardClaimed >= data.Definition.LevelsCompletedNeeded)
            return;
        var reward = data.Definition.Reward.CreateReward();
        var claimer = AGame.Service<IGlobalRewardClaimer>();
        if (!claimer.CanBeFullyClaimed(reward))
        {
            Debug.LogError("[StageReward] Unable to claim all rewards", this);
            return;
        }
        claimButton.Interactable = false;
        claimer.TryClaimSilently(reward, claimAllCondition: true);
        data.World.WorldData.MaxLevelRewardClaimed = data.Definition.LevelsCompletedNeeded;
        VevIvaz.WindowManager.OpenWindowOnRoot(ClaimWindow,
            new ClaimRewardParams(null, false, reward, ClaimRewardParams.BonusClaimForAdType.doubleCurrencies, BonusPlacement), closed => OnClaimed(data, reward, closed));
    }

    private static void OnClaimed(StageRewardsPartItemData claimed, IRewardInstance reward, WindowReturnData closed)
    {
        AGame.Service<StageRewardsManager>().RewardClaimed.Dispatch(claimed.Definition);
        var isDoubled = closed.TryCastResult<ClaimWindowReturnData>(out var result) && result.RewardsDoubled;
        VevIvaz.Tell(new EventRewardCollected(RewardType.StageChest, reward, $"W{claimed.World.WorldNumber}S{claimed.Definition.LevelsCompletedNeeded}",
            IsClaimedWithMultiplier: isDoubled, Multiplier: 2));
    }
}
