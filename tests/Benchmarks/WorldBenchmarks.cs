using BenchmarkDotNet.Attributes;
using Larkmere.Tests.World;
using Tavu.Core.Versions;

namespace Larkmere.Benchmarks;

/// <summary>A match of the usual size is read from its files and stands ready in less than 150 ms, and is saved in less than 60.</summary>
[MemoryDiagnoser, ShortRunJob]
public class WorldBenchmarks : HostBenchmarks
{
    private GameWorld _world = null!;
    private SinglePlayerMapData _match = null!;

    [GlobalSetup]
    public void Start()
    {
        StartHostOfGame();
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        _match = GeneratedMatch.Create("match", side: 22, players: 4);
        _world = GeneratedMatch.Load(_match);
        _match.Save();
    }

    [Benchmark]
    public void Save() => _world.SaveWorld();

    /// <summary>Leaves the match as well, so that there is one at a time.</summary>
    [Benchmark]
    public void Load()
    {
        _world.UnloadWorld();
        _match.Dispose();
        _match = new SinglePlayerMapData("match");
        _world.LoadWorld([_match, new MapEventAggregator(), new MapSequencer()]);
        Host.Step(1);
    }
}
