namespace Tavu.Notifications;

public enum ScheduleModes { DoNotSchedule, OnGameStart, OnSwitchToBackground }

public enum ScheduleTypes { SingleAfterSeconds, SingleByDateTime }

/// <summary>When a notice comes: after some seconds, or at a local time.</summary>
public readonly record struct ScheduleSetup
{
    public ScheduleSetup(int seconds) => FirstTriggerInSeconds = seconds;
    /// <summary>Only full seconds count.</summary>
    public ScheduleSetup(double seconds) : this((int)seconds) { }
    public ScheduleSetup(DateTime time) => (Type, FirstTrigger) = (ScheduleTypes.SingleByDateTime, time);

    public ScheduleTypes Type { get; }
    public int FirstTriggerInSeconds { get; }
    public DateTime FirstTrigger { get; }

    /// <summary>For the log.</summary>
    public string PrintSchedule()
    {
        var delay = Type == ScheduleTypes.SingleByDateTime ? FirstTrigger - Clock.Now : TimeSpan.FromSeconds(FirstTriggerInSeconds);
        return $"trigger in {delay.Days}d, {delay.Hours}h, {delay.Minutes}m, {delay.Seconds}s";
    }
}
