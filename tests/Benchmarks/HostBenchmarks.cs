using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;

namespace Larkmere.Benchmarks;

/// <summary>Base of benchmarks that need a running engine without a window.</summary>
public abstract class HostBenchmarks : IDisposable
{
    protected HeadlessHost Host { get; private set; } = null!;

    public TimeSpan CostOf(Stage stage) => Host.CostOf(stage);

    /// <param name="contentFolders">Written for the benchmark alone: they are deleted after it.</param>
    protected void StartHost(params string[] contentFolders) => Host = new HeadlessHost(new HostSettings("", contentFolders, Directory.CreateTempSubdirectory("benchmark-").FullName));

    [GlobalCleanup]
    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(Host.Settings.DataFolder, true);
        foreach (var folder in Host.Settings.ContentFolders)
            Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }
}
