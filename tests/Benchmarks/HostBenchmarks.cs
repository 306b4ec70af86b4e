using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;

namespace Larkmere.Benchmarks;

/// <summary>Base of benchmarks that need a running engine without a window.</summary>
public abstract class HostBenchmarks : IDisposable
{
    private string[] _written = [];

    protected HeadlessHost Host { get; private set; } = null!;

    public TimeSpan CostOf(Stage stage) => Host.CostOf(stage);

    /// <param name="contentFolders">Written for the benchmark alone: they are deleted after it.</param>
    protected void StartHost(params string[] contentFolders)
    {
        _written = contentFolders;
        Start(contentFolders, 1 / 60f);
    }

    /// <summary>With the content of the game.</summary>
    protected void StartHostOfGame(float frameSeconds = 1 / 60f) => Start([Path.Combine(AppContext.BaseDirectory, "content")], frameSeconds);

    /// <summary>While the host is still there.</summary>
    protected virtual void CleanUp() { }

    [GlobalCleanup]
    public void Dispose()
    {
        CleanUp();
        Host.Dispose();
        Directory.Delete(Host.Settings.DataFolder, true);
        foreach (var folder in _written)
            Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    private void Start(string[] contentFolders, float frameSeconds) =>
        Host = new HeadlessHost(new HostSettings("", contentFolders, Directory.CreateTempSubdirectory("benchmark-").FullName, FrameSeconds: frameSeconds));
}
