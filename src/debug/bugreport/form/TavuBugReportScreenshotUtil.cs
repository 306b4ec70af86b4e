namespace Tavu.BugReport;

/// <summary>Holds the picture that goes with the next report.</summary>
public static class TavuBugReportScreenshotUtil
{
    /// <summary>A PNG file.</summary>
    public static byte[]? ScreenshotData { get; set; }

    public static IEnumerator ScreenshotCaptureCo()
    {
        if (ScreenshotData != null)
            Debug.LogWarning("Warning, overriding existing screenshot data.");
        yield return Wait.EndOfFrame;
        ScreenshotData = Device.CapturePng();
    }

    [ResetStatics]
    private static void ResetStatics() => ScreenshotData = null;
}
