/*
 * Checks what a host sets up and moves on with its frames: the random numbers, the clock and the
 * wall clock, and the rule that only one host runs at a time.
 */
using System;
using Engine.Hosting;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class FrameTests : HostFixture
{
    [Fact]
    public void Another_start_with_the_same_settings_draws_the_same_numbers()
    {
        var first = GlobalRandom.Range(0, 1000000);
        Restart();
        Assert.Equal(first, GlobalRandom.Range(0, 1000000));
    }

    [Fact]
    public void FramesMoveTheClockByTheirLength()
    {
        // Two seconds are 120 frames of 1/60 s. Real time counts them in full, scaled time by
        // half, which gives 1.
        Clock.TimeScale = 0.5f;
        Host.StepSeconds(2);
        Assert.Equal(120, Clock.Frame);
        Assert.Equal(2, Clock.RealTime, 3);
        Assert.Equal(1, Clock.Time, 3);
    }

    [Fact]
    public void TheWallClockGoesOnWithTheFramesInItsZone()
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("x", TimeSpan.FromHours(5), "x", "x");
        // The time given is local to the zone: 23:59:59 at five hours ahead is 18:59:59 UTC, so
        // two seconds later only the local date has changed.
        Host.SetNow(new DateTime(2030, 5, 1, 23, 59, 59), zone);
        Host.StepSeconds(2);
        Assert.Equal(new DateTime(2030, 5, 2, 0, 0, 1), Clock.Now, TimeSpan.FromMilliseconds(10));
        Assert.Equal(new DateTime(2030, 5, 1, 19, 0, 1), Clock.UtcNow, TimeSpan.FromMilliseconds(10));
    }

    [Fact]
    public void ASecondHostStartsOnlyAfterTheFirst()
    {
        Assert.Throws<InvalidOperationException>(() => new HeadlessHost(Host.Settings));
        Host.Step();
        Restart();
        Assert.Equal(0, Clock.Frame);
    }
}
