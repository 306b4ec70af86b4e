using System;
using System.Threading;

namespace Engine;

/// <summary>Numbers objects: 0 and up for loaded content, below 0 for what is made at run time. Any thread may ask.</summary>
internal static class InstanceIds
{
    private static int _made;
    private static int _loaded = -1;
    [ThreadStatic] private static int _loads;

    public static int Next() => _loads > 0 ? Interlocked.Increment(ref _loaded) : Interlocked.Decrement(ref _made);

    /// <summary>What this thread makes until the scope is disposed is loaded content.</summary>
    public static LoadScope Loading()
    {
        _loads++;
        return default;
    }

    public static void Reset()
    {
        _made = 0;
        _loaded = -1;
    }

    public readonly struct LoadScope : IDisposable
    {
        public void Dispose() => _loads--;
    }
}
