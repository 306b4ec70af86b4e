namespace Tavu.Analytics;

/// <summary>Where the game tells how it is played. Who finds the service can tell at once; without one nothing is told.</summary>
public interface IAnalytics
{
    void LogEvent(string eventName);
    void LogEvent(string eventName, string parameterName, int value);
    void LogEvent(string eventName, string parameterName, long value);
    void LogEvent(string eventName, string parameterName, double value);
    void LogEvent(string eventName, string parameterName, string? value);

    /// <summary>Parameters that are null, or have no value, are left out.</summary>
    void LogEvent(string eventName, AnalyticsParameter?[] parameters);

    /// <summary>Something that holds for the player from now on.</summary>
    void SetUserProperty(string propertyName, string? value);

    void SetCurrentScreen(string screenName, string? screenClass);
}

/// <summary>A named number or text that goes with an event.</summary>
public sealed class AnalyticsParameter
{
    public AnalyticsParameter(string name, int value) : this(name, (object)value) { }
    public AnalyticsParameter(string name, long value) : this(name, (object)value) { }
    public AnalyticsParameter(string name, double value) : this(name, (object)value) { }
    public AnalyticsParameter(string name, string? value) : this(name, (object?)value) { }

    private AnalyticsParameter(string name, object? value) => (ParameterName, Value) = (name, value);

    public string ParameterName { get; }

    /// <summary>An int, long, double or text.</summary>
    public object? Value { get; }
}

/// <summary>Parameters that are gathered one after another.</summary>
public sealed class AnalyticsParamsBuilder : List<AnalyticsParameter?>
{
    public void AddMultiple(AnalyticsParameter?[] parameters) => AddRange(parameters);

    public static implicit operator AnalyticsParameter?[](AnalyticsParamsBuilder builder) => builder.ToArray();
}
