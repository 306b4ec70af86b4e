using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Larkmere.Benchmarks;

/// <summary>How long the calling thread has really worked, so that a busy machine does not count. Where the system does not tell, the time that has passed.</summary>
internal static partial class ThreadClock
{
    private const int ThreadTime = 3;

    public static TimeSpan Now => OperatingSystem.IsLinux() && GetTime(ThreadTime, out var time) == 0
        ? TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1000d)
        : Stopwatch.GetElapsedTime(0);

    /// <summary>The least of several runs, in milliseconds.</summary>
    public static double Least(int runs, Action action) => Enumerable.Range(0, runs).Min(_ =>
    {
        var start = Now;
        action();
        return (Now - start).TotalMilliseconds;
    });

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    private readonly record struct Moment(long Seconds, long Nanoseconds);
}
