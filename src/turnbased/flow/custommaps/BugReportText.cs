using System.IO;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>What the text of a bug report holds of the match in which it was written. Each value stands in a line of its own: key, hyphen, value.</summary>
internal static class BugReportText
{
    private const string Begin = "AdditionalData";
    private const string End = "Console";

    public static Dictionary<string, string> Read(string path, IReadOnlyList<string> keys)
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
