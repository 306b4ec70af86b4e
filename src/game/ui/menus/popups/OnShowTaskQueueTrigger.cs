namespace UI.Menu;

/// <summary>Starts a queue each time the player comes to a screen. Its own windows, which cover that for a while, do not count as leaving.</summary>
public sealed class OnShowTaskQueueTrigger : AViewBehaviour
{
    private const int FramesUntilStart = 10;

    [Authored] private TaskQueue taskQueue = null!;

    private Routine? _start;
    private bool _isCoveredByQueue;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        taskQueue.ExecutingFinished.AddListener(OnQueueEnded);
    }

    protected override void WhenDestroyed()
    {
        taskQueue.ExecutingFinished.RemoveListener(OnQueueEnded);
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (!_isCoveredByQueue)
            _start = StartRoutine(StartWhenFree());
        _isCoveredByQueue = false;
    }

    protected override void OnHide()
    {
        _start?.Stop();
        // Who goes elsewhere is not followed by what was still to come.
        if (VevIvaz.ScreenManager.NextScreenName != null)
            taskQueue.StopExecution();
        _isCoveredByQueue = taskQueue.IsExecuting;
        base.OnHide();
    }

    private void OnQueueEnded() => _isCoveredByQueue = false;

    /// <summary>The screen is there before the result of a match has closed above it.</summary>
    private IEnumerator StartWhenFree()
    {
        yield return new WaitForFrames(FramesUntilStart);
        while (!VevIvaz.ScreenManager.IsPlayerFree)
            yield return null;
        taskQueue.TryStartExecution();
    }
}
