using System.IO;
using Newtonsoft.Json;

namespace Tavu.Analytics;

/// <summary>
/// Stands in for the outside service: nothing leaves the machine. Each line of "analytics.txt", beside the saved games, is one event as
/// JSON. A full file is kept as the old one, until the next is full.
/// </summary>
public sealed class AnalyticsFile : IAnalyticsService
{
    public const string FileName = "analytics.txt";
    private const int LargestFile = 1_000_000;

    private static string Place => StandardPaths.GetSavePath("/" + FileName);

    public void LogEvent(string name, IReadOnlyDictionary<string, object> parameters) => Write(new { time = Clock.Now, name, parameters });
    public void SetUserProperty(string name, string? value) => Write(new { time = Clock.Now, property = name, value });

    private static void Write(object line)
    {
        try
        {
            if (new FileInfo(Place) is { Exists: true, Length: > LargestFile })
                File.Move(Place, Place + ".old", overwrite: true);
            File.AppendAllText(Place, JsonConvert.SerializeObject(line) + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"[{nameof(AnalyticsFile)}] An event could not be written: {error.Message}");
        }
    }
}
