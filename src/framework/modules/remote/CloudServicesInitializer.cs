using Engine.Hosting;

namespace Tavu.Modules;

public enum AvailabilityState { Uninitialized, Initialized, Failed }

/// <summary>Whether outside services can be used. Asked once in a run, by the first who needs to know.</summary>
public static class CloudServicesInitializer
{
    private static List<Action<bool>>? _callbacksOnInitialized;
    private static bool _hasInitializationStarted;

    /// <summary>How the services are asked. They answer once, from any thread: with what they lack, or null. Those that stand in lack nothing.</summary>
    public static Action<Action<string?>> CheckDependencies { get; set; } = null!;

    public static AvailabilityState InitState { get; private set; }

    /// <summary>Calls back on the main thread: at once when it is known.</summary>
    public static void DoWhenInitialized(Action<bool> callback)
    {
        Initialize();
        if (InitState == AvailabilityState.Uninitialized)
            (_callbacksOnInitialized ??= []).Add(callback);
        else
            callback(InitState == AvailabilityState.Initialized);
    }

    public static void Initialize()
    {
        if (_hasInitializationStarted)
            return;
        _hasInitializationStarted = true;
        CheckDependencies(OnChecked);
    }

    private static void OnChecked(string? problem)
    {
        if (problem != null)
            Debug.LogErrorFormat("[{0}] Could not resolve all CloudServices dependencies: {1}", nameof(CloudServicesInitializer), problem);
        AnnounceResult(problem == null);
    }

    private static void AnnounceResult(bool succeeded)
    {
        InitState = succeeded ? AvailabilityState.Initialized : AvailabilityState.Failed;
        if (AGame.HasInstance)
            AGame.CallOnMainThread(DelayedInvokeCallbacks);
    }

    private static void DelayedInvokeCallbacks()
    {
        var callbacks = _callbacksOnInitialized ?? [];
        _callbacksOnInitialized = null;
        foreach (var callback in callbacks)
            Guard.Call(callback, InitState == AvailabilityState.Initialized);
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        (_callbacksOnInitialized, _hasInitializationStarted, InitState) = (null, false, AvailabilityState.Uninitialized);
        CheckDependencies = answer => answer(null);
    }
}
