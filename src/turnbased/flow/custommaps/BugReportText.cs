using System.IO;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// What a bug report holds of the match in which it was written. It is the document that the game has sent, or the text that others
/// make of it: there each value stands in a line of its own, as key, hyphen, value.
/// </summary>
internal static class BugReportText
{
    private const string Begin = "AdditionalData";
    private const string End = "Console";

    public static Dictionary<string, string> Read(string path, IReadOnlyList<string> keys) => ReadDocument(path, keys) ?? ReadLines(path, keys);

    /// <summary>Null when the file is no such document.</summary>
    private static Dictionary<string, string>? ReadDocument(string path, IReadOnlyList<string> keys)
    {
        using var reader = new JsonTextReader(new StreamReader(path)) { DateParseHandling = DateParseHandling.None };
        try
        {
            return JToken.ReadFrom(reader).SelectToken("systemInformation." + Begin) is JObject values
                ? keys.Where(key => values[key] is JValue { Value: string }).ToDictionary(key => key, key => (string)values[key]!)
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static Dictionary<string, string> ReadLines(string path, IReadOnlyList<string> keys)
    {
        using var reader = new StreamReader(path);
        var line = reader.ReadLine();
        while (line != null && !line.Contains(Begin))
            line = reader.ReadLine();

        var values = new Dictionary<string, string>();
        while (!string.IsNullOrEmpty(line) && !line.StartsWith(End, StringComparison.Ordinal))
        {
            if (keys.FirstOrDefault(key => line.StartsWith(key, StringComparison.Ordinal)) is { } found && line.IndexOf('-') is var hyphen and >= 0)
                values[found] = line[Math.Min(hyphen + 2, line.Length)..];
            line = reader.ReadLine();
            // A report never ends with a value: what stands in its last line may have been cut off.
            if (reader.EndOfStream)
                break;
        }
        return values;
    }
}
