/*
 * Measures how the draw list is built for a near and a far camera over the same map. Open places
 * all objects once, and the benchmarks only ask the host for the list, without stepping a frame.
 */
using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Rendering;

namespace Larkmere.Benchmarks;

/// <summary>Brings a map of 40 x 40 tiles with 2,000 trees into drawing order, with its shadows.</summary>
[MemoryDiagnoser]
public class MapBenchmarks : IDisposable
{
    private HeadlessHost _host = null!;
    private Camera _near = null!, _far = null!;

    [GlobalSetup]
    public void Open()
    {
        _host = new HeadlessHost(new HostSettings("", [], Path.GetTempPath()));
        new SceneObject("Sun").Add<Sun>();
        // All tiles share one mesh and all trees another.
        Mesh tile = MakeMesh(6, 1), tree = MakeMesh(1, 2);
        // The remainder gives the column and the whole division the row: tile 41 lies at 4.5, 5.2.
        for (var i = 0; i < 1600; i++)
            Place(tile, new Vector3(i % 40 * 4.5f, 0, i / 40 * 5.2f));
        for (var i = 0; i < 2000; i++)
            Place(tree, new Vector3(i % 50 * 3.6f, 1, i / 50 * 5.2f));
        _near = AddCamera(30);
        _far = AddCamera(150);
    }

    [GlobalCleanup]
    public void Dispose()
    {
        _host.Dispose();
        GC.SuppressFinalize(this);
    }

    [Benchmark]
    public IReadOnlyList<DrawItem> A_few_tiles_are_seen() => _host.DrawList(_near);

    [Benchmark]
    public IReadOnlyList<DrawItem> The_whole_map_is_seen() => _host.DrawList(_far);

    private static Camera AddCamera(float height)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        // Looking down at 45 degrees, a camera meets the ground as far ahead as it is high. With z
        // at 100 - height, both aim at 90, 0, 100, near the middle of the map.
        camera.Transform.Position = new Vector3(90, height, 100 - height);
        camera.Transform.EulerAngles = new Vector3(45, 0, 0);
        return camera;
    }

    private static void Place(Mesh mesh, Vector3 position)
    {
        var renderer = new SceneObject(mesh.Name).Add<MeshRenderer>();
        renderer.Require<MeshFilter>().SharedMesh = mesh;
        renderer.Transform.Position = position;
    }

    private static Mesh MakeMesh(float radius, float height)
    {
        var builder = new MeshBuilder();
        builder.Frustum(radius, height, 0.5f, 6);
        return builder.ToMesh("Column");
    }
}
