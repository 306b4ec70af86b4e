namespace Tavu.View.Window;

public enum WindowEventType
{
    Opening,
    Open,
    Closing,
    Closed,
    /// <summary>Comes without a window, after the last one has closed.</summary>
    AllClosed,
}

/// <summary>Opens and closes windows. The callbacks run once: when the window is open, and when it has closed, with its answer.</summary>
public interface IWindowManager
{
    Signal<WindowEventType, WindowDetail?> OnWindowEventSignal { get; }
    WindowDetail? GetOpenedWindow(int windowUniqueID);
    bool TurnOffBlurredBackgrounds { get; set; }
    bool CloseWindow(string windowID, object? result);
    bool CloseWindow(WindowDefinition windowDefinition, object? result);
    bool CloseWindow(WindowDetail windowDetail, object? result);
    bool CloseWindowImmediately(string windowID);
    bool CloseWindowImmediately(WindowDefinition windowDefinition);
    bool CloseWindowImmediately(WindowDetail windowDetail);
    WindowDefinition? GetWindowDefinitionFromID(string ID);
    WindowDetail? OpenWindowOnRoot(WindowDefinition? windowDefinition, object? context = null, Action<WindowReturnData>? onClosedCallback = null,
        Action<WindowDetail>? onOpenedCallback = null);
    WindowDetail? OpenWindow(WindowDefinition? windowDefinition, BaseWindowController? parent, object? context = null,
        Action<WindowReturnData>? onClosedCallback = null, Action<WindowDetail>? onOpenedCallback = null);
    WindowDetail? OpenWindow(WindowDefinition? windowDefinition, WindowDetail? parent, object? context = null,
        Action<WindowReturnData>? onClosedCallback = null, Action<WindowDetail>? onOpenedCallback = null);
}
