using Tavu.View.Window;

namespace Levels;

/// <summary>Turns a level into a match, finds the match that waits to be played on, and closes the books when one has ended.</summary>
public sealed partial class LevelManager : AServiceManager<LevelManager>
{
    /// <summary>The files of the match that is being played.</summary>
    public const string SaveName = "GameInProgress";

    [Authored] private WindowDefinition? _DefaultAfterLevelWindow;

    /// <summary>Whether the last match since the game was started was won.</summary>
    public static bool WonLastPlayedLevelInSession { get; private set; }

    /// <summary>A match has ended, and its scene is gone.</summary>
    public Signal<ILevelContext?> OnLevelFinished { get; } = new();

    /// <summary>Of the match that was begun last and is not over.</summary>
    public ILevelContext? CurrentLevelContext => SaveData.ApplicationData.SavedProgress.LevelContext;

    public WindowDefinition? GetCurrentAfterLevelWindow() => _DefaultAfterLevelWindow;

    [ResetStatics]
    private static void ResetStatics() => WonLastPlayedLevelInSession = false;
}
