using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Larkmere.Tests.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.Research;

namespace Larkmere.Benchmarks;

/// <summary>
/// All ways of a scout within three turns are found in less than 1 ms on foot and in less than 3 ms with boats, however large the map
/// is. The graph costs no memory; a boat and the ways themselves do.
/// </summary>
[MemoryDiagnoser, ShortRunJob]
public class PathBenchmarks : IDisposable
{
    private const int Turns = 3;

    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-benchmarks-").FullName;
    private readonly Dictionary<ABaseCell, CellMovementCostWithTransform> _graph = [];
    private HeadlessHost _host = null!;
    private GameWorld _world = null!;
    private ABaseUnit _unit = null!;

    [Params(40, 80)]
    public int Width;

    [Params(false, true)]
    public bool WithBoats;

    [GlobalSetup]
    public void Start()
    {
        _host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], _folder));
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        _world = GeneratedMatch.Load(GeneratedMatch.Create("match", side: Width));
        var player = _world.Players[1];
        if (WithBoats)
        {
            while (player.ResearchTree.GetUnlockableResearch() is [var next, ..])
                next.Unlock();
            player.AddResearchEffect(Assets.Load<TechnologyPreset>("TechBoats")!, new FreeEmbarkDisembarkEffect());
        }
        _unit = _world.CreateNewUnit(GeneratedMatch.Unit("Scout"), _world.Cells[0], player, Direction.N);
        _unit.OnStartMyTurn(_world);
        _unit.TransferToContainerLocation(_world.Cells.Where(cell => !cell.IsTaken && _unit.IsCellAccessible(cell)).MaxBy(Measure)!);
        Console.WriteLine($"{Measure((ABaseCell)_unit.ContainerLocation!)} cells in reach, {_graph.Values.Select(entry => entry.Movable).Distinct().Count()} forms");
    }

    [GlobalCleanup]
    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    [Benchmark]
    public int Graph() => Measure((ABaseCell)_unit.ContainerLocation!);

    [Benchmark]
    public int Ways() => HexPathfinding.FindAllPathsUntilDistance((ABaseCell)_unit.ContainerLocation!, _unit, _world, Turns, useVisibilityCheck: false, onlyMovableTo: true).Count;

    private int Measure(ABaseCell from)
    {
        _graph.Clear();
        return HexPathfinding.CreateMovementCostGraphUntilDistance(from, _unit, _world, Turns, useVisibilityCheck: false, _graph).Count;
    }
}
