/*
 * Times the event bus and fixed-point arithmetic on their own, without a host.
 */
using BenchmarkDotNet.Attributes;

namespace Larkmere.Benchmarks;

/// <summary>What game code does thousands of times in a frame; nothing here may allocate.</summary>
[MemoryDiagnoser, ShortRunJob]
public class CoreBenchmarks : IDisposable
{
    private readonly record struct UnitMoved(int Unit, int Cell) : IEvent;

    private readonly EventAggregator _bus = new();
    /// <summary>
    /// This is 1.5, so the product is 2.25 and the quotient 1.
    /// </summary>
    private readonly Fixed64 _cost = Fixed64.FromThousands(1500);
    private int _heard;

    [GlobalSetup]
    public void Register()
    {
        // Each handler adds the cell to a field, so one event with cell 2 raises the sum by 20.
        for (var i = 0; i < 10; i++)
            _bus.Register<UnitMoved>(moved => _heard += moved.Cell);
    }

    [Benchmark]
    public void Event_with_ten_handlers() => _bus.Trigger(new UnitMoved(1, 2));

    [Benchmark]
    public Fixed64 Fixed_point_multiplication() => _cost * _cost;

    [Benchmark]
    public Fixed64 Fixed_point_division() => _cost / _cost;

    [GlobalCleanup]
    public void Dispose()
    {
        _bus.Dispose();
        GC.SuppressFinalize(this);
    }
}
