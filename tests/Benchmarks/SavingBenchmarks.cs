/*
 * Compares saving a small and a large store of the same kind. Start fills both once, with 10 and
 * with 20,000 entries, and each benchmark then saves its own store again and again without
 * changing the entries.
 */
using BenchmarkDotNet.Attributes;
using Newtonsoft.Json;

namespace Larkmere.Benchmarks;

/// <summary>A wallet must cost next to nothing, a map of a megabyte well under 50 ms and no frame at all in the background.</summary>
[MemoryDiagnoser, ShortRunJob]
public class SavingBenchmarks : HostBenchmarks
{
    private JsonNetDataStorage<Ledger> _wallet = null!;
    private JsonNetDataStorage<Ledger> _map = null!;

    public sealed class Ledger : AJsonNetSaveObjectDirty
    {
        [JsonProperty] public List<Entry> Entries { get; private set; } = [];
        public override void WriteDefaults() { }
    }

    /// <summary>
    /// With OptIn, Json.NET writes only members marked with JsonProperty, so a new property without
    /// it would not be part of the measured file.
    /// </summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Entry
    {
        [JsonProperty] public string Name { get; set; } = "Gold";
        [JsonProperty] public int Amount { get; set; } = 500;
        [JsonProperty] public Fixed64 Growth { get; set; } = Fixed64.One;
    }

    [GlobalSetup]
    public void Start()
    {
        StartHostOfGame();
        new SceneObject("Root").Add<DefaultGame>();
        _wallet = Store("wallet", 10);
        _map = Store("map", 20_000);
    }

    [Benchmark]
    public void Wallet() => _wallet.Save();

    [Benchmark]
    public void Map_of_one_megabyte() => _map.Save();

    private static JsonNetDataStorage<Ledger> Store(string id, int entries)
    {
        var store = new JsonNetDataStorage<Ledger>(id, "acorn", autoLoad: false);
        // AddRange runs the selection once, so the store holds separate objects, though all with
        // the same values.
        store.Data.Entries.AddRange(Enumerable.Range(0, entries).Select(_ => new Entry()));
        return store;
    }
}
