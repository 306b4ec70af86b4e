using System.IO;
using Engine.Hosting;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>
/// Lets a computer player play for the player on the largest map, and prints what slows down or goes wrong with time:
/// `dotnet run -c Release --project tests/Benchmarks -- long SAVES TURNS`. With `level` behind it, it plays the next level instead.
/// </summary>
internal static class LongMatch
{
    private const int Looked = 10;
    private const int LongestTurn = 20_000;
    /// <summary>Drawing takes most of the time where no graphics card does it.</summary>
    private const int FramesPerPicture = 10;
    private const int FramesPerLook = 200;
    /// <summary>Milliseconds that a player notices.</summary>
    private const double Long = 33;

    public static void Print(string saves, int turns, bool isLevel)
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        EngineLog.Received += (message, stack, kind, _) =>
        {
            if (kind is not (LogKind.Log or LogKind.Warning))
                output.WriteLine($"{kind}: {message}\n{stack}");
        };
        using var game = new PlayedCopy(saves);
        if (isLevel)
            game.OpenLevel();
        else
            game.OpenLargestMatch(withAutoplay: true);
        var match = SceneManager.FindFirst<AGameStateController>()!;
        var brains = (AIntelligenceController)AGame.Service<AGameController>().IntelligenceController!;
        brains.TryGetBrainForPlayer(1, out var human);
        var player = (IStrategyAutoplaySupportBrain)human!;
        player.SlavePlayerBrain = Assets.Load<PlayerBrain>("BrainKeen");
        player.AutoplayEnabled = true;
        for (var turn = 1; turn <= turns && match.Exists() && !match.GameEnded; turn += Looked)
        {
            var frames = new List<(double Cost, double Collecting, Stage Longest, string State)>();
            for (var i = 0; i < LongestTurn * Looked && match.Exists() && !match.GameEnded && match.World.TurnNumber < turn + Looked; i++)
            {
                game.Host.DrawsEachStep = i % FramesPerPicture == 0;
                // Such as the wheel at the beginning of a level.
                if (i % FramesPerLook == 0)
                    AGame.Service<WindowManager>().CloseAllWindowsImmediately();
                var state = $"{match.GameState?.GetType().Name} {match.World.TurnNumber}/{match.World.CurrentPlayerNumber}";
                var pauses = GC.GetTotalPauseDuration();
                frames.Add((ThreadClock.Least(1, () => game.Host.Step()), (GC.GetTotalPauseDuration() - pauses).TotalMilliseconds, Enum.GetValues<Stage>().MaxBy(game.Host.CostOf), state));
            }
            output.WriteLine($"turn {turn,3}: {frames.Count,6} frames of {frames.Average(frame => frame.Cost):0.0} ms, {frames.Count(frame => frame.Cost > Long)} of them too long: "
                + $"{string.Join(", ", frames.OrderByDescending(frame => frame.Cost).Take(5).Select(frame => $"{frame.Cost:0} ({frame.Collecting:0} collecting) {frame.Longest} {frame.State}"))}; {GC.GetTotalMemory(true) >> 20} MB");
        }
        output.WriteLine(match.Exists() ? $"ended: {match.GameEnded}" : "over");
    }
}
