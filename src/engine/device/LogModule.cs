using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Text;
using System.Threading.Tasks;
using Engine.Hosting;

namespace Engine;

/// <summary>Writes the log to console and file and keeps it for tests. Works without a host too, then to the console alone.</summary>
internal sealed class LogModule : Module<LogModule>, IDisposable
{
    /// <summary>Bytes. From then on only what went wrong is kept: the thoughts of computer players must not push that out.</summary>
    private const long LongestChatter = 16_000_000;

    /// <summary>Bytes. Something that fails in every frame must not fill the disk on which games are saved.</summary>
    private const long LongestFile = 2 * LongestChatter;

    [ThreadStatic] private static bool _announcing;

    private readonly object _lock = new();
    private readonly List<LogEntry> _entries = [];
    private Host? _host;
    private StreamWriter? _file;

    public static bool IsRunning => Running != null;

    public static event LogReceived? Received;

    public IReadOnlyList<LogEntry> Entries
    {
        get
        {
            lock (_lock)
                return _entries.ToArray();
        }
    }

    public static void Write(LogKind kind, string message, string stack, object? context)
    {
        try
        {
            var text = Format(kind, message, stack);
            (kind is LogKind.Log ? Console.Out : Console.Error).Write(text);
            Running?.Keep(text, new LogEntry(kind, message, stack, context));
        }
        catch (Exception)
        {
            // A closed console or a full disk must not stop the game, and there is nowhere left to tell it.
        }
        Announce(message, stack, kind, context);
    }

    /// <summary>The caller's call stack, with line numbers only where something is wrong: they are slow to find.</summary>
    public static string StackHere(LogKind kind) => new StackTrace(2, kind != LogKind.Log).ToString();

    public override void Begin(Host host)
    {
        _host = host;
        AppDomain.CurrentDomain.UnhandledException += LogUnhandled;
        TaskScheduler.UnobservedTaskException += LogUnobserved;
        try
        {
            Directory.CreateDirectory(host.Settings.DataFolder);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.ReadWrite };
            _file = new StreamWriter(Path.Combine(host.Settings.DataFolder, "log.txt"), Encoding.UTF8, options) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Write(LogKind.Warning, $"The log is not kept in a file: {error.Message}", "", null);
        }
    }

    public override void End()
    {
        AppDomain.CurrentDomain.UnhandledException -= LogUnhandled;
        TaskScheduler.UnobservedTaskException -= LogUnobserved;
        base.End();
        Received = null;
        Dispose();
    }

    public void Dispose()
    {
        lock (_lock)
        {
            try
            {
                _file?.Dispose();
            }
            catch (IOException)
            {
                // The disk is full: the end of the game must not fail for the last lines of its log.
            }
            _file = null;
        }
    }

    private void Keep(string text, LogEntry entry)
    {
        lock (_lock)
        {
            if (_host is not { IsLive: true })
                _entries.Add(entry);
            if (_file == null || entry.Kind is LogKind.Log && _file.BaseStream.Position >= LongestChatter)
                return;
            _file.Write(text);
            if (_file.BaseStream.Position < LongestFile)
                return;
            _file.Write("The log is full." + Environment.NewLine);
            Dispose();
        }
    }

    private static string Format(LogKind kind, string message, string stack)
    {
        var text = $"{Clock.Now:HH:mm:ss} {kind}: {message}{Environment.NewLine}";
        return kind is LogKind.Log or LogKind.Warning || stack.Length == 0 ? text : text + stack.TrimEnd() + Environment.NewLine;
    }

    private static void Announce(string message, string stack, LogKind kind, object? context)
    {
        if (_announcing || Received is not { } received)
            return;
        _announcing = true;
        try
        {
            foreach (var listener in Delegate.EnumerateInvocationList(received))
                Tell(listener, message, stack, kind, context);
        }
        finally
        {
            _announcing = false;
        }
    }

    private static void Tell(LogReceived listener, string message, string stack, LogKind kind, object? context)
    {
        try
        {
            listener(message, stack, kind, context);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, listener.Target);
        }
    }

    private static void LogUnhandled(object sender, UnhandledExceptionEventArgs e) =>
        EngineLog.Exception(e.ExceptionObject as Exception ?? new InvalidOperationException($"{e.ExceptionObject}"));

    private static void LogUnobserved(object? sender, UnobservedTaskExceptionEventArgs e) => EngineLog.Exception(e.Exception);
}
