/*
 * Leaves the game on a click, at once or by way of a confirmation window whose answer comes back
 * to OnExitConfirmation; the static methods do the same without a button.
 */
namespace Tavu.View.Window.Util;

/// <summary>Leaves the game, if wanted only after the player has said yes.</summary>
public sealed class QuitGameButton : AWindowButton
{
    [Authored] public bool ShowConfirmationWindow;
    [Authored] public WindowDefinition? ConfirmationWindowDefinition;
    [Authored] public ConfirmationWindowSetup? ConfirmationWindowSetup;

    public static void QuitGame()
    {
        // On Android the program is sent to the background instead of being ended.
        if (GameProgram.Platform == "Android")
            GameProgram.ToBackground();
        else
            GameProgram.Quit();
    }

    public static void QuitGameWithConfirmation(WindowDefinition? windowDefinition, ConfirmationWindowSetup? confirmationWindowSetup) =>
        AGame.Service<WindowManager>().OpenWindowOnRoot(windowDefinition, confirmationWindowSetup, OnExitConfirmation);

    public static void OnExitConfirmation(WindowReturnData returnData)
    {
        // Only a boxed true quits. False, null, as from a window closed without an answer, or a
        // value of another type leaves the game running.
        if (returnData.Result is true)
            QuitGame();
    }

    public override void OnClicked()
    {
        if (ShowConfirmationWindow)
            QuitGameWithConfirmation(ConfirmationWindowDefinition, ConfirmationWindowSetup);
        else
            QuitGame();
    }
}
