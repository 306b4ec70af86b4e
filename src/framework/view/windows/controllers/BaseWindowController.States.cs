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
            StateChanges++;
            OnWindowStateChange();
        }
    }

    public bool HasFocus
    {
        get => _hasFocus;
        internal set
        {
            _hasFocus = value;
            OnWindowFocusChange(value);
            OnWindowStateChange();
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
            var changes = StateChanges;
            OnWindowOccludedChange(value);
            if (_isOccluded == value && changes == StateChanges)
                FollowOcclusion();
            OnWindowStateChange();
        }
    }

    /// <summary>Tells code that has called a hook whether the window went on without it.</summary>
    internal int StateChanges { get; private set; }

    private void CheckReady()
    {
        if (_windowReady || State != WindowDetail.WindowState.Opened || !HasFocus)
            return;
        _windowReady = true;
        Guard(OnWindowReady, nameof(OnWindowReady));
    }

    private void Guard(Action hook, string name)
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            var id = GetOpenedWindowDetail()?.WindowDefinition?.ID;
            Debug.LogErrorFormat("[WindowManager] ERROR caught in window {0} in method 'BaseWindowController.{1}': {2}\n{3}", id, name, error.Message, error.StackTrace);
            WindowManager.DispatchException(error);
        }
    }
}
