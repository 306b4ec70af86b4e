using System;
using System.IO;
using Engine.Hosting;

namespace Engine.Tests;

/// <summary>
/// Base of tests that need a running engine: each test gets a fresh host without a window and its own data
/// folder, and fails on errors that were logged but not expected. Make scene objects in the constructor of the test
/// class: its field initialisers run before the host starts.
/// </summary>
public abstract class HostFixture : IDisposable
{
    protected HostFixture(string firstScene = "", params string[] contentFolders)
    {
        DataFolder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
        Host = new HeadlessHost(new HostSettings(firstScene, contentFolders, DataFolder, FrameSeconds: FrameSeconds));
    }

    /// <summary>Long frames play a whole match in no time.</summary>
    protected virtual float FrameSeconds => 1 / 60f;

    protected string DataFolder { get; }
    protected HeadlessHost Host { get; private set; }

    /// <summary>Ends the host as the player would and starts another with the same files.</summary>
    protected void Restart()
    {
        var settings = Host.Settings;
        Host.Dispose();
        Host = new HeadlessHost(settings);
    }

    public virtual void Dispose()
    {
        try
        {
            Host.Dispose();
        }
        finally
        {
            Directory.Delete(DataFolder, true);
            GC.SuppressFinalize(this);
        }
    }
}
