/*
 * Forwards analytics calls to Implementation and holds back its own registration until that is
 * ready. OnLoaded goes on to the base at once if the implementation is already initialized, and
 * otherwise waits for OnAvailabilityStateChange to do so. Subclasses attach their handlers through
 * RegisterEventHandler and RegisterSignalListener, which note in _undo how to detach each one;
 * WhenDestroyed runs those notes.
 */
namespace Tavu.Analytics;

using Tavu.Core.Events;

/// <summary>
/// The analytics service. It passes everything on to one implementation, and can be found only once that is ready: callers that
/// find it can tell at once.
/// </summary>
public class BaseAnalyticsManager : AServiceManager<IAnalytics>, IAnalytics
{
    [Authored] protected AAnalyticsImplementation? Implementation;

    private readonly List<Action> _undo = [];
    private EventAggregator? _events;
    private IEngagementTimeTracker? _engagementTimeTracker;
    private (string? Name, string? Class) _lastScreen;

    public string? LastScreenClass => _lastScreen.Class;

    /// <summary>"timeInGame": for how many seconds the player has played, where that is measured.</summary>
    public AnalyticsParameter? ParamTimeInGame => EngagementTimeTracker?.TotalUserEngagement is { } seconds ? Param("timeInGame", seconds) : null;

    /// <summary>
    /// A tracker is kept once found. While there is none the lookup is repeated at each access, so
    /// one that registers later is still picked up.
    /// </summary>
    protected IEngagementTimeTracker? EngagementTimeTracker => _engagementTimeTracker ??= AGame.TryGetService(out IEngagementTimeTracker? tracker) ? tracker : null;

    private EventAggregator Events => _events ??= AGame.Service<EventAggregator>();

    /// <summary>
    /// These forward without a null check. OnLoaded registers nothing when Implementation is
    /// missing, so whoever got the service from AGame can call them.
    /// </summary>
    public void LogEvent(string eventName) => Implementation!.LogEvent(eventName);
    public void LogEvent(string eventName, string parameterName, int value) => Implementation!.LogEvent(eventName, parameterName, value);
    public void LogEvent(string eventName, string parameterName, long value) => Implementation!.LogEvent(eventName, parameterName, value);
    public void LogEvent(string eventName, string parameterName, double value) => Implementation!.LogEvent(eventName, parameterName, value);
    public void LogEvent(string eventName, string parameterName, string? value) => Implementation!.LogEvent(eventName, parameterName, value);
    public void LogEvent(string eventName, AnalyticsParameter?[] parameters) => Implementation!.LogEvent(eventName, parameters);
    public void SetUserProperty(string propertyName, string? value) => Implementation!.SetUserProperty(propertyName, value);

    /// <summary>Told once for each change.</summary>
    public void SetCurrentScreen(string screenName, string? screenClass)
    {
        // Both parts are compared: the same name with another class counts as a change and is told
        // again.
        if (_lastScreen == (screenName, screenClass))
            return;
        Implementation?.SetCurrentScreen(screenName, screenClass);
        _lastScreen = (screenName, screenClass);
    }

    public AnalyticsParameter Param(string name, int value) => new(name, value);
    public AnalyticsParameter Param(string name, string? value) => new(name, value);
    public AnalyticsParameter Param(string name, long value) => new(name, value);
    public AnalyticsParameter Param(string name, double value) => new(name, value);

    // What is registered here ends with the service.

    protected void RegisterEventHandler<T>(EventHandler<T> handler) where T : IEvent
    {
        // The note captures this very handler, so the one taken off later is the one that was put
        // on.
        Events.Register(handler);
        _undo.Add(() => Events.Unregister(handler));
    }

    protected void RegisterSignalListener(Signal signal, Action listener)
    {
        signal.AddListener(listener);
        _undo.Add(() => signal.RemoveListener(listener));
    }

    protected void RegisterSignalListener<A>(Signal<A> signal, Action<A> listener)
    {
        signal.AddListener(listener);
        _undo.Add(() => signal.RemoveListener(listener));
    }

    protected void RegisterSignalListener<A, B>(Signal<A, B> signal, Action<A, B> listener)
    {
        signal.AddListener(listener);
        _undo.Add(() => signal.RemoveListener(listener));
    }

    protected override void OnLoaded()
    {
        // Without an implementation the base is never reached, so the service can't be found and
        // callers that use TryGetService skip their events.
        if (!Implementation.Exists())
            return;
        // The state is asked first, because an implementation that is already initialized may
        // raise no further change to wait for.
        if (Implementation.Availability == AvailabilityState.Initialized)
            base.OnLoaded();
        else
            Implementation.OnAvailabilityStateChange += OnAvailabilityStateChange;
    }

    /// <summary>It may never have registered.</summary>
    protected override void UnregisterService()
    {
        // Asks for this very instance, since another one may hold the IAnalytics place.
        // HasInstance comes first so that no registry is asked when there is no game.
        if (AGame.HasInstance && AGame.IsServiceRegisteredWith<IAnalytics>(this))
            base.UnregisterService();
    }

    protected override void WhenDestroyed()
    {
        // Taking off a handler that was never added does nothing, so this holds whether the
        // service registered at once, later or not at all.
        if (Implementation != null)
            Implementation.OnAvailabilityStateChange -= OnAvailabilityStateChange;
        base.WhenDestroyed();
        foreach (var undo in _undo)
            undo();
        _undo.Clear();
    }

    private void OnAvailabilityStateChange()
    {
        // Changes to other states are passed over, and the handler stays on for the next one.
        if (Implementation!.Availability != AvailabilityState.Initialized)
            return;
        // Taken off before the base call, so that a later return to Initialized doesn't load the
        // service twice.
        Implementation.OnAvailabilityStateChange -= OnAvailabilityStateChange;
        base.OnLoaded();
    }
}
