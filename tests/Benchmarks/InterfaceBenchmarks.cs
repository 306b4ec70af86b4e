/*
 * Measures a frame of a full canvas when nothing changes, when one text changes and when one row
 * fades. Open builds 250 rows of four elements each and steps a hundred frames, so that the first
 * layout is not measured. The first benchmark is the baseline for the other two.
 */
using System.IO;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Ui;

namespace Larkmere.Benchmarks;

/// <summary>Whole frames of an interface of 1,000 elements, of which little changes.</summary>
[MemoryDiagnoser]
public class InterfaceBenchmarks : IDisposable
{
    /// <summary>
    /// Made beforehand, so that turning numbers into text does not count as allocation of the
    /// frame.
    /// </summary>
    private readonly string[] _numbers = Enumerable.Range(0, 1000).Select(i => i.ToString()).ToArray();
    private HeadlessHost _host = null!;
    /// <summary>
    /// AddRow overwrites this and the group below it on each call, so after Open they belong to the
    /// last row.
    /// </summary>
    private Text _text = null!;
    private CanvasGroup _window = null!;
    private int _frame;

    [GlobalSetup]
    public void Open()
    {
        _host = new HeadlessHost(new HostSettings("", [], Path.GetTempPath()));
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 4.5f);
        var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
        canvas.Add<CanvasScaler>();
        for (var i = 0; i < 250; i++)
            AddRow(canvas.Transform, i);
        _host.Step(100);
    }

    [GlobalCleanup]
    public void Dispose()
    {
        _host.Dispose();
        GC.SuppressFinalize(this);
    }

    [Benchmark(Baseline = true)]
    public void Nothing_changes() => _host.Step();

    [Benchmark]
    public void One_text_changes()
    {
        _text.Value = _numbers[_frame++ % _numbers.Length];
        _host.Step();
    }

    [Benchmark]
    public void One_row_fades()
    {
        // The remainder comes first, so the alpha climbs from 0 to 0.99 in steps of 0.01 and then
        // starts over.
        _window.Alpha = _frame++ % 100 / 100f;
        _host.Step();
    }

    /// <summary>A panel with a button, a label and a picture.</summary>
    private void AddRow(Transform canvas, int number)
    {
        // Ten columns run from -750 to 600 and 25 lines from -408 to 408; row 0 lies at -750,
        // -408.
        var row = New<Panel>(canvas, (number % 10 - 5) * 150, (number / 10 - 12) * 34, 140, 30);
        New<Image>(row.Transform, -50, 0, 30, 30).Add<Button>();
        New<Image>(row.Transform, 50, 0, 20, 20);
        _text = New<Text>(row.Transform, 0, 0, 60, 30);
        _text.Value = _numbers[number];
        _window = row.Add<CanvasGroup>();
    }

    private static T New<T>(Transform parent, float x, float y, float width, float height) where T : Component
    {
        var rect = (RectTransform)new SceneObject(typeof(T).Name, parent).Transform;
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(x, y), new Vector2(width, height));
        return rect.Add<T>();
    }
}
