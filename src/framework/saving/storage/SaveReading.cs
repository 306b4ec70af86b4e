using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>What is known of the text that this thread reads: whether it may be shown, and whether something of it had to be left out.</summary>
internal static class SaveReading
{
    /// <summary>The log is read by others, so it does not tell what a locked file says.</summary>
    [field: ThreadStatic] public static bool IsSecret { get; set; }

    [field: ThreadStatic] public static bool HasLeftOut { get; set; }

    /// <summary>Passes over what stands where the text of an asset belongs: read on, its members would be taken for those of the owner.</summary>
    public static void LeaveOut(JsonReader reader, string what)
    {
        Debug.LogError($"{what} must be a text, not {reader.TokenType}, at {reader.Path}");
        HasLeftOut = true;
        reader.Skip();
    }

    /// <summary>The kind of error and its place; its message, which may quote the text, only where that may be shown.</summary>
    public static string Describe(Exception error) => (IsSecret, error) switch
    {
        (false, _) => error.ToString(),
        (_, JsonReaderException reading) => $"{error.GetType().Name} at character {reading.LinePosition}",
        (_, JsonSerializationException reading) => $"{error.GetType().Name} at character {reading.LinePosition}",
        _ => error.GetType().Name,
    };
}
