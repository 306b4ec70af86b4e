/// <summary>All game code logs through here. The context is the object or asset that the entry is about.</summary>
public static class Debug
{
    public static bool isDebugBuild => GameProgram.IsDebugBuild;

    /// <summary>
    /// Writes the same kind of entry as LogInfo.
    /// </summary>
    public static void Log(object? message, object? context = null) => Write(LogKind.Log, message, context);
    public static void LogInfo(object? message, object? context = null) => Write(LogKind.Log, message, context);
    public static void LogWarning(object? message, object? context = null) => Write(LogKind.Warning, message, context);
    public static void LogError(object? message, object? context = null) => Write(LogKind.Error, message, context);

    /// <summary>
    /// The format variants carry no context, because the params array takes up all further
    /// arguments.
    /// </summary>
    public static void LogFormat(string format, params object?[] arguments) => Write(LogKind.Log, Format(format, arguments), null);
    public static void LogWarningFormat(string format, params object?[] arguments) => Write(LogKind.Warning, Format(format, arguments), null);
    public static void LogErrorFormat(string format, params object?[] arguments) => Write(LogKind.Error, Format(format, arguments), null);

    /// <summary>
    /// Hands over the exception itself rather than its text, so it bypasses Write.
    /// </summary>
    public static void LogException(Exception error, object? context = null) => EngineLog.Exception(error, context);

    /// <summary>
    /// A null message, or one whose ToString gives null, is logged as empty text.
    /// </summary>
    private static void Write(LogKind kind, object? message, object? context) => EngineLog.Write(kind, message?.ToString() ?? "", context);

    private static string Format(string format, object?[] arguments)
    {
        try
        {
            return string.Format(format, arguments);
        }
        catch (FormatException)
        {
            // A malformed format must not break the code that logs. With "{1}" and a single
            // argument, the text "{1}" is logged as it stands.
            return format;
        }
    }
}
