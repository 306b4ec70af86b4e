using Engine.Ui;
using Tavu.StateControls.Toggle;
using Tavu.View;
using Tavu.View.Screen;

namespace UI.Menu;

/// <summary>
/// Saves memory: screens and windows are made anew each time they are opened. Low memory does the same by itself, until the player
/// has decided here.
/// </summary>
public sealed class TogglePreloadingButton : AViewBehaviour
{
    /// <summary>On while nothing is kept.</summary>
    [Authored] private AToggleableBehaviour _toggle = null!;
    [Authored] private Button _button = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button.Clicked.Add(OnClick);
    }

    protected override void OnShow()
    {
        base.OnShow();
        Show();
    }

    private void OnClick()
    {
        WindowManager.PreloadUserTurnedOn = ScreenManager.PreloadUserTurnedOn = !WindowManager.PreloadUserTurnedOn;
        LowMemoryDetectionForPreload.PreloadUserOverride = true;
        Show();
    }

    private void Show() => _toggle.State = !WindowManager.PreloadUserTurnedOn;
}
