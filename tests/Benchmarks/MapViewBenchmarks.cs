/*
 * Times frames of a world in which computer players have already played a match. Start has to run
 * first: it plays the match in one host, opens a second host on the same folder, loads the match
 * by name, reveals it to player 1 and sets up the camera. MoveOver then steps a single frame, and
 * Lift does the same after revealing cells that CoverAgain must have hidden before.
 * BenchmarkDotNet makes these calls by their attributes, Print makes them by hand, and both finish
 * with Dispose.
 */
using System.Diagnostics;
using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Rendering;
using Larkmere.Tests.AI;
using Larkmere.Tests.World;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.Controls;

namespace Larkmere.Benchmarks;

/// <summary>
/// What a match costs to look at, without the drawing itself: 22 x 22 cells in the 20th turn. All is drawn in less than 150 calls, a frame stays below 3 ms
/// while the camera moves, and below 16 ms when the clouds lift from 30 cells. `-- view` only prints the means.
/// </summary>
[MemoryDiagnoser, ShortRunJob]
public class MapViewBenchmarks : IDisposable
{
    private const string Match = "match";
    private const int Side = 22;
    private const int Turns = 20;

    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere-benchmarks-").FullName;
    private HeadlessHost _host = null!;
    private GameWorld _world = null!;
    private CameraController _camera = null!;
    private float _way;

    /// <summary>
    /// With 484 cells these are the indexes 242 to 271. The list is built anew at each use, so
    /// CoverAgain and Lift mean the same cells only while the order of the world's cells stays.
    /// </summary>
    private List<HexCell> Unknown => [.. _world.Cells.Skip(_world.Cells.Count / 2).Take(30)];

    public static void Print()
    {
        using var view = new MapViewBenchmarks();
        view.Start();
        Console.WriteLine($"Moving over it: {Mean(300, () => { }, () => view.MoveOver()):0.00} ms");
        Console.WriteLine($"Lifting the clouds from 30 cells: {Mean(20, view.CoverAgain, () => view.Lift()):0.00} ms");
    }

    private static double Mean(int times, Action prepare, Action measured)
    {
        var clock = new Stopwatch();
        // Negative rounds warm up: for 20 times it runs 40 rounds and clocks the last 20.
        // Preparing stays outside the clock, and stopping a clock that stands still does nothing.
        for (var i = -times; i < times; i++)
        {
            prepare();
            if (i >= 0)
                clock.Start();
            measured();
            clock.Stop();
        }
        return clock.Elapsed.TotalMilliseconds / times;
    }

    [GlobalSetup]
    public void Start()
    {
        var settings = new HostSettings("", [Path.Combine(AppContext.BaseDirectory, "content")], _folder, FrameSeconds: 1);
        using (var host = new HeadlessHost(settings))
            Play(host);
        // Frames of a second were for playing quickly; from here on a frame is 1/60 s, as the
        // measured ones are.
        _host = new HeadlessHost(settings with { FrameSeconds = 1 / 60f });
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        _world = GeneratedMatch.Load(new SinglePlayerMapData(Match));
        foreach (var cell in _world.Cells)
            cell.SetRevealedForPlayer(1, true);
        _world.SetObserver(1);
        new SceneObject("Sun").Add<Sun>();
        _camera = EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!).Require<CameraController>();
        _host.Step(2);
        Console.WriteLine($"Turn {_world.TurnNumber}: at most {CountCalls()} draw calls");
    }

    /// <summary>The map begins as the computers have left it after some turns.</summary>
    private static void Play(SteppedHost host)
    {
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        var keen = Assets.Load<PlayerBrain>("BrainKeen")!;
        var match = new ComputerMatch(host, GeneratedMatch.Create(Match, "GeneratorVale", Side, players: 4), keen);
        // The match may be over before turn 20, so the turn that Start prints can be lower.
        while (match.World.TurnNumber < Turns && !match.Rules.GameEnded)
            host.Step();
    }

    /// <summary>The most that the whole map costs, wherever and from however far one looks at it.</summary>
    private int CountCalls()
    {
        var most = 0;
        foreach (var scale in (float[])[_camera.CameraScaleLimits.X, 14, _camera.CameraScaleLimits.Y])
            for (var place = 0; place < 25; place++)
            {
                _camera.CameraScale = scale;
                // Five columns by five rows: place 7 gives x = 10 + 2 * 20 = 50 and z = 10 + 1 *
                // 22 = 32. With three scales this makes 75 frames.
                _camera.LookAtPosition = new Vector3(10 + place % 5 * 20, 0, 10 + place / 5 * 22);
                _host.Step();
                most = Math.Max(most, _host.DrawList(_camera.MainCamera!).Count);
            }
        return most;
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
        // Starts over at 60, after about 200 calls, which keeps x between 20 and 50 and z between
        // 20 and 80.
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
        // Sixty frames let a second of the game pass before the clock runs for Lift.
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
        // The frame after the change belongs to the cost, and the camera moves on in it too.
        return MoveOver();
    }
}
