using System.Diagnostics;
using System.IO;
using Engine.Hosting;
using Larkmere.Tests.AI;
using Larkmere.Tests.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>
/// Prints what the turns of rivals cost on 22 by 22 cells: `dotnet run -c Release --project tests/Benchmarks -- rivals`. In the 20th turn
/// it should be less than 100 ms. Frames are long here; in a window a turn rests every few milliseconds.
/// </summary>
internal static class RivalTurns
{
    private const int Side = 22;
    private const int Rivals = 3;
    private static readonly int[] Looked = [5, 10, 20, 30];

    public static void Print()
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        var folder = Directory.CreateTempSubdirectory("larkmere-rivals-").FullName;
        using (var host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], folder, FrameSeconds: 1)))
        {
            new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
            var keen = Assets.Load<PlayerBrain>("BrainKeen")!;
            var data = GeneratedMatch.Create("match", "GeneratorVale", Side, Rivals + 1);
            data.GamePersistentData.Players.Skip(2).ToList().ForEach(player => player.Brain = keen);
            var match = new ComputerMatch(host, data, keen);
            var time = new Dictionary<(int Turn, int Player), TimeSpan>();
            while (!match.Rules.GameEnded && match.World.TurnNumber <= Looked[^1])
            {
                var turn = (match.World.TurnNumber, match.World.CurrentPlayerNumber);
                var isThinking = match.Rules.GameState is AITurnState;
                var start = Stopwatch.GetTimestamp();
                host.Step();
                // The frame in which the turn passes on belongs to the match, which saves itself then.
                if (isThinking && match.Rules.GameState is AITurnState)
                    time[turn] = time.GetValueOrDefault(turn) + Stopwatch.GetElapsedTime(start);
            }
            foreach (var turn in Looked)
                output.WriteLine($"turn {turn,2}: {string.Join(", ", Enumerable.Range(2, Rivals).Select(player => $"{time.GetValueOrDefault((turn, player)).TotalMilliseconds:0} ms"))}");
        }
        Directory.Delete(folder, true);
    }
}
