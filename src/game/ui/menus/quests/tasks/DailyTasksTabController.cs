using Engine.Ui;

namespace Questboard;

/// <summary>The task that is on offer in its group, and the name of the one that follows.</summary>
public sealed class DailyTasksTabController : Component
{
    [Authored] private DailyTaskDisplay Display = null!;
    [Authored] private Text NextName = null!;
    [Authored] private TimedTaskGroup group;

    public DailyTaskDefinition? CurrentTask => Settings?.CurrentTask;

    private TimedTasksSettings? Settings => AGame.Service<DailyTasksManager>().GetTaskGroupSettings(group);

    public void Forget() => Display.Forget();

    /// <summary>Loads the land of the task, and then takes its picture if there is none yet: each step has a frame of its own. The player has not seen the task by that.</summary>
    public IEnumerator PreparePicture()
    {
        var land = CurrentTask?.BigImage;
        yield return null;
        Display.ShowPicture(land);
        yield return null;
    }

    public void UpdateDisplays(bool isFirst)
    {
        var settings = Settings;
        Display.SceneObject.SetActive(settings?.CurrentTask != null);
        if (settings?.CurrentTask is { } task)
            Display.SetTaskDefinition(task, settings.TimerListener.TimerID!, isFirst);
        NextName.Value = settings?.NextTask is { } next ? next.NameLocalized : "";
    }
}
