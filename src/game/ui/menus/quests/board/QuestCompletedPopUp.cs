/*
 * Announces a finished quest with its icon, title and reward, and opens the quest window on a tap.
 * The event of a completed quest leads to Tell, which fills the texts and starts a routine that
 * waits for a free screen before it triggers the animation. The last quest told is kept, as the
 * tap hands it to the window.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Questboard.Events;
using UI.LevelUI;
using UI.Menu;

namespace Questboard;

/// <summary>Tells also during a match that a quest is done. A tap leads to it. Of several that end at once the last one is named.</summary>
public sealed class QuestCompletedPopUp : Component
{
    private static readonly int QuestCompleted = NameId.Of("QuestCompleted");

    private readonly EventSubscriptions _events = new();

    [Authored] private Animator Animator = null!;
    [Authored] private Button Button = null!;
    [Authored] private Image Icon = null!;
    [Authored] private Text Title = null!;
    [Authored] private RewardAmounts Reward = null!;

    private Quest? _lastCompletedQuest;
    private Routine? _appearance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _events.Add<EventQuestCompleted>(VevIvaz.EventAggregator, completed => Tell(completed.Quest));
        Button.Clicked.Add(ShowQuest);
    }

    protected override void WhenDestroyed()
    {
        _events.End();
        base.WhenDestroyed();
    }

    private void Tell(Quest quest)
    {
        // Leaves before anything is touched, so an earlier quest stays announced and linked to the
        // button.
        if (quest.Definition.SuppressQuestCompletedPopUp)
            return;
        _lastCompletedQuest = quest;
        Icon.Sprite = quest.Definition.Icon;
        Title.Value = quest.Definition.TitleTerm;
        Reward.Show(quest.GetCompletionReward());
        // Quests that end while the routine still waits restart it, so the animation is triggered
        // once, for the last.
        _appearance?.Stop();
        _appearance = StartRoutine(Appear());
    }

    /// <summary>The result of a match has the screen for itself.</summary>
    private IEnumerator Appear()
    {
        // Waits at least one frame, even with no result open, and goes on if there is no
        // WindowManager.
        do
            yield return null;
        while (AGame.TryGetService(out WindowManager? windows) && windows.OpenedWindows.Any(window => window.WindowController is AResultWindowController));
        Animator.SetTrigger(QuestCompleted);
    }

    private void ShowQuest()
    {
        if (!AGame.TryGetService(out QuestboardManager? board) || !board.IsReady || board.QuestsWindow is not { } window || !AGame.TryGetService(out WindowManager? windows))
            return;
        // An open quest window was given another context, so it is closed and opened anew with
        // this quest.
        if (windows.GetOpenedWindow(window) is { } opened)
            windows.CloseWindowImmediately(opened);
        windows.OpenWindowOnRoot(window, _lastCompletedQuest);
    }
}
