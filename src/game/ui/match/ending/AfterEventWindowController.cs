using Engine.Ui;
using Questboard;
using Tavu.Rewards;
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
    /// <summary>The name of the task; after a defeat, how the points were counted.</summary>
    [Authored] private Text Heading = null!;
    [Authored, Term] private string _lostShareTerm = "";
    /// <summary>The way to the score that earns everything.</summary>
    [Authored] private FillTween Score = null!;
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
        Heading.Value = endGame is { LocalPlayerResult: WorldLevelResultType.Lost, LocalPlayer: { } player } && player.GetTotalScore() is > 0 and var score
            ? Localization.TranslateWith(_lostShareTerm, ("Score", score.InLanguage()))
            : task.NameLocalized;
        ShowScore(endGame.TaskScore, task.TargetScore);
        if (endGame.HasReachedTask)
            Lost.Term = _reachedTerm;
        Earned.SetActive(_hasEarned);
        if (_hasEarned)
            rewards.SetRewardInstance(endGame.TaskReward!);
    }

    /// <summary>The points are counted while the bar fills, also those above its end.</summary>
    private void ShowScore(int score, int target)
    {
        var end = Math.Min(1, (float)score / target);
        Score.SetProgressTextFormatter(fill => $"{(fill < end ? (int)(score * fill / end) : score).InLanguage()}/{target.InLanguage()}");
        Score.ProgressFillAmount = 0;
        Score.UpdateFill(end);
    }
}
