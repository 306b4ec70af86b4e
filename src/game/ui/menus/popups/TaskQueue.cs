namespace UI.Menu;

/// <summary>What wants the player's eye when a screen is shown: one thing after another, by their priorities.</summary>
public sealed class TaskQueue : DataAsset
{
    [Authored] private List<AQueueableTask> tasks = [];

    private Queue<AQueueableTask>? _currentRunningTasks;
    private AQueueableTask? _currentTask;

    /// <summary>A run has ended, with all its tasks or because one broke it off.</summary>
    public Signal ExecutingFinished { get; } = new();

    public bool IsExecuting => _currentRunningTasks != null;
    public IReadOnlyList<AQueueableTask> Tasks => tasks;

    /// <summary>Runs from the next time on, after those of the same priority.</summary>
    public void AddTask(AQueueableTask task) => tasks = [.. tasks.Append(task).OrderBy(added => added.Priority)];

    /// <summary>It leaves the queue when it is done.</summary>
    public void AddOnceTask(AQueueableTask task)
    {
        AddTask(task);
        task.TaskFinished.AddOnce(() => RemoveTask(task));
    }

    public void RemoveTask(AQueueableTask task) => tasks.Remove(task);

    /// <summary>False while an earlier run goes on.</summary>
    public bool TryStartExecution()
    {
        if (IsExecuting)
        {
            Debug.LogWarning($"Attempt to start already running Task Queue: {AssetName}!");
            return false;
        }
        _currentRunningTasks = new Queue<AQueueableTask>(tasks.OrderBy(task => task.Priority));
        RunNextTask();
        return true;
    }

    /// <summary>What has not had its turn waits for the next run.</summary>
    public void StopExecution()
    {
        if (IsExecuting)
            EndRun();
    }

    private void RunNextTask()
    {
        if (_currentRunningTasks == null)
            return;
        if (!_currentRunningTasks.TryDequeue(out var task))
        {
            EndRun();
            return;
        }
        _currentTask = task;
        task.InterruptQueueSignal.AddOnce(EndRun);
        task.TaskFinished.AddOnce(OnTaskFinished);
        try
        {
            task.Execute();
        }
        catch (Exception e)
        {
            // One that fails must not hold up the others, now and for ever.
            EngineLog.Exception(e, this);
            if (_currentTask == task)
                OnTaskFinished();
        }
    }

    private void OnTaskFinished()
    {
        ForgetCurrentTask();
        RunNextTask();
    }

    private void EndRun()
    {
        ForgetCurrentTask();
        _currentRunningTasks = null;
        ExecutingFinished.Dispatch();
    }

    private void ForgetCurrentTask()
    {
        _currentTask?.InterruptQueueSignal.RemoveListener(EndRun);
        _currentTask?.TaskFinished.RemoveListener(OnTaskFinished);
        _currentTask = null;
    }
}
