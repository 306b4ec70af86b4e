namespace Tavu.Services;

/// <summary>Joins the places where something may wait, so that a badge hears of changes further inside.</summary>
public sealed class NotificationIconsManager : AServiceManager<NotificationIconsManager>
{
    /// <summary>Every place with others inside, at any depth.</summary>
    [Authored] private List<GlobalNotificationHolder> globalNotificationHolders = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var holder in globalNotificationHolders)
            holder.Initialize();
    }
}
