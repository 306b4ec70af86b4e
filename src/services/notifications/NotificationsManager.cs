/*
 * Decides which notices are planned and passes them to the implementation. WhenCreated checks the
 * list and initializes the implementation, which answers with OnInitialized; there old notices are
 * cancelled and those for the game start planned. After that WhenPaused plans the background
 * notices when the game is left and cancels them on return. Clicks and push tokens arrive through
 * the callbacks and are kept, so it doesn't matter whether the listener or the event comes first.
 */
namespace Tavu.Notifications;

/// <summary>Who tells the player, while he is away, that something waits for him. Back in the game he needs no notice any more.</summary>
public class NotificationsManager : AServiceManager<NotificationsManager>, INotificationCallbacks
{
    /// <summary>
    /// Static, so that others can register before a manager exists.
    /// </summary>
    private static string? _pushToken;
    private static Action<string>? _pushTokenCallback;
    private static Action<ALocalNotificationPreset>? _clickedCallback;

    [Authored] private INotificationsImplementation? Implementation;
    [Authored] private bool Enabled = true;
    [Authored] private bool RegisterForPush = true;
    /// <summary>Earlier ones win over later ones that would come too close to them.</summary>
    [Authored] private NotificationProbability[] NotificationPresetsByPriority = [];

    /// <summary>With it the player came back into the game.</summary>
    public ReceivedNotificationInfo? ClickedNotification { get; private set; }

    /// <summary>The last that fell due while he played.</summary>
    public IEnumerable<ReceivedNotificationInfo> ReceivedNotifications { get; private set; } = [];

    /// <summary>Called with the address for notices from outside, as soon as there is one.</summary>
    public static void RegisterPushNotificationsWhenReady(Action<string> callback)
    {
        // There is room for one callback, and a later one replaces it. It stays registered, so
        // each further token reaches it too.
        _pushTokenCallback = callback;
        if (_pushToken != null)
            callback(_pushToken);
    }

    /// <summary>Called once, when the player has come by a notice.</summary>
    public static void RegisterOnClickedNotificationWhenReady(Action<ALocalNotificationPreset> callback)
    {
        _clickedCallback = callback;
        // The click may have come before the callback; without a manager, TellClicked runs when a
        // click is reported.
        if (AGame.TryGetService(out NotificationsManager? notices))
            notices.TellClicked();
    }

    public static void UnRegisterOnClickedNotificationWhenReady() => _clickedCallback = null;

    public virtual void RescheduleNotifications(ScheduleModes mode)
    {
        // Holds only what this call has planned; notices of another mode are not compared.
        var delays = new List<int>();
        foreach (var (preset, distance, chanceToSkip) in NotificationPresetsByPriority)
        {
            // An empty entry has no mode and drops out here. The preset is asked last, since its
            // answer can change save data, as with the daily reward. One that is skipped leaves no
            // delay behind, so it blocks none after it.
            if (preset?.ScheduleMode != mode || RandomHelper.GlobalRng.Next() < chanceToSkip || preset.OnRescheduleRequest() is not { } setup)
                continue;
            // The distance is that of the later entry. With 3600 already planned, an entry at 4000
            // that wants 600 is dropped, as 400 is less than 600; at 4200 it would stay, and a
            // distance of 0 blocks nothing.
            if (delays.Exists(delay => Math.Abs(delay - setup.FirstTriggerInSeconds) < distance))
                continue;
            delays.Add(setup.FirstTriggerInSeconds);
            ScheduleNotification(preset, setup);
        }
    }

    public void CancelNotificationInMode(ScheduleModes mode)
    {
        foreach (var (preset, _, _) in NotificationPresetsByPriority)
            if (preset?.ScheduleMode == mode)
                Implementation?.CancelNotification(preset.UniqueID);
    }

    public void ScheduleNotification(ALocalNotificationPreset preset, ScheduleSetup setup)
    {
        // The texts are fixed at planning, so a later change of language doesn't reach a notice
        // already handed over.
        var (title, text) = (preset.GetLocalizedTitleString(), preset.GetLocalizedTextString());
        if (setup.Type == ScheduleTypes.SingleByDateTime)
            Implementation?.ScheduleNotification(setup.FirstTrigger, title, text, preset.UniqueID, preset.NotificationProfile);
        else
            Implementation?.ScheduleNotification(setup.FirstTriggerInSeconds, title, text, preset.UniqueID, preset.NotificationProfile);
        Debug.Log($"[{nameof(NotificationsManager)}] {preset.AssetName}: {setup.PrintSchedule()}", this);
    }

    /// <summary>
    /// Without a match Find gives a default entry, whose Notification is null. Among equal ids the
    /// first in the list wins.
    /// </summary>
    public ALocalNotificationPreset? GetNotificationPresetByID(int id) =>
        Array.Find(NotificationPresetsByPriority, entry => entry.Notification?.UniqueID == id).Notification;

    /// <summary>What is wrong with the list, in words for its author; empty when all is well.</summary>
    public string CheckIdDuplicity()
    {
        if (NotificationPresetsByPriority.Length == 0)
            return "No notification presets! (Please use NotificationPresetsByPriority, NotificationPresets is obsolete.)";
        var presets = NotificationPresetsByPriority.Select(entry => entry.Notification).OfType<ALocalNotificationPreset>().ToList();
        var emptyElements = Enumerable.Repeat("Empty array element", NotificationPresetsByPriority.Length - presets.Count);
        var duplicates = presets.GroupBy(preset => preset.UniqueID, preset => preset.AssetName).Where(same => same.Count() > 1)
            .Select(same => $"duplicate ID {same.Key}: {string.Join(", ", same)}").ToList();
        // Ids 1, 1 and 2 with one empty entry give three lines: the heading, the pair and the
        // empty element. Without duplicates, a single line stands for however many entries are
        // empty.
        return duplicates.Count == 0
            ? emptyElements.FirstOrDefault("")
            : string.Join('\n', ["ID duplication found! This will cause notification override.", .. duplicates, .. emptyElements]);
    }

    void INotificationCallbacks.OnInitialized()
    {
        // Must come before the planning, or it would wipe out the new notices as well.
        // Implementation is set here, since this call comes from it.
        Implementation!.CancelAllNotifications();
        RescheduleNotifications(ScheduleModes.OnGameStart);
    }

    void INotificationCallbacks.OnNotificationClicked(ReceivedNotificationInfo notification)
    {
        // Kept even if nobody listens yet, for a callback that registers later.
        ClickedNotification = notification;
        TellClicked();
    }

    void INotificationCallbacks.OnReceivedNotifications(IEnumerable<ReceivedNotificationInfo> notifications) => ReceivedNotifications = notifications;

    void INotificationCallbacks.OnRegistrationIdReceived(string provider, string registrationId)
    {
        _pushToken = registrationId;
        _pushTokenCallback?.Invoke(registrationId);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // A mistake in the list is only logged; the start goes on.
        if (CheckIdDuplicity() is { Length: > 0 } mistake)
            Debug.LogWarning(mistake, this);
        if (Enabled)
            Implementation?.Initialize(this, RegisterForPush);
    }

    protected override void WhenPaused(bool paused)
    {
        base.WhenPaused(paused);
        if (paused)
            RescheduleNotifications(ScheduleModes.OnSwitchToBackground);
        else
            CancelNotificationInMode(ScheduleModes.OnSwitchToBackground);
    }

    private void TellClicked()
    {
        // Needs a callback, a click and a preset with the clicked id. If one is missing, the
        // callback stays registered for the next try.
        if (_clickedCallback is not { } callback || ClickedNotification == null || GetNotificationPresetByID(ClickedNotification.UniqueID) is not { } preset)
            return;
        // Cleared before the call, so this registration can't fire twice even if the callback
        // leads back here.
        _clickedCallback = null;
        callback(preset);
    }

    /// <summary>
    /// Static fields outlive the manager, so a token or callback from an earlier run would
    /// otherwise remain.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics() => (_pushToken, _pushTokenCallback, _clickedCallback) = (null, null, null);
}

/// <summary>One notice of the list, and how often it comes.</summary>
public struct NotificationProbability
{
    [Authored] public ALocalNotificationPreset? Notification;
    /// <summary>Seconds that must lie between it and those before it in the list.</summary>
    [Authored] public int MinSecondsFromOtherNotifications;
    /// <summary>From 0 to 1.</summary>
    [Authored] public float ChanceToSkip;

    /// <summary>
    /// Lets the loops above take an entry apart by position, so the order of these parameters
    /// matters to them.
    /// </summary>
    public readonly void Deconstruct(out ALocalNotificationPreset? notification, out int minSeconds, out float chanceToSkip) =>
        (notification, minSeconds, chanceToSkip) = (Notification, MinSecondsFromOtherNotifications, ChanceToSkip);
}
