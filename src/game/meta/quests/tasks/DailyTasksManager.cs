using Tavu.Timer;

namespace Questboard;

/// <summary>The special matches that take turns: a short one, a long one, and one for a certain unit.</summary>
public sealed class DailyTasksManager : AServiceManager<DailyTasksManager>
{
    [Authored] private List<TimedTasksSettings> timedTasks = [];

    /// <summary>At the end of a frame in which any task has changed.</summary>
    public Signal TasksChanged { get; } = new();

    public bool IsTaskActive(DailyTaskDefinition task) => SaveData.EventsData.IsTaskActive(task);
    public int GetNewNotSeenTasksCount() => timedTasks.Count(group => group.CurrentTask is { HaveSeen: false });
    public TimedTasksSettings? GetTaskGroupSettings(TimedTaskGroup group) => timedTasks.Find(settings => settings.TimedTaskGroup == group);

    /// <summary>Counts to the end of the task that is on offer in its group.</summary>
    public string? FindTimerID(DailyTaskDefinition task) => timedTasks.Find(group => group.Contains(task))?.TimerListener.TimerID;

    public void UpdateTasks() => timedTasks.ForEach(group => group.UpdateTasks());

    protected override void WhenStarted()
    {
        base.WhenStarted();
        var timers = AGame.Service<ITimerManager>();
        foreach (var group in timedTasks)
        {
            group.TaskChanged.AddListener(() => AGame.AddEOFSignal(TasksChanged));
            group.Initialize(timers);
        }
    }

    protected override void WhenDestroyed()
    {
        timedTasks.ForEach(group => group.Terminate());
        base.WhenDestroyed();
    }
}
