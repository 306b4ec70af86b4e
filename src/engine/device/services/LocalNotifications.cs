using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

public sealed record LocalNotification(string Id, string Title, string Text, DateTime Time, TimeSpan? Repeat, string Channel);

/// <summary>
/// Keeps the notifications that a phone would show while the game is away. A desktop shows none; those that fall due while
/// the game runs are reported to it, as on a phone.
/// </summary>
public static class LocalNotifications
{
    private static readonly List<LocalNotification> _planned = [];
    private static readonly Dictionary<string, (string Name, string Description)> _channels = [];

    public static IReadOnlyList<LocalNotification> Planned => _planned;
    /// <summary>Names and descriptions by id.</summary>
    public static IReadOnlyDictionary<string, (string Name, string Description)> Channels => _channels;

    public static event Action<LocalNotification>? Received;

    public static void AddChannel(string id, string name, string description) => _channels[id] = (name, description);

    /// <summary>Replaces the one with the same id.</summary>
    public static void Send(string id, string title, string text, DateTime time, TimeSpan? repeat = null, string channel = "default")
    {
        if (repeat <= TimeSpan.Zero)
            throw new ArgumentOutOfRangeException(nameof(repeat), repeat, "A notification cannot repeat without time between.");
        Cancel(id);
        _planned.Add(new LocalNotification(id, title, text, time, repeat, channel));
    }

    public static void Cancel(string id) => _planned.RemoveAll(n => n.Id == id);

    public static void CancelAll() => _planned.Clear();

    [StartUp]
    private static void WatchClock() => Clock.Ticked += ReportDue;

    private static void ReportDue()
    {
        for (var i = _planned.Count - 1; i >= 0 && i < _planned.Count; i--)
        {
            var due = _planned[i];
            if (due.Time > Clock.Now)
                continue;
            if (due.Repeat is { } repeat)
                _planned[i] = due with { Time = due.Time + repeat * Math.Ceiling((Clock.Now - due.Time + TimeSpan.FromTicks(1)) / repeat) };
            else
                _planned.RemoveAt(i);
            Guard.Raise(Received, due);
        }
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        _planned.Clear();
        _channels.Clear();
        Received = null;
    }
}
