namespace Tavu.BugReport;

public delegate void TavuBugReportCompleteCallback(bool didSucceed, string errorMessage);

/// <param name="progress">0 to 1.</param>
public delegate void TavuBugReportProgressCallback(float progress);

public delegate void ActionCompleteCallback(bool success);

/// <summary>What the form hands over to be sent.</summary>
public sealed class TavuBugReport
{
    public string Email { get; init; } = "";
    public string UserDescription { get; init; } = "";
    /// <summary>Titled values by section.</summary>
    public Dictionary<string, Dictionary<string, object?>> SystemInformation { get; init; } = [];
    /// <summary>A PNG file. Let go when it has been sent.</summary>
    public byte[]? ScreenshotData { get; set; }
}

/// <summary>What the caller of the form wants to have sent with it.</summary>
public static class TavuBugReportAdditionalData
{
    public static IReadOnlyDictionary<string, string>? AdditionalData { get; set; }
    /// <summary>Stands before what the player has written.</summary>
    public static string GamePrefix { get; set; } = "";

    [ResetStatics]
    private static void ResetStatics()
    {
        AdditionalData = null;
        GamePrefix = "";
    }
}
