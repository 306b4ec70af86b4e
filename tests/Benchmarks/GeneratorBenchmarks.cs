using BenchmarkDotNet.Attributes;
using Larkmere.Tests.Generator;
using Tavu.TurnBasedGame.Map.NodeGenerator;

namespace Larkmere.Benchmarks;

/// <summary>
/// On one core a map of 20 by 20 cells is made in well under 50 milliseconds, one of 100 by 100 in well under 2 seconds.
/// </summary>
[MemoryDiagnoser, ShortRunJob]
public class GeneratorBenchmarks : HostBenchmarks
{
    private NodeMapGenerator _generator = null!;
    private int _seed;

    [Params(20, 50, 100)]
    public int Width;

    [GlobalSetup]
    public void Start()
    {
        StartHostOfGame();
        _generator = TestMaps.For("GeneratorClassic", 4);
    }

    [Benchmark]
    public MapGenerationResult Map() => _generator.Make(Width, Width, TestMaps.Seed(_seed++ % 100));

    [Benchmark]
    public object? Picture() => _generator.GenerateMapPreview(Width, Width, TestMaps.Seed(_seed++ % 100), "Map");
}
