/*
 * Holds one logged message with its stack and kind, and a count by which equal messages can share
 * an entry. The previews are cut on first use and kept, which holds good because the texts cannot
 * change after creation.
 */
namespace Tavu.BugReport;

/// <summary>One message of the log.</summary>
public sealed class TavuConsoleEntry
{
    public const int MessagePreviewLength = 180;
    public const int StackTracePreviewLength = 120;

    private string? _messagePreview;
    private string? _stackTracePreview;

    public TavuConsoleEntry() { }

    /// <summary>
    /// The copy has a count of its own, and cuts its previews anew when asked.
    /// </summary>
    public TavuConsoleEntry(TavuConsoleEntry other) =>
        (Message, StackTrace, LogType, Count) = (other.Message, other.StackTrace, other.LogType, other.Count);

    public string? Message { get; init; }
    public string? StackTrace { get; init; }
    public LogKind LogType { get; init; }

    /// <summary>How many equal messages it stands for.</summary>
    public int Count { get; set; } = 1;

    /// <summary>The beginning of the first line.</summary>
    public string MessagePreview => _messagePreview ??= Preview(Message, MessagePreviewLength);

    /// <inheritdoc cref="MessagePreview"/>
    public string StackTracePreview => _stackTracePreview ??= Preview(StackTrace, StackTracePreviewLength);

    /// <summary>
    /// Count is left out, so an entry that already stands for several still matches a new one.
    /// </summary>
    public bool Matches(TavuConsoleEntry? other) =>
        other != null && (Message, StackTrace, LogType) == (other.Message, other.StackTrace, other.LogType);

    private static string Preview(string? text, int length)
    {
        // Null gives an empty preview. Only the first line break splits, and a first line of 300
        // characters is cut to the given length, 180 for a message.
        var line = (text ?? "").Split('\n', 2)[0];
        return line[..Math.Min(length, line.Length)];
    }
}
