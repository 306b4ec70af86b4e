using Engine.Ui;

namespace Tavu.Notifications;

/// <summary>One kind of notice that the player may get while he is away.</summary>
public abstract class ALocalNotificationPreset : DataAsset
{
    /// <summary>Two notices with one id replace each other.</summary>
    [Authored] public int UniqueID;
    [Authored] public ScheduleModes ScheduleMode = ScheduleModes.OnSwitchToBackground;
    /// <summary>The channel, which the player can switch off alone; empty for the first one.</summary>
    [Authored] public string NotificationProfile = "";

    public abstract string GetLocalizedTitleString();
    public abstract string GetLocalizedTextString();

    /// <summary>When it is due; null while there is nothing to tell.</summary>
    public virtual ScheduleSetup? OnRescheduleRequest() => null;
}

public class LocalNotificationPreset : ALocalNotificationPreset
{
    [Authored] private LocalizedString TitleTerm;
    [Authored] private LocalizedString TextTerm;

    public override string GetLocalizedTitleString() => TitleTerm;
    public override string GetLocalizedTextString() => TextTerm;
}

/// <summary>Always comes after the same time.</summary>
public sealed class LocalAutoNotificationPreset : LocalNotificationPreset
{
    [Authored] private int Seconds = 60;

    public override ScheduleSetup? OnRescheduleRequest() => new ScheduleSetup(Seconds);
}
