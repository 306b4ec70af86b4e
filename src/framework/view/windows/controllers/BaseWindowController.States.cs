using System.Runtime.CompilerServices;

namespace Tavu.View.Window;

/// <summary>What the window manager tells the window about itself, and what hooks hear of it.</summary>
public partial class BaseWindowController
{
    private WindowDetail.WindowState _state;
    private bool _hasFocus;
    private bool _isOccluded;
    private bool _windowReady;

    public WindowDetail.WindowState State
    {
        get => _state;
        internal set
        {
            _state = value;
            Call(OnWindowStateChange);
        }
    }

    public bool HasFocus
    {
        get => _hasFocus;
        internal set
        {
            _hasFocus = value;
            Call(() => OnWindowFocusChange(value), nameof(OnWindowFocusChange));
            Call(OnWindowStateChange);
            CheckReady();
        }
    }

    /// <summary>Another window covers it.</summary>
    public bool IsOccluded
    {
        get => _isOccluded;
        internal set
        {
            if (_isOccluded == value)
                return;
            _isOccluded = value;
            var movement = Movement;
            Call(() => OnWindowOccludedChange(value), nameof(OnWindowOccludedChange));
            if (_isOccluded == value && movement == Movement)
                FollowOcclusion();
            Call(OnWindowStateChange);
        }
    }

    /// <summary>The number of the present opening or closing. Code that has called a hook compares it: another one means that the window went on without it.</summary>
    internal int Movement { get; private set; }

    internal int BeginMovement() => ++Movement;

    /// <summary>Calls a hook of the window's own class. One that fails is logged, and the window goes on.</summary>
    internal void Call(Action hook, [CallerArgumentExpression(nameof(hook))] string name = "")
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            var id = GetOpenedWindowDetail()?.WindowDefinition?.ID;
            Debug.LogErrorFormat("[WindowManager] ERROR caught in window {0} in method 'BaseWindowController.{1}': {2}\n{3}", id,
                name[(name.LastIndexOf('.') + 1)..], error.Message, error.StackTrace);
            WindowManager.DispatchException(error);
        }
    }

    private void CheckReady()
    {
        if (_windowReady || State != WindowDetail.WindowState.Opened || !HasFocus)
            return;
        _windowReady = true;
        Call(OnWindowReady);
    }
}
