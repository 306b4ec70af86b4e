using System;

namespace Engine.Tests;

public static class Allocations
{
    /// <summary>
    /// Bytes that a round of frames takes from memory: the least of three, since the runtime itself takes a little now and
    /// then, as when it compiles a busy method anew.
    /// </summary>
    public static long Of(Action round)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 3; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
