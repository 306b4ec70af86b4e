using Engine.Ui;

namespace Questboard;

/// <summary>Leads to the quests, as soon as the player is far enough for them.</summary>
public sealed class QuestboardButton : ParentViewBehaviour
{
    [Authored] private Button button = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        button.Clicked.Add(() => VevIvaz.WindowManager.OpenWindowOnRoot(AGame.Service<QuestboardManager>().QuestsWindow, 0));
    }

    /// <summary>Asked each time the screen is shown, also while the button is not there.</summary>
    protected override void OnWanted(bool isWanted)
    {
        base.OnWanted(isWanted);
        var isOpen = AGame.TryGetService(out QuestboardManager? board) && board.IsQuestboardUnlocked();
        SceneObject.SetActive(isOpen);
        if (isOpen)
            board!.AttemptToInitialize();
    }
}
