namespace Tavu.Loader;

/// <summary>
/// Brings the game up from its first scene: loads the scenes of its list, awaits their loading routines,
/// initialises the game, opens the first screen and leaves with its own scene.
/// </summary>
public class GameLoader : Component
{
    /// <summary>Whether the game goes on in a minimised window once it is loaded.</summary>
    [Authored] private bool _ApplicationRunInBackground;
    [Authored] private bool _UnloadSelf = true;
    [Authored] private LoadPriority _LoadThreadPriority;
    [Authored] private LoadPriority _UnloadThreadPriority;

    /// <summary>Share of the progress bar for what comes after the scenes.</summary>
    [Authored] private float _InitializePercentageWeight = 1;
    [Authored] private SceneLoadList? _SceneLoadListObject;

    /// <summary>The scenes where there is no such asset.</summary>
    [Authored] private List<SceneSetup> _LegacySceneLoadList = [];

    private readonly List<IHasLoadingCoroutine> _loadingRoutines = [];
    private float _totalWeight;
    private float _currentPercentage;

    /// <summary>The overall progress from 0 to 1, whenever it changes.</summary>
    public Signal<float> SignalOnProgressChanged { get; } = new();

    /// <summary>0 to 1, set by <see cref="InitializeGame"/>; the loader goes on at 1.</summary>
    protected float InitializationProgress { get; set; }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        GameProgram.RunInBackground = true;
        GameProgram.NeverSleep = true;
        StartRoutine(LoadScenes());
    }

    protected virtual IEnumerator InitializeGame()
    {
        InitializationProgress = 1;
        yield break;
    }

    /// <summary>What to wait for before the loader leaves, if anything.</summary>
    protected virtual IEnumerator? OpenFirstScreen() => null;

    private IEnumerator LoadScenes()
    {
        var setups = (_SceneLoadListObject?.ScenesToLoad ?? _LegacySceneLoadList).Where(setup => !setup.Disabled && setup.SceneName != "").ToList();
        // The player sees the first picture before the content is read, which takes longer than all else.
        yield return null;
        GlobalData.Load();
        _totalWeight = setups.Sum(setup => setup.LoadPercentageWeight) + _InitializePercentageWeight;

        foreach (var setup in setups)
        {
            var target = _currentPercentage + Share(setup.LoadPercentageWeight);
            // Loading routines take the second half of their scene's share.
            var loaded = setup.RunLoadingCoroutines ? (_currentPercentage + target) / 2 : target;
            var load = StartLoading(setup);
            yield return Follow(() => load.Progress, () => load.Done, loaded);
            if (load.Failed || load.Scene is not { } scene)
            {
                Debug.LogError($"[GameLoader] The scene '{setup.SceneName}' cannot be loaded, so the game cannot start", this);
                yield break;
            }

            if (setup.RunLoadingCoroutines)
                yield return RunLoadingRoutines(scene, target);
            Report(target);
            if (setup.SetActiveOnLoad)
                SceneManager.Active = scene;
            if (setup.UnloadAfterActivation)
            {
                var unload = StartUnloading(scene);
                if (setup.WaitForUnloadToComplete)
                    yield return unload;
            }
        }

        InitializationProgress = 0;
        StartRoutine(InitializeGame());
        yield return Follow(() => InitializationProgress, () => InitializationProgress >= 1, 1);
        Report(1);

        GameProgram.RunInBackground = _ApplicationRunInBackground;
        yield return OpenFirstScreen();
        if (_UnloadSelf)
            StartUnloading(SceneObject.Scene);
    }

    private IEnumerator RunLoadingRoutines(Scene scene, float target)
    {
        using var roots = TempList<SceneObject>.GetList(16);
        scene.GetRoots(roots);
        _loadingRoutines.Clear();
        _loadingRoutines.AddRange(roots.Select(root => root.Get<IHasLoadingCoroutine>()).OfType<IHasLoadingCoroutine>());
        if (_loadingRoutines.Count == 0)
            yield break;
        foreach (var loading in _loadingRoutines)
            StartRoutine(loading.LoadingCoroutine());
        yield return Follow(MeanProgress, () => MeanProgress() >= 1, target);
    }

    private float MeanProgress()
    {
        var sum = 0f;
        foreach (var loading in _loadingRoutines)
            sum += loading.GetLoadingProgress();
        return sum / _loadingRoutines.Count;
    }

    /// <summary>Moves the bar from where it stands towards the target while something runs.</summary>
    private IEnumerator Follow(Func<float> progress, Func<bool> isDone, float target)
    {
        var start = _currentPercentage;
        while (!isDone())
        {
            Report(Maths.Lerp(start, target, progress()));
            yield return null;
        }
    }

    private float Share(float weight) => _totalWeight > 0 ? weight / _totalWeight : 0;

    private void Report(float percentage)
    {
        if (Maths.Near(percentage, _currentPercentage) && percentage < 1)
            return;
        _currentPercentage = percentage;
        SignalOnProgressChanged.Dispatch(percentage);
    }

    private SceneOperation StartLoading(SceneSetup setup)
    {
        SceneManager.LoadingPriority = _LoadThreadPriority;
        return SceneManager.Load(setup.SceneName);
    }

    private SceneOperation StartUnloading(Scene scene)
    {
        SceneManager.LoadingPriority = _UnloadThreadPriority;
        return SceneManager.Unload(scene);
    }
}
