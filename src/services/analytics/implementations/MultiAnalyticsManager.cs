/*
 * Passes analytics calls on to an array of other implementations, in its order, and merges their
 * states into one. Availability is worked out afresh from the array at each read. WhenCreated ties
 * the members' state events to the event here, so a listener hears of a change and then reads
 * Availability.
 */
namespace Tavu.Analytics;

/// <summary>Tells several at once. It is ready when the first of them is.</summary>
public sealed class MultiAnalyticsManager : AAnalyticsImplementation
{
    [Authored] private AAnalyticsImplementation[] Implementations = [];

    public override event Action? OnAvailabilityStateChange;

    /// <summary>
    /// The best state wins, so a failure does not hide a member that may still start: Failed with
    /// Uninitialized gives Uninitialized. An empty array gives Failed.
    /// </summary>
    public override AvailabilityState Availability =>
        Array.Exists(Implementations, one => one.Availability == AvailabilityState.Initialized) ? AvailabilityState.Initialized
        : Array.Exists(Implementations, one => one.Availability == AvailabilityState.Uninitialized) ? AvailabilityState.Uninitialized
        : AvailabilityState.Failed;

    /// <summary>
    /// Members get the call whatever their own Availability.
    /// </summary>
    public override void LogEvent(string eventName) => Array.ForEach(Implementations, one => one.LogEvent(eventName));
    public override void LogEvent(string eventName, string parameterName, int value) =>
        Array.ForEach(Implementations, one => one.LogEvent(eventName, parameterName, value));
    public override void LogEvent(string eventName, string parameterName, long value) =>
        Array.ForEach(Implementations, one => one.LogEvent(eventName, parameterName, value));
    public override void LogEvent(string eventName, string parameterName, double value) =>
        Array.ForEach(Implementations, one => one.LogEvent(eventName, parameterName, value));
    public override void LogEvent(string eventName, string parameterName, string? value) =>
        Array.ForEach(Implementations, one => one.LogEvent(eventName, parameterName, value));
    public override void LogEvent(string eventName, AnalyticsParameter?[] parameters) => Array.ForEach(Implementations, one => one.LogEvent(eventName, parameters));
    public override void SetUserProperty(string propertyName, string? value) => Array.ForEach(Implementations, one => one.SetUserProperty(propertyName, value));
    public override void SetCurrentScreen(string screenName, string? screenClass) => Array.ForEach(Implementations, one => one.SetCurrentScreen(screenName, screenClass));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The lambda reads the event when it fires, so later subscribers are served too. It can
        // fire while the merged state stays the same, as when a second member becomes Initialized.
        foreach (var one in Implementations)
            if (one.Availability != AvailabilityState.Initialized)
                one.OnAvailabilityStateChange += () => OnAvailabilityStateChange?.Invoke();
    }
}
