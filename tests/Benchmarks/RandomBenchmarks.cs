using BenchmarkDotNet.Attributes;
using Tavu.NoiseGen;

namespace Larkmere.Benchmarks;

/// <summary>Map generation and computer players draw by the million: a draw costs next to nothing and allocates nothing.</summary>
[MemoryDiagnoser]
public class RandomBenchmarks
{
    private readonly IRandom _rng = new RandomXS();
    private readonly float[] _weights = [1, 5, 2, 8, 3, 1, 4, 9];
    private readonly Noise _noise = new(1234);
    private Vector3 _place;

    [Benchmark] public int Draw() => _rng.NextInt(0, 100);
    [Benchmark] public float DrawFraction() => _rng.NextFloat();
    [Benchmark] public int ChooseByWeight() => RandomHelper.RandomWeighted(_weights, _rng);
    [Benchmark] public float NormalValue() => _rng.NextGaussian();

    [Benchmark]
    public float Noise()
    {
        _place.X += 0.1f;
        return _noise.Evaluate(_place);
    }
}
