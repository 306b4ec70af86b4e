/*
 * Tests how durations become text, and how points in time become epoch numbers and back. The
 * countdown cases run one duration through four formats side by side; the others pin the digital
 * clocks, the upper limit and the conversion.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class DurationTests
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;

    /// <summary>
    /// The full form pads all units, and the relevant one drops zeros, so 0 gives an empty text.
    /// The form with two units starts at the highest that is not zero and keeps a zero after it:
    /// "2h 00m". A null divider joins the units directly.
    /// </summary>
    [Theory]
    [InlineData(Day + 2 * Hour + 3 * 60 + 4, " ", "01d 02h 03m 04", "1d 2h 3m 4s", "1d 02h", "1d")]
    [InlineData(Day + 2 * Hour + 3 * 60 + 4, null, "01d02h03m04", "1d2h3m4s", "1d02h", "1d")]
    [InlineData(2 * Hour + 5, " ", "00d 02h 00m 05", "2h 5s", "2h 00m", "2h")]
    [InlineData(61, null, "00d00h01m01", "1m1s", "1m01s", "1m")]
    [InlineData(59, null, "00d00h00m59", "59s", "59s", "59s")]
    [InlineData(0, " ", "00d 00h 00m 00", "", "0s", "0s")]
    public void Countdowns_show_as_much_as_asked_for(int seconds, string? divider, string full, string relevant, string two, string one)
    {
        Assert.Equal(full, DateTimeHelper.TimeToString(seconds, divider));
        Assert.Equal(relevant, DateTimeHelper.TimeToStringRelevantValues(seconds, divider));
        Assert.Equal(two, DateTimeHelper.TimeToStringHighest2(seconds, divider));
        // This one takes ticks; TicksPerSecond is a long, so the product does not overflow an int.
        Assert.Equal(one, DateTimeHelper.TicksToStringHighestOne(seconds * TimeSpan.TicksPerSecond, divider));
    }

    /// <summary>
    /// Both exceed what a TimeSpan can hold, so its maximum of 10675199 whole days is shown.
    /// </summary>
    [Theory]
    [InlineData(float.MaxValue, "10675199d")]
    [InlineData(float.PositiveInfinity, "10675199d")]
    public void What_never_ends_shows_the_longest_time(float seconds, string expected) => Assert.Equal(expected, DateTimeHelper.TimeToStringHighestOne(seconds));

    /// <summary>
    /// Minutes and seconds stay even when zero, and negative times count as zero. 3725 is 3600 + 2
    /// * 60 + 5.
    /// </summary>
    [Theory]
    [InlineData(-5, "00:00")]
    [InlineData(59, "00:59")]
    [InlineData(125, "02:05")]
    [InlineData(Hour, "01:00:00")]
    [InlineData(3725, "01:02:05")]
    [InlineData(Day + 5 * 60 + 7, "01:05:07")]
    public void Digital_clocks_leave_out_what_is_zero_in_front(int seconds, string expected) =>
        Assert.Equal(expected, DateTimeHelper.TimeToIntervalDigital((double)seconds));

    /// <summary>
    /// Fractions are cut off, not rounded, and hours run past 24 without turning into days.
    /// </summary>
    [Theory]
    [InlineData(-1, "00:00")]
    [InlineData(59.9f, "00:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(400 * 3600 + 61, "400:01:01")]
    public void Long_intervals_count_on_in_hours(float seconds, string expected) =>
        Assert.Equal(expected, DateTimeHelper.FormatTimeIntervalDigital(seconds));

    [Fact]
    public void Points_in_time_turn_into_milliseconds_and_back()
    {
        var time = new DateTime(1970, 1, 1, 0, 0, 1, 500);
        Assert.Equal(1500, DateTimeHelper.ToEpochTime(time));
        // The half second is dropped.
        Assert.Equal(1, DateTimeHelper.ToEpochTimeInSeconds(time));
        Assert.Equal(time, DateTimeHelper.FromEpochTime(1500));
        // 19723 days of 86400 seconds, in milliseconds, with no shift for a time zone.
        Assert.Equal(1704067200000, DateTimeHelper.ToEpochTime(new DateTime(2024, 1, 1)));
    }
}
