/*
 * Gives the destinations for analytics a common base: a component that fulfils IAnalytics through
 * abstract members alone and so holds no state or logic. CloudServicesAnalyticsImplementation
 * passes the calls on, and MockAnalyticsImplementation drops them.
 */
namespace Tavu.Analytics;

/// <summary>Where what the game tells goes to.</summary>
public abstract class AAnalyticsImplementation : Component, IAnalytics
{
    public abstract event Action? OnAvailabilityStateChange;

    public abstract AvailabilityState Availability { get; }

    public abstract void LogEvent(string eventName);
    public abstract void LogEvent(string eventName, string parameterName, int value);
    public abstract void LogEvent(string eventName, string parameterName, long value);
    public abstract void LogEvent(string eventName, string parameterName, double value);
    public abstract void LogEvent(string eventName, string parameterName, string? value);
    /// <summary>
    /// Entries may be null, so an implementation must check each before reading it.
    /// </summary>
    public abstract void LogEvent(string eventName, AnalyticsParameter?[] parameters);
    public abstract void SetUserProperty(string propertyName, string? value);
    public abstract void SetCurrentScreen(string screenName, string? screenClass);
}
