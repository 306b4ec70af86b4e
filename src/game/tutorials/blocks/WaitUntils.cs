/*
 * Lets a lesson pause until something happens: a view shows or hides, a condition holds, or a
 * window event comes. Each class starts watching in Listen, calls Report when its moment has come,
 * and undoes its watching in StopListening.
 */
using Engine.Hosting;
using Tavu.View;

namespace Tavu.Tutorials.WaitUntil;

public sealed class TutorialWaitUntilShow : ATutorialWaitUntil
{
    [Authored] private ViewIdentifier? viewIdentifier;

    public override string ToString() => $"Wait until show of {viewIdentifier?.AssetName ?? "NULL"}";

    /// <summary>
    /// Without a view identifier nothing is listened to, so this wait never reports by itself.
    /// </summary>
    protected override void Listen() => viewIdentifier?.ShowSignal.AddListener(Report);
    protected override void StopListening() => viewIdentifier?.ShowSignal.RemoveListener(Report);
}

public sealed class TutorialWaitUntilHide : ATutorialWaitUntil
{
    [Authored] private ViewIdentifier? viewIdentifier;

    public override string ToString() => $"Wait until hide of {viewIdentifier?.AssetName ?? "NULL"}";

    protected override void Listen() => viewIdentifier?.HideSignal.AddListener(Report);
    protected override void StopListening() => viewIdentifier?.HideSignal.RemoveListener(Report);
}

/// <summary>Looks in each frame.</summary>
public sealed class WaitUntilTrue : ATutorialWaitUntil
{
    [Authored] private ICondition condition = null!;

    private Routine? _look;

    public override string ToString() => $"Wait until {condition.GetType().Name} holds";

    protected override void Listen() => _look = AGame.Instance!.StartRoutine(Look());

    protected override void StopListening()
    {
        _look?.Stop();
        _look = null;
    }

    private IEnumerator Look()
    {
        // A condition that holds at the first look reports without waiting a frame; after
        // reporting, the routine ends.
        while (!condition.Evaluate())
            yield return null;
        Report();
    }
}

public sealed class WaitUntilWindow : ATutorialWaitUntil
{
    [Authored] private WindowDefinition? windowDefinition;
    [Authored] private WindowEventType awaitingEvent;

    public override string ToString() => $"Wait until '{awaitingEvent}' of window {windowDefinition?.ID ?? "NULL"}";

    /// <summary>Who waits until all are closed does not wait for one that never came.</summary>
    protected override void Listen()
    {
        var windows = VevIvaz.WindowManager;
        // With no window open, AllClosed is reported at once and no listener is added.
        if (awaitingEvent == WindowEventType.AllClosed && windows.OpenedWindows.Count == 0)
            Report();
        else
            windows.OnWindowEventSignal.AddListener(OnWindowEvent);
    }

    protected override void StopListening()
    {
        // Asks for the service instead of assuming it, so stopping also works when the window
        // manager is not registered.
        if (AGame.TryGetService(out WindowManager? windows))
            windows.OnWindowEventSignal.RemoveListener(OnWindowEvent);
    }

    private void OnWindowEvent(WindowEventType type, WindowDetail? window)
    {
        // AllClosed concerns no single window, so the definition is compared only for the other
        // events.
        if (type == awaitingEvent && (type == WindowEventType.AllClosed || window?.WindowDefinition == windowDefinition))
            Report();
    }
}
