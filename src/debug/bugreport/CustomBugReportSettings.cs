namespace Tavu.BugReport;

/// <summary>Where reports go. A game that is given out to testers brings its own; without a host nobody is asked for reports.</summary>
public sealed class CustomBugReportSettings : DataAsset
{
    /// <summary>The name of the service that takes reports, such as "reports.example.org"; with a port if it has one of its own.</summary>
    [Authored] public string Host = "";
    /// <summary>What the service knows this game by.</summary>
    [Authored] public string ApiKey = "";
    /// <summary>Takes a picture when a report is sent that has none yet.</summary>
    [Authored] public bool EnableBugReportScreenshot;

    public static CustomBugReportSettings? Instance => Assets.Load<CustomBugReportSettings>(nameof(CustomBugReportSettings));

    /// <summary>Whether reports have a place to go.</summary>
    public static bool HasHost => Instance is { Host.Length: > 0 };

    public static bool TryGetInstance([NotNullWhen(true)] out CustomBugReportSettings? settings) => (settings = Instance) != null;
}
