using Engine.Ui;
using Tavu.Timer.View;
using Tavu.View;
using UI.Menu;

namespace Questboard.QuestboardWindow;

/// <summary>Counts the quests of a time that were claimed. Once all are, their common reward takes the place of the time that is left.</summary>
public sealed class PeriodGoalDisplay : Component
{
    /// <summary>Of the day, the week and the month: when new quests come.</summary>
    private static readonly string[] TimerIDs = ["questsRefill", "weeklyQuestsRefresh", "monthlyQuestsRefresh"];

    [Authored] private Text Title = null!;
    [Authored] private RowList Steps = null!;
    [Authored] private RewardAmounts Reward = null!;
    [Authored] private Button Take = null!;
    [Authored] private SceneObject Time = null!;
    [Authored] private SimpleTimerView TimeLeft = null!;

    private Quest? _goal;

    public void Show(QuestboardManager board, QuestTimeType time)
    {
        _goal = board.GetActiveCompleteQuestInstance(time);
        // Without a goal it was claimed, and the next one comes with its time.
        var definition = _goal?.Definition ?? board.GetActiveCompleteQuestDefinition(time);
        var (done, all) = (_goal?.CurrentCount ?? definition.RequiredCount, definition.RequiredCount);
        Title.Value = definition.TitleTerm;
        Steps.Fill(Enumerable.Range(1, all).ToList(), (step, number) =>
        {
            step.Transform.FindChild("Number")!.Require<Text>().Value = $"{number}";
            step.Transform.FindChild("Done")!.SceneObject.SetActive(number <= done);
        });
        Reward.Show(_goal?.GetCompletionReward());
        Take.SceneObject.SetActive(_goal is { IsClaimable: true });
        Time.SetActive(!Take.SceneObject.ActiveSelf);
        TimeLeft.TimerListener.SetTimerID(TimerIDs[(int)time]);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Take.Clicked.Add(() =>
        {
            _goal!.Claim(1, out var currencies);
            AGame.Service<ViewExtensions>().PerformCurrencyFlyIn(currencies, Take.Transform);
        });
    }
}
