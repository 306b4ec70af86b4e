/*
 * Checks the time left until a given time of day, full hour or weekday, with a fixed Monday as the
 * starting point.
 */
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Modules;

public class TimerUtilsTests
{
    private static readonly DateTime Monday = new(2030, 5, 6);

    /// <summary>
    /// A time that is exactly now gives zero, not a whole day. Values out of range are clamped: 25,
    /// -5 and 75 become 23:00:59.
    /// </summary>
    [Theory]
    [InlineData("23:59:59", 0, 0, 0, "00:00:01")]
    [InlineData("04:00:00", 4, 0, 0, "00:00:00")]
    [InlineData("04:00:01", 4, 0, 0, "23:59:59")]
    [InlineData("00:00:00", 25, -5, 75, "23:00:59")]
    public void The_next_time_of_day_is_less_than_a_day_away(string now, int hours, int minutes, int seconds, string expected) =>
        Assert.Equal(TimeSpan.Parse(expected), TimerUtils.GetExpirationDurationForTimeOfDay(Monday + TimeSpan.Parse(now), hours, minutes, seconds));

    /// <summary>
    /// It is 10:00, so midnight is 14 hours away. Hour 30 is cut to 24 and -1 to 0, which both mean
    /// that midnight.
    /// </summary>
    [Theory]
    [InlineData(24, "14:00")]
    [InlineData(30, "14:00")]
    [InlineData(-1, "14:00")]
    [InlineData(11, "01:00")]
    public void A_full_hour_may_be_the_coming_midnight(int hour, string expected) =>
        Assert.Equal(TimeSpan.Parse(expected), TimerUtils.GetExpirationDurationForHour(Monday.AddHours(10), hour));

    /// <summary>
    /// Monday at 9 has passed an hour ago, which leaves a week less one hour.
    /// </summary>
    [Theory]
    [InlineData(DayOfWeek.Monday, 9, 6 * 24 + 23)]
    [InlineData(DayOfWeek.Monday, 11, 1)]
    [InlineData(DayOfWeek.Tuesday, 9, 23)]
    [InlineData(DayOfWeek.Sunday, 10, 6 * 24)]
    public void A_weekday_is_less_than_a_week_away(DayOfWeek day, int hour, int expectedHours) =>
        Assert.Equal(TimeSpan.FromHours(expectedHours), TimerUtils.GetExpirationDurationForTimeOfDay(Monday.AddHours(10), day, hour, 0, 0));
}
