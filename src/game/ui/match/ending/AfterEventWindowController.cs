using Tavu.Rewards;

namespace UI.LevelUI;

/// <summary>What a daily task has brought.</summary>
public sealed class AfterEventWindowController : AResultWindowController
{
    [Authored] private RewardInstanceDisplayController rewards = null!;

    protected override string AdPlacement => "AfterEvent";

    protected override void ShowAndPay(EndGameContext endGame)
    {
        endGame.DirectIntCurrRewards = [];
        rewards.CleanDisplay();
        if (endGame.WorldGameModeType != WorldGameModeType.DailyTask)
            Debug.LogError($"[{this}]Not valid level context - {endGame.LevelContext}");
        else if (endGame.TaskReward is { } reward && AGame.Service<IGlobalCurrencyClaimer>().TryClaim(reward))
            rewards.SetRewardInstance(reward);
    }
}
