/*
 * Sets the clock to a fixed noon and steps the host past planned times, to see which notifications
 * are reported, in which order and what stays planned.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests.Devices;

public sealed class LocalNotificationTests : HostFixture
{
    private static readonly DateTime Noon = new(2026, 3, 1, 12, 0, 0);

    [Fact]
    public void What_falls_due_while_the_game_runs_is_reported_once_or_at_each_repeat()
    {
        Host.SetNow(Noon, TimeZoneInfo.Utc);
        var received = new List<string>();
        LocalNotifications.Received += n => received.Add(n.Id);
        // Replaced by the next call, which has the same id, so nothing arrives at 0.5 seconds.
        LocalNotifications.Send("energy", "Old", "", Noon.AddSeconds(0.5));
        LocalNotifications.Send("energy", "Full", "", Noon.AddSeconds(2.5));
        // Due at 1.5 and 3.5 seconds, with the energy at 2.5 in between; after four seconds the
        // next is at 5.5.
        LocalNotifications.Send("chest", "Open", "", Noon.AddSeconds(1.5), TimeSpan.FromSeconds(2));
        LocalNotifications.Send("never", "", "", Noon.AddSeconds(1));
        LocalNotifications.Cancel("never");
        Host.StepSeconds(4);
        Assert.Equal(["chest", "energy", "chest"], received);
        Assert.Equal([("chest", Noon.AddSeconds(5.5))], LocalNotifications.Planned.Select(n => (n.Id, n.Time)));
        Restart();
        Assert.Empty(LocalNotifications.Planned);
    }

    [Fact]
    public void A_listener_that_fails_is_logged_as_the_object_it_belongs_to()
    {
        Host.Expect("on purpose");
        LocalNotifications.Received += Refuse;
        LocalNotifications.Send("energy", "Full", "", Clock.Now);
        Host.Step();
        // Refuse is an instance method, so its delegate's target is this test.
        Assert.Same(this, Assert.Single(Host.Log).Context);
    }

    private void Refuse(LocalNotification notification) => throw new InvalidOperationException($"{DataFolder}: on purpose");
}
