/*
 * Plays the game from a copy of the saves, in a window that draws each step, and prints the work
 * behind every wait. Print keeps the real console in a static field, silences the rest and shares
 * one host among the three parts. These run in a fixed order, because each goes on from the screen
 * where the one before has ended. Nearly all their rows come from Watch, which steps frame by
 * frame until a test holds.
 */
using System.Diagnostics;
using System.IO;
using System.Threading;
using Engine.Hosting;
using Tavu.Consent;
using Tavu.View.Screen;
using UI.Window;

namespace Larkmere.Benchmarks;

/// <summary>
/// Prints what a player waits for, from the start of the program to the first turn of a match:
/// `dotnet run -c Release --project tests/Benchmarks -- waits SAVES`, with the folder in which the saves of a player lie who has reached the isles.
/// `start SAVES` ends there. `dotnet publish tests/Benchmarks -o FOLDER` makes them as the game is made for players: measure with that. All is work of the main thread,
/// unless it says "after".
/// </summary>
internal static class PlayerWaits
{
    /// <summary>
    /// In frames. Watch also gives up after five times as many, 2000, and then prints its row as
    /// usual.
    /// </summary>
    private const int Rest = 400;
    /// <summary>
    /// The d keeps the fraction: 16.67, where whole numbers would give 16.
    /// </summary>
    private const double FrameMilliseconds = 1000 / 60d;
    private static readonly string[] _screens = ["ShopView", "EquipmentView", "TalentView", "EventsView", "CustomMap"];
    private static readonly string[] _windows =
        ["WindowQuests", "WindowSeason", "WindowCalendar", "WindowStageRewards", "WindowSettings", "WindowEarnings", "WindowTimedPacks", "WindowEnergy", "WindowShop"];

    private static readonly Stage[] _stages = Enum.GetValues<Stage>();

    private static TextWriter _output = null!;

    private static SteppedHost _host = null!;

    private static ScreenManager Screens => AGame.Service<ScreenManager>();
    private static WindowManager Windows => AGame.Service<WindowManager>();

    public static void Print(string saves, bool onlyStart = false)
    {
        _output = Console.Out;
        // Only after the console has been kept in _output, or the results would vanish along with
        // what the game writes.
        Console.SetOut(TextWriter.Null);
        var folder = Directory.CreateTempSubdirectory("larkmere-waits-").FullName;
        StandardPaths.CopySaves(saves, folder);
        using (_host = new WindowHost(new HostSettings("Start", [Path.Combine(AppContext.BaseDirectory, "content")], folder)) { DrawsEachStep = true })
        {
            ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
            PrintStart();
            if (!onlyStart)
            {
                PrintVisits();
                PrintMatch();
            }
        }
        Directory.Delete(folder, true);
    }

    private static void PrintStart()
    {
        _host.Step();
        PrintTime("first picture");
        // Asked before the first frame of this wait, when the service may not be there yet, hence
        // TryGetService.
        Watch("on the way to the isles", () => AGame.TryGetService(out ScreenManager? screens) && screens.ActiveScreen != null);
        PrintTime("isles");
        Watch("isles stand", () => Screens.NextScreenName == null);
    }

    private static void PrintTime(string name) =>
        _output.WriteLine($"{name,-16}{ThreadClock.Now.TotalMilliseconds,6:0} ms of work, after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms");

    private static void PrintVisits()
    {
        var rest = 0;
        Watch("a rest there", () =>
        {
            Windows.CloseAllWindowsImmediately();
            // Compares before it counts: the 401st call is the first to hold, so 400 frames have
            // passed by then.
            return rest++ == Rest;
        });
        // A whole round of screens and windows lies between both visits, so the second shows what
        // still costs time once everything has been opened before.
        foreach (var visit in new[] { "first visit", "second visit" })
        {
            foreach (var screen in _screens)
            {
                Go(screen, $"{screen}, {visit}");
                // Without a name the way back is played but not printed.
                Go("PlayView", null);
            }
            foreach (var window in _windows)
                Open(window, $"{window}, {visit}");
        }
        _output.WriteLine($"memory          {Memory()} MB");
    }

    private static void PrintMatch()
    {
        _host.Click("Canvas/Chapters/Row/Moving/Start/Play");
        Watch("\"Play\" to the first turn", () => SceneManager.FindFirst<AGameStateController>() is { GameState: WaitingForInputState });
        _output.WriteLine($"memory in it    {Memory()} MB");
        var world = SceneManager.FindFirst<GameWorld>()!;
        var player = (ATechPlayer)world.CurrentPlayer!;
        foreach (var visit in new[] { "first visit", "second visit" })
        {
            Open("WindowUnitDetail", $"unit, {visit}", player.GetOwnedEntitiesOfType<BaseHexUnit>()!.First());
            Open("WindowResearchTree", $"research, {visit}", new ResearchTreeWindowController.InputArgs(player, null));
        }
        Watch("victory, back to the isles", () =>
        {
            // The test itself clears what opens after the match. Watch asks it outside the
            // measured part, so the closing is not in the cost of a frame.
            if (_host.Find("AfterLevel") is { Active: true })
                Windows.CloseAllWindowsImmediately();
            return Screens is { CurrentScreenID: "PlayView", NextScreenName: null };
        }, () => world.MapEventAggregator!.Trigger(new ForceWinGameEvent(world.CurrentPlayerNumber)));
        var frames = 0;
        Watch("isles after it", () => frames++ == 60);
    }

    /// <summary>
    /// Collects first, so that garbage does not count; the shift turns bytes into MB.
    /// </summary>
    private static long Memory() => GC.GetTotalMemory(forceFullCollection: true) >> 20;

    private static void Go(string screen, string? name)
    {
        // If the screen is already open, the test holds at once: nothing is changed and the row
        // tells of 0 frames.
        Watch(name, () => Screens is { NextScreenName: null } screens && screens.CurrentScreenID == screen, () => Screens.ChangeScreen(screen));
        Windows.CloseAllWindowsImmediately();
        _host.Step(30);
    }

    private static void Open(string window, string name, object? context = null)
    {
        var frames = 0;
        // Loading the definition is part of the action, so it counts in the first of the 30
        // frames.
        Watch(name, () => frames++ == 30, () => Windows.OpenWindowOnRoot(Assets.Load<WindowDefinition>(window), context));
        Windows.CloseAllWindowsImmediately();
        _host.Step(30);
    }

    /// <summary>Says which frames were the longest until the test holds. Other threads get as much time between them as they have in the game.</summary>
    private static void Watch(string? name, Func<bool> isOver, Action? begin = null)
    {
        var frames = new List<(double Cost, Stage Longest)>();
        for (var i = 0; !isOver() && i < Rest * 5; i++)
        {
            var started = Stopwatch.GetTimestamp();
            // A single run, since a frame cannot be repeated. What begins the wait is charged to
            // the first frame and then set to null, so that it happens once.
            var cost = ThreadClock.Least(1, () =>
            {
                begin?.Invoke();
                _host.Step();
            });
            begin = null;
            frames.Add((cost, _stages.MaxBy(_host.CostOf)));
            // A frame of 5 ms sleeps for 11 more, one of 40 ms not at all. Max is needed because
            // Sleep refuses most negative numbers and takes -1 as forever.
            Thread.Sleep((int)Math.Max(0, FrameMilliseconds - Stopwatch.GetElapsedTime(started).TotalMilliseconds));
        }
        if (name != null)
            _output.WriteLine($"{name,-44}{frames.Sum(frame => frame.Cost),6:0} ms in {frames.Count} frames, the longest {string.Join(", ", frames.OrderByDescending(frame => frame.Cost).Take(6).Select(frame => $"{frame.Cost:0} {frame.Longest}"))}; {GC.CollectionCount(0)} collections so far");
    }
}
