using System.IO;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tavu.Modules;

/// <summary>
/// Stands in for the outside service: the file "remote.json" beside the saved games, an object with one member for each key. What
/// it leaves out is as authored; without the file there are no values from outside.
/// </summary>
public sealed class LocalRemoteConfig : IRemoteConfigSource
{
    public const string FileName = "remote.json";

    private Dictionary<string, string> _fetched = [];

    public IReadOnlyDictionary<string, string> Values { get; private set; } = new Dictionary<string, string>();

    public Promise<bool> Fetch(TimeSpan? cacheExpiration)
    {
        var result = new Promise<bool>();
        try
        {
            _fetched = Read(StandardPaths.GetSavePath("/" + FileName));
            result.Resolve(true);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            result.Fail(error);
        }
        return result;
    }

    public Promise<bool> Activate()
    {
        Values = _fetched;
        var result = new Promise<bool>();
        result.Resolve(true);
        return result;
    }

    private static Dictionary<string, string> Read(string path)
    {
        if (!File.Exists(path))
            return [];
        var values = GlobalData.TryGet(out RemoteConfigGlobalData? config) ? new Dictionary<string, string>(config.DefaultValues) : [];
        using var reader = new JsonTextReader(new StringReader(File.ReadAllText(path))) { DateParseHandling = DateParseHandling.None };
        foreach (var (key, value) in JObject.Load(reader))
            values[key] = new RemoteConfigValue(value!).StringValue!;
        return values;
    }
}
