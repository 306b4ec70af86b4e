using Tavu.View.Window.Util;

namespace UI.Menu;

/// <summary>The first screen: from here the player goes to a match. The back key asks whether to leave the game.</summary>
public sealed class PlayViewController : ScreenControllerExtended
{
    [Authored] private WindowDefinition QuitWindow = null!;
    [Authored] private ConfirmationWindowSetup QuitQuestion = null!;
    [Authored] private IslePictures _isles = null!;

    public override void HandleBackKeyPress() => QuitGameButton.QuitGameWithConfirmation(QuitWindow, QuitQuestion);

    /// <summary>The player arrives at the isle that he plays on. After a match it follows, since none is drawn before the match is gone.</summary>
    public override IEnumerator InitializeScreen()
    {
        if (AGame.TryGetService(out IMapEventAggregator? _))
            yield break;
        _isles.GetPicture(AGame.Service<WorldManager>().CurrentWorld);
        yield return Wait.Until(() => !_isles.IsDrawing);
    }

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<ViewExtensions>().PlayViewFocused.Dispatch();
    }
}
