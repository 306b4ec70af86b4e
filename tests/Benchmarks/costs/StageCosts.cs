/*
 * Plays the same busy frame 4000 times, adds up the cost of each stage over the second half, and
 * prints the averages and their sum.
 */
using Engine.Hosting;

namespace Larkmere.Benchmarks;

/// <summary>Prints what each stage of a busy frame costs: `dotnet run -c Release --project tests/Benchmarks -- stages`.</summary>
internal static class StageCosts
{
    public static void Print()
    {
        const int warmUp = 2000, measured = 2000;
        using var frames = new FrameBenchmarks();
        frames.PrepareBusy();
        var stages = Enum.GetValues<Stage>();
        // Indexed by the number of the stage, so the stages must count from 0 without gaps.
        var costs = new TimeSpan[stages.Length];
        for (var i = 0; i < warmUp + measured; i++)
        {
            frames.BusyFrame();
            // During the warm-up no stage passes the filter: the frame is played but not counted.
            foreach (var stage in stages.Where(_ => i >= warmUp))
                costs[(int)stage] += frames.CostOf(stage);
        }
        foreach (var stage in stages)
            Console.WriteLine($"{stage,-12}{costs[(int)stage].TotalMicroseconds / measured,8:0.0} us");
        Console.WriteLine($"{"Frame",-12}{costs.Sum(c => c.TotalMicroseconds) / measured,8:0.0} us");
    }
}
