using Engine.Ui;
using Tavu.View.Notifications;

namespace UI.Menu;

/// <summary>Shows toasts outside matches: whoever has news tells it on the game's event bus. They wait while a window is open.</summary>
public sealed class MenuNotificationManager : InGameNotificationManager
{
    private const float FadeSeconds = 0.15f;

    /// <summary>A toast that is there when a window opens is gone until it closes.</summary>
    [Authored] private CanvasGroup _group = null!;

    protected override bool MayShow => VevIvaz.ScreenManager.IsPlayerFree;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RegisterListeners(VevIvaz.EventAggregator);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        ShowNext();
        _group.Alpha = Maths.MoveTowards(_group.Alpha, MayShow ? 1 : 0, Clock.UnscaledDelta / FadeSeconds);
    }

    protected override void WhenDestroyed()
    {
        UnRegisterListeners(VevIvaz.EventAggregator);
        base.WhenDestroyed();
    }
}
