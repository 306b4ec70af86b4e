using Questboard;
using Tavu.TurnBasedGame.AI;
using Tavu.View.Screen;
using UI.Menu;

namespace Levels;

/// <summary>
/// Turns a level into a match, finds the match that waits to be played on, and closes the books when one has ended. The other
/// files hold how a match begins and how it ends.
/// </summary>
public sealed partial class LevelManager : AServiceManager<LevelManager>
{
    /// <summary>The files of the match that is being played.</summary>
    public const string SaveName = "GameInProgress";

    /// <summary>Older saved matches are given up; the last number of a version does not count.</summary>
    [Authored] private Version _LowestCompatibleSaveGameVersion;
    /// <summary>What follows a level, and what a daily task.</summary>
    [Authored] private WindowDefinition? _DefaultAfterLevelWindow;
    [Authored] private WindowDefinition? _AfterEventWindow;
    /// <summary>What the player can let play in his place, and what for gems.</summary>
    [Authored] private PlayerBrain? AutoplayBasicBrain;
    [Authored] private PlayerBrain[] AutoplayPremiumBrains = [];
    /// <summary>Where the player comes to when a match cannot be played.</summary>
    [Authored] private string MenuScreen = "PlayView";

    private bool _isShielded;

    /// <summary>Of the match that was begun last and is not over. None while the player is in a match of his own making, which counts for no level.</summary>
    public ILevelContext? CurrentLevelContext => IsOwnMatch ? null : SaveData.ApplicationData.SavedProgress.LevelContext;

    /// <summary>Whether the player is in one.</summary>
    public static bool IsOwnMatch => AGame.TryGetService(out AGameController? game) && game.MapData is SinglePlayerMapData { MapDS.SaveID: not SaveName };

    public bool HasSavedMap => SavedMatch != null;

    /// <summary>How the match stands that can be played on, if there is one. Asking gives up one that this version of the game cannot play.</summary>
    public MatchSummary? SavedMatch
    {
        get
        {
            // Menus ask already while the player's own match is still going.
            if (SaveData.ApplicationData.SavedProgress.LevelContext is not { } context)
                return null;
            if (context.Version.CompareTo(_LowestCompatibleSaveGameVersion, Version.Category.Patch) < 0)
            {
                DeleteSavedLevel(null);
                return null;
            }
            return MatchSummary.Find(SaveName);
        }
    }

    public WindowDefinition? GetCurrentAfterLevelWindow() => CurrentLevelContext is DailyTaskLevelContext ? _AfterEventWindow : _DefaultAfterLevelWindow;

    /// <summary>At the start of its present turn.</summary>
    public void ResumeCurrentLevel() => StartMap(new SinglePlayerMapData(SaveName));

    public void StartMap(SinglePlayerMapData singlePlayerMapData)
    {
        if (IsStarting())
            singlePlayerMapData.Dispose();
        else
            _start = StartRoutine(Shielded(FadeIntoMatch(singlePlayerMapData)));
    }

    private IEnumerator FadeIntoMatch(SinglePlayerMapData match)
    {
        AGame.TryGetService(out ViewExtensions? view);
        view?.SetRequiredCurrencies(null);
        view?.LevelLoadingOverlay?.FadeIn();
        while (view?.LevelLoadingOverlay is { IsFading: true })
            yield return null;
        yield return OpenMatch(match);
    }

    private IEnumerator OpenMatch(SinglePlayerMapData match)
    {
        var screens = VevIvaz.ScreenManager;
        var context = new LevelScreenContext { SinglePlayerMapData = match };
        if (match.MapDS != null)
        {
            yield return WaitForScreenChange(screens);
            screens.ChangeScreen(match.GameMode!.GameModeSceneName, [context]);
            SetShield(false);
            yield return WaitForScreenChange(screens);
        }
        // The screen of the match takes it, if it can be played.
        if (context.SinglePlayerMapData == null)
            yield break;
        match.Dispose();
        GiveUpStart();
        if (screens.CurrentScreenID != MenuScreen)
            screens.ChangeScreen(MenuScreen);
    }

    /// <summary>Nothing else opens on the way into a match, neither by a key nor by itself, until the screen changes, which has a shield of its own.</summary>
    private IEnumerator Shielded(IEnumerator start)
    {
        SetShield(true);
        try
        {
            yield return start;
        }
        finally
        {
            SetShield(false);
        }
    }

    private void SetShield(bool isUp)
    {
        if (isUp == _isShielded || !AGame.TryGetService(out ViewExtensions? view))
            return;
        _isShielded = isUp;
        if (isUp)
            view.ShowInvisibleLoadingOverlay(this);
        else
            view.HideInvisibleLoadingOverlay(this);
    }

    private static IEnumerator WaitForScreenChange(ScreenManager screens)
    {
        while (screens.NextScreenName != null)
            yield return null;
    }
}
