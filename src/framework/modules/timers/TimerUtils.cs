namespace Tavu.Timer;

/// <summary>How long it is until a time of day, for timers that end when the players' day begins. Weekdays count from Sunday.</summary>
public static class TimerUtils
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>24 is the coming midnight.</summary>
    public static TimeSpan GetExpirationDurationForHour(DateTime currentDateTime, int hour) =>
        Until(currentDateTime, TimeSpan.FromHours(MathHelper.Limit(hour, 0, 24)));

    /// <summary>Zero at the very moment, else less than a day.</summary>
    public static TimeSpan GetExpirationDurationForTimeOfDay(DateTime currentDateTime, int hours, int minutes, int seconds) =>
        Until(currentDateTime, new TimeSpan(MathHelper.Limit(hours, 0, 23), MathHelper.Limit(minutes, 0, 59), MathHelper.Limit(seconds, 0, 59)));

    public static TimeSpan GetExpirationDurationForTimeOfDay(DateTime currentDateTime, DayOfWeek day, int hours, int minutes, int seconds)
    {
        var untilTime = GetExpirationDurationForTimeOfDay(currentDateTime, hours, minutes, seconds);
        var days = (day + 7 - (currentDateTime + untilTime).DayOfWeek) % 7;
        return untilTime + days * Day;
    }

    public static TimeSpan GetExpirationDurationForLocalTimeOfDay(int hours, int minutes, int seconds) =>
        GetExpirationDurationForTimeOfDay(Timers.GetCurrentLocalDateTime(), hours, minutes, seconds);

    public static TimeSpan GetExpirationDurationForLocalTimeOfDay(DayOfWeek day, int hours, int minutes, int seconds) =>
        GetExpirationDurationForTimeOfDay(Timers.GetCurrentLocalDateTime(), day, hours, minutes, seconds);

    public static TimeSpan GetExpirationDurationForUtcTimeOfDay(int hours, int minutes, int seconds) =>
        GetExpirationDurationForTimeOfDay(Timers.GetCurrentUtcDateTime(), hours, minutes, seconds);

    public static TimeSpan GetExpirationDurationForUtcTimeOfDay(DayOfWeek day, int hours, int minutes, int seconds) =>
        GetExpirationDurationForTimeOfDay(Timers.GetCurrentUtcDateTime(), day, hours, minutes, seconds);

    /// <summary>
    /// Starts a timer that ends when that local time has come. It counts in whole seconds: with parts of them it could end a moment
    /// too early, in the old day.
    /// </summary>
    public static void CreateTimerUntil(this ITimerManager timers, string timerID, DateTime end) =>
        timers.CreateTimer(timerID, (float)Math.Ceiling((end - timers.GetCurrentLocalDateTime()).TotalSeconds));

    public static DateTime DateTimeFromTimestamp(TimeSpan timestamp) => DateTimeHelper.FromEpochTime(0) + timestamp;
    public static DateTime DateTimeFromTimestampInSeconds(long seconds) => DateTimeHelper.FromEpochTime(seconds * 1000);
    public static DateTime DateTimeFromTimestampInMilliseconds(long milliseconds) => DateTimeHelper.FromEpochTime(milliseconds);

    /// <summary>Seconds since 1970.</summary>
    public static int GetTimeStampUTCForNow() => (int)DateTimeHelper.ToEpochTimeInSeconds(Clock.UtcNow);

    private static ITimerManager Timers => AGame.Service<ITimerManager>();

    private static TimeSpan Until(DateTime now, TimeSpan timeOfDay) =>
        now.TimeOfDay <= timeOfDay ? timeOfDay - now.TimeOfDay : Day - now.TimeOfDay + timeOfDay;
}
