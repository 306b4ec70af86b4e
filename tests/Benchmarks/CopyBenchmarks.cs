using BenchmarkDotNet.Attributes;

namespace Larkmere.Benchmarks;

/// <summary>Copying a tree of 30 objects with a component each, as for a row of a list, and destroying it again.</summary>
[MemoryDiagnoser]
public class CopyBenchmarks : HostBenchmarks
{
    private SceneObject _original = null!;

    [GlobalSetup]
    public void Prepare()
    {
        StartHost();
        _original = new SceneObject("Row");
        for (var i = 0; i < 30; i++)
        {
            var part = new SceneObject("Part", _original.Transform).Add<Part>();
            part.Owner = _original;
            part.Names.Add("name");
        }
    }

    [Benchmark]
    public void CopyAndDestroy() => EngineObject.DestroyNow(EngineObject.Copy(_original));

    private sealed class Part : Component
    {
        [Authored] public SceneObject? Owner;
        [Authored] public string Title { get; set; } = "";
        [Authored] public float Size { get; set; } = 1;
        [Authored] public bool Bold { get; set; }
        [Authored] public List<string> Names { get; set; } = [];
    }
}
