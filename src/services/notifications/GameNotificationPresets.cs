using Shop;
using Tavu.Timer;

namespace Tavu.Notifications;

/// <summary>A currency that grows by itself is full again.</summary>
public sealed class CurrencyRegenFullNotificationPreset : LocalNotificationPreset
{
    private const int SecondsPerDay = 86_400;

    [Authored] private CurrencyDefinitionRegenInt regenCurrencyInt = null!;

    public override ScheduleSetup? OnRescheduleRequest() =>
        regenCurrencyInt.GetGlobalPocket() is ACurrencyPocket<int> pocket && pocket.Value < regenCurrencyInt.RegenMax && regenCurrencyInt.RegenPerDay > 0
            ? new ScheduleSetup((regenCurrencyInt.RegenMax - pocket.Value) * (SecondsPerDay / regenCurrencyInt.RegenPerDay)) : null;
}

/// <summary>A timer has run out.</summary>
public class GeneralTimerBasedNotificationPreset : LocalNotificationPreset
{
    [Authored] private string TimerToCheckID = "";

    public override ScheduleSetup? OnRescheduleRequest() => RemainingTimeOf(TimerToCheckID);

    /// <summary>To the nearest second; null unless it runs.</summary>
    protected static ScheduleSetup? RemainingTimeOf(string timerID) =>
        AGame.TryGetService(out ITimerManager? timers) && timers.IsTimerRunning(timerID) && timers.GetRemainingTimeSpan(timerID, out var time)
            ? new ScheduleSetup((int)Math.Round(time.TotalSeconds)) : null;
}

/// <summary>The calendar has its next gift.</summary>
public sealed class DailyRewardNotificationPreset : GeneralTimerBasedNotificationPreset
{
    public override ScheduleSetup? OnRescheduleRequest()
    {
        if (SaveData.ApplicationData.DailyRewardOpenedTicks == 0 && AGame.TryGetService(out ITimerManager? timers))
            SaveData.ApplicationData.DailyRewardOpenedTicks = timers.GetCurrentLocalTicks();
        return base.OnRescheduleRequest();
    }
}

/// <summary>The first chest that is being opened is open.</summary>
public sealed class OpenedChestSlotNotificationPreset : GeneralTimerBasedNotificationPreset
{
    /// <summary>The timers of the places for chests.</summary>
    [Authored] private string[] slotIDs = [];

    public override ScheduleSetup? OnRescheduleRequest() => slotIDs.Select(RemainingTimeOf).FirstOrDefault(setup => setup != null);
}

/// <summary>Nothing more gathers until the player takes what there is.</summary>
public sealed class OfflineEarningsNotificationPreset : LocalNotificationPreset
{
    /// <summary>After that moment.</summary>
    [Authored] private int secondsDelay = 900;

    public override ScheduleSetup? OnRescheduleRequest() => AGame.TryGetService(out OfflineEarningsManager? earnings) && earnings.EarningsEnabled
        ? new ScheduleSetup((int)Math.Round(earnings.MaxEarningTimeSeconds - earnings.TotalPlayTime + secondsDelay)) : null;
}
