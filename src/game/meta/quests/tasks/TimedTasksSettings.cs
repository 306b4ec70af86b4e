/*
 * Rotates a list of tasks so that one is on offer per period, with the periods counted by the
 * local clock. Initialize hooks up the timer and the tasks, then starts a period through
 * UpdateTasks or, while the timer still runs for a known task, only refreshes the states. Later
 * timer changes lead through OnTimerChanged back to UpdateTasks. The current task lives in
 * SaveData.EventsData under the group's value, not in this object.
 */
using Tavu.Timer;

namespace Questboard;

public enum TimedTaskGroup { ShortTask, LongTask, UnitTask }

/// <summary>Tasks that take turns. Their times follow the local clock: a task of a day changes at midnight.</summary>
public sealed class TimedTasksSettings
{
    [Authored] private TimedTaskGroup timedTasksGroup;
    [Authored] private UTimeSpan taskDuration = new();
    /// <summary>In their order.</summary>
    [Authored] private List<DailyTaskDefinition> definitions = [];
    [Authored] private TimerListener timerListener = new();

    private ITimerManager _timers = null!;

    public TimedTaskGroup TimedTaskGroup => timedTasksGroup;
    public TimerListener TimerListener => timerListener;

    /// <summary>One of its tasks has changed.</summary>
    public Signal TaskChanged { get; } = new();

    /// <summary>Another one is on offer, or the same one anew.</summary>
    public Signal<DailyTaskDefinition> CurrentTaskChanged { get; } = new();

    public DailyTaskDefinition? CurrentTask
    {
        get => SaveData.EventsData.GetCurrentTimedTask(timedTasksGroup);
        private set => SaveData.EventsData.SetCurrentTimedTask(timedTasksGroup, value!);
    }

    /// <summary>
    /// Follows the list and wraps at its end, so a lone task is its own successor. Null without a
    /// current task, or when the saved one is no longer in the list.
    /// </summary>
    public DailyTaskDefinition? NextTask =>
        CurrentTask is { } current && definitions.IndexOf(current) is >= 0 and var index ? definitions[(index + 1) % definitions.Count] : null;

    public bool Contains(DailyTaskDefinition task) => definitions.Contains(task);

    public void Initialize(ITimerManager timerManager)
    {
        _timers = timerManager;
        timerListener.Enable();
        timerListener.SignalOnTimerStateChange.AddListener(OnTimerChanged);
        foreach (var task in definitions)
            task.StateChanged.AddListener(TaskChanged.DispatchGuarded);
        if (!timerListener.IsRunning || CurrentTask == null)
            UpdateTasks();
        else
            definitions.ForEach(task => task.UpdateState());
    }

    /// <summary>The tasks are content and live on.</summary>
    public void Terminate()
    {
        foreach (var task in definitions)
            task.StateChanged.RemoveListener(TaskChanged.DispatchGuarded);
        timerListener.Dispose();
    }

    /// <summary>Offers the task whose turn it is, with all its starts.</summary>
    public void UpdateTasks()
    {
        var duration = taskDuration.timeSpan;
        if (duration <= TimeSpan.Zero)
        {
            Debug.LogError("Duration cannot be zero!");
            return;
        }
        if (definitions.Count == 0)
        {
            Debug.LogError("There are no tasks!");
            return;
        }
        // The turn comes from the clock alone, not from the task before, so periods spent away are
        // skipped. With a day's duration and three tasks, period 739000 gives 739000 % 3 = 1, the
        // second task, and the timer ends when day 739001 begins.
        var period = _timers.GetCurrentLocalTicks() / duration.Ticks;
        CurrentTask = definitions[(int)(period % definitions.Count)];
        definitions.ForEach(task => task.ClearData());
        _timers.CreateTimerUntil(timerListener.TimerID!, new DateTime((period + 1) * duration.Ticks));
        CurrentTaskChanged.DispatchGuarded(CurrentTask!);
    }

    private void OnTimerChanged(TimerState state)
    {
        // UpdateTasks starts a timer itself, so Running must not lead back into it.
        if (state is not (TimerState.Running or TimerState.Undefined))
            UpdateTasks();
    }
}
