/*
 * Measures a scene in two steps: first the start, split at the moments before the host is made,
 * after it and after the first step, then the average of 240 later frames. The start is told by
 * the clock on the wall, counted from the start of the process, so whatever ran before Print is in
 * the first number.
 */
using System.Diagnostics;
using System.IO;
using Engine.Hosting;

namespace Larkmere.Benchmarks;

/// <summary>
/// Opens a scene in a window and prints how long its first picture took since the program's start, and what a frame costs:
/// `dotnet run -c Release --project tests/Benchmarks -- window Start`.
/// </summary>
internal static class WindowCosts
{
    public static void Print(string scene)
    {
        const int warmUp = 60, measured = 240;
        var data = Directory.CreateTempSubdirectory("benchmark-").FullName;
        var ready = SinceStart();
        using (var host = new WindowHost(new HostSettings(scene, [Path.Combine(AppContext.BaseDirectory, "content")], data)) { DrawsEachStep = true })
        {
            var opened = SinceStart();
            host.Step();
            Console.WriteLine($"Program {ready.TotalMilliseconds:0} ms, window and content {(opened - ready).TotalMilliseconds:0} ms, first frame {(SinceStart() - opened).TotalMilliseconds:0} ms, together {SinceStart().TotalMilliseconds:0} ms");
            // Comes after the start has been printed, so that the slow first frames count neither
            // there nor in the averages.
            host.Step(warmUp);
            var stages = Enum.GetValues<Stage>();
            var costs = new TimeSpan[stages.Length];
            // Counts this thread only; what other threads allocate is not in the result.
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var clock = Stopwatch.StartNew();
            for (var i = 0; i < measured; i++)
            {
                host.Step();
                foreach (var stage in stages)
                    costs[(int)stage] += host.CostOf(stage);
            }
            foreach (var stage in stages)
                Console.WriteLine($"{stage,-12}{costs[(int)stage].TotalMilliseconds / measured,8:0.00} ms");
            // Time that has passed, not the sum of the stages, so it also holds what happens
            // between them.
            Console.WriteLine($"{"Whole frame",-12}{clock.Elapsed.TotalMilliseconds / measured,8:0.00} ms, {(GC.GetAllocatedBytesForCurrentThread() - allocated) / measured} bytes allocated");
        }
        Directory.Delete(data, true);
    }

    private static TimeSpan SinceStart() => DateTime.Now - Process.GetCurrentProcess().StartTime;
}
