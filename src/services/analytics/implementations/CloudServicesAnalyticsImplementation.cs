/*
 * Passes events and user properties to an IAnalyticsService, but only while the availability is
 * Initialized. WhenStarted waits for consent, then for the cloud services, and stores the outcome.
 * The LogEvent overloads with parameters meet in the array one, which builds a dictionary, and
 * each event then goes through Log and CanLog. Calls that come too early are dropped with an error
 * and not kept for later.
 */
using Tavu.Consent;

namespace Tavu.Analytics;

/// <summary>Hands everything to the outside service, once the player has agreed and outside services can be used.</summary>
public sealed class CloudServicesAnalyticsImplementation : AAnalyticsImplementation
{
    private static readonly IReadOnlyDictionary<string, object> None = new Dictionary<string, object>();

    private AvailabilityState _availability;

    public override event Action? OnAvailabilityStateChange;

    public override AvailabilityState Availability => _availability;
    public bool IsInitialized => _availability == AvailabilityState.Initialized;
    /// <summary>
    /// Read anew at each call, so a replacement receives only what is logged after it is set.
    /// </summary>
    public IAnalyticsService Service { get; set; } = new AnalyticsFile();

    public override void LogEvent(string eventName) => Log(eventName, None);
    public override void LogEvent(string eventName, string parameterName, int value) => LogEvent(eventName, [new AnalyticsParameter(parameterName, value)]);
    public override void LogEvent(string eventName, string parameterName, long value) => LogEvent(eventName, [new AnalyticsParameter(parameterName, value)]);
    public override void LogEvent(string eventName, string parameterName, double value) => LogEvent(eventName, [new AnalyticsParameter(parameterName, value)]);
    public override void LogEvent(string eventName, string parameterName, string? value) => LogEvent(eventName, [new AnalyticsParameter(parameterName, value)]);

    public override void LogEvent(string eventName, AnalyticsParameter?[] parameters)
    {
        var known = new Dictionary<string, object>();
        // A null parameter and one with a null value are both skipped. An int is widened, so 1
        // arrives as a long, which is what IAnalyticsService expects for whole numbers. If a name
        // occurs twice, the later value wins.
        foreach (var parameter in parameters)
            if (parameter?.Value is { } value)
                known[parameter.ParameterName] = value is int whole ? (long)whole : value;
        Log(eventName, known);
    }

    public override void SetUserProperty(string propertyName, string? value)
    {
        if (CanLog("UserProperty", propertyName))
            Service.SetUserProperty(propertyName, value);
    }

    public override void SetCurrentScreen(string screenName, string? screenClass)
    {
        // Checked here although Log checks again: without this, the error would name the event
        // screen_view instead of the screen.
        if (CanLog("ScreenName", screenName))
            LogEvent("screen_view", [new AnalyticsParameter("screen_name", screenName), new AnalyticsParameter("screen_class", screenClass)]);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // The order matters: the wait for the cloud services begins only after the player has
        // agreed.
        ConsentManager.DoWhenAgreed(() => CloudServicesInitializer.DoWhenInitialized(succeeded =>
        {
            // Set before the event is raised, so that listeners who read Availability see the new
            // state.
            _availability = succeeded ? AvailabilityState.Initialized : AvailabilityState.Failed;
            OnAvailabilityStateChange?.Invoke();
        }));
    }

    private void Log(string eventName, IReadOnlyDictionary<string, object> parameters)
    {
        if (CanLog("Event", eventName))
            Service.LogEvent(eventName, parameters);
    }

    /// <summary>
    /// Logs an error as well as answering, so call it only when something is really about to be
    /// sent.
    /// </summary>
    private bool CanLog(string kind, string name)
    {
        if (!IsInitialized)
            Debug.LogError($"[{nameof(CloudServicesAnalyticsImplementation)}] CloudServices not initialized! {kind} '{name}' will not be logged");
        return IsInitialized;
    }
}
