namespace Tavu.Notifications;

/// <summary>The outside service that shows notices while the game is away.</summary>
public interface INotificationsImplementation
{
    /// <param name="registerForPush">Also lets others than the game send notices.</param>
    void Initialize(INotificationCallbacks callbacks, bool registerForPush);
    void ScheduleNotification(int triggerInSeconds, string title, string text, int id, string channel);
    void ScheduleNotification(DateTime trigger, string title, string text, int id, string channel);
    void CancelNotification(int id);
    void CancelAllNotifications();
}

/// <summary>What the outside service tells the game.</summary>
public interface INotificationCallbacks
{
    void OnInitialized();
    void OnNotificationClicked(ReceivedNotificationInfo notification);
    void OnReceivedNotifications(IEnumerable<ReceivedNotificationInfo> notifications);
    void OnRegistrationIdReceived(string provider, string registrationId);
}

public sealed record ReceivedNotificationInfo(string Title, string Text, string NotificationProfile, int UniqueID);
