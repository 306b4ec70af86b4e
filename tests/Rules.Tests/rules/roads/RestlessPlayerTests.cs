/*
 * Plays the game with 3000 random taps, back presses and short waits, and fails if it stops moving
 * on. Each round of the loop notes where the game stands, checks that this has changed lately,
 * then sends one input through the host and steps some frames. Choose picks the spot by weight,
 * and depends on whether a match is running. The random numbers start from a fixed seed, so a
 * failing run can be repeated.
 */
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Somebody taps here and there without waiting for anything, in matches and between them. Whatever fails is logged, and fails the test.</summary>
public class RestlessPlayerTests : StartedGameFixture
{
    private const int Taps = 3000;
    private const int LongestPause = 500;

    private static readonly Vector2 _play = new(800, 100), _endTurn = new(1455, 185), _nextUnit = new(1455, 85), _skipLesson = new(1476, 54);

    private readonly Random _random = new(7);

    protected override float FrameSeconds => 0.05f;

    [Fact]
    public void Taps_anywhere_break_nothing_and_the_game_goes_on()
    {
        AwaitMenu();
        // With lessons.
        SaveData.ApplicationData.ToggleTutorialsDisabledState();
        HashSet<string> seen = [];
        var (lastNews, state) = (0, "");
        for (var tap = 0; tap < Taps; tap++)
        {
            // The player has left the game.
            if (SceneManager.Loaded.Count == 0)
            {
                Restart();
                AwaitMenu();
            }
            var match = AGame.TryGetService(out AGameController? game) ? game.GameStateController : null;
            var (place, windows) = (match?.GameState?.GetType().Name ?? "Menu", VevIvaz.WindowManager.OpenedWindows.Count);
            seen.Add(place);
            var now = $"{(match == null ? VevIvaz.ScreenManager.CurrentScreenID : place)}, turn {match?.World.TurnNumber}, {windows} windows";
            // The state holds screen or game state, turn and open windows. While it stays equal,
            // lastNews keeps its tap number, and 500 taps later the assertion fails.
            if (now != state)
                (state, lastNews) = (now, tap);
            Assert.True(tap - lastNews < LongestPause, $"Since tap {lastNews} nothing has happened in {state}");
            if (match == null)
                AGame.Service<ICurrencyManager>().SetCurrency(Assets.Load<ABaseCurrencyDefinition>("CurrencyEnergy")!, 20, DirtyFlag.Manual);
            // Back comes about once in 20 inputs while a window is open, otherwise once in 200.
            if (_random.Next(windows > 0 ? 20 : 200) == 0)
                Host.Press(Key.Back);
            else
                Host.Tap(Choose(isInMatch: match != null));
            Host.Step(_random.Next(1, 12));
        }
        // Guards against a run that passes because it never got far: these four places must be
        // among those seen.
        Assert.Superset(new HashSet<string> { "Menu", nameof(AITurnState), nameof(GameOverState), nameof(WaitingForActionToEndState) }, seen);
    }

    /// <summary>Mostly where something is to be had: the buttons, the panel of what is selected, the land around.</summary>
    private Vector2 Choose(bool isInMatch) => _random.Next(100) switch
    {
        < 10 when !isInMatch => _play,
        < 12 when !isInMatch => _skipLesson,
        < 20 => _nextUnit,
        < 25 => _endTurn,
        < 30 => Within(0, 0, 1600, 900),
        < 45 => Within(30, 30, 970, 200),
        _ => Within(500, 200, 1100, 700),
    };

    private Vector2 Within(int left, int bottom, int right, int top) => new(_random.Next(left, right), _random.Next(bottom, top));
}
