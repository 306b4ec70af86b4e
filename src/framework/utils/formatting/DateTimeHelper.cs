using System.Text;

namespace Tavu.Utils.Helpers;

/// <summary>Countdown texts, and points in time as milliseconds since 1970. The texts share a builder: main thread only.</summary>
public static class DateTimeHelper
{
    private static readonly DateTime EpochDateTime = new(1970, 1, 1);
    private static readonly StringBuilder Builder = new(20);

    /// <summary>All units: 01d02h03m04.</summary>
    public static string TimeSpanToString(TimeSpan time, string? divider = null) =>
        $"{time.Days:D2}d{divider}{time.Hours:D2}h{divider}{time.Minutes:D2}m{divider}{time.Seconds:D2}";

    public static string TimeToString(float seconds, string? divider = null) => TimeSpanToString(FromSeconds(seconds), divider);
    public static string TicksToString(long ticks, string? divider = null) => TimeSpanToString(new TimeSpan(ticks), divider);

    /// <summary>The units that are not zero: 2h5s.</summary>
    public static string TimeSpanToStringRelevantValues(TimeSpan time, string? divider = null)
    {
        Builder.Clear();
        AppendUnit(time.Days, 'd', divider);
        AppendUnit(time.Hours, 'h', divider);
        AppendUnit(time.Minutes, 'm', divider);
        AppendUnit(time.Seconds, 's', divider);
        return Builder.ToString();
    }

    public static string TimeToStringRelevantValues(double seconds, string? divider = null) => TimeSpanToStringRelevantValues(FromSeconds(seconds), divider);
    public static string TicksToStringRelevantValues(long ticks, string? divider = null) => TimeSpanToStringRelevantValues(new TimeSpan(ticks), divider);

    /// <summary>The highest unit that counts and the one below: 1d02h.</summary>
    public static string TimeSpanToStringHighest2(TimeSpan time, string? divider = null) => time switch
    {
        { Days: >= 1 } => $"{time.Days}d{divider}{time.Hours:D2}h",
        { Hours: >= 1 } => $"{time.Hours}h{divider}{time.Minutes:D2}m",
        { Minutes: >= 1 } => $"{time.Minutes}m{divider}{time.Seconds:D2}s",
        _ => $"{time.Seconds}s",
    };

    public static string TimeToStringHighest2(double seconds, string? divider = null) => TimeSpanToStringHighest2(FromSeconds(seconds), divider);
    public static string TicksToStringHighest2(long ticks, string? divider = null) => TimeSpanToStringHighest2(new TimeSpan(ticks), divider);

    /// <summary>Only the highest unit that counts: 1h. There is nothing to divide; the parameter keeps the formats exchangeable.</summary>
    public static string TimeSpanToStringHighestOne(TimeSpan time, string? divider = null) => time switch
    {
        { Days: >= 1 } => $"{time.Days}d",
        { Hours: >= 1 } => $"{time.Hours}h",
        { Minutes: >= 1 } => $"{time.Minutes}m",
        _ => $"{time.Seconds}s",
    };

    public static string TimeToStringHighestOne(double seconds, string? divider = null) => TimeSpanToStringHighestOne(FromSeconds(seconds), divider);
    public static string TicksToStringHighestOne(long ticks, string? divider = null) => TimeSpanToStringHighestOne(new TimeSpan(ticks), divider);

    /// <summary>Like a digital clock: 02:05, with hours and days only when there are some.</summary>
    public static string TimeSpanToIntervalDigital(TimeSpan time, string? divider = ":")
    {
        if (time <= TimeSpan.Zero)
            return "00:00";
        Builder.Clear();
        if (time.Days >= 1)
            AppendTwoDigits(time.Days, divider);
        if (time.Hours > 0)
            AppendTwoDigits(time.Hours, divider);
        AppendTwoDigits(time.Minutes, divider);
        AppendTwoDigits(time.Seconds, divider);
        return Builder.ToString();
    }

    /// <summary>Only fractions are seconds: a whole number counts as ticks.</summary>
    public static string TimeToIntervalDigital(double seconds, string? divider = ":") => TimeSpanToIntervalDigital(FromSeconds(seconds), divider);
    public static string TimeToIntervalDigital(long ticks, string? divider = ":") => TimeSpanToIntervalDigital(new TimeSpan(ticks), divider);

    /// <summary>Minutes and seconds, with hours when there are some; more than 99 hours take more digits.</summary>
    public static string FormatTimeIntervalDigital(float secs)
    {
        if (secs < 0)
            return "00:00";
        var total = (int)secs;
        var (hours, minutes, seconds) = (total / 3600, total / 60 % 60, total % 60);
        return hours == 0 ? $"{minutes:D2}:{seconds:D2}" : $"{hours:D2}:{minutes:D2}:{seconds:D2}";
    }

    public static long ToEpochTime(DateTime dateTime) => TimeSpanSinceEpoch(dateTime).Ticks / TimeSpan.TicksPerMillisecond;
    public static long ToEpochTimeInSeconds(DateTime dateTime) => TimeSpanSinceEpoch(dateTime).Ticks / TimeSpan.TicksPerSecond;
    public static DateTime FromEpochTime(long milliseconds) => EpochDateTime + TimeSpan.FromMilliseconds(milliseconds);
    public static TimeSpan TimeSpanSinceEpoch(DateTime dateTime) => dateTime - EpochDateTime;

    /// <summary>What lasts for ever counts as the longest time that there is.</summary>
    private static TimeSpan FromSeconds(double seconds) =>
        Math.Abs(seconds) < TimeSpan.MaxValue.TotalSeconds ? TimeSpan.FromSeconds(seconds) : seconds > 0 ? TimeSpan.MaxValue : TimeSpan.MinValue;

    private static void AppendUnit(int value, char unit, string? divider)
    {
        if (value == 0)
            return;
        if (Builder.Length > 0)
            Builder.Append(divider);
        Builder.Append(value).Append(unit);
    }

    private static void AppendTwoDigits(int value, string? divider)
    {
        if (Builder.Length > 0)
            Builder.Append(divider);
        Builder.Append($"{value:D2}");
    }
}
