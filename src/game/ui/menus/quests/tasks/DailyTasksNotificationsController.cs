/*
 * Keeps a notification count equal to the number of unseen tasks, counting once at the start and
 * again at each TasksChanged.
 */
using Tavu.Services;

namespace Questboard;

/// <summary>Counts the tasks that the player has not seen yet.</summary>
public sealed class DailyTasksNotificationsController : Component
{
    [Authored] private GlobalNotificationHolder newTaskNotification = null!;

    private DailyTasksManager? _tasks;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _tasks = AGame.Service<DailyTasksManager>();
        _tasks.TasksChanged.AddListener(Count);
        Count();
    }

    protected override void WhenDestroyed()
    {
        // Still null if the component goes before it has started.
        _tasks?.TasksChanged.RemoveListener(Count);
        base.WhenDestroyed();
    }

    /// <summary>
    /// Stays 0 until the game events are unlocked.
    /// </summary>
    private void Count() =>
        newTaskNotification.OwnNotificationsCount = AGame.TryGetService(out GameEventsManager? events) && events.SystemUnlocked ? _tasks!.GetNewNotSeenTasksCount() : 0;
}
