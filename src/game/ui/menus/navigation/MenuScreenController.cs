using Engine.Audio;
using Engine.Ui;

namespace UI.Menu;

/// <summary>A screen with the music of the menu, from which the player may go on with a match.</summary>
public class MenuScreenController : ScreenControllerExtended
{
    /// <summary>Hidden until the screen has found what to go on with.</summary>
    [Authored] public Button? ContinueButton;

    protected override void OnShow()
    {
        base.OnShow();
        ContinueButton?.SceneObject.SetActive(false);
        SoundSystem.PlayList("MenuView");
    }
}
