using Tavu.Modules;

namespace Tavu.View.Notifications;

/// <summary>Moves the toasts up for as long as there are any.</summary>
public sealed class IngameNotificationStacker(InGameNotificationManager manager) : ACoroutineSequenceAction
{
    protected override IEnumerator CoroutineMethod()
    {
        while (manager.Exists() && manager.ActiveNotifications.Count > 0)
        {
            manager.MoveUp();
            yield return null;
        }
    }
}
