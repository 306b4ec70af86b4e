/*
 * Declares the data of one notification and a static class in which every member throws
 * NotImplementedException, even subscribing to Received, so a caller must be ready for that.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>
/// As a record it compares by value: two notifications with the same five values are equal. Repeat
/// may be null.
/// </summary>
public sealed record LocalNotification(string Id, string Title, string Text, DateTime Time, TimeSpan? Repeat);

/// <summary>Keeps the list of planned notifications; a desktop shows none.</summary>
public static class LocalNotifications
{
    public static IReadOnlyList<LocalNotification> Planned => throw new System.NotImplementedException();
    public static event Action<LocalNotification>? Received { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public static void AddChannel(string id, string name, string description) => throw new System.NotImplementedException();
    public static void Send(string id, string title, string text, DateTime time, TimeSpan? repeat = null) => throw new System.NotImplementedException();
    public static void Cancel(string id) => throw new System.NotImplementedException();
    public static void CancelAll() => throw new System.NotImplementedException();
}
