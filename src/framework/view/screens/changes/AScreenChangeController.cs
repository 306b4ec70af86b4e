namespace Tavu.View.Screen;

public interface IScreenChangeController
{
    IEnumerator Run(string nextScreenName, object[]? paramList);
}

/// <summary>The steps of a change from one screen to another. Derived controllers put them in order, with a transition between.</summary>
public abstract class AScreenChangeController(ScreenManager screenManager) : IScreenChangeController
{
    /// <summary>The old screen is gone before the new one begins to load.</summary>
    public bool WaitForUnloadBeforeLoad;

    protected ScreenManager ScreenManager { get; } = screenManager;
    protected ScreenDetail? OldScreen { get; private set; }
    protected ScreenDetail? NewScreen { get; private set; }
    protected string NextScreenName { get; private set; } = "";

    /// <summary>False when the new screen could not be loaded: the old one stays.</summary>
    public bool LoadedOk { get; protected set; }

    private EventBehaviour? WindowEvents => ScreenManager.WindowManager.OrNull()?.RootViewEventBehaviour;

    public abstract IEnumerator Run(string nextScreenName, object[]? paramList);

    /// <summary>After the change, however it ended.</summary>
    public virtual void Clear()
    {
        // An error in the new screen must not leave the old one behind it.
        if (NewScreen != null && ScreenManager.ActiveScreen == NewScreen)
            UnloadOldScreen();
        NewScreen = null;
        OldScreen = null;
        NextScreenName = "";
    }

    protected void InitializeController(string nextScreenName)
    {
        LoadedOk = true;
        NewScreen = null;
        NextScreenName = nextScreenName;
        OldScreen = ScreenManager.ActiveScreen;
    }

    protected void NotifyActiveScreenOfClosing()
    {
        if (ScreenManager.ActiveScreen is not { ScreenController: { } controller } screen)
            return;
        controller.OnScreenClosing();
        if (screen.IsGoingToBeUnloaded(ScreenManager))
            controller.OnScreenWillDestroy();
    }

    /// <summary>Brings the new screen in, in the way that fits: a fresh copy of the same one, after the old one, or beside it.</summary>
    protected IEnumerator BringNewScreen()
    {
        if (ScreenManager.CurrentScreenID == NextScreenName)
        {
            yield return ReloadScreen();
            yield break;
        }
        if (WaitForUnloadBeforeLoad)
            yield return UnloadOldScreenWait();
        yield return LoadNewScreen();
    }

    protected IEnumerator ReloadScreen()
    {
        NewScreen = ScreenManager.GetScreenDetail(NextScreenName);
        OldScreen = null;
        yield return NewScreen.ReloadScene();
        if (!NewScreen.IsLoaded)
            ScreenManager.ActiveScreen = null;
    }

    protected void UnloadOldScreen()
    {
        HideOldScreen()?.DisposeScreen(ScreenManager);
        OldScreen = null;
    }

    protected IEnumerator UnloadOldScreenWait()
    {
        if (HideOldScreen() is { } screen)
            yield return screen.WaitForScreenDispose(ScreenManager);
        OldScreen = null;
    }

    protected IEnumerator LoadNewScreen()
    {
        NewScreen = ScreenManager.GetScreenDetail(NextScreenName);
        if (NewScreen.IsLoaded)
            yield break;
        SceneManager.LoadingPriority = NewScreen.ChangeLoadPriority ? NewScreen.LoadThreadPriority : ScreenManager.DefaultLoadThreadPriority;
        NewScreen.LoadScreen(ScreenManager);
        while (!NewScreen.IsLoaded && !NewScreen.LoadError)
            yield return null;
        SceneManager.LoadingPriority = ScreenManager.DefaultLoadThreadPriority;
    }

    protected bool CheckNewScreenValid()
    {
        LoadedOk = NewScreen is { IsLoaded: true };
        if (!LoadedOk)
            Debug.LogError($"[ScreenManager] Couldn't load screen [{NextScreenName}] - screen changing aborted!");
        return LoadedOk;
    }

    protected void InitializeNewScreen(object[]? paramList)
    {
        var controller = NewScreen!.ScreenController!;
        // Whatever the old screen has still opened on the way.
        ScreenManager.WindowManager?.CloseWindowsOfScreen(immediately: true);
        // One that was kept still knows of the windows that the player has left it by.
        controller.SetOccluded(ScreenManager.Occluded);
        controller.SetActive(true);
        OldScreen?.ScreenController?.SetFocus(false);
        ScreenManager.ActiveScreen = NewScreen;
        controller.PrepareScreen(paramList);
        foreach (var listener in NewScreen.InRoots<IOnScreenPrepareListener>())
            listener.OnScreenPrepare(controller);
        ScreenManager.OnNewScreenShownSignal.Dispatch(NewScreen);
    }

    protected void DispatchScreenChangingSignal() =>
        ScreenManager.OnScreenStartChangingSignal.Dispatch(new ScreenChangingData(NextScreenName, OldScreen?.ScreenName));

    /// <summary>New objects go to its scene from now on, and what is raised in windows reaches its controller.</summary>
    protected void ActivateNewScreen()
    {
        var screen = ScreenManager.ActiveScreen!;
        screen.SetAsActiveScreen();
        if (WindowEvents is { } windowEvents)
            screen.ScreenController!.AddChildBehaviour(windowEvents);
    }

    /// <summary>The old screen if there is one, which is left from now on.</summary>
    private ScreenDetail? HideOldScreen()
    {
        if (OldScreen is not { ScreenController: { } controller })
            return null;
        controller.SetFocus(false);
        ScreenManager.OnOldScreenHiddenSignal.Dispatch(OldScreen);
        controller.RemoveChildBehaviour(WindowEvents);
        if (ScreenManager.ActiveScreen == OldScreen)
            ScreenManager.ActiveScreen = null;
        return OldScreen;
    }
}
