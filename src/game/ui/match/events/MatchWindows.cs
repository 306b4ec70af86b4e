namespace UI.LevelUI;

/// <summary>Opens the windows that players and rules want over the map. Once the match is over there is only its result.</summary>
public static class MatchWindows
{
    private static bool IsMatchOver => AGame.TryGetService(out AGameController? game) && game.GameStateController is { GameEnded: true };

    /// <summary>Null when it does not open: then nobody is called.</summary>
    public static WindowDetail? Open(WindowDefinition? window, object? context = null, Action<WindowReturnData>? closed = null) =>
        !IsMatchOver && AGame.TryGetService(out WindowManager? windows) ? windows.OpenWindowOnRoot(window, context, closed) : null;
}
