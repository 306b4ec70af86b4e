using Engine.Ui;
using Questboard;
using Tavu.Rewards;
using Tavu.View;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>What a daily task has brought.</summary>
public sealed class AfterEventWindowController : AResultWindowController
{
    [Authored] private ScenePicture Picture = null!;
    /// <summary>The title of who has not won.</summary>
    [Authored] private LocalizedText Lost = null!;
    /// <summary>It, when the score was reached all the same.</summary>
    [Authored, Term] private string _reachedTerm = "";
    [Authored] private Text Heading = null!;
    [Authored] private Text Score = null!;
    /// <summary>The way to the score that earns everything.</summary>
    [Authored] private DeltaProgressBarController ScoreBar = null!;
    /// <summary>Only when there is something to show below.</summary>
    [Authored] private SceneObject Earned = null!;
    [Authored] private RewardInstanceDisplayController rewards = null!;

    private bool _hasEarned;

    protected override string AdPlacement => "AfterEvent";

    protected override void Pay(EndGameContext endGame)
    {
        _hasEarned = endGame.TaskReward is { } reward && AGame.Service<IGlobalCurrencyClaimer>().TryClaim(reward);
        endGame.DirectIntCurrRewards = [];
        BringChest(endGame);
    }

    protected override void Show(EndGameContext endGame)
    {
        rewards.CleanDisplay();
        Earned.SetActive(false);
        if (endGame.LevelContext is not DailyTaskLevelContext { Definition: var task })
        {
            Debug.LogError($"[{this}]Not valid level context - {endGame.LevelContext}");
            return;
        }
        Picture.Show(task.BigImage);
        Heading.Value = task.NameLocalized;
        Score.Value = $"{FormatHelper.FormatLargeNumber((long)endGame.TaskScore).InLanguage()}/{FormatHelper.FormatLargeNumber((long)task.TargetScore).InLanguage()}";
        if (endGame.TaskScore >= task.TargetScore)
            Lost.Term = _reachedTerm;
        ScoreBar.JumpToProgress(0);
        ScoreBar.Progress = Math.Min(1, (float)endGame.TaskScore / task.TargetScore);
        Earned.SetActive(_hasEarned);
        if (_hasEarned)
            rewards.SetRewardInstance(endGame.TaskReward!);
    }
}
