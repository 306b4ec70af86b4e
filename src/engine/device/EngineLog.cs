using System;

namespace Engine;

public enum LogKind { Error, Assert, Warning, Log, Exception }

public delegate void LogReceived(string message, string stack, LogKind kind, object? context);

/// <summary>The program's log: console, file and whoever listens. Never fails; any thread may write.</summary>
public static class EngineLog
{
    /// <summary>Called on the logging thread.</summary>
    public static event LogReceived? Received { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public static void Write(LogKind kind, string message, object? context = null, bool stack = true) => throw new System.NotImplementedException();
    public static void Exception(Exception error, object? context = null) => throw new System.NotImplementedException();
}
