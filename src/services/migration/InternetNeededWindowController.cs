using Engine.Ui;
using UI.Menu;

namespace Tavu.Services;

/// <summary>Waits with the player until there is a way to the internet. Closed by that, it answers true.</summary>
public sealed class InternetNeededWindowController : WindowControllerExtended
{
    [Authored] private Button _ConnectButton = null!;
    /// <summary>Shown after a try without success.</summary>
    [Authored] private SceneObject _FailObject = null!;

    /// <summary>The connection is back, and there is no window manager that could close the window.</summary>
    public Signal<bool> TryReconnectSignal { get; } = new();

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _FailObject.SetActive(false);
        _ConnectButton.Clicked.Add(TryReconnect);
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        _ConnectButton.Clicked.Remove(TryReconnect);
    }

    private void TryReconnect()
    {
        if (!Device.IsOnline)
            _FailObject.SetActive(true);
        else if (AGame.IsServiceRegistered<WindowManager>())
            CloseWindow(true);
        else
            TryReconnectSignal.Dispatch(true);
    }
}
