using System;
using System.Threading;

namespace Engine;

/// <summary>Numbers objects: 0 and up for loaded content, below 0 for what is made at run time. Any thread may ask.</summary>
internal static class InstanceIds
{
    private static int s_made;
    private static int s_loaded = -1;
    [ThreadStatic] private static int s_loads;

    public static int Next() => s_loads > 0 ? Interlocked.Increment(ref s_loaded) : Interlocked.Decrement(ref s_made);

    /// <summary>What this thread makes until the scope is disposed is loaded content.</summary>
    public static LoadScope Loading()
    {
        s_loads++;
        return default;
    }

    public static void Reset()
    {
        s_made = 0;
        s_loaded = -1;
    }

    public readonly struct LoadScope : IDisposable
    {
        public void Dispose() => s_loads--;
    }
}
