/*
 * Takes open windows off the screen, one by one, all at once or those of a screen. The public
 * calls check that a window is in OpenedWindows and meet in CloseWindowInternal, which marks it as
 * Closing, tells the hook and the listeners, and hands CleanUp to the controller as the callback
 * of its closing. CleanUp takes it out of OpenedWindows, pools or destroys it, and only then
 * reports it as closed. Hooks and listeners may open or close windows in between, so the loops run
 * on copies of the list.
 */
using static Tavu.View.Window.WindowDetail;

namespace Tavu.View.Window;

public sealed partial class WindowManager
{
    /// <summary>Starts the closing. An answer that is given replaces the one that the window has set. False when the window is not open, or moves.</summary>
    public bool CloseWindow(WindowDetail windowDetail, object? result = null)
    {
        if (!IsOpen(windowDetail))
            return false;
        if (windowDetail.State is WindowState.Closing or WindowState.Opening)
        {
            Debug.LogWarningFormat("[WindowManager] Window '{0}' (UID:{1}) is already being {2}!",
                windowDetail.WindowDefinition!.ID, windowDetail.UniqueID, windowDetail.State == WindowState.Closing ? "closed" : "opened");
            return false;
        }
        if (result != null)
            windowDetail.SetResult(result);
        // One that closes while it is being prepared never appears.
        CloseWindowInternal(windowDetail, immediately: windowDetail.State == WindowState.Undefined);
        return true;
    }

    /// <summary>
    /// With two open windows of the same ID the older one closes: GetOpenedWindow searches from the
    /// start of a list that has the newest last.
    /// </summary>
    public bool CloseWindow(string windowID, object? result = null) => IsFound(GetOpenedWindow(windowID), windowID, out var window) && CloseWindow(window, result);
    public bool CloseWindow(WindowDefinition windowDefinition, object? result = null) =>
        IsFound(GetOpenedWindow(windowDefinition), windowDefinition.ID, out var window) && CloseWindow(window, result);

    /// <summary>It has closed when this returns, and the windows that it opened before it.</summary>
    public bool CloseWindowImmediately(WindowDetail windowDetail)
    {
        if (!IsOpen(windowDetail))
            return false;
        var controller = windowDetail.WindowController!;
        // A copy, because CleanUp takes each child out of its parent while this loop runs.
        foreach (var child in controller.ChildEventBehaviors?.OfType<BaseWindowController>().ToArray() ?? [])
            if (GetOpenedWindow(child.UniqueWindowID) is { } childWindow)
                CloseWindowImmediately(childWindow);

        // Everybody hears that it is open before they hear that it closes.
        if (windowDetail.State == WindowState.Opening)
            controller.EndOpeningInProgress();
        // Listeners that were called up to here may have closed the window themselves; that counts
        // as success.
        if (!IsWindowOpened(windowDetail))
            return true;
        // If the closing has begun but EndClosingInProgress returns false, the flag does the work:
        // CloseWindowInternal reads it after the closing hook and the Closing event, so a call
        // from within either of them still leads to the immediate way out.
        if (windowDetail.State != WindowState.Closing)
            CloseWindowInternal(windowDetail, immediately: true);
        else if (!controller.EndClosingInProgress())
            windowDetail.ClosesAtOnce = true;
        return true;
    }

    public bool CloseWindowImmediately(string windowID) => IsFound(GetOpenedWindow(windowID), windowID, out var window) && CloseWindowImmediately(window);
    public bool CloseWindowImmediately(WindowDefinition windowDefinition) =>
        IsFound(GetOpenedWindow(windowDefinition), windowDefinition.ID, out var window) && CloseWindowImmediately(window);

    /// <summary>The newest first.</summary>
    public void CloseAllWindows()
    {
        // CloseWindow refuses a window that is opening or closing, so such a window is left to its
        // movement, with a warning.
        foreach (var window in OpenedWindows.ToArray().Reverse())
            CloseWindow(window);
    }

    public void CloseAllWindowsImmediately()
    {
        // One may have closed with the window that it belongs to.
        foreach (var window in OpenedWindows.ToArray().Reverse())
            if (IsWindowOpened(window))
                CloseWindowImmediately(window);
    }

    /// <summary>What belongs to a screen or match goes with it.</summary>
    public void CloseWindowsOfScreen(bool immediately = false)
    {
        // Counts from the oldest and stops at the first window that outlives the screen: of A, B,
        // C and D, where C outlives it, B closes, then A, while C and D stay. One that is still
        // opening has to close immediately, as CloseWindow would refuse it.
        foreach (var window in OpenedWindows.TakeWhile(window => !window.WindowController!.OutlivesScreen).Reverse().ToArray())
            if (!IsWindowOpened(window))
                continue;
            else if (immediately || window.State == WindowState.Opening)
                CloseWindowImmediately(window);
            else if (window.State != WindowState.Closing)
                CloseWindow(window);
    }

    private void OnCloseRequested(WindowDetail window, bool immediately)
    {
        if (immediately)
            CloseWindowImmediately(window);
        else
            CloseWindow(window);
    }

    private bool IsOpen(WindowDetail window)
    {
        if (IsWindowOpened(window))
            return true;
        Debug.LogErrorFormat("[WindowManager] Can't close window '{0}' (UID:{1}), not found in open windows.", window.WindowDefinition?.ID, window.UniqueID);
        return false;
    }

    private static bool IsFound(WindowDetail? found, string id, [NotNullWhen(true)] out WindowDetail? window)
    {
        window = found;
        if (found == null)
            Debug.LogErrorFormat("[WindowManager] Can't close window with ID '{0}', not found in open windows.", id);
        return found != null;
    }

    /// <summary>
    /// BeginMovement comes first, so that an opening still under way sees a changed Movement and
    /// drops its remaining steps. The state is set before the hook runs, so a second CloseWindow
    /// from there is refused. A closing window covers nothing, hence the windows below it are
    /// uncovered now and not when it has gone.
    /// </summary>
    private void CloseWindowInternal(WindowDetail window, bool immediately)
    {
        var controller = window.WindowController!;
        controller.BeginMovement();
        window.State = WindowState.Closing;
        controller.Call(controller.OnWindowClosing);
        OnWindowEventSignal.DispatchGuarded(WindowEventType.Closing, window);
        UpdateOcclusionStates();
        if (immediately || window.ClosesAtOnce)
            controller.WindowClosingImmediatelyHandler(() => CleanUp(window));
        else
            controller.WindowClosingHandler(() => CleanUp(window));
    }

    /// <summary>
    /// Runs when the controller has finished closing. The window must leave OpenedWindows before
    /// UpdateFocus, which looks for the next one there. Its final state is set before anybody hears
    /// of it, so listeners find it pooled or already destroyed.
    /// </summary>
    private void CleanUp(WindowDetail window)
    {
        window.ClosedBehavior(onPreload: false);
        window.WindowController!.RemoveFromParent();
        OpenedWindows.Remove(window);
        UpdateFocus();
        window.State = IsKept(window.WindowDefinition!) ? WindowState.Pooled : WindowState.Closed;
        UpdateOcclusionStates();
        if (window.State == WindowState.Closed)
            DestroyWindow(window);
        TellClosed(window);
        window.TellClosed();
    }

    private void DestroyWindow(WindowDetail window)
    {
        // The hook comes first, while the root object is still there; out of the storage, the
        // window can't be handed out again by OpenWindow.
        window.WindowController!.Call(window.WindowController.OnWindowWillBeDestroyed);
        _allWindows.RemoveWindowDetail(window);
        Destroy(window.RootObject);
        window.Detach();
    }

    private void TellClosed(WindowDetail window)
    {
        OnWindowEventSignal.DispatchGuarded(WindowEventType.Closed, window);
        // Counted after the Closed listeners have run: if one of them opens another window,
        // AllClosed isn't sent.
        if (OpenedWindows.Count == 0)
            OnWindowEventSignal.DispatchGuarded(WindowEventType.AllClosed, null);
    }
}
