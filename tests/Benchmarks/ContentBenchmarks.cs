/*
 * Measures how long content takes to load, with files written to a temporary folder before the
 * host starts. FirstAsset asks for one asset without references, AllAssets for every one of its
 * type. The folder is handed to StartHost, whose base class deletes it at the end.
 */
using System.IO;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;

namespace Larkmere.Benchmarks;

public class BenchmarkBonus
{
    [Authored] public int Value { get; set; }
    [Authored] public float Factor { get; set; }
}

public class BenchmarkAsset : DataAsset
{
    [Authored] public string Title { get; set; } = "";
    [Authored] public BenchmarkAsset? Next { get; set; }
    [Authored] public SceneObject? Template { get; set; }
    [Authored] public List<BenchmarkBonus> Bonuses { get; set; } = [];
    [Authored] public Dictionary<BenchmarkAsset, int> Prices { get; set; } = [];
    [Authored] public Color Color { get; set; }
}

/// <summary>
/// What content costs at the start, in a fresh process each time: 3,000 assets, whose names alone are needed before the
/// first frame, and 300 templates of 40 objects.
/// </summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 5, warmupCount: 0, iterationCount: 1)]
public class ContentBenchmarks : HostBenchmarks
{
    private const int AssetsPerFile = 200;

    private readonly string _folder = Directory.CreateTempSubdirectory("content-benchmark-").FullName;

    [GlobalSetup]
    public void WriteContent()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "assets"));
        Directory.CreateDirectory(Path.Combine(_folder, "templates"));
        // Fifteen files of 200 make the assets 0 to 2999. Asset and the templates below rely on
        // these counts for their references, so they must be changed together.
        for (var file = 0; file < 15; file++)
            File.WriteAllText(Path.Combine(_folder, "assets", $"{file}.json"),
                $"{{ {string.Join(",\n", Enumerable.Range(file * AssetsPerFile, AssetsPerFile).Select(Asset))} }}");
        for (var i = 0; i < 300; i++)
            File.WriteAllText(Path.Combine(_folder, "templates", $"Panel{i}.xml"),
                $"<object rect=\"fill\">{string.Concat(Enumerable.Range(0, 20).Select(Row))}</object>");
        StartHost(_folder);
    }

    [Benchmark]
    public object? FirstAsset() => Assets.Load<BenchmarkAsset>("Alone");

    [Benchmark]
    public int AllAssets()
    {
        var all = new List<BenchmarkAsset>();
        Assets.GetAll(all);
        return all.Count;
    }

    /// <summary>
    /// Number 0 becomes Alone, so references must stay within 1 and 2999. The remainder is taken
    /// before 1 is added: asset 2999 points to 1 + 20993 % 2999 = 1, and asset 1 to 8.
    /// </summary>
    private static string Asset(int i) => i == 0 ? "\"Alone\": { \"$type\": \"BenchmarkAsset\" }" : $$"""
        "Asset{{i}}": { "$type": "BenchmarkAsset", "Title": "Unit/{{i}}", "Next": "Asset{{1 + i * 7 % 2999}}", "Template": "Panel{{i % 300}}",
          "Bonuses": [ { "Value": {{i}}, "Factor": 1.5 }, { "Value": 2 } ], "Prices": { "Asset{{1 + i % 50}}": 3 }, "Color": "#FFC93C" }
        """;

    /// <summary>
    /// Each row is two objects, one within the other, so twenty rows make the 40 of a template.
    /// </summary>
    private static string Row(int i) =>
        $"<object name=\"Row{i}\" rect=\"wide-top 0 0 -{i * 40} 40\"><Image Color=\"#1F2A44\"/><object rect=\"left 20 0 300 30\"><Text Size=\"24\" Value=\"Row {i}\"/></object></object>";
}
