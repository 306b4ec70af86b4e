using System.IO;
using Engine.Hosting;
using Larkmere.Tests.AI;
using Larkmere.Tests.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>
/// Prints what the turns of rivals cost on 22 by 22 cells: `dotnet run -c Release --project tests/Benchmarks -- rivals`. In the 20th turn
/// all that they think should take less than 100 ms. With `-- rivals window` the match is played in a window, where long thoughts rest
/// between two frames: none should take more than 8 ms.
/// </summary>
internal static class RivalTurns
{
    private const int Side = 22;
    private const int Rivals = 3;
    private const float Haste = 20;
    private static readonly int[] Looked = [5, 10, 15, 20];

    public static void Print(bool inWindow)
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        var folder = Directory.CreateTempSubdirectory("larkmere-rivals-").FullName;
        var settings = new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], folder, FrameSeconds: 1);
        using (SteppedHost host = inWindow ? new WindowHost(settings) : new HeadlessHost(settings))
        {
            new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
            var keen = Assets.Load<PlayerBrain>("BrainKeen")!;
            var data = GeneratedMatch.Create("match", "GeneratorVale", Side, Rivals + 1);
            data.GamePersistentData.Players.Skip(2).ToList().ForEach(player => player.Brain = keen);
            var match = new ComputerMatch(host, data, keen);
            var watch = new SceneObject("Watch").Add<ThoughtWatch>();
            watch.Match = match;
            Clock.TimeScale = inWindow ? Haste : 1;
            if (inWindow)
                host.Run();
            else
                while (!watch.IsOver)
                    host.Step();
            foreach (var turn in Looked)
                output.WriteLine($"turn {turn,2}: {string.Join(", ", Enumerable.Range(2, Rivals).Select(player => watch.Describe(turn, player)))}");
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Looks in every frame how long the routines have taken, among which the brains are.</summary>
    private sealed class ThoughtWatch : Component
    {
        private readonly Dictionary<(int Turn, int Player), List<double>> _frames = [];

        public ComputerMatch Match = null!;

        public bool IsOver => Match.Rules.GameEnded || Match.World.TurnNumber > Looked[^1];

        public string Describe(int turn, int player) =>
            _frames.TryGetValue((turn, player), out var frames) ? $"{frames.Sum():0} ms, at most {frames.Max():0.0} in one of {frames.Count} frames" : "out of the match";

        protected override void EachLateFrame()
        {
            // The frame in which the turn passes on belongs to the match, which saves itself then.
            if (Match.Rules.GameState is AITurnState)
            {
                var turn = (Match.World.TurnNumber, Match.World.CurrentPlayerNumber);
                if (!_frames.TryGetValue(turn, out var frames))
                    _frames[turn] = frames = [];
                frames.Add(Host.Current.CostOf(Stage.Routines).TotalMilliseconds);
            }
            if (IsOver)
                GameProgram.Quit();
        }
    }
}
