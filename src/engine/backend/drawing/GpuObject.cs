using System;
using System.Collections.Concurrent;

namespace Engine.Backend;

/// <summary>
/// Something in the memory of the graphics card. What the game forgot without destroying it is given back at the next
/// frame: the collector finds it, but only the main thread may free it.
/// </summary>
internal abstract class GpuObject : IDisposable
{
    private static readonly ConcurrentQueue<GpuObject> Forgotten = new();
    private static int _context;

    private readonly int _madeIn = _context;

    ~GpuObject() => Forgotten.Enqueue(this);

    /// <summary>Its window is gone, and all of its memory with it.</summary>
    public bool IsLost => _madeIn != _context;

    /// <summary>Everything made before counts as lost.</summary>
    public static void BeginContext()
    {
        _context++;
        Forgotten.Clear();
    }

    public static void FreeForgotten()
    {
        while (Forgotten.TryDequeue(out var item))
            item.Dispose();
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        if (!IsLost)
            Free();
    }

    protected abstract void Free();
}
