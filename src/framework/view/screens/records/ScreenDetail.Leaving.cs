/*
 * Hides a screen that is left and lets its scene go, or swaps the scene for a fresh copy.
 * DisposeScreen runs WaitForScreenDispose as a routine and wraps it in a promise; ReloadScene
 * hands its unloading to Load as a step before setup. Both rely on _unloadOperation, which
 * outlasts the cleared scene and controller, so IsUnloading stays true until the operation is
 * done.
 */
namespace Tavu.View.Screen;

public enum ReloadMode
{
    UnloadFullyBeforeLoad,
    UnloadAsyncAndLoadWaitForBoth,
    LoadThenUnloadAsync,
    LoadThenWaitForUnloadAsync,
}

/// <summary>What becomes of the scene when the player leaves the screen.</summary>
public sealed partial class ScreenDetail
{
    private SceneOperation? _unloadOperation;

    public bool IsUnloading => _unloadOperation is { Done: false };
    /// <summary>
    /// Without a running unload this is 0 for a loaded screen and 1 for any other, even one that
    /// was never loaded.
    /// </summary>
    public float UnloadProgress => _unloadOperation is { Done: false } operation ? operation.Progress : IsLoaded ? 0 : 1;

    /// <summary>Whether its scene goes when the player leaves it, or stays for a quick return.</summary>
    public bool IsGoingToBeUnloaded(ScreenManager screenManager) =>
        PreloadSetting == ScreenPreloadType.UnloadOnExit
        || screenManager.PreloadTime == ScreensPreloadTime.Disabled
        || !ScreenManager.PreloadUserTurnedOn;

    /// <summary>
    /// The promise also resolves when the screen was not loaded or is kept, so it does not prove
    /// that the scene is gone.
    /// </summary>
    public Promise<ScreenDetail> DisposeScreen(ScreenManager screenManager, bool forceUnload = false)
    {
        var disposed = new Promise<ScreenDetail>();
        screenManager.StartRoutine(DisposeAndTell());
        return disposed;

        IEnumerator DisposeAndTell()
        {
            yield return WaitForScreenDispose(screenManager, forceUnload);
            disposed.Resolve(this);
        }
    }

    /// <summary>Hides the screen and lets its scene go, unless it is kept.</summary>
    public IEnumerator WaitForScreenDispose(ScreenManager screenManager, bool forceUnload = false)
    {
        // IsLoaded is false until a load ends, so without this wait the check below would give up
        // and the scene would stay.
        while (forceUnload && IsLoading)
            yield return null;
        if (!IsLoaded)
        {
            Debug.LogWarning($"[ScreenDetail].DisposeScreen() Screen '{ScreenName}' is not loaded. Probably currently being unloaded or already unloaded");
            yield break;
        }
        ScreenController!.SetActive(false);
        if (!forceUnload && !IsGoingToBeUnloaded(screenManager))
            yield break;
        StartUnloading();
        yield return WaitForUnload();
    }

    /// <summary>Puts a fresh copy in the place of the loaded scene.</summary>
    public IEnumerator ReloadScene(ReloadMode mode = ReloadMode.UnloadAsyncAndLoadWaitForBoth)
    {
        if (!IsLoaded)
        {
            Debug.LogError($"[ScreenDetail] DoUnloadScene() called when no scene was loaded. Scene '{ScreenName}'");
            yield break;
        }
        var old = LoadedScene;
        if (mode is ReloadMode.UnloadFullyBeforeLoad or ReloadMode.UnloadAsyncAndLoadWaitForBoth)
            StartUnloading();
        if (mode == ReloadMode.UnloadFullyBeforeLoad)
            yield return WaitForUnload();
        // In the modes that load first, only the local variable still holds the old scene.
        // IsLoaded has to be false here, or Load would take a failure for success.
        Forget();
        yield return Load(hideLoadedScreen: false, LetGo());

        IEnumerator LetGo()
        {
            // Runs once the new scene has been loaded, before its setup. Only the modes that load
            // first still have an old scene to unload here.
            if (old is { IsLoaded: true } && !IsUnloading)
                _unloadOperation = SceneManager.Unload(old);
            if (mode != ReloadMode.LoadThenUnloadAsync)
                yield return WaitForUnload();
        }
    }

    /// <summary>
    /// Clears the state at once, while the scene itself may take longer to go; a new LoadScreen
    /// waits for that through IsUnloading.
    /// </summary>
    private void StartUnloading()
    {
        if (LoadedScene is { IsLoaded: true })
            _unloadOperation = SceneManager.Unload(LoadedScene);
        Forget();
    }

    private void Forget()
    {
        LoadedScene = null;
        ScreenController = null;
        IsLoaded = false;
    }

    private IEnumerator WaitForUnload()
    {
        while (IsUnloading)
            yield return null;
    }
}
