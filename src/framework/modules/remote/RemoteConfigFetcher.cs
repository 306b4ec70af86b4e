using Tavu.Utils.Callbacks;

namespace Tavu.Modules;

/// <summary>
/// Fetches the values from outside, once in a run, and hands them out: at once when the fetch is over, however it went, and
/// otherwise when it ends. It always ends.
/// </summary>
public static class RemoteConfigFetcher
{
    public enum FetchState { Initial, Fetching, Successful, Failed }

    private static CallbackPromise _fetchFinished = null!;

    /// <summary>The service that delivers them.</summary>
    public static IRemoteConfigSource ConfigInstance { get; set; } = null!;

    public static FetchState CurrentState { get; private set; }

    private static bool IsOver => CurrentState is FetchState.Successful or FetchState.Failed;

    /// <param name="cacheExpiration">How old known values may be; null leaves that to the service.</param>
    public static void Fetch(TimeSpan? cacheExpiration = null) => CloudServicesInitializer.DoWhenInitialized(ready =>
    {
        if (!ready)
        {
            Debug.LogError("[RemoteConfigFetcher] CloudServices not initialized! Fetch ignored");
            OnFetchComplete(new InvalidOperationException("Nothing was fetched"));
            return;
        }
        CurrentState = FetchState.Fetching;
        var fetch = ConfigInstance.Fetch(cacheExpiration);
        fetch.Finally(() => OnFetchComplete(fetch.Error));
    });

    /// <summary>Calls back with the value of the key, which may have no text. False: it is still to come.</summary>
    public static bool GetValue(string id, Action<RemoteConfigValue>? callback)
    {
        if (!IsOver)
        {
            DoWhenFetchFinished(() => callback?.Invoke(GetValueImmediately(id)));
            return false;
        }
        callback?.Invoke(GetValueImmediately(id));
        return true;
    }

    /// <summary>The value as it is known now.</summary>
    public static RemoteConfigValue GetValueImmediately(string id) =>
        GlobalData.TryGet(out RemoteConfigGlobalData? config) && config.TryGetValue(id, out var value) ? value : new RemoteConfigValue((string?)null);

    /// <summary>The value that a path leads to from a key, if the fetch is over and has brought it.</summary>
    public static bool TryRead(string id, IEnumerable<string> path, [NotNullWhen(true)] out RemoteConfigValue? value)
    {
        value = null;
        return IsOver && GetValueImmediately(id) is { HasValue: true } whole && whole.TryGetChildValue(path, out value);
    }

    /// <summary>Calls back once all values can be had, or have failed to come.</summary>
    public static void DoWhenFetchFinished(Action callback) => _fetchFinished.OnFulfilled(callback);

    private static void OnFetchComplete(Exception? failure)
    {
        if (failure != null)
        {
            Debug.LogError("[RemoteConfig] Fetching from server has failed... Skipping activation.");
            OnActivationComplete("Failed", failure);
            return;
        }
        var activation = ConfigInstance.Activate();
        activation.Finally(() => OnActivationComplete("Success", activation.Error));
    }

    private static void OnActivationComplete(string fetchStatus, Exception? failure)
    {
        CurrentState = failure == null ? FetchState.Successful : FetchState.Failed;
        if (failure != null)
            Debug.LogError($"[RemoteConfig] Activation has failed... Details on next line:\nLast fetch status: {fetchStatus}\nLast fetch failure reason: {failure.Message}");
        if (GlobalData.TryGet(out RemoteConfigGlobalData? config))
            config.Init(failure == null ? ConfigInstance.Values : null);
        _fetchFinished.DispatchCallbacks();
    }

    [ResetStatics]
    private static void ResetStatics() =>
        (CurrentState, _fetchFinished, ConfigInstance) = (FetchState.Initial, new CallbackPromise(), new LocalRemoteConfig());
}
