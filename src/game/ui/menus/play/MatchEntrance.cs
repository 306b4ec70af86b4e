namespace UI.Menu;

/// <summary>The way from the menu into a new match, for levels and tasks alike.</summary>
public static class MatchEntrance
{
    private const string PreventClicking = "StartLevelPreventClicking";

    /// <summary>A match that waits would be lost: the player may play it instead, or give it up. Who only closes the question stays where he is.</summary>
    public static void AskAboutSavedMatch(WindowDefinition question, Action goOn)
    {
        if (!AGame.TryGetService(out LevelManager? levels) || !levels.HasSavedMap)
        {
            goOn();
            return;
        }
        VevIvaz.WindowManager.OpenWindowOnRoot(question, new ResumeProgressContext(levels.CurrentLevelContext, IsWarning: true), answer =>
        {
            if (!answer.TryCastResult<bool>(out var resumes))
                return;
            if (resumes)
                levels.ResumeCurrentLevel();
            else
                goOn();
        });
    }

    /// <summary>There is no way back once this has begun: nothing else can be clicked until the match is started.</summary>
    /// <param name="farewell">What the screen still shows before it fades.</param>
    public static IEnumerator Enter(Action startMatch, IEnumerator? farewell = null)
    {
        var view = AGame.Service<ViewExtensions>();
        view.SetNavigationVisibility(false);
        view.SetRequiredCurrencies(null);
        view.ShowInvisibleLoadingOverlay(PreventClicking);
        try
        {
            if (farewell != null)
                yield return farewell;
            view.LevelLoadingOverlay?.FadeIn();
            while (view.LevelLoadingOverlay is { IsFading: true })
                yield return null;
            startMatch();
        }
        finally
        {
            view.OrNull()?.HideInvisibleLoadingOverlay(PreventClicking);
        }
    }
}
