using Tavu.View.Screen;
using Tavu.View.Window;
using Tavu.View.Window.Util;

namespace UI.Menu;

/// <summary>Matches on maps of the player's own making. It is the first screen: the back key asks whether to leave the game.</summary>
public sealed class CustomMapMenuScreenController : BaseScreenController
{
    [Authored] private WindowDefinition QuitWindow = null!;
    [Authored] private ConfirmationWindowSetup QuitQuestion = null!;

    public override void HandleBackKeyPress() => QuitGameButton.QuitGameWithConfirmation(QuitWindow, QuitQuestion);
}
