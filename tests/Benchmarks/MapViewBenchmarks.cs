using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Rendering;
using Larkmere.Tests.World;
using Map.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.Map.Controls;

namespace Larkmere.Benchmarks;

/// <summary>
/// What a match costs to look at, without the drawing itself: 22 x 22 cells, half of them known. A frame stays below 3 ms while the
/// camera moves, and below 16 ms when the clouds lift from 30 cells.
/// </summary>
[MemoryDiagnoser, ShortRunJob]
public class MapViewBenchmarks : IDisposable
{
    private const int Side = 22;

    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-benchmarks-").FullName;
    private HeadlessHost _host = null!;
    private GameWorld _world = null!;
    private CameraController _camera = null!;
    private float _way;

    private List<HexCell> Unknown => [.. _world.Cells.Skip(_world.Cells.Count / 2).Take(30)];

    [GlobalSetup]
    public void Start()
    {
        _host = new HeadlessHost(new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], _folder));
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        _world = GeneratedMatch.Load(GeneratedMatch.Create("match", side: Side, players: 4));
        foreach (var cell in _world.Cells.Take(_world.Cells.Count / 2))
            cell.SetRevealedForPlayer(1, true);
        _world.SetObserver(1);
        new SceneObject("Sun").Add<Sun>();
        _camera = EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!).Require<CameraController>();
        _host.Step(2);
    }

    [GlobalCleanup]
    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Answers the number of draw calls.</summary>
    [Benchmark]
    public int MoveOver()
    {
        _way = (_way + 0.3f) % 60;
        _camera.LookAtPosition = new Vector3(20 + _way / 2, 0, 20 + _way);
        _host.Step();
        return _host.DrawList(_camera.MainCamera!).Count;
    }

    [IterationSetup(Target = nameof(Lift))]
    public void CoverAgain()
    {
        foreach (var cell in Unknown)
        {
            cell.SetShadowState(true, notify: false);
            cell.SetRevealedState(false, notify: true);
        }
        _host.Step(60);
    }

    [Benchmark]
    public int Lift()
    {
        foreach (var cell in Unknown)
        {
            cell.Graphics!.SetStaticState(true, update: false);
            cell.SetShadowState(false, notify: false);
            cell.SetRevealedState(true, notify: true);
        }
        return MoveOver();
    }
}
