/*
 * Plans local notices with the device, each in a channel described by the settings asset.
 * Initialize adds the channels and then reports through the callbacks, from where the first
 * notices may already be scheduled. Scheduling looks the channel up, then sends the notice with
 * its id as text; when it falls due, OnReceived turns that text back into a number for the
 * callbacks.
 */
using System.Globalization;

namespace Tavu.Notifications;

/// <summary>A group of notices that the player can switch off alone.</summary>
public sealed class MobileNotificationChannelPreset
{
    public const string DefaultID = "default";

    /// <summary>Empty for the default one.</summary>
    [Authored] public string ID { get; private set; } = "";
    [Authored] private string ChannelName = "";
    [Authored] private string ChannelDescription = "";

    public string KnownID => NameOf(ID);
    /// <summary>
    /// An empty name is filled in for the default channel alone; another channel keeps it empty.
    /// </summary>
    public string Name => ChannelName == "" && IsDefault(ID) ? "Default" : ChannelName;
    public string Description => ChannelDescription == "" && IsDefault(ID) ? "General gameplay notifications" : ChannelDescription;

    public static bool IsDefault(string id) => id is "" or DefaultID;
    public static string NameOf(string id) => id == "" ? DefaultID : id;
}

public sealed class MobileNotificationSettings : DataAsset
{
    [Authored] public MobileNotificationChannelPreset[] Channels { get; private set; } = [];
}

/// <summary>Plans the notices with the device.</summary>
public sealed class MobileNotificationsImplementation : Component, INotificationsImplementation
{
    [Authored] private MobileNotificationSettings Settings = null!;

    private INotificationCallbacks? _callbacks;

    public void Initialize(INotificationCallbacks callbacks, bool registerForPush)
    {
        _callbacks = callbacks;
        LocalNotifications.Received += OnReceived;
        if (registerForPush)
            Debug.LogError("Push notifications currently not supported.", this);
        foreach (var channel in Settings.Channels)
            LocalNotifications.AddChannel(channel.KnownID, channel.Name, channel.Description);
        // Comes last, because NotificationsManager schedules from within this call and the
        // channels must be there by then.
        callbacks.OnInitialized();
    }

    /// <summary>
    /// 90 seconds asked for at 12:00:00 become the moment 12:01:30.
    /// </summary>
    public void ScheduleNotification(int triggerInSeconds, string title, string text, int id, string channel) =>
        ScheduleNotification(Clock.Now.AddSeconds(triggerInSeconds), title, text, id, channel);

    public void ScheduleNotification(DateTime trigger, string title, string text, int id, string channel)
    {
        if (FindChannel(channel) == null)
            Debug.LogError($"Failed to find preset for notification channel '{channel}'. Notification with id {id} will not be scheduled.", this);
        else
            LocalNotifications.Send(ToText(id), title, text, trigger, channel: MobileNotificationChannelPreset.NameOf(channel));
    }

    public void CancelNotification(int id) => LocalNotifications.Cancel(ToText(id));
    public void CancelAllNotifications() => LocalNotifications.CancelAll();

    protected override void WhenDestroyed()
    {
        // The event is static, so without this it would go on calling the component after its end.
        LocalNotifications.Received -= OnReceived;
        base.WhenDestroyed();
    }

    private static string ToText(int id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The empty id and "default" take the first entry, so they fail only on an empty list. Other
    /// ids match in upper or lower case; null makes the caller log an error instead of sending.
    /// </summary>
    private MobileNotificationChannelPreset? FindChannel(string id) => MobileNotificationChannelPreset.IsDefault(id)
        ? Settings.Channels.FirstOrDefault()
        : Array.Find(Settings.Channels, channel => channel.ID.Equals(id, StringComparison.OrdinalIgnoreCase));

    private void OnReceived(LocalNotification notice)
    {
        // Reads what ToText wrote, in the same culture. A notice whose id is no number is dropped.
        if (int.TryParse(notice.Id, CultureInfo.InvariantCulture, out var id))
            _callbacks?.OnReceivedNotifications([new ReceivedNotificationInfo(notice.Title, notice.Text, notice.Channel, id)]);
    }
}
