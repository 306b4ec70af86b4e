/*
 * Measures making, saving, loading and building a match, and walking over its cells, at two map
 * sizes. Start makes and saves one match and builds a world from it; Load relies on that saved
 * state, and the two lookup benchmarks only read that world. Make and World create their own
 * objects and remove them in the same call, while the shared match lives until CleanUp.
 */
using BenchmarkDotNet.Attributes;
using Larkmere.Tests.Map;

namespace Larkmere.Benchmarks;

/// <summary>
/// A match of 8 players on 40 by 40 cells is made, saved and loaded in a fraction of a second each, and four times the cells
/// cost about four times as much. Looking around allocates nothing.
/// </summary>
[MemoryDiagnoser, ShortRunJob]
public class MatchBenchmarks : HostBenchmarks
{
    private NewMatch _new = null!;
    private TestMapData _match = null!;
    private TestWorld _world = null!;

    /// <summary>
    /// Used for both sides, so 40 means 1,600 cells and 80 means 6,400.
    /// </summary>
    [Params(40, 80)]
    public int Width;

    [GlobalSetup]
    public void Start()
    {
        StartHostOfGame();
        new SceneObject("Root").Add<DefaultGame>();
        _new = new NewMatch();
        _match = _new.Create("match", Width, Width, 8);
        _match.Save();
        _world = Build(_match);
    }

    [Benchmark]
    public void Make()
    {
        using var match = _new.Create("other", Width, Width, 8);
    }

    [Benchmark]
    public void Save() => _match.Save();

    [Benchmark]
    public void Load() => _match.Load();

    [Benchmark]
    public void World()
    {
        // Taking the world down again, and the frame after it, are measured as well; otherwise
        // worlds would pile up from call to call.
        EngineObject.DestroyNow(Build(_match).SceneObject);
        Host.Step(1);
    }

    [Benchmark]
    public int Neighbours_and_distances()
    {
        var sum = 0;
        var center = _world.Cells[_world.Cells.Count / 2];
        foreach (var cell in _world.Cells)
        {
            sum += center.GetCellDistance(cell);
            // Relies on the directions from N to NW being consecutive values. Cells at the border
            // lack some neighbours.
            for (var direction = Direction.N; direction <= Direction.NW; direction++)
                if (cell.Neighbors![direction] is not null)
                    sum++;
        }
        return sum;
    }

    [Benchmark]
    public int Rings()
    {
        var found = 0;
        // Starts from the cell halfway through the list; places beyond the map are not found and
        // not counted.
        foreach (var place in CubeCoordinates.SpiralCubeIterator(_world.Cells[_world.Cells.Count / 2].CubeCoord, 5))
            if (_world.TryGetCell(place.ToOffsetCoord(HexGridType.even_q), out TestCell? _))
                found++;
        return found;
    }

    protected override void CleanUp() => _match.Dispose();

    private static TestWorld Build(TestMapData match)
    {
        var world = new SceneObject("World").Add<TestWorld>();
        world.LoadWorld([match, new MapEventAggregator(), new MapSequencer()]);
        return world;
    }
}
