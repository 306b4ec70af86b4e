using Engine.Ui;

namespace Tavu.Services;

/// <summary>A badge: it counts what waits in a place, and is gone while that is nothing.</summary>
public sealed class NotificationIconDisplay : ParentViewBehaviour
{
    [Authored] private GlobalNotificationHolder? notification;
    /// <summary>All that is seen of the badge.</summary>
    [Authored] private SceneObject content = null!;
    [Authored] private Text? number;

    private readonly Signal _update = new();

    /// <summary>For rows that stand for one place after the other.</summary>
    public GlobalNotificationHolder? Notification
    {
        set
        {
            notification?.StateUpdated.RemoveListener(UpdateLater);
            notification = value;
            notification?.StateUpdated.AddListener(UpdateLater);
            UpdateDisplay();
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _update.AddListener(UpdateDisplay);
        notification?.StateUpdated.AddListener(UpdateLater);
    }

    protected override void WhenDestroyed()
    {
        notification?.StateUpdated.RemoveListener(UpdateLater);
        _update.RemoveAllListeners();
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        UpdateDisplay();
    }

    private void UpdateLater() => _update.DispatchOnEOF();

    private void UpdateDisplay()
    {
        var count = notification.OrNull()?.TotalNotificationsCount ?? 0;
        content.SetActive(count > 0);
        if (number.Exists())
            number.Value = count.ToString();
    }
}
