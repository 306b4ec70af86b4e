using Tavu.View.Behaviour;
using Tavu.View.Window.Animation;
using Tavu.View.Window.Blur;
using Tavu.View.Window.Events;
using Tavu.View.Window.ReturnValues;
using Tavu.View.Window.Util;

namespace Tavu.View.Window;

/// <summary>
/// Stands on the root of every window. A window's own class overrides the hooks, which come in this order: PrepareToOpenWindow,
/// OnWindowOpening, ShowWindow, OnWindowOpened, OnWindowReady, OnWindowClosing, HideWindow, OnWindowClosed, and OnWindowWillBeDestroyed
/// unless the window is kept.
/// </summary>
public partial class BaseWindowController : BaseParentViewBehaviour, IRootParentBehaviour, IBackKeyHandler
{
    /// <summary>For windows without a cross.</summary>
    [Authored] public bool CloseWindowOnBackPress;
    /// <summary>The answer that the back key gives.</summary>
    [Authored] public ACustomReturnValue? ReturnValue;
    /// <summary>Without one, the one on the same object.</summary>
    [Authored] public AWindowAnimationController? AnimationController;
    [Authored] public AWindowBlurredBackground? BlurredBackground;
    [Authored] public WindowOccludingView WindowOccludesView = WindowOccludingView.SinceOpened;
    [Authored] public WindowOccludedAction ActionOnBeingOccluded = WindowOccludedAction.Hide;

    /// <summary>Called once, when the next opening has ended.</summary>
    public Action? OpenFinishedCallback;

    private bool _explicitInteractive = true;

    /// <summary>Whether to close at once, the answer, and who wants to know when it has closed.</summary>
    public Signal<bool, object?, Action<WindowReturnData>?> OnCloseRequestSignal { get; } = new();

    public int UniqueWindowID { get; internal set; }

    /// <summary>It stays when the screen below it changes, with all that it has opened.</summary>
    public virtual bool OutlivesScreen => false;

    /// <summary>Whether the window itself wants to take clicks. It takes none while it moves or is hidden.</summary>
    public bool Interactive
    {
        get => _explicitInteractive;
        set
        {
            _explicitInteractive = value;
            UpdateInteractive();
        }
    }

    public void CloseWindow() => CloseWindow(null, null);
    public void CloseWindow(object? result) => CloseWindow(result, null);
    public void CloseWindow(object? result, Action<WindowReturnData>? onCloseCallback) => OnCloseRequestSignal.Dispatch(false, result, onCloseCallback);

    public void CloseWindowImmediately() => CloseWindowImmediately(null, null);
    public void CloseWindowImmediately(object? result) => CloseWindowImmediately(result, null);
    public void CloseWindowImmediately(object? result, Action<WindowReturnData>? onCloseCallback) => OnCloseRequestSignal.Dispatch(true, result, onCloseCallback);

    public WindowDetail? GetOpenedWindowDetail() =>
        AGame.TryGetService<WindowManager>(out var manager) ? manager.GetOpenedWindow(UniqueWindowID) : null;

    /// <summary>Closes what shows a cross, or any other button that closes it without an answer, and sounds like it.</summary>
    public virtual void HandleBackKeyPress()
    {
        using var buttons = TempList<CloseWindowButton>.GetList();
        GetAllBelow(buttons);
        var cross = buttons.Find(button => button.ReturnValue == ReturnType.Nothing);
        if (cross == null && !CloseWindowOnBackPress)
            return;
        cross?.Get<ButtonSound>()?.PlaySoundAndForget();
        CloseWindow(ReturnValue?.GetValue());
    }

    /// <summary>Fills the window with what its opener handed over.</summary>
    public virtual void PrepareToOpenWindow(object? context) { }
    public virtual void OnWindowFocusChange(bool hasFocus) { }
    public virtual void OnWindowOccludedChange(bool isOccluded) { }
    /// <summary>After every change of state, focus or occlusion.</summary>
    public virtual void OnWindowStateChange() { }
    public virtual void OnWindowOpening() { }
    public virtual void OnWindowOpened() { }
    /// <summary>Once per opening: it is open and has the focus.</summary>
    public virtual void OnWindowReady() { }
    /// <summary>It cannot be seen any more; also when it was loaded ahead of its use.</summary>
    public virtual void OnWindowClosed(bool onPreload) { }
    public virtual void OnWindowClosing() { }
    public virtual void OnWindowWillBeDestroyed() { }
    public virtual void DeactivateWindow() => SceneObject.SetActive(false);
    public virtual void ActivateWindow() => SceneObject.SetActive(true);
    public virtual void HideWindow() { }
    public virtual void ShowWindow() { }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        stopPropagation = eventID == CloseWindowEvent.EventName;
        if (!stopPropagation || param == null)
            return;
        var close = (CloseWindowEvent)param;
        if (close.Immediately)
            CloseWindowImmediately(close.Result);
        else
            CloseWindow(close.Result);
    }
}
