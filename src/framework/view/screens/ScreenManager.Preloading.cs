namespace Tavu.View.Screen;

public enum ScreensPreloadTime
{
    /// <summary>No screen is loaded ahead or kept.</summary>
    Disabled,
    OnAwake,
    OnStart,
    OnFirstScreenChange,
    /// <summary>When <see cref="ScreenManager.PreloadScreens"/> is called.</summary>
    Manual,
    /// <summary>While the game loads.</summary>
    InLoadingCoroutine,
}

/// <summary>Screens that are loaded ahead of their first visit.</summary>
public sealed partial class ScreenManager
{
    private const string PreloadKey = "Tavu_Screen_PreloadTurnedOn";

    private bool _preloaded;
    private float _preloadProgress;

    [Authored] public ScreensPreloadTime PreloadTime = ScreensPreloadTime.OnFirstScreenChange;
    [Authored] public ScreenModes? ScreenPreloadSetting;

    /// <summary>Kept on this machine. Off saves memory: no screen is loaded ahead or kept.</summary>
    public static bool PreloadUserTurnedOn
    {
        get => Preferences.GetInt(PreloadKey, 1) == 1;
        set
        {
            Preferences.SetInt(PreloadKey, value ? 1 : 0);
            Preferences.Save();
            if (AGame.TryGetService(out ScreenManager? screens))
                screens.LetGoOfUnwanted();
        }
    }

    public Signal OnPreloadCompleteSignal { get; } = new();

    public bool Preloaded
    {
        get => _preloaded;
        private set
        {
            _preloaded = value;
            if (value)
                OnPreloadCompleteSignal.Dispatch();
        }
    }

    public void PreloadScreens(Action<bool>? onPreloadResult = null)
    {
        if (PreloadTime == ScreensPreloadTime.Manual)
            StartRoutine(Preload(onPreloadResult));
        else
            onPreloadResult?.Invoke(false);
    }

    /// <summary>Loads one of the screens that stay after their first visit before it comes, hidden. False when all are there.</summary>
    public bool PreloadNext()
    {
        var next = PreloadUserTurnedOn
            ? _screenDetails.Find(screen => screen is { PreloadSetting: ScreenPreloadType.StoreOnFirstLoad, IsLoaded: false, IsLoading: false, LoadError: false })
            : null;
        next?.PreloadScene(this);
        return next != null;
    }

    public IEnumerator LoadingCoroutine()
    {
        if (PreloadTime == ScreensPreloadTime.InLoadingCoroutine)
            yield return Preload(null);
    }

    public float GetLoadingProgress() => PreloadTime == ScreensPreloadTime.InLoadingCoroutine && PreloadUserTurnedOn ? _preloadProgress : 1;

    /// <summary>Screens that were kept before somebody decided to save memory. In the middle of a change they go at its end.</summary>
    private void LetGoOfUnwanted()
    {
        if (NextScreenName != null)
            return;
        foreach (var screen in _screenDetails)
            if (screen != ActiveScreen && screen.IsLoaded && screen.IsGoingToBeUnloaded(this))
            {
                screen.ScreenController!.OnScreenWillDestroy();
                screen.DisposeScreen(this);
            }
    }

    private IEnumerator Preload(Action<bool>? onResult)
    {
        if (!PreloadUserTurnedOn || Preloaded)
        {
            Debug.LogWarning(Preloaded
                ? "ScreenManager.PreloadScreens() called again. Preload is already completed!"
                : "ScreenManager.PreloadScreens() Preload is turned off by user!");
            _preloadProgress = 1;
            onResult?.Invoke(false);
            yield break;
        }
        var settings = ScreenPreloadSetting?.Screens ?? [];
        foreach (var setting in settings)
        {
            var screen = GetScreenDetail(setting.ID);
            screen.PreloadSetting = setting.PreloadType;
            if (setting.PreloadType == ScreenPreloadType.Preload)
                screen.PreloadScene(this);
        }
        while (_screenDetails.Exists(IsStillPreloading))
        {
            _preloadProgress = ProgressUpToTheFirstUnfinished() / settings.Count;
            yield return null;
        }
        _preloadProgress = 1;
        Preloaded = true;
        onResult?.Invoke(true);
    }

    /// <summary>One that failed counts as finished.</summary>
    private static bool IsStillPreloading(ScreenDetail screen) =>
        screen is { PreloadSetting: ScreenPreloadType.Preload, IsLoaded: false, LoadError: false };

    private float ProgressUpToTheFirstUnfinished()
    {
        var last = _screenDetails.FindIndex(IsStillPreloading);
        return _screenDetails.Take(last + 1).Sum(screen => screen.LoadProgress);
    }
}
