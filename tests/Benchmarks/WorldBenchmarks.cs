using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Larkmere.Tests.World;
using Tavu.Core.Versions;

namespace Larkmere.Benchmarks;

/// <summary>A match of the usual size is read from its files and stands ready in less than 150 ms, and is saved in less than 60.</summary>
[MemoryDiagnoser, ShortRunJob]
public class WorldBenchmarks : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-benchmarks-").FullName;
    private HeadlessHost _host = null!;
    private GameWorld _world = null!;
    private SinglePlayerMapData _match = null!;

    [GlobalSetup]
    public void Start()
    {
        _host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], _folder));
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        _match = GeneratedMatch.Create("match", side: 22, players: 4);
        _world = GeneratedMatch.Load(_match);
        _match.Save();
    }

    [GlobalCleanup]
    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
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
        _host.Step(1);
    }
}
