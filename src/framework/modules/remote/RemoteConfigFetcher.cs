using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tavu.Modules;

/// <summary>Content whose numbers may be replaced from outside after the game was delivered.</summary>
public interface IRemoteConfigUpdatable
{
    void OnRemoteUpdate();
}

/// <summary>Where the replaced values come from. No service delivers any yet, so the fetch is always over.</summary>
public static class RemoteConfigFetcher
{
    /// <summary>JSON texts by key.</summary>
    public static Dictionary<string, string> Values { get; } = [];

    /// <summary>Calls back once the values are there or have failed to come.</summary>
    public static void DoWhenFetchFinished(Action callback) => callback();

    [ResetStatics]
    private static void ResetStatics() => Values.Clear();
}

public enum RemoteUpdateResolveResult { Fail, Success }

public delegate void RemoteUpdateResolveFunction<in T>(T? value, RemoteUpdateResolveResult result);

/// <summary>Names the outside value that replaces authored ones.</summary>
public sealed class RemoteConfigValueUpdater
{
    /// <summary>Empty: there is none.</summary>
    [Authored] public string RemoteId = "";
    /// <summary>The way to the value inside the JSON of that key; empty for all of it.</summary>
    [Authored] public List<string> RemoteKeyTree = [];

    /// <summary>Calls back exactly once, with the value or with a failure.</summary>
    public void UpdateValue<T>(RemoteUpdateResolveFunction<T> resolve, bool logWarnings)
    {
        if (TryRead(out T? value, out var problem))
        {
            resolve(value, RemoteUpdateResolveResult.Success);
            return;
        }
        if (logWarnings && problem != null)
            Debug.LogWarning(problem);
        resolve(default, RemoteUpdateResolveResult.Fail);
    }

    /// <summary>Calls back only when there is a value: without one the authored value stays.</summary>
    public void ReplaceValue<T>(Action<T> replace) => UpdateValue<T>((value, result) =>
    {
        if (result == RemoteUpdateResolveResult.Success && value != null)
            replace(value);
    }, logWarnings: true);

    private bool TryRead<T>(out T? value, out string? problem)
    {
        value = default;
        problem = null;
        if (string.IsNullOrWhiteSpace(RemoteId))
            return false;
        var path = string.Join('.', RemoteKeyTree);
        if (!RemoteConfigFetcher.Values.TryGetValue(RemoteId, out var text) || text.Length == 0)
        {
            problem = $"Remote Fetch of '{RemoteId}' failed";
            return false;
        }
        try
        {
            var token = RemoteKeyTree.Aggregate((JToken?)JToken.Parse(text), (parent, key) => (parent as JObject)?[key]);
            if (token == null)
            {
                problem = $"Remote value in path: '{RemoteId}/{path}' does not exist or is broken!";
                return false;
            }
            var serializer = AJsonNetDataStorage.GlobalJsonSerializer;
            lock (serializer)
                value = token.ToObject<T>(serializer);
            return true;
        }
        catch (JsonException)
        {
            problem = $"Typing value to {typeof(T).Name} failed!";
            return false;
        }
    }
}
