using System;

namespace Engine;

public enum LogKind { Error, Assert, Warning, Log, Exception }

public delegate void LogReceived(string message, string stack, LogKind kind, object? context);

/// <summary>The program's log: console, file and whoever listens. Never fails; any thread may write.</summary>
public static class EngineLog
{
    /// <summary>Called on the logging thread. What a listener logs itself is written but not announced again.</summary>
    public static event LogReceived? Received { add => LogModule.Received += value; remove => LogModule.Received -= value; }

    public static void Write(LogKind kind, string message, object? context = null, bool stack = true) =>
        LogModule.Write(kind, message, stack ? LogModule.StackHere(kind) : "", context);

    public static void Exception(Exception error, object? context = null) =>
        LogModule.Write(LogKind.Exception, $"{error.GetType().Name}: {error.Message}",
            error.InnerException == null ? error.StackTrace ?? "" : error.ToString(), context);
}
