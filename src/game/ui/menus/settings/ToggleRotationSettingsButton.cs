/*
 * Flips RotationEnabled in the saved application data on each click and shows the new value on the
 * toggle; clicks are heard only while the component is enabled.
 */
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.LevelUI;

/// <summary>Lets the player turn the map, or no longer. The camera asks when a match starts.</summary>
public sealed class ToggleRotationSettingsButton : Component
{
    [Authored] public Button Button = null!;
    [Authored] public AToggleableBehaviour Toggle = null!;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Read again at each enabling, since the value may have changed while the component was
        // disabled.
        Toggle.State = SaveData.ApplicationData.RotationEnabled;
        Button.Clicked.Add(OnButtonClicked);
    }

    protected override void WhenDisabled()
    {
        Button.Clicked.Remove(OnButtonClicked);
        base.WhenDisabled();
    }

    private void OnButtonClicked()
    {
        var data = SaveData.ApplicationData;
        data.RotationEnabled = !data.RotationEnabled;
        data.SetDirty(DirtyFlag.WithinOneSecond);
        Toggle.State = data.RotationEnabled;
    }
}
