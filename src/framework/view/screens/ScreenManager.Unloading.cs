/*
 * Takes the screen manager apart. UnloadManager stops the running change, empties the list and
 * disposes of its screens, counting down to the callback. DestroyManager detaches from the windows
 * and drops listeners first, then unloads in the same way.
 */
namespace Tavu.View.Screen;

/// <summary>The end of all screens.</summary>
public sealed partial class ScreenManager
{
    /// <summary>Unloads every screen and calls back when all are gone.</summary>
    public void UnloadManager(Action? callbackOnComplete = null)
    {
        _change?.Stop();
        // A copy, so that the manager's own list can be emptied before the first screen is
        // disposed of.
        var screens = _screenDetails.ToList();
        _screenDetails.Clear();
        ActiveScreen = null;
        // The extra one belongs to this method and is taken off after the loop. Disposals that end
        // at once can't trigger the callback early, and with no screens the count still goes from
        // 1 to 0.
        var remaining = screens.Count + 1;
        foreach (var screen in screens)
        {
            screen.ScreenController.OrNull()?.OnScreenWillDestroy();
            screen.DisposeScreen(this, forceUnload: true).Then(disposed =>
            {
                disposed.Destroy();
                CountDown();
            });
        }
        CountDown();

        void CountDown()
        {
            if (--remaining == 0)
                callbackOnComplete?.Invoke();
        }
    }

    /// <summary>Forgets the windows and all listeners, too.</summary>
    public void DestroyManager(Action? callbackOnComplete = null)
    {
        WindowManager?.OnWindowEventSignal.RemoveListener(OnWindowEvent);
        WindowManager?.OnViewOcclusionChangeSignal.RemoveListener(OnOcclusionChange);
        WindowManager = null;
        _preloaded = false;
        OnScreenChangedSignal.RemoveAllListeners();
        OnPreloadCompleteSignal.RemoveAllListeners();
        OnScreenStartChangingSignal.RemoveAllListeners();
        UnloadManager(callbackOnComplete);
    }
}
