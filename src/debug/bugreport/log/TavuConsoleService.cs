using System.Threading;

namespace Tavu.BugReport;

/// <summary>Remembers the newest messages of the log, whichever thread wrote them, for a report.</summary>
public sealed class TavuConsoleService : IDisposable
{
    public const int MaximumConsoleEntries = 1000;

    private readonly Lock _threadLock = new();
    private readonly CircularBuffer<TavuConsoleEntry> _allConsoleEntries = new(MaximumConsoleEntries);

    /// <summary>Those since the last <see cref="Clear"/>; null before the first.</summary>
    private CircularBuffer<TavuConsoleEntry>? _consoleEntries;

    public TavuConsoleService() => EngineLog.Received += OnLogReceived;

    // They count what is held, since the last Clear if there was one.
    public int ErrorCount { get; private set; }
    public int WarningCount { get; private set; }
    public int InfoCount { get; private set; }

    /// <summary>The oldest first. Other threads go on writing: whoever walks through them takes a <see cref="GetSnapshot"/>.</summary>
    public IReadOnlyList<TavuConsoleEntry> AllEntries => _allConsoleEntries;

    public void Dispose() => EngineLog.Received -= OnLogReceived;

    public IReadOnlyList<TavuConsoleEntry> GetSnapshot()
    {
        lock (_threadLock)
            return _allConsoleEntries.ToArray();
    }

    /// <summary>Begins to count anew. Reports still get everything.</summary>
    public void Clear()
    {
        lock (_threadLock)
        {
            _consoleEntries = new(MaximumConsoleEntries);
            ErrorCount = WarningCount = InfoCount = 0;
        }
    }

    public void AdjustCounter(LogKind type, int amount)
    {
        switch (type)
        {
            case LogKind.Warning:
                WarningCount += amount;
                break;
            case LogKind.Log:
                InfoCount += amount;
                break;
            case LogKind.Error or LogKind.Assert or LogKind.Exception:
                ErrorCount += amount;
                break;
        }
    }

    private void OnLogReceived(string message, string stack, LogKind type, object? context)
    {
        lock (_threadLock)
        {
            var counted = _consoleEntries ?? _allConsoleEntries;
            if (counted.IsFull)
                AdjustCounter(counted.Front.LogType, -1);
            AdjustCounter(type, 1);
            var entry = new TavuConsoleEntry { Message = message, StackTrace = stack, LogType = type };
            _allConsoleEntries.PushBack(entry);
            _consoleEntries?.PushBack(entry);
        }
    }
}
