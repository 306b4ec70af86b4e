using Tavu.View.Window;
using Tavu.View.Window.Util;

namespace UI.Menu;

/// <summary>The first screen: from here the player goes to a match. The back key asks whether to leave the game.</summary>
public sealed class PlayViewController : ScreenControllerExtended
{
    [Authored] private WindowDefinition QuitWindow = null!;
    [Authored] private ConfirmationWindowSetup QuitQuestion = null!;

    public override void HandleBackKeyPress() => QuitGameButton.QuitGameWithConfirmation(QuitWindow, QuitQuestion);

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<ViewExtensions>().PlayViewFocused.Dispatch();
    }
}
