using System;
using System.Collections.Generic;

namespace Engine.Hosting;

public record HostSettings(string FirstScene, IReadOnlyList<string> ContentFolders, string DataFolder,
    int Width = 1600, int Height = 900, int Seed = 1, float FrameSeconds = 1 / 60f);

/// <summary>Runs the frames of the game; one at a time per process.</summary>
public abstract class Host : IDisposable
{
    public static Host Current => throw new System.NotImplementedException();

    /// <summary>Raised at every start, so that generic classes can put their static fields back.</summary>
    public static event Action? Resetting { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }

    public HostSettings Settings => throw new System.NotImplementedException();
    public void Run() => throw new System.NotImplementedException();
    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) { }
}
