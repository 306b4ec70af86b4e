namespace Tavu.Modules;

public enum RemoteUpdateResolveResult { Fail, Success }

public delegate void RemoteUpdateResolveFunction<in T>(T? value, RemoteUpdateResolveResult result);

/// <summary>Names the outside value that replaces authored ones.</summary>
[AuthoredAsList]
public sealed class RemoteConfigValueUpdater
{
    /// <summary>The key: for an asset its own name. Empty: there is none.</summary>
    [Authored] public string RemoteId = "";
    /// <summary>The way to the value inside the JSON of that key; empty for all of it.</summary>
    [Authored] public List<string> RemoteKeyTree = [];

    /// <summary>Calls back exactly once, when the fetch is over: with the value or with a failure.</summary>
    /// <param name="logWarnings">For values that came and are of no use. One that did not come is none to worry about: what is authored stays.</param>
    public void UpdateValue(RemoteUpdateResolveFunction<RemoteConfigValue> resolve, bool logWarnings)
    {
        if (string.IsNullOrWhiteSpace(RemoteId))
            resolve(null, RemoteUpdateResolveResult.Fail);
        else
            RemoteConfigFetcher.GetValue(RemoteId, whole => Resolve(whole, resolve, logWarnings));
    }

    public void UpdateValue<T>(RemoteUpdateResolveFunction<T> resolve, bool logWarnings) => UpdateValue((value, result) =>
    {
        T? typed = default;
        if (result == RemoteUpdateResolveResult.Success && !value!.TryGetTypedValue(out typed))
        {
            result = RemoteUpdateResolveResult.Fail;
            if (logWarnings)
                Debug.LogWarning($"Typing value to {typeof(T).Name} failed!");
        }
        resolve(typed, result);
    }, logWarnings);

    /// <summary>Calls back only when there is a value: without one the authored value stays.</summary>
    public void ReplaceValue<T>(Action<T> replace) => UpdateValue<T>((value, result) =>
    {
        if (result == RemoteUpdateResolveResult.Success && value != null)
            replace(value);
    }, logWarnings: true);

    private void Resolve(RemoteConfigValue whole, RemoteUpdateResolveFunction<RemoteConfigValue> resolve, bool logWarnings)
    {
        var isFound = whole.TryGetChildValue(RemoteKeyTree, out var value);
        if (isFound && value!.HasValue)
        {
            resolve(value, RemoteUpdateResolveResult.Success);
            return;
        }
        if (logWarnings && whole.HasValue)
        {
            var path = $"{RemoteId}/{string.Join('.', RemoteKeyTree)}";
            Debug.LogWarning(isFound ? $"Remote Value of '{path}' is Empty" : $"Remote value in path: '{path}' does not exist or is broken!");
        }
        resolve(null, RemoteUpdateResolveResult.Fail);
    }
}
