using Tavu.View.Window;

namespace Tavu.View.Screen;

/// <summary>What the screen manager tells a screen.</summary>
public interface IScreenController
{
    bool IsOccluded { get; }
    bool IsActive { get; }
    bool HasFocus { get; }

    IEnumerator InitializeScreen();
    void PrepareScreen(object[]? list);
    void OnScreenOccludedChange(bool occluded);
    void OnScreenActiveChange(bool active);
    void OnScreenFocusChange(bool hasFocus);
    void OnScreenOpened();
    void OnScreenReady();
    void OnScreenClosing();
}

/// <summary>A component on a root of a screen's scene that is told when the screen is prepared.</summary>
public interface IOnScreenPrepareListener
{
    void OnScreenPrepare(BaseScreenController screenController);
}

/// <summary>A screen controller that wants to know what the windows before it do.</summary>
public interface IWindowManagerUpdateCallback
{
    void OnWindowManagerUpdate(WindowEventType eventType, WindowDetail? windowDetail);
}
