using Engine.Hosting;
using Engine.Ui;

namespace Tavu.View.Window;

/// <summary>One loaded window and what it is doing. Those who opened it follow it through its events, which forget their listeners once they have told them.</summary>
public sealed partial class WindowDetail
{
    public enum WindowState { Undefined, Closed, Opening, Opened, Closing, Pooled }

    /// <summary>A window asks to be closed, at once or with its animation.</summary>
    public static readonly Signal<WindowDetail, bool> WindowCloseRequest = new();

    private BaseWindowController? _windowController;
    private WindowState _state;
    private bool _hasFocus;

    public event Action<WindowDetail>? OnOpened;
    public event Action<WindowDetail, WindowReturnData?>? OnClosing;
    public event Action<WindowReturnData>? OnClosed;
    public event Action<WindowDetail>? OnStateChange;

    public SceneObject? RootObject { get; private set; }
    public RectTransform? RootRect { get; private set; }
    public WindowDefinition? WindowDefinition { get; private set; }
    public int UniqueID { get; private set; }

    /// <summary>The answer of the window that is closing.</summary>
    public WindowReturnData? WindowReturnData { get; private set; }

    public BaseWindowController? WindowController
    {
        get => _windowController;
        private set
        {
            _windowController?.OnCloseRequestSignal.RemoveListener(OnCloseRequested);
            _windowController = value;
            _windowController?.OnCloseRequestSignal.AddListener(OnCloseRequested);
        }
    }

    public bool HasFocus
    {
        get => _hasFocus;
        internal set
        {
            _hasFocus = value;
            if (WindowController.Exists())
                WindowController.HasFocus = value;
        }
    }

    /// <summary>The window hears of a change first, then the listeners. Each of them may change it again: the others then hear of the newer state only.</summary>
    public WindowState State
    {
        get => _state;
        internal set
        {
            if (_state == value)
                return;
            _state = value;
            var (controller, movement) = (WindowController, WindowController?.Movement);
            if (controller.Exists())
                controller.State = value;
            if (_state == value && movement == controller?.Movement)
                Guard.Raise(OnStateChange, this);
            if (_state == value && movement == controller?.Movement)
                TellListenersOf(value);
        }
    }

    /// <summary>From the moment it is taken for an opening until those who opened it know that it has closed.</summary>
    internal bool IsInUse { get; private set; }

    /// <summary>Somebody asked to skip an animation that had not begun.</summary>
    internal bool ClosesAtOnce { get; set; }

    /// <summary>Before the window is shown it is in no state that others would take it for.</summary>
    internal void Take()
    {
        _state = WindowState.Undefined;
        IsInUse = true;
        ClosesAtOnce = false;
    }

    internal void SetResult(object? result) => WindowReturnData = new WindowReturnData(WindowDefinition!, UniqueID, result);

    /// <summary>The window is free from here on: one of the listeners may open it again.</summary>
    internal void TellClosed()
    {
        var listeners = OnClosed;
        var data = WindowReturnData ?? new WindowReturnData(WindowDefinition!, UniqueID, null);
        OnClosed = null;
        WindowReturnData = null;
        IsInUse = false;
        Guard.Raise(listeners, data);
    }

    /// <summary>Its window is gone. What it was stays readable.</summary>
    internal void Detach()
    {
        RootObject = null;
        RootRect = null;
        WindowController = null;
        _hasFocus = false;
        _state = WindowState.Undefined;
    }

    internal void Recycle()
    {
        Detach();
        OnOpened = null;
        OnClosing = null;
        OnClosed = null;
        OnStateChange = null;
        WindowReturnData = null;
        WindowDefinition = null;
        UniqueID = 0;
        IsInUse = false;
    }

    private void TellListenersOf(WindowState state)
    {
        switch (state)
        {
            case WindowState.Closed or WindowState.Pooled:
                OnStateChange = null;
                OnOpened = null;
                break;
            case WindowState.Opened:
                var opened = OnOpened;
                OnOpened = null;
                Guard.Raise(opened, this);
                break;
            case WindowState.Closing:
                var closing = OnClosing;
                OnClosing = null;
                foreach (var listener in Delegate.EnumerateInvocationList(closing))
                    Guard.Call(detail => listener(detail, WindowReturnData), this);
                break;
        }
    }

    /// <summary>A request that will be refused changes nothing, and the first answer of a closing window stands.</summary>
    private void OnCloseRequested(bool immediately, object? result, Action<WindowReturnData>? onClosed)
    {
        var isAccepted = IsInUse && (immediately || State is WindowState.Opened or WindowState.Undefined);
        if (isAccepted && State != WindowState.Closing)
            SetResult(result);
        if (isAccepted)
            OnClosed += onClosed;
        WindowCloseRequest.Dispatch(this, immediately);
    }

    [ResetStatics]
    private static void ResetListeners() => WindowCloseRequest.RemoveAllListeners();
}
