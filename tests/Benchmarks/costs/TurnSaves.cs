using System.IO;
using Engine.Hosting;
using Larkmere.Tests.AI;
using Larkmere.Tests.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>
/// Prints how long the game stands still to save a match of 40 by 40 cells when the player's turn begins: `dotnet run -c Release --project tests/Benchmarks -- saves`.
/// Together it should stay below a frame, 16.7 ms.
/// </summary>
internal static class TurnSaves
{
    private const int Side = 40;
    private const int Players = 6;
    private const int Runs = 8;
    private static readonly int[] Looked = [1, 10, 20];

    public static void Print()
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        var folder = Directory.CreateTempSubdirectory("larkmere-saves-").FullName;
        using (var host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], folder, FrameSeconds: 1)))
        {
            new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
            var keen = Assets.Load<PlayerBrain>("BrainKeen")!;
            var data = GeneratedMatch.Create("match", "GeneratorVale", Side, Players);
            data.GamePersistentData.Players.Skip(2).ToList().ForEach(player => player.Brain = keen);
            var match = new ComputerMatch(host, data, keen);
            foreach (var turn in Looked)
            {
                while (match.World.TurnNumber < turn && !match.Rules.GameEnded)
                    host.Step();
                var costs = new List<string>();
                // As in the game: once, and then there is a turn of other work.
                for (var i = 0; i < Runs; i++)
                {
                    costs.Add($"{ThreadClock.Least(1, data.Save):0.0}");
                    for (var next = match.World.TurnNumber + 1; match.World.TurnNumber < next && !match.Rules.GameEnded;)
                        host.Step();
                }
                output.WriteLine($"turn {turn,2}: {string.Join("  ", costs)} ms");
            }
        }
        Directory.Delete(folder, true);
    }
}
