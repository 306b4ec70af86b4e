using System.Diagnostics;
using System.IO;
using Engine.Hosting;
using Tavu.Consent;
using Tavu.TurnBasedGame.Flow;
using Tavu.View.Screen;
using Tavu.View.Window;

namespace Larkmere.Benchmarks;

/// <summary>
/// Prints what a player waits for, from the start of the program to the first turn of a match:
/// `dotnet run -c Release --project tests/Benchmarks -- waits SAVES`, with the folder in which the saves of a player lie who has reached the isles.
/// `start SAVES` ends there. Publish the benchmarks as the game is published to measure what players have. All is work of the main thread,
/// unless it says "after".
/// </summary>
internal static class PlayerWaits
{
    private const int Rest = 300;
    private static readonly string[] _screens = ["ShopView", "EquipmentView", "TalentView", "EventsView", "CustomMap"];

    private static readonly Stage[] _stages = Enum.GetValues<Stage>();

    private static TextWriter _output = null!;

    private static SteppedHost _host = null!;

    private static ScreenManager Screens => AGame.Service<ScreenManager>();

    public static void Print(string saves, bool onlyStart = false)
    {
        _output = Console.Out;
        Console.SetOut(TextWriter.Null);
        var folder = Directory.CreateTempSubdirectory("larkmere-waits-").FullName;
        foreach (var file in Directory.GetFiles(saves, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(saves, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, File.ReadAllBytes(file));
        }
        using (_host = new WindowHost(new HostSettings("Start", [Path.Combine(AppContext.BaseDirectory, "content")], folder)) { DrawsEachStep = true })
        {
            ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
            PrintStart();
            if (!onlyStart)
                PrintVisits();
        }
        Directory.Delete(folder, true);
    }

    private static void PrintStart()
    {
        _host.Step();
        PrintTime("first picture");
        Watch("on the way to the isles", () => AGame.TryGetService(out ScreenManager? screens) && screens.ActiveScreen != null);
        PrintTime("isles");
        Watch("isles stand", () => Screens.NextScreenName == null);
    }

    private static void PrintTime(string name) =>
        _output.WriteLine($"{name,-16}{ThreadClock.Now.TotalMilliseconds,6:0} ms of work, after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms");

    private static void PrintVisits()
    {
        Watch("a rest there", null);
        AGame.Service<WindowManager>().CloseAllWindowsImmediately();
        foreach (var visit in new[] { "first visit", "second visit" })
            foreach (var screen in _screens)
            {
                Go(screen, $"{screen}, {visit}");
                Go("PlayView", null);
            }
        _output.WriteLine($"memory          {Memory()} MB");
        _host.Click("Canvas/Chapters/Row/Moving/Start/Play");
        Watch("\"Play\" to the first turn", () => SceneManager.FindFirst<AGameStateController>() is { GameState: WaitingForInputState });
        _output.WriteLine($"memory in it    {Memory()} MB");
    }

    private static long Memory() => GC.GetTotalMemory(forceFullCollection: true) >> 20;

    private static void Go(string screen, string? name)
    {
        Screens.ChangeScreen(screen);
        Watch(name, () => Screens is { NextScreenName: null } screens && screens.CurrentScreenID == screen);
        AGame.Service<WindowManager>().CloseAllWindowsImmediately();
        _host.Step(30);
    }

    /// <summary>Says which frames were the longest until the test holds.</summary>
    private static void Watch(string? name, Func<bool>? isOver)
    {
        var frames = new List<(double Cost, Stage Longest)>();
        for (var i = 0; isOver == null ? i < Rest : !isOver() && i < Rest * 20; i++)
            frames.Add((ThreadClock.Least(1, () => _host.Step()), _stages.MaxBy(_host.CostOf)));
        if (name != null)
            _output.WriteLine($"{name,-44}{frames.Sum(frame => frame.Cost),6:0} ms in {frames.Count} frames, the longest {string.Join(", ", frames.OrderByDescending(frame => frame.Cost).Take(6).Select(frame => $"{frame.Cost:0} {frame.Longest}"))}; {GC.CollectionCount(0)} collections so far");
    }
}
