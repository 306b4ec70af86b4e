using System.Globalization;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Where computer players write why they do what they do, one entry a line. What a part of a brain writes is indented under that brain.</summary>
public static class AIDebug
{
    private static int _dynamicOffsetCount;

    /// <summary>One bar for each level that is open.</summary>
    public static string? DynamicOffset { get; private set; }

    /// <summary>Opens a level, before something nested begins.</summary>
    public static void PushOffset() => SetOffset(_dynamicOffsetCount + 1);
    public static void PopOffset() => SetOffset(Math.Max(0, _dynamicOffsetCount - 1));

    public static void ClearOffset() => (_dynamicOffsetCount, DynamicOffset) = (0, null);

    /// <param name="context">What the entry is about.</param>
    public static void Log(object? message, EngineObject? context = null) => Write(LogKind.Log, message, context);
    public static void LogWarning(object? message, EngineObject? context = null) => Write(LogKind.Warning, message, context);
    public static void LogError(object? message, EngineObject? context = null) => Write(LogKind.Error, message, context);

    public static string GetString(object? message) => message switch
    {
        null => "Null",
        IFormattable formattable => formattable.ToString(null, CultureInfo.InvariantCulture),
        _ => message.ToString() ?? "",
    };

    private static void Write(LogKind kind, object? message, EngineObject? context) => EngineLog.Write(kind, GetString(message), context, stack: false);
    private static void SetOffset(int count) => (_dynamicOffsetCount, DynamicOffset) = (count, new string('┊', count));

    [ResetStatics]
    private static void ResetStatics() => ClearOffset();
}
