/*
 * Opens a window: takes a free one from the storage or loads it, places it among the others and
 * leads it through its opening. Each opening remembers the controller's Movement; a later
 * BeginMovement, by a closing or a failure, changes it, and the remaining steps are dropped.
 * OnOpened ends the way when the controller reports that it has finished. Errors while preparing
 * or showing lead to Forget, which removes the window without its closing hooks.
 */
using static Tavu.View.Window.WindowDetail;

namespace Tavu.View.Window;

public sealed partial class WindowManager
{
    /// <summary>Above all other windows.</summary>
    public WindowDetail? OpenWindowOnRoot(WindowDefinition? windowDefinition, object? context = null, Action<WindowReturnData>? onClosedCallback = null,
        Action<WindowDetail>? onOpenedCallback = null) =>
        OpenWindow(windowDefinition, (WindowDetail?)null, context, onClosedCallback, onOpenedCallback);

    /// <summary>Just above its parent.</summary>
    public WindowDetail? OpenWindow(WindowDefinition? windowDefinition, BaseWindowController? parent, object? context = null,
        Action<WindowReturnData>? onClosedCallback = null, Action<WindowDetail>? onOpenedCallback = null) =>
        OpenWindow(windowDefinition, parent?.GetOpenedWindowDetail(), context, onClosedCallback, onOpenedCallback);

    public WindowDetail? OpenWindow(WindowDefinition? windowDefinition, WindowDetail? parent, object? context = null,
        Action<WindowReturnData>? onClosedCallback = null, Action<WindowDetail>? onOpenedCallback = null)
    {
        if (windowDefinition == null)
        {
            Debug.LogError("[WindowManager] OpenWindow - parameter windowDefinition is null!");
            return null;
        }
        if (IsShut)
        {
            Debug.Log($"[WindowManager] Window '{windowDefinition.ID}' comes too late: the player is on his way");
            return null;
        }
        // Loads in this very frame if none is free, however the preloading is set up.
        var window = _allWindows.GetFreeWindow(windowDefinition) ?? LoadWindow(windowDefinition);
        if (window == null)
        {
            Debug.LogWarningFormat("[WindowManager] Unable to load window with ID '{0}'!", windowDefinition.ID);
            return null;
        }
        window.Take();
        // Attached before the opening starts, since the window may open, or even close, before
        // OpenWindowInternal returns.
        window.OnOpened += onOpenedCallback;
        window.OnClosed += onClosedCallback;
        return OpenWindowInternal(window, parent, context) ? window : null;
    }

    /// <summary>Any hook or listener may close the window: the steps that are left are then not for it. False when it failed.</summary>
    private bool OpenWindowInternal(WindowDetail window, WindowDetail? parent, object? context)
    {
        var controller = window.WindowController!;
        var opening = controller.BeginMovement();
        controller.WindowWillOpen(window.WindowDefinition!.PoolingBehaviour);
        Place(window, parent);
        // Listed before Prepare, because CloseWindow accepts only listed windows and
        // PrepareToOpenWindow may want to close its own.
        OpenedWindows.Add(window);

        if (!Prepare(window, context))
            return false;
        // It closed itself while it was being prepared. That isn't a failure, so the caller still
        // gets the window.
        if (opening != controller.Movement)
            return true;

        // The order matters: UpdateFocus and the covering look at the state, so Opening is set
        // first, and the window is shown before its opening movement starts. Movement is compared
        // after each step, so a window closed by an Opening listener gets no focus and is never
        // shown by this opening.
        Action[] steps =
        [
            () => window.State = WindowState.Opening,
            () => controller.Call(controller.OnWindowOpening),
            () => OnWindowEventSignal.DispatchGuarded(WindowEventType.Opening, window),
            UpdateFocus,
            () => UpdateOcclusionOf(window, WindowOccludingView.SinceOpening),
            () => Show(window),
            () => controller.WindowOpeningHandler(() => OnOpened(window)),
        ];
        foreach (var step in steps)
        {
            step();
            if (opening != controller.Movement)
                break;
        }
        return true;
    }

    /// <summary>
    /// MoveLast comes first, so that the window no longer counts among those below the parent when
    /// the index is read. With A, parent and B at 0, 1 and 2, the new window moves to 3 and then to
    /// 2, which pushes B up to 3. Without a living parent it stays on top and hangs on the main
    /// layer.
    /// </summary>
    private void Place(WindowDetail window, WindowDetail? parent)
    {
        window.RootObject!.Transform.MoveLast();
        if (parent?.WindowController is { } above && above.Exists())
        {
            above.AddChildBehaviour(window.WindowController!);
            window.RootObject.Transform.SiblingIndex = parent.RootObject!.Transform.SiblingIndex + 1;
        }
        else
        {
            _mainLayerViewEvents!.AddChildBehaviour(window.WindowController!);
        }
    }

    private bool Prepare(WindowDetail window, object? context)
    {
        var controller = window.WindowController!;
        var opening = controller.Movement;
        try
        {
            controller.PrepareToOpenWindow(context);
            return true;
        }
        catch (Exception error)
        {
            Debug.LogException(error, controller);
            Debug.LogError($"[WindowManager] ERROR caught in window {window.WindowDefinition!.ID} in method 'PrepareToOpenWindow' - Read exception above!");
            // It may have closed itself before it failed.
            if (opening == controller.Movement)
                Forget(window);
            // Comes after the tidying up, because it may throw the error on when nobody listens.
            DispatchException(error);
            return false;
        }
    }

    private void Show(WindowDetail window)
    {
        // One that was opened in a hook covers it already; it appears when that has closed.
        if (window.WindowController!.IsOccluded)
            return;
        try
        {
            window.OpenBehavior();
        }
        catch (Exception error)
        {
            Debug.LogErrorFormat("[WindowManager] ERROR caught in window {0} in method 'windowDetail.OpenBehavior': {1}\n{2}",
                window.WindowDefinition!.ID, error.Message, error.StackTrace);
            // Forget begins a new movement, which also keeps OpenWindowInternal from starting the
            // opening movement of a destroyed window.
            Forget(window);
            DispatchException(error);
        }
    }

    /// <summary>Takes a window that failed off the screen; those who wanted it are not called.</summary>
    private void Forget(WindowDetail window)
    {
        // Read before anything changes. Only a window that got as far as Opening was announced, so
        // only then do listeners hear Closed; one that failed in Prepare goes silently. Recycle
        // waits until the end, as the listeners still receive the detail.
        var wasOpening = window.State == WindowState.Opening;
        window.WindowController!.BeginMovement();
        window.WindowController.RemoveFromParent();
        OpenedWindows.Remove(window);
        UpdateFocus();
        UpdateOcclusionStates();
        _allWindows.RemoveWindowDetail(window);
        Destroy(window.RootObject);
        if (wasOpening)
            TellClosed(window);
        window.Recycle();
    }

    private void OnOpened(WindowDetail window)
    {
        var (controller, opening) = (window.WindowController!, window.WindowController!.Movement);
        window.State = WindowState.Opened;
        // Setting the state may already have led to a closing; Open is then not sent after
        // Closing.
        if (opening != controller.Movement)
            return;
        OnWindowEventSignal.DispatchGuarded(WindowEventType.Open, window);
        // Windows that cover since Opening did so during the steps; this is for those that cover
        // only once they are open.
        UpdateOcclusionOf(window, WindowOccludingView.SinceOpened);
    }
}
