using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

public sealed record LocalNotification(string Id, string Title, string Text, DateTime Time, TimeSpan? Repeat);

/// <summary>
/// Keeps the notifications that a phone would show while the game is away. A desktop shows none; those that fall due while
/// the game runs are reported to it, as on a phone.
/// </summary>
public static class LocalNotifications
{
    private static readonly List<LocalNotification> s_planned = [];
    private static readonly Dictionary<string, (string Name, string Description)> s_channels = [];

    public static IReadOnlyList<LocalNotification> Planned => s_planned;
    /// <summary>Names and descriptions by id.</summary>
    public static IReadOnlyDictionary<string, (string Name, string Description)> Channels => s_channels;

    public static event Action<LocalNotification>? Received;

    public static void AddChannel(string id, string name, string description) => s_channels[id] = (name, description);

    /// <summary>Replaces the one with the same id.</summary>
    public static void Send(string id, string title, string text, DateTime time, TimeSpan? repeat = null)
    {
        if (repeat <= TimeSpan.Zero) throw new ArgumentOutOfRangeException(nameof(repeat), repeat, "A notification cannot repeat without time between.");
        Cancel(id);
        s_planned.Add(new LocalNotification(id, title, text, time, repeat));
    }

    public static void Cancel(string id) => s_planned.RemoveAll(n => n.Id == id);

    public static void CancelAll() => s_planned.Clear();

    [StartUp]
    private static void WatchClock() => Clock.Ticked += ReportDue;

    private static void ReportDue()
    {
        for (var i = s_planned.Count - 1; i >= 0 && i < s_planned.Count; i--)
        {
            var due = s_planned[i];
            if (due.Time > Clock.Now) continue;
            if (due.Repeat is { } repeat) s_planned[i] = due with { Time = due.Time + repeat * Math.Ceiling((Clock.Now - due.Time + TimeSpan.FromTicks(1)) / repeat) };
            else s_planned.RemoveAt(i);
            Guard.Raise(Received, due);
        }
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        s_planned.Clear();
        s_channels.Clear();
        Received = null;
    }
}
