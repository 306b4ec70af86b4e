using Engine.Ui;
using UI.Menu;

namespace Questboard.QuestboardWindow;

/// <summary>
/// Quests on one side, achievements on the other. Opened with the index of a side it shows that side, unless only the other one has
/// something that waits; opened with a quest it shows the list that the quest is in.
/// </summary>
public sealed class QuestboardWindowController : WindowControllerExtended
{
    [Authored] private QuestsTab QuestsTab = null!;
    [Authored] private AchievementsTab AchievementsTab = null!;
    [Authored] private Toggle QuestsToggle = null!;
    [Authored] private Toggle AchievementsToggle = null!;

    public ATasksTab[] Tabs => [QuestsTab, AchievementsTab];

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        QuestsTab.Forget();
        QuestsToggle.Interactable = QuestboardManager.CanIncrementQuests;
        AchievementsToggle.Interactable = QuestboardManager.CanIncrementAchievements;
        if (context is Quest { Definition.StandaloneCompleteQuest: false } quest and not IncrementalQuest)
            QuestsTab.Show(quest.Definition.QuestTimeType);
        var showsQuests = context is Quest wanted ? wanted is not IncrementalQuest
            : QuestsTab.CountWaiting() + AchievementsTab.CountWaiting() > 0 ? QuestsTab.CountWaiting() >= AchievementsTab.CountWaiting()
            : context is not 1;
        (showsQuests && QuestsToggle.Interactable || !AchievementsToggle.Interactable ? QuestsToggle : AchievementsToggle).IsOn = true;
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        if (AGame.TryGetService(out QuestboardManager? board))
            board.UpdateNotifications();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        QuestsToggle.Changed.Add(QuestsTab.SceneObject.SetActive);
        AchievementsToggle.Changed.Add(AchievementsTab.SceneObject.SetActive);
    }
}
