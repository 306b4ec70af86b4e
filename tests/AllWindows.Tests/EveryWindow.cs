/*
 * Plays the game without a hand on it, opens its windows and panels one after another, saves a
 * picture of each and gathers what WindowInspector finds wrong. One test works from the start
 * screen and two from within a match, which PlayMatch reaches by clicking Play. LookAtAll chooses
 * the windows and asks WindowContexts or MatchWindowContexts what to fill them with; Look opens,
 * inspects and closes a single one. Problems are collected as text and asserted only at the end,
 * so that one bad window does not hide the others.
 */
using Engine.Hosting;
using Engine.Ui;
using Tavu.BugReport;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>Opens all windows of the game in all languages and shapes of screen. The pictures stay under artifacts/pictures/windows.</summary>
public class EveryWindow : PictureFixture
{
    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    [InlineData("21x9", 1680, 720)]
    public void Every_window_can_be_read_and_used(string shape, int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => AGame.TryGetService<ScreenManager>(out var screens) && screens.ActiveScreen != null));
        host.StepSeconds(1);
        GoalWindows.Prepare(host);
        // With it, the settings show all their rows.
        CustomBugReportSettings.Instance!.Host = "127.0.0.1";
        // A window with an entry in WindowContexts is looked at here even if MatchWindowContexts
        // claims it too; without an entry it is left to the match test when a match is needed.
        LookAtAll(host, shape, window => WindowContexts.Has(window) || !MatchWindowContexts.AreNeededBy(window), WindowContexts.Of);
    });

    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    [InlineData("21x9", 1680, 720)]
    public void Every_window_of_a_match_can_be_read_and_used(string shape, int width, int height) => PlayMatch(width, height, host =>
    {
        LookAtAll(host, shape, MatchWindowContexts.AreNeededBy, MatchWindowContexts.Of);
    });

    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    public void Every_panel_of_a_match_can_be_read_and_used(string shape, int width, int height) => PlayMatch(width, height, host =>
    {
        var match = SceneManager.FindFirst<AGameStateController>()!;
        var world = SceneManager.FindFirst<GameWorld>()!;
        var city = ((HexPlayer)world.CurrentPlayer!).GetOwnedEntitiesOfType<HexCity>()![0];
        // The query is lazy and runs anew for each language, so it follows the cells owned at that
        // moment. The base cell of the city is left out because it has its own picture.
        var land = world.Cells.OfType<HexCell>().Where(cell => cell.GetMapEntityOnCell<OwnedLand>()?.GetOwnerPlayer() == world.CurrentPlayer && cell != city.BaseCell);
        List<string> problems = [];
        foreach (var language in LanguagesOn(shape))
        {
            Localization.Language = language;
            Look("turn", "MainUI", () => match.DeselectAll());
            Look("city", "CellUI", () => match.SelectCell(city.BaseCell));
            foreach (var (i, cell) in land.Index())
                Look($"land{i}", "CellUI", () => match.SelectCell(cell));
            Look("unit", "UnitUI", () => match.SelectUnit(world.GetUnits(world.CurrentPlayerNumber, null)[0]));

            void Look(string name, string panel, Action open)
            {
                // Clearing the selection first makes each panel open from the same state, whatever
                // was selected before. The steps after it give the panel time to settle before
                // picture and inspection.
                match.DeselectAll();
                open();
                host.StepSeconds(0.8f);
                var picture = $"{name}-{language.Split(' ')[0]}-{shape}";
                Save(host, $"panels/{picture}");
                problems.AddRange(WindowInspector.Inspect(host.Find("Canvas/" + panel)!).Select(problem => $"{picture}: {problem}"));
            }
        }
        Assert.True(problems.Count == 0, string.Join(Environment.NewLine, problems));
    });

    /// <summary>Long words are short of room where the screen is narrow; on the others one language tells whether the pieces fit.</summary>
    private static string[] LanguagesOn(string shape) => [.. Localization.Languages.Take(shape == "4x3" ? int.MaxValue : 1)];

    private static void PlayMatch(int width, int height, Action<WindowHost> play) => Play("Start", width, height, host =>
    {
        // Play may only be clicked once the scene has the focus, and the match may only be used
        // once it waits for input; either wait fails the test if its state is not reached.
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is { HasFocus: true }));
        host.StepSeconds(1);
        host.Click("Play");
        Assert.True(host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        play(host);
    });

    private static void LookAtAll(WindowHost host, string shape, Predicate<WindowDefinition> isMeant, Func<WindowDefinition, IEnumerable<(string Name, object? Context)>> fill)
    {
        List<WindowDefinition> windows = [];
        Assets.GetAll(windows);
        // Without this check a predicate that fits no window would leave nothing to inspect, and
        // the test would pass.
        Assert.Contains(windows, isMeant);
        var problems =
            from language in LanguagesOn(shape)
            from window in windows
            where isMeant(window) && window.ID.Contains(Environment.GetEnvironmentVariable("ONLY") ?? "")
            from filled in fill(window)
            from problem in Look(host, window, filled.Context, language, $"{window.ID}{filled.Name}-{language.Split(' ')[0]}-{shape}")
            select problem;
        // The query above is lazy: joining it is what opens the windows, and enumerating it a
        // second time would open them all again. As the contexts are drawn one by one, an iterator
        // such as TimedChestWindows.All can change the state of the game between two looks.
        var found = string.Join('\n', problems);
        Assert.True(found == "", found);
    }

    private static List<string> Look(WindowHost host, WindowDefinition definition, object? context, string language, string picture)
    {
        Localization.Language = language;
        var manager = AGame.Service<WindowManager>();
        if (manager.OpenWindowOnRoot(definition, context) is not { } window)
            return [$"{picture}: it does not open; does it need an entry in {nameof(WindowContexts)}?"];
        host.StepSeconds(0.8f);
        Save(host, $"windows/{picture}");
        List<string> problems = [.. WindowInspector.Inspect(window.RootObject!).Select(problem => $"{picture}: {problem}")];
        // A cross promises that the window can be left, so the Back key must do it too. The state
        // is read right after the press, before everything is closed for the next look.
        if (ShowsCross(window))
        {
            host.Press(Key.Back);
            if (window.State == WindowDetail.WindowState.Opened)
                problems.Add($"{picture}: it shows a cross, but Escape does nothing");
        }
        manager.CloseAllWindowsImmediately();
        host.Step();
        return problems;
    }

    private static bool ShowsCross(WindowDetail window)
    {
        var images = new List<Image>();
        window.RootObject!.GetAllBelow(images);
        return images.Exists(image => image.Sprite?.Name == "IconClose");
    }
}
