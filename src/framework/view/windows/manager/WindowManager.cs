using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Window.DataStructures;

namespace Tavu.View.Window;

/// <summary>Opens, stacks and closes the windows above the screens, and knows which one has the focus and which are covered.</summary>
public sealed partial class WindowManager : AServiceManager<WindowManager>, IWindowManager
{
    public const string WindowLayerName = "WindowLayer";
    public const string TopUILayerName = "TopUI";

    private const string Prefix = "Tavu_Window_";
    private const string PreloadTurnedOnName = "PreloadTurnedOn";

    /// <summary>Whether windows may be kept and loaded ahead at all.</summary>
    [Authored] public bool PreloadEnabled = true;
    [Authored] public bool PreloadWindowsOnStart = true;
    /// <summary>Spreads the loading over several frames.</summary>
    [Authored] public bool PreloadInCoroutine;
    /// <summary>The camera of the canvases.</summary>
    [Authored] public Camera? MainCamera;
    /// <summary>Keeps the canvases when scenes change.</summary>
    [Authored] public bool MoveCanvasesToRoot = true;
    /// <summary>What stays above all windows.</summary>
    [Authored] public RectTransform? TopUI;
    /// <summary>The windows.</summary>
    [Authored] public RectTransform? MainUI;
    /// <summary>What lies below the windows.</summary>
    [Authored] public RectTransform? BottomUI;
    [Authored] private WindowPositionTranslator? _windowPositionTranslator;
    /// <summary>Known by their id and loaded ahead if they ask for it. All others of the content follow when the manager starts.</summary>
    [Authored] public List<WindowDefinition> WindowDefinitions = [];
    /// <summary>Switches the lowest canvas off while a window covers it.</summary>
    [Authored] public bool HideBottomUIWhenOccluded = true;
    /// <summary>What the soft pictures behind windows leave out.</summary>
    [Authored] public LayerMask BlurredBackgroundIgnoreLayers;

    private static Signal<Exception>? _onWindowError;

    private readonly WindowsStorage _allWindows = new();
    private readonly WindowDetailPool _windowDetailPool = new(5);

    /// <summary>Throws the errors of windows on after they were logged. For looking into them: what throws holds its window up.</summary>
    public static bool RethrowErrorInWindows { get; set; }

    /// <summary>Whoever listens takes over the errors of windows.</summary>
    public static Signal<Exception> OnWindowError => _onWindowError ??= new();

    /// <summary>Off on devices with little memory: no window is kept then.</summary>
    public static bool PreloadUserTurnedOn
    {
        get => Preferences.GetInt(Prefix + PreloadTurnedOnName, 1) == 1;
        set
        {
            Preferences.SetInt(Prefix + PreloadTurnedOnName, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public Signal<WindowEventType, WindowDetail?> OnWindowEventSignal { get; } = new();
    public Signal<bool> OnViewOcclusionChangeSignal { get; } = new();
    public Signal OnManagerInitializedSignal { get; } = new();
    public Signal OnWindowsPreloadedSignal { get; } = new();

    /// <summary>The open windows, the newest last.</summary>
    public List<WindowDetail> OpenedWindows { get; } = new(4);

    /// <summary>One is on its way in or out.</summary>
    public bool IsMoving => OpenedWindows.Exists(window => window.State != WindowDetail.WindowState.Opened);

    /// <summary>The window that answers the back key.</summary>
    public WindowDetail? WindowDetailInFocus { get; private set; }

    public bool TurnOffBlurredBackgrounds { get; set; }

    /// <summary>The player is on a way without return, such as into a match that he has paid: no window opens, and no key is heard.</summary>
    public bool IsShut { get; set; }
    public bool WindowsPreloadDone { get; private set; }
    public WindowPositionTranslator? WindowPositionTranslator => _windowPositionTranslator;

    public WindowDetail? GetOpenedWindow(int windowUniqueID) => OpenedWindows.Find(window => window.UniqueID == windowUniqueID);
    public WindowDetail? GetOpenedWindow(string windowID) => OpenedWindows.Find(window => window.WindowDefinition!.ID == windowID);
    public WindowDetail? GetOpenedWindow(WindowDefinition windowDefinition) => OpenedWindows.Find(window => window.WindowDefinition == windowDefinition);
    public bool IsWindowOpened(WindowDetail windowDetail) => OpenedWindows.Contains(windowDetail);
    public bool IsWindowOpened(WindowDefinition windowDefinition) => GetOpenedWindow(windowDefinition) != null;
    public WindowDefinition? GetWindowDefinitionFromID(string ID) => WindowDefinitions.Find(definition => definition.ID == ID);

    /// <summary>The open window that an object is in.</summary>
    public static WindowDetail? GetParentWindowDetail(SceneObject sceneObject) =>
        sceneObject.GetAbove<BaseWindowController>(inactive: true)?.GetOpenedWindowDetail();

    /// <summary>The window that is drawn above all others.</summary>
    public WindowDetail? GetTopWindow(string[]? windowsToIgnore = null) =>
        WindowsFromTheTop().FirstOrDefault(window => windowsToIgnore?.Contains(window.WindowDefinition!.ID) != true);

    /// <summary>False when nobody takes care of the error.</summary>
    public static bool DispatchException(Exception exception)
    {
        if (_onWindowError != null)
        {
            _onWindowError.DispatchGuarded(exception);
            return true;
        }
        if (RethrowErrorInWindows)
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(exception);
        return false;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        MakeLayers();
        WindowDetail.WindowCloseRequest.AddListener(OnCloseRequested);
        FindDefinitions();
        OnManagerInitializedSignal.DispatchGuarded();
        if (PreloadWindowsOnStart && PreloadInCoroutine)
            PreloadWindowsAsync();
        else if (PreloadWindowsOnStart)
            PreloadWindows();
    }

    protected override void RegisterAsService()
    {
        base.RegisterAsService();
        AGame.RegisterService<IWindowManager>(this);
    }

    protected override void UnregisterService()
    {
        AGame.UnregisterService<IWindowManager>(this);
        base.UnregisterService();
    }

    protected override void WhenDestroyed()
    {
        WindowDetail.WindowCloseRequest.RemoveListener(OnCloseRequested);
        base.WhenDestroyed();
    }

    private IEnumerable<WindowDetail> WindowsFromTheTop()
    {
        for (var i = MainUI.Exists() ? MainUI.ChildCount - 1 : -1; i >= 0; i--)
        {
            var child = MainUI!.Child(i).SceneObject;
            if (child.Active && child.Get<BaseWindowController>() is { } controller && GetOpenedWindow(controller.UniqueWindowID) is { } window)
                yield return window;
        }
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        _onWindowError = null;
        RethrowErrorInWindows = false;
    }
}
