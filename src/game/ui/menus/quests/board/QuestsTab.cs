using Engine.Ui;
using Tavu.View;

namespace Questboard.QuestboardWindow;

/// <summary>The quests of a day, a week or a month, and what all of them bring together.</summary>
public sealed class QuestsTab : ATasksTab
{
    [Authored] private PeriodGoalDisplay CompleteQuestsEntry = null!;
    /// <summary>Places that wait for new quests.</summary>
    [Authored] private RowList EmptySlots = null!;
    /// <summary>Day, week and month.</summary>
    [Authored] private List<Toggle> Periods = [];

    /// <summary>Marked until the window is opened again, though they count as seen at once.</summary>
    private readonly HashSet<Quest> _newQuests = [];

    public QuestTimeType CurrentlyActiveSubTabTimeType => (QuestTimeType)Periods.FindIndex(period => period.IsOn);

    public void Show(QuestTimeType time)
    {
        var shown = Periods[(int)time];
        shown.IsOn = true;
        // Their group sees to that only while they are on the screen.
        foreach (var other in Periods.Where(period => period != shown))
            other.IsOn = false;
    }

    public void Forget() => _newQuests.Clear();

    protected override void UpdateEntries(QuestboardManager board)
    {
        var time = CurrentlyActiveSubTabTimeType;
        var quests = board.ActiveQuests.Where(quest => quest.Definition.QuestTimeType == time).ToList();
        var unseen = quests.FindAll(quest => quest.State.IsNew);
        _newQuests.UnionWith(unseen);
        unseen.ForEach(quest => quest.State.IsNew = false);
        CompleteQuestsEntry.Show(board, time);
        Fill(quests, _newQuests.Contains);
        EmptySlots.Fill(Enumerable.Range(0, Math.Max(0, board.GetQuestsAmountPerRefresh(time) - quests.Count)).ToList(), (_, _) => { });
        if (unseen.Count > 0)
            board.UpdateNotifications();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var period in Periods)
            period.Changed.Add(isOn =>
            {
                if (isOn)
                    UpdateEntries();
            });
    }
}
