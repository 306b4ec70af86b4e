using Tavu.View.Behaviour;
using Tavu.View.Screen.Behaviour;

namespace Tavu.View.Screen;

/// <summary>One screen of the game: its scene, loaded or not, and the controller in it.</summary>
public sealed class ScreenDetail(string screenName, ScreenPreloadType preloadSetting)
{
    private const string ControllerName = "ScreenController";

    private SceneOperation? _loadOperation;
    private Routine? _loadingRoutine;
    private float _sceneSetupProgress;

    /// <summary>A screen that loads with a priority of its own.</summary>
    public ScreenDetail(string screenName, ScreenPreloadType preloadSetting, LoadPriority loadThreadPriority) : this(screenName, preloadSetting)
    {
        ChangeLoadPriority = true;
        LoadThreadPriority = loadThreadPriority;
    }

    /// <summary>The name of its scene.</summary>
    public string ScreenName { get; } = screenName;
    public ScreenPreloadType PreloadSetting { get; internal set; } = preloadSetting;
    public bool ChangeLoadPriority { get; }
    public LoadPriority LoadThreadPriority { get; }

    public Scene? LoadedScene { get; private set; }
    public BaseScreenController? ScreenController { get; private set; }

    /// <summary>Loaded and set up, ready to be shown.</summary>
    public bool IsLoaded { get; private set; }
    public bool IsLoading { get; private set; }

    /// <summary>The last attempt to load it has failed.</summary>
    public bool LoadError { get; private set; }

    /// <summary>After every attempt to load it.</summary>
    public Signal<ScreenDetail> OnScreenLoadResultSignal { get; } = new();

    public float LoadProgress => IsLoaded ? 1 : ((_loadOperation?.Progress ?? 0) + _sceneSetupProgress) / 2;

    /// <summary>True when it is loaded already. Otherwise the result comes with the signal.</summary>
    public bool LoadScreen(ScreenManager screenManager, bool hideLoadedScreen = false)
    {
        if (!IsLoaded && _loadingRoutine is not { IsRunning: true })
            _loadingRoutine = screenManager.StartRoutine(LoadWhenFree(hideLoadedScreen));
        return IsLoaded;
    }

    public void PreloadScene(ScreenManager screenManager) => LoadScreen(screenManager, hideLoadedScreen: true);

    public bool SetAsActiveScreen()
    {
        if (LoadedScene == null)
            return false;
        SceneManager.Active = LoadedScene;
        return true;
    }

    /// <summary>The components of a kind on the roots of its scene, in their order.</summary>
    internal List<T> InRoots<T>() where T : class
    {
        using var roots = TempList<SceneObject>.GetList();
        LoadedScene?.GetRoots(roots);
        return [.. roots.Select(root => root.Get<T>()).OfType<T>()];
    }

    public void Destroy() => OnScreenLoadResultSignal.RemoveAllListeners();

    private IEnumerator LoadWhenFree(bool hideLoadedScreen)
    {
        LoadError = false;
        while (IsUnloading)
        {
            Debug.LogError($"[ScreenDetail] Couldn't load scene '{ScreenName}' because scene is currently being unloaded.");
            yield return null;
        }
        yield return Load(hideLoadedScreen, null);
    }

    /// <summary>Whatever goes wrong on the way, nobody has to wait for the screen any longer.</summary>
    private IEnumerator Load(bool hideLoadedScreen, IEnumerator? beforeSetup)
    {
        IsLoading = true;
        LoadError = false;
        _sceneSetupProgress = 0;
        try
        {
            yield return LoadScene();
            if (beforeSetup != null)
                yield return beforeSetup;
            if (LoadedScene != null)
                yield return SetupScreen(hideLoadedScreen);
        }
        finally
        {
            IsLoading = false;
            LoadError = !IsLoaded;
            if (LoadError)
                StartUnloading();
        }
        OnScreenLoadResultSignal.Dispatch(this);
    }

    private IEnumerator LoadScene()
    {
        _loadOperation = SceneManager.Load(ScreenName);
        while (!_loadOperation.Done)
            yield return null;
        if (_loadOperation.Failed)
        {
            Debug.LogError($"[ScreenDetail] Couldn't load scene '{ScreenName}' because scene doesn't exist in build settings.");
            yield break;
        }
        LoadedScene = _loadOperation.Scene!;
        foreach (var loader in InRoots<IAdditionalSceneLoader>())
            yield return loader.LoadAdditionalScenes(LoadedScene);
    }

    private IEnumerator SetupScreen(bool hideLoadedScreen)
    {
        ScreenController = InRoots<BaseScreenController>().FirstOrDefault();
        _sceneSetupProgress = 0.4f;
        if (ScreenController == null)
        {
            var root = new SceneObject(ControllerName);
            SceneManager.MoveTo(root, LoadedScene!);
            ScreenController = root.Add<BaseScreenController>();
            Debug.LogWarning($"[ScreenDetail] ScreenController not found in scene '{ScreenName}'! DefaultScreenController was added.");
            _sceneSetupProgress = 1;
            yield return null;
        }
        foreach (var root in InRoots<IScreenRoot>())
            if (root.LinkType == ViewBehaviourLinkType.Manual)
                root.FindAndLinkToScreenController();

        if (hideLoadedScreen || ScreenController.HideScreenOnLoad)
            ScreenController.HideScreenAfterLoad();
        yield return ScreenController.InitializeScreen();
        _sceneSetupProgress = 1;
        IsLoaded = true;
    }

    private SceneOperation? _unloadOperation;

    public bool IsUnloading => _unloadOperation is { Done: false };
    public float UnloadProgress => _unloadOperation is { Done: false } operation ? operation.Progress : IsLoaded ? 0 : 1;

    /// <summary>Whether its scene goes when the player leaves it, or stays for a quick return.</summary>
    public bool IsGoingToBeUnloaded(ScreenManager screenManager) =>
        PreloadSetting == ScreenPreloadType.UnloadOnExit
        || screenManager.PreloadTime == ScreensPreloadTime.Disabled
        || !ScreenManager.PreloadUserTurnedOn;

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
        Forget();
        yield return Load(hideLoadedScreen: false, LetGo());

        IEnumerator LetGo()
        {
            if (old is { IsLoaded: true } && !IsUnloading)
                _unloadOperation = SceneManager.Unload(old);
            if (mode != ReloadMode.LoadThenUnloadAsync)
                yield return WaitForUnload();
        }
    }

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

public enum ReloadMode
{
    UnloadFullyBeforeLoad,
    UnloadAsyncAndLoadWaitForBoth,
    LoadThenUnloadAsync,
    LoadThenWaitForUnloadAsync,
}
