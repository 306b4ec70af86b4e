using Tavu.View.Screen;

namespace UI.Menu;

/// <summary>Stands on the navigation: turns the choice of a button into a change of the screen, and follows changes that came by another way.</summary>
public class UIViewController : Component
{
    /// <summary>A screen that can be chosen.</summary>
    public struct UINavigationView
    {
        [Authored] public ScreenIDs.ScreenID type;
        [Authored] public UIViewGroup? group;
    }

    [Authored] public UIViewGroup? UIViewGroup;
    [Authored] private UINavigationView _activeView;

    /// <summary>Chooses a screen; the buttons show it.</summary>
    public static Signal<UINavigationView> SelectSignal { get; private set; } = new();

    public virtual void SetViewActive(UINavigationView view)
    {
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.ToStringID(view.type));
        _activeView = view;
    }

    /// <summary>The buttons follow by themselves.</summary>
    public void UpdateSelection() { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SelectSignal.AddListener(OnViewSelected);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (AGame.TryGetService(out ScreenManager? screens))
        {
            screens.OnScreenChangedSignal.AddListener(OnScreenChanged);
            if (ScreenIDs.TryToParseScreenID(screens.CurrentScreenID, out var type))
                _activeView.type = type;
        }
        SelectSignal.Dispatch(_activeView);
    }

    protected override void WhenDestroyed()
    {
        SelectSignal.RemoveListener(OnViewSelected);
        if (AGame.TryGetService(out ScreenManager? screens))
            screens.OnScreenChangedSignal.RemoveListener(OnScreenChanged);
        base.WhenDestroyed();
    }

    private void OnViewSelected(UINavigationView view)
    {
        if (view.group == UIViewGroup && view.type != _activeView.type)
            SetViewActive(view);
    }

    private void OnScreenChanged(string screenID)
    {
        if (ScreenIDs.ToStringID(_activeView.type) == screenID || !ScreenIDs.TryToParseScreenID(screenID, out var type))
            return;
        _activeView.type = type;
        SelectSignal.Dispatch(_activeView);
    }

    [ResetStatics]
    private static void ResetStatics() => SelectSignal = new();
}
