using Tavu.View.Behaviour;

namespace Tavu.View.Screen;

public enum ScreenOcclusionMode
{
    NoAction,
    /// <summary>The screen is hidden while a window covers it.</summary>
    Hide,
}

/// <summary>
/// The root of all that a screen shows. The screen manager tells it what happens to its screen; menus and matches derive
/// theirs from it.
/// </summary>
public class BaseScreenController : BaseParentViewBehaviour, IScreenController, IRootParentBehaviour, IBackKeyHandler
{
    /// <summary>Stays hidden between its loading and its first visit.</summary>
    [Authored] public bool HideScreenOnLoad = true;
    [Authored] public ScreenOcclusionMode OcclusionMode;

    private bool _wasReady;

    /// <summary>A window covers it.</summary>
    public bool IsOccluded { get; private set; }

    /// <summary>The back key is its own.</summary>
    public bool HasFocus { get; private set; }

    /// <summary>The player is there.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Whatever takes time after loading; the screen is opened when it has ended.</summary>
    public virtual IEnumerator InitializeScreen()
    {
        yield break;
    }

    /// <summary>With what the caller of the change has given, when the screen has just been shown.</summary>
    public virtual void PrepareScreen(object[]? list) { }

    /// <summary>The change to it is complete.</summary>
    public virtual void OnScreenOpened() { }

    /// <summary>It has the focus for the first time in this visit.</summary>
    public virtual void OnScreenReady() { }

    /// <summary>A change to another screen begins.</summary>
    public virtual void OnScreenClosing() => _wasReady = false;

    public virtual void OnScreenWillDestroy() { }
    public virtual void OnScreenOccludedChange(bool occluded) { }
    public virtual void OnScreenActiveChange(bool active) { }
    public virtual void OnScreenFocusChange(bool hasFocus) { }

    public virtual void HandleBackKeyPress() => Debug.LogWarning($"[{GetType().Name}] Unhandled Back Key Press!", this);

    /// <summary>Before everything in it is shown.</summary>
    protected virtual void ShowScreen() { }

    /// <summary>Before everything in it is hidden.</summary>
    protected virtual void HideScreen() { }

    /// <summary>The first parameter of that type, or null.</summary>
    protected static T? GetParam<T>(object[]? list) => (list ?? []).OfType<T>().FirstOrDefault();

    internal void SetActive(bool active)
    {
        if (active == IsActive)
            return;
        if (active && !(IsOccluded && OcclusionMode == ScreenOcclusionMode.Hide))
            Show();
        else if (!active && IsViewVisible)
            Hide();
        IsActive = active;
        OnScreenActiveChange(active);
    }

    internal void SetFocus(bool focus)
    {
        if (focus == HasFocus)
            return;
        HasFocus = focus;
        OnScreenFocusChange(focus);
        if (!focus || _wasReady)
            return;
        _wasReady = true;
        OnScreenReady();
    }

    internal void SetOccluded(bool occluded)
    {
        if (occluded == IsOccluded)
            return;
        if (OcclusionMode == ScreenOcclusionMode.Hide && IsActive)
        {
            if (occluded)
                Hide();
            else
                Show();
        }
        IsOccluded = occluded;
        OnScreenOccludedChange(occluded);
    }

    internal void HideScreenAfterLoad()
    {
        Hide();
        IsActive = false;
        OnScreenActiveChange(false);
    }

    private void Show()
    {
        ShowScreen();
        OnShowView(this);
    }

    private void Hide()
    {
        HideScreen();
        OnHideView(this);
    }
}
