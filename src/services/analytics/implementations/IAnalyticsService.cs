namespace Tavu.Analytics;

/// <summary>The outside service that collects what the game tells.</summary>
public interface IAnalyticsService
{
    /// <summary>Values are whole numbers (long), real numbers (double) and texts.</summary>
    void LogEvent(string name, IReadOnlyDictionary<string, object> parameters);

    void SetUserProperty(string name, string? value);
}
