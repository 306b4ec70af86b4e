using BenchmarkDotNet.Attributes;
using Larkmere.Tests.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.Research;

namespace Larkmere.Benchmarks;

/// <summary>
/// All ways of a scout within three turns are found in less than 1 ms on foot and in less than 3 ms with boats, however large the map
/// is. The graph costs no memory; a boat and the ways themselves do.
/// </summary>
[MemoryDiagnoser, ShortRunJob]
public class PathBenchmarks : HostBenchmarks
{
    private const int Turns = 3;

    private readonly Dictionary<ABaseCell, CellMovementCostWithTransform> _graph = [];
    private GameWorld _world = null!;
    private ABaseUnit _unit = null!;

    [Params(40, 80)]
    public int Width;

    [Params(false, true)]
    public bool WithBoats;

    [GlobalSetup]
    public void Start()
    {
        StartHostOfGame();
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
