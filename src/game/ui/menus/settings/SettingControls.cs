using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>Lets the player do without lessons.</summary>
public sealed class DisableTutorialsButton : Component
{
    /// <summary>On while there are none.</summary>
    [Authored] private AToggleableBehaviour _Toggle = null!;
    [Authored] private Button _Button = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _Button.Clicked.Add(OnClicked);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Show();
    }

    private void OnClicked()
    {
        SaveData.ApplicationData.ToggleTutorialsDisabledState();
        Show();
    }

    private void Show() => _Toggle.State = SaveData.ApplicationData.DisabledTutorials;
}

/// <summary>From the first press on, the game leaves the number of frames to the player.</summary>
[Requires(typeof(Button))]
public sealed class HandleUserChangedFPS : Component
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<Button>().Clicked.Add(static () => SaveData.ApplicationData.UserChangedFPS = true);
    }
}
