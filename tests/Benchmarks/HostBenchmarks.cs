using System;
using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;

namespace Larkmere.Benchmarks;

/// <summary>Base of benchmarks that need a running engine without a window.</summary>
public abstract class HostBenchmarks : IDisposable
{
    protected HeadlessHost Host { get; private set; } = null!;

    public TimeSpan CostOf(Stage stage) => Host.CostOf(stage);

    protected void StartHost() => Host = new HeadlessHost(new HostSettings("", [], Directory.CreateTempSubdirectory("benchmark-").FullName));

    [GlobalCleanup]
    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(Host.Settings.DataFolder, true);
        GC.SuppressFinalize(this);
    }
}
