using BenchmarkDotNet.Attributes;
using Engine.Animation;

namespace Larkmere.Benchmarks;

/// <summary>The cost of a frame without a window. Aims: an empty one below 0.2 ms, a busy one below 2 ms, no allocation.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks : HostBenchmarks
{
    [GlobalSetup(Target = nameof(EmptyFrame))]
    public void PrepareEmpty() => StartHost();

    /// <summary>10,000 objects in a tree four deep, of which 2,000 turn in every frame, 200 routines, 500 tweens.</summary>
    [GlobalSetup(Target = nameof(BusyFrame))]
    public void PrepareBusy()
    {
        StartHost();
        for (var i = 0; i < 1000; i++)
        {
            var parent = new SceneObject("Group").Transform;
            for (var j = 0; j < 9; j++)
            {
                parent = new SceneObject("Part", j % 3 == 0 ? parent.Parent ?? parent : parent).Transform;
                if (j < 2)
                    parent.Add<Turning>();
            }
            if (i < 200)
                parent.Add<Turning>().StartRoutine(Wander(parent));
            if (i < 500)
                parent.TweenLocalPosition(Vector3.One, 1).Loops(-1, true);
        }
        Host.Step(10);
    }

    [Benchmark]
    public void EmptyFrame() => Host.Step();

    [Benchmark]
    public void BusyFrame() => Host.Step();

    private static IEnumerator Wander(Transform walker)
    {
        var pause = Wait.Seconds(0.1f);
        while (true)
        {
            walker.LocalScale = new Vector3(MathF.Sin(Clock.Time));
            yield return null;
            yield return pause;
        }
    }

    private sealed class Turning : Component
    {
        protected override void EachFrame() => Transform.LocalEulerAngles = new Vector3(0, Clock.Time * 90, 0);
    }
}
