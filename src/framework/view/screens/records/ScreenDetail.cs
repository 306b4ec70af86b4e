/*
 * Loads a screen's scene by name, completes it and gets its controller ready. LoadScreen starts
 * LoadWhenFree, which waits out a running unload and enters Load; that runs LoadScene, an optional
 * step and SetupScreen, then dispatches the result. LoadedScene and ScreenController are filled on
 * the way, but IsLoaded turns true only at the end of setup, so callers wait for it or for
 * LoadError. A failed load is cleared again, which lets a later LoadScreen start afresh.
 */
using Tavu.View.Behaviour;
using Tavu.View.Screen.Behaviour;

namespace Tavu.View.Screen;

/// <summary>One screen of the game: its scene, loaded or not, and the controller in it.</summary>
public sealed partial class ScreenDetail(string screenName, ScreenPreloadType preloadSetting)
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
    /// <summary>
    /// Read each time the screen is left, so a change also counts for a screen that is already
    /// loaded.
    /// </summary>
    public ScreenPreloadType PreloadSetting { get; internal set; } = preloadSetting;
    /// <summary>
    /// When false, LoadThreadPriority was not set and the screen manager's default priority is used
    /// for the load.
    /// </summary>
    public bool ChangeLoadPriority { get; }
    public LoadPriority LoadThreadPriority { get; }

    public Scene? LoadedScene { get; private set; }
    public BaseScreenController? ScreenController { get; private set; }

    /// <summary>Loaded and set up, ready to be shown.</summary>
    public bool IsLoaded { get; private set; }
    /// <summary>
    /// Still false while LoadWhenFree waits for an unload to end.
    /// </summary>
    public bool IsLoading { get; private set; }

    /// <summary>The last attempt to load it has failed.</summary>
    public bool LoadError { get; private set; }

    /// <summary>After every attempt to load it.</summary>
    public Signal<ScreenDetail> OnScreenLoadResultSignal { get; } = new();

    /// <summary>
    /// Loading and setup count half each: an operation at 1 with setup at 0.4 gives 0.7.
    /// </summary>
    public float LoadProgress => IsLoaded ? 1 : ((_loadOperation?.Progress ?? 0) + _sceneSetupProgress) / 2;

    /// <summary>True when it is loaded already. Otherwise the result comes with the signal.</summary>
    public bool LoadScreen(ScreenManager screenManager, bool hideLoadedScreen = false)
    {
        // A call during a running load joins it, and its hideLoadedScreen has no effect.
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
        // The result is copied into a new list because the temporary one is given up on return.
        // Callers can therefore change the scene's roots while they loop.
        using var roots = TempList<SceneObject>.GetList();
        LoadedScene?.GetRoots(roots);
        return [.. roots.Select(root => root.Get<T>()).OfType<T>()];
    }

    public void Destroy() => OnScreenLoadResultSignal.RemoveAllListeners();

    private IEnumerator LoadWhenFree(bool hideLoadedScreen)
    {
        // Reset before the wait, or a caller polling LoadError would take the previous failure for
        // the result of this attempt.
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
            // Runs even if the new scene failed to load, so a reload lets the old scene go in that
            // case too.
            if (beforeSetup != null)
                yield return beforeSetup;
            if (LoadedScene != null)
                yield return SetupScreen(hideLoadedScreen);
        }
        finally
        {
            // IsLoaded alone decides the outcome. It is still false if the scene was missing or
            // setup threw, and a half-prepared scene is then unloaded.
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
        // Set before the loaders run, since InRoots reads it. It stays null after a failure, which
        // makes Load skip the setup.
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
        // Manual roots are linked only now because linking searches the scene for a controller,
        // which exists by this point at the latest. Dynamic ones link themselves when created.
        foreach (var root in InRoots<IScreenRoot>())
            if (root.LinkType == ViewBehaviourLinkType.Manual)
                root.FindAndLinkToScreenController();

        // Hidden before InitializeScreen, which may run over several frames.
        if (hideLoadedScreen || ScreenController.HideScreenOnLoad)
            ScreenController.HideScreenAfterLoad();
        yield return ScreenController.InitializeScreen();
        _sceneSetupProgress = 1;
        // Comes last, because a waiting screen change goes on to use the controller as soon as
        // this is true.
        IsLoaded = true;
    }
}
