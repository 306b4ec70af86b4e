/*
 * Accepts the calls of IAnalytics and does nothing with them, so callers need no special case when
 * nothing is collected. The availability is a fixed setting, and no change of it is announced.
 */
namespace Tavu.Analytics;

/// <summary>Forgets everything it is told, for games that tell nobody.</summary>
public sealed class MockAnalyticsImplementation : AAnalyticsImplementation
{
    /// <summary>
    /// Initialized by default, so code that checks the availability first carries on as usual.
    /// </summary>
    [Authored] private AvailabilityState _availability = AvailabilityState.Initialized;

    /// <summary>It stays as it is.</summary>
    public override event Action? OnAvailabilityStateChange { add { } remove { } }

    /// <summary>
    /// Read this directly instead of waiting for the event above, which discards its handlers and
    /// never fires.
    /// </summary>
    public override AvailabilityState Availability => _availability;

    public override void LogEvent(string eventName) { }
    public override void LogEvent(string eventName, string parameterName, int value) { }
    public override void LogEvent(string eventName, string parameterName, long value) { }
    public override void LogEvent(string eventName, string parameterName, double value) { }
    public override void LogEvent(string eventName, string parameterName, string? value) { }
    public override void LogEvent(string eventName, AnalyticsParameter?[] parameters) { }
    public override void SetUserProperty(string propertyName, string? value) { }
    public override void SetCurrentScreen(string screenName, string? screenClass) { }
}
