using Tavu.View.Window;

namespace Tavu.View.Screen;

/// <summary>The names of a change; there is no old one when the game opens its first screen, or when the old one is gone already.</summary>
public readonly record struct ScreenChangingData(string NewScreenName, string? OldScreenName);

/// <summary>
/// Takes the player from one screen to another. A screen is a scene: it is loaded beside the old one, shown with a
/// transition, and the old one is unloaded or kept for a quick return.
/// </summary>
public sealed partial class ScreenManager : AServiceManager<ScreenManager>, IHasLoadingCoroutine
{
    private readonly List<ScreenDetail> _screenDetails = [];
    private DefaultScreenChangeController? _defaultScreenChangeController;
    private Routine? _change;
    private bool _isBackPressed;

    /// <summary>Off: screens change at once.</summary>
    [Authored] public bool UseTransitionManager = true;
    [Authored] public WindowManager? WindowManager;
    [Authored] public LoadPriority DefaultLoadThreadPriority = LoadPriority.High;

    /// <summary>Frames between the loading of a screen and its first picture when there are no transitions.</summary>
    [Authored] public int DefaultWaitFramesAfterLoad = 2;

    /// <summary>A window covers the screen, whichever it is.</summary>
    public bool Occluded { get; private set; }

    public ScreenDetail? ActiveScreen { get; internal set; }
    public string? CurrentScreenID => ActiveScreen?.ScreenName;
    public BaseScreenController? ActiveSceneController => ActiveScreen?.ScreenController.OrNull();

    /// <summary>Where the running change leads to.</summary>
    public string? NextScreenName { get; private set; }

    /// <summary>The player has arrived, and nothing lies over the screen: who wants his attention may have it.</summary>
    public bool IsPlayerFree => NextScreenName == null && WindowManager.OrNull() is not ({ OpenedWindows.Count: > 0 } or { IsShut: true });

    /// <summary>Neither screens nor windows are on their way: a longer frame disturbs nobody.</summary>
    public bool IsStill => NextScreenName == null && WindowManager.OrNull() is not ({ IsMoving: true } or { IsShut: true });

    /// <summary>What lies over all screens and windows and answers the back key in their place.</summary>
    public IBackKeyHandler? BackKeyOwner { get; set; }

    /// <summary>At the start of every change.</summary>
    public Signal OnScreenWillChangeSignal { get; } = new();

    /// <summary>The new screen has been shown and prepared.</summary>
    public Signal<ScreenDetail> OnNewScreenShownSignal { get; } = new();
    public Signal<ScreenChangingData> OnScreenStartChangingSignal { get; } = new();

    /// <summary>The old screen is about to be hidden or unloaded.</summary>
    public Signal<ScreenDetail> OnOldScreenHiddenSignal { get; } = new();

    /// <summary>At the very end of a change that has led to the screen of that name.</summary>
    public Signal<string> OnScreenChangedSignal { get; } = new();

    /// <summary>False, with a message, when no change begins: one at a time. The list is for the controller of the new screen.</summary>
    public bool ChangeScreen(string? sceneName, object[]? list = null)
    {
        if (string.IsNullOrEmpty(sceneName))
        {
            Debug.LogError("ScreenManager.ChangeScreen: Screen name is null or empty!");
            return false;
        }
        if (NextScreenName != null)
        {
            Debug.LogWarning($"[ScreenManager] Trying to change screen to [{sceneName}] while the screen is already being changed to [{NextScreenName}]");
            return false;
        }
        NextScreenName = sceneName;
        _change = StartRoutine(Change(sceneName, list));
        return true;
    }

    internal ScreenDetail GetScreenDetail(string screenName)
    {
        var detail = _screenDetails.Find(screen => screen.ScreenName == screenName);
        if (detail == null)
            _screenDetails.Add(detail = new ScreenDetail(screenName, ScreenPreloadType.UnloadOnExit));
        return detail;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (PreloadTime == ScreensPreloadTime.OnAwake)
            StartRoutine(Preload(null));
        WindowManager?.OnWindowEventSignal.AddListener(OnWindowEvent);
        WindowManager?.OnViewOcclusionChangeSignal.AddListener(OnOcclusionChange);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (PreloadTime == ScreensPreloadTime.OnStart)
            StartRoutine(Preload(null));
    }

    /// <summary>
    /// The back key belongs to the screen, or to the window that has taken the focus from it. A window that is still opening
    /// answers as soon as it is open; what is on its way out does not answer any more.
    /// </summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        _isBackPressed |= Input.WasReleased(Key.Back);
        if (_isBackPressed && BackKeyOwner.OrNull() is { } owner)
        {
            _isBackPressed = false;
            owner.HandleBackKeyPress();
        }
        var window = WindowManager.OrNull()?.WindowDetailInFocus;
        if (!_isBackPressed || window is { State: WindowDetail.WindowState.Opening })
            return;
        _isBackPressed = false;
        if (ActiveSceneController is not { } screen || WindowManager is { IsShut: true })
            return;
        if (screen.HasFocus && NextScreenName == null)
            screen.HandleBackKeyPress();
        else if (!screen.HasFocus && window is { State: WindowDetail.WindowState.Opened })
            window.WindowController!.HandleBackKeyPress();
    }

    private IEnumerator Change(string name, object[]? list)
    {
        AScreenChangeController? controller = null;
        // The player has decided: what is clicked on the way would come too late.
        var shield = WindowManager.OrNull()?.BottomUI.Exists() == true ? ScreenTransitionUtils.GetOrCreateShield() : null;
        try
        {
            shield?.IsEnabled = true;
            OnScreenWillChangeSignal.Dispatch();
            WindowManager?.CloseWindowsOfScreen();
            if (!Preloaded && PreloadTime == ScreensPreloadTime.OnFirstScreenChange)
                yield return Preload(null);
            controller = ChooseController(name);
            yield return controller.Run(name, list);
            if (controller.LoadedOk)
                ActiveSceneController?.OnScreenOpened();
            // Windows may have opened and closed on the way, also when it has led back to the old screen.
            ActiveSceneController?.SetFocus(WindowManager is not { OpenedWindows.Count: > 0 });
            ActiveSceneController?.SetOccluded(Occluded);
            if (!controller.LoadedOk)
                yield break;
        }
        finally
        {
            // Also after an error in a screen: the next change must not wait for this one.
            NextScreenName = null;
            shield?.IsEnabled = false;
            controller?.Clear();
        }
        LetGoOfUnwanted();
        OnScreenChangedSignal.Dispatch(name);
    }

    private AScreenChangeController ChooseController(string name)
    {
        if (!UseTransitionManager || !AGame.TryGetService<IScreenTransitionManager>(out var transitions))
            return UseDefaultController(false, DefaultWaitFramesAfterLoad);
        var preset = transitions.PrepareTransition(CurrentScreenID, name);
        return (transitions as IScreenChangeControllerProvider)?.GetCustomController(this)
            ?? UseDefaultController(preset.WaitForUnloadBeforeLoad, preset.WaitFramesAfterLoad);
    }

    private DefaultScreenChangeController UseDefaultController(bool waitForUnload, int loadDelay)
    {
        _defaultScreenChangeController ??= new DefaultScreenChangeController(this);
        _defaultScreenChangeController.WaitForUnloadBeforeLoad = waitForUnload;
        _defaultScreenChangeController.LoadDelay = loadDelay;
        return _defaultScreenChangeController;
    }

    /// <summary>A change under way gives the focus itself, at its end.</summary>
    private void OnWindowEvent(WindowEventType type, WindowDetail? window)
    {
        if (ActiveSceneController is not { } screen)
            return;
        (screen as IWindowManagerUpdateCallback)?.OnWindowManagerUpdate(type, window);
        if (NextScreenName != null)
            return;
        if (type == WindowEventType.Opening)
            screen.SetFocus(false);
        else if (type == WindowEventType.AllClosed)
            screen.SetFocus(true);
    }

    private void OnOcclusionChange(bool isOccluded)
    {
        Occluded = isOccluded;
        if (NextScreenName == null)
            ActiveSceneController?.SetOccluded(isOccluded);
    }
}
