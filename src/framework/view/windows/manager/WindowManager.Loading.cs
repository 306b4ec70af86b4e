/*
 * Brings windows into the storage that OpenWindow takes them from. A detail from the pool loads
 * its template below MainUI, at once or over several frames; Store then keeps it, or returns it to
 * the pool if loading failed. Preloading also parks the window as Pooled, the state by which
 * GetPreloadedWindow finds it. FindDefinitions has to run before the preloading, which goes
 * through WindowDefinitions.
 */
using static Tavu.View.Window.WindowDetail;

namespace Tavu.View.Window;

/// <summary>Windows that are loaded ahead of their use, and kept.</summary>
public sealed partial class WindowManager
{
    public bool IsWindowPreloaded(WindowDefinition windowDefinition) => GetPreloadedWindow(windowDefinition) != null;
    public WindowDetail? GetPreloadedWindow(WindowDefinition windowDefinition) => _allWindows.GetWindowDetail(windowDefinition, WindowState.Pooled);

    /// <summary>Loads one that waits to be opened.</summary>
    public WindowDetail? PreloadWindow(WindowDefinition windowDefinition)
    {
        var window = LoadWindow(windowDefinition);
        if (window != null)
            Park(window);
        return window;
    }

    /// <summary>Loads one that waits to be opened, unless there is one already.</summary>
    public WindowDetail? PreloadWindowOnce(WindowDefinition windowDefinition) => GetPreloadedWindow(windowDefinition) ?? PreloadWindow(windowDefinition);

    /// <summary>
    /// Loads them all before it returns, and does nothing once a preloading has finished.
    /// </summary>
    public void PreloadWindows()
    {
        if (!KeepsWindows || WindowsPreloadDone)
            return;
        foreach (var definition in DefinitionsToPreload())
            PreloadWindow(definition);
        FinishPreloading();
    }

    /// <summary>One window after the other; the progress goes up to 1.</summary>
    public void PreloadWindowsAsync(Action? onFinishedCallback = null, Action<float>? onProgressCallback = null)
    {
        if (!KeepsWindows)
            onFinishedCallback?.Invoke();
        else if (!WindowsPreloadDone)
            StartRoutine(PreloadOneByOne(onFinishedCallback, onProgressCallback));
    }

    private bool KeepsWindows => PreloadEnabled && PreloadUserTurnedOn;

    /// <summary>
    /// Decides in CleanUp between pooling and destroying. While KeepsWindows is false, even a
    /// window set to Preload is destroyed when it closes.
    /// </summary>
    private bool IsKept(WindowDefinition definition) =>
        KeepsWindows && definition.PreloadSetting is WindowPreloadSetting.Preload or WindowPreloadSetting.LoadAndStore;

    private void FindDefinitions()
    {
        using var all = TempList<WindowDefinition>.GetList();
        Assets.GetAll(all);
        // Adds only what the authored list lacks; ToArray finishes reading that list before it
        // grows.
        WindowDefinitions.AddRange(all.Except(WindowDefinitions).ToArray());
    }

    private List<WindowDefinition> DefinitionsToPreload() => WindowDefinitions.FindAll(definition => definition.PreloadSetting == WindowPreloadSetting.Preload);

    /// <summary>
    /// Waits a frame before it reads the definitions, and one after each window. With four of them
    /// the progress is 0.25, 0.5, 0.75 and 1, and a window that fails to load counts as well. With
    /// none there is no progress call, but the end is still reported.
    /// </summary>
    private IEnumerator PreloadOneByOne(Action? onFinished, Action<float>? onProgress)
    {
        yield return null;
        var definitions = DefinitionsToPreload();
        for (var i = 0; i < definitions.Count; i++)
        {
            yield return LoadWindowAsync(definitions[i], isPreload: true);
            onProgress?.Invoke((i + 1f) / definitions.Count);
            yield return null;
        }
        FinishPreloading();
        onFinished?.Invoke();
    }

    private void FinishPreloading()
    {
        // Set before the signal and the callback, so both find the preloading done.
        WindowsPreloadDone = true;
        OnWindowsPreloadedSignal.DispatchGuarded();
    }

    private WindowDetail? LoadWindow(WindowDefinition definition)
    {
        var window = _windowDetailPool.GetWindowDetailFromPool();
        return Store(window, window.LoadWindow(definition, MainUI!)) ? window : null;
    }

    private IEnumerator LoadWindowAsync(WindowDefinition definition, bool isPreload)
    {
        var window = _windowDetailPool.GetWindowDetailFromPool();
        yield return window.LoadWindowAsync(definition, MainUI!);
        // A routine returns no result, so a controller on the detail stands for success. Store is
        // asked first because it must run whether or not this is a preload.
        if (Store(window, window.WindowController != null) && isPreload)
            Park(window);
    }

    private bool Store(WindowDetail window, bool isLoaded)
    {
        if (isLoaded)
            _allWindows.AddWindowDetail(window);
        else
            _windowDetailPool.AddWindowDetailToPool(window);
        return isLoaded;
    }

    private static void Park(WindowDetail window)
    {
        window.State = WindowState.Pooled;
        window.ClosedBehavior(onPreload: true);
    }
}
