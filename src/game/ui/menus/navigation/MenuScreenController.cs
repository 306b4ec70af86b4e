using Engine.Audio;
using Engine.Ui;

namespace UI.Menu;

/// <summary>A screen with the music of the menu.</summary>
public class MenuScreenController : ScreenControllerExtended
{
    /// <summary>Waits for something to go on with.</summary>
    [Authored] public Button? ContinueButton;

    protected override void OnShow()
    {
        base.OnShow();
        ContinueButton?.SceneObject.SetActive(false);
        SoundSystem.PlayList("MenuView");
    }
}
