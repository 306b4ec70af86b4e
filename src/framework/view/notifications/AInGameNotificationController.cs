using Tavu.Modules;

namespace Tavu.View.Notifications;

/// <summary>Moves one toast in and out. The same object shows many notifications, one after the other.</summary>
public abstract class AInGameNotificationController : Component
{
    /// <summary>The toast is over.</summary>
    public Signal<AInGameNotificationController> OnComplete { get; } = new();

    protected TweenSequenceAction? SequenceAction { get; set; }

    public abstract InGameNotificationView View { get; }

    /// <summary>Forgets what the last notification has left, and begins.</summary>
    public abstract void StartAnimation(ISequencer sequencer, string soundName);

    protected void OnSequenceComplete(ISequenceAction action)
    {
        action.OnComplete -= OnSequenceComplete;
        OnComplete.Dispatch(this);
    }

    protected override void WhenDestroyed()
    {
        if (SequenceAction is { IsActive: true })
            SequenceAction.Kill();
        OnComplete.RemoveAllListeners();
        base.WhenDestroyed();
    }
}
